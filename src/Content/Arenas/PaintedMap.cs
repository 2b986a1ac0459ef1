using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>Measures laid over an area, painted point by point: all cores share the work, so that loading goes on smoothly.</summary>
internal static class PaintedMap
{
    private const int BytesPerPixel = 4;

    /// <param name="measure">Red and green from 0 to 1, at a place that runs from 0 to 1 across the map.</param>
    public static Texture Paint(string name, int size, bool repeats, Func<Vector2, Vector2> measure)
    {
        var pixels = new byte[size * size * BytesPerPixel];
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                var measured = Vector2.Clamp(measure(new Vector2(x + 0.5f, y + 0.5f) / size), Vector2.Zero, Vector2.One) * byte.MaxValue;
                int at = (y * size + x) * BytesPerPixel;
                pixels[at] = (byte)measured.X;
                pixels[at + 1] = (byte)measured.Y;
                pixels[at + 3] = byte.MaxValue;
            }
        });
        return new Texture(name, size, size, pixels) { Repeats = repeats, IsLinear = true };
    }
}
