namespace Vorax.Engine;

/// <summary>Materials are drawn by rising queue: solid ones front to back, from <see cref="Transparent"/> on back to front.</summary>
public static class DrawOrder
{
    public const int Background = 1000;
    public const int Solid = 2000;
    public const int Transparent = 3000;
    public const int Overlay = 5000;
}
