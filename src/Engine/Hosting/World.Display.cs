namespace Vorax.Engine;

public sealed partial class World
{
    public DisplaySettings Display { get; } = new();
}
