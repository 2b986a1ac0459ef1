namespace Vorax.Engine;

public sealed partial class World
{
    public EffectRegistry Effects { get; } = new();
}
