namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>What the player speaks into, if there is anything.</summary>
    public IMicrophone? Microphone { get; set; }
}
