namespace Vorax.Engine;

public sealed partial class World
{
    public EffectRegistry Effects { get; } = new();

    /// <summary>HUD and menus: sheets over the picture, drawn anew in every frame.</summary>
    public Overlay Overlay => field ??= new Overlay(this);
}
