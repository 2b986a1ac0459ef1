namespace Vorax.Content.Arenas;

/// <summary>Measures laid over an area, painted point by point: all cores share the work, so that loading goes on smoothly.</summary>
internal static class PaintedMap
{
    private const int BytesPerPixel = 4;

    /// <param name="measure">The four channels from 0 to 1, at a place that runs from 0 to 1 across the map.</param>
    public static Texture Paint(string name, int size, bool repeats, Func<Vector2, Vector4> measure)
    {
        var pixels = new byte[size * size * BytesPerPixel];
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                var measured = Vector4.Clamp(measure(new Vector2(x + 0.5f, y + 0.5f) / size), Vector4.Zero, Vector4.One) * byte.MaxValue;
                int at = (y * size + x) * BytesPerPixel;
                for (int channel = 0; channel < BytesPerPixel; channel++)
                    pixels[at + channel] = (byte)measured[channel];
            }
        });
        return new Texture(name, size, size, pixels) { Repeats = repeats, IsLinear = true };
    }
}
