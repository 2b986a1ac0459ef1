namespace Vorax.Engine;

/// <summary>What lies over the picture, from the lowest sheet to the highest.</summary>
public sealed class Overlay(World world)
{
    /// <summary>Things that the HUD shows when much happens at once: there is room for them before the fight.</summary>
    private const int MostOnHud = 1024;

    public Canvas Hud { get; } = new(world, room: MostOnHud);

    public Canvas Menu { get; } = new(world);

    /// <summary>Messages, fades, the cursor: above everything.</summary>
    public Canvas Top { get; } = new(world);
}
