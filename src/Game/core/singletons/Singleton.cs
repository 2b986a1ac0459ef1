namespace Vorax;

/// <summary>Base of the managers of the campaign and of what both kinds of game share.</summary>
public abstract class Singleton<T> : OneOfAKind<T> where T : Singleton<T>
{
    /// <summary>The living manager or none. Also found by objects that come alive together with it and before it.</summary>
    public static T? Instance => Known ??= World.Current.IsWaking ? World.Current.FindAny<T>() : null;
}
