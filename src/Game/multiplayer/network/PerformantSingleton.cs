namespace Vorax.Multiplayer;

/// <summary>Base of the managers of the online game. Known once they are created, never searched for.</summary>
public abstract class PerformantSingleton<T> : OneOfAKind<T> where T : PerformantSingleton<T>
{
    public static T? Instance => Known;
}
