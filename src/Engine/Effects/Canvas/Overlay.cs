namespace Vorax.Engine;

/// <summary>What lies over the picture, from the lowest sheet to the highest.</summary>
public sealed class Overlay(World world)
{
    public Canvas Hud { get; } = new(world);

    public Canvas Menu { get; } = new(world);

    /// <summary>Messages, fades, the cursor: above everything.</summary>
    public Canvas Top { get; } = new(world);
}
