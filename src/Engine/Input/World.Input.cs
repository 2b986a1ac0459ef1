namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>What stands on the player's desk. A host with a window reports to it; elsewhere nothing is ever pressed.</summary>
    public Devices Devices => field ??= new Devices();

    /// <summary>The head and the hands that the game plays with.</summary>
    public Headset Headset { get; } = new();

    /// <summary>
    /// Raised at the start of each frame, with its real seconds, before the headset is read: the moment to turn keys into what
    /// they mean in the game.
    /// </summary>
    public event Action<float>? ReadingInput;

    partial void ReadInput()
    {
        ReadingInput?.Invoke(Clock.UnscaledDeltaTime);
        Headset.Read(Clock.UnscaledDeltaTime);
    }
}
