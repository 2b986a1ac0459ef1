namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>What the player at the desk does.</summary>
    public PlayerActions Actions { get; } = new();

    /// <summary>The head and the hands that the game plays with.</summary>
    public Headset Headset { get; } = new();

    partial void ReadInput()
    {
        Actions.Read(Clock.UnscaledDeltaTime);
        Headset.Read(Clock.UnscaledDeltaTime);
    }
}
