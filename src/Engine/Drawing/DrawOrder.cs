namespace Vorax.Engine;

/// <summary>Materials are drawn by rising queue: solid ones front to back, from <see cref="Transparent"/> on back to front.</summary>
public static class DrawOrder
{
    public const int Solid = 2000;

    /// <summary>Behind all that is solid, and after it, so that nothing hidden is drawn.</summary>
    public const int Sky = 2500;

    public const int Transparent = 3000;
    public const int Overlay = 5000;
}
