/*
 * Samples four curves into the bytes of an RGBA texture. The texture is made when first asked for,
 * but its pixels are set only by Bake.
 */
namespace Vorax.Places;

/// <summary>A ramp of colours made from four curves, as a texture one pixel high.</summary>
public sealed class TextureCurve
{
    private const int BytesPerPixel = 4;

    private Texture? texture;

    public Curve red { get; init; } = Curve.Linear(0, 0, 1, 1);

    public Curve green { get; init; } = Curve.Linear(0, 0, 1, 1);

    public Curve blue { get; init; } = Curve.Linear(0, 0, 1, 1);

    public Curve alpha { get; init; } = Curve.Linear(0, 0, 1, 1);

    public bool repeats { get; init; }

    public bool isSmooth { get; init; } = true;

    /// <summary>Pixels from the start of the curves to their end. Holds from the next baking on.</summary>
    public int resolution { get; set; } = 512;

    public Texture Texture => texture ??= Make();

    public void Bake()
    {
        // Reading the property makes the texture if there is none yet. Another width means another
        // object, so whoever kept the old one must fetch it again.
        if (Texture.Width != resolution)
            texture = Make();
        var pixels = new byte[resolution * BytesPerPixel];
        for (int i = 0; i < resolution; i++)
        {
            // Stops short of 1: at 512 pixels the last sample is 511 / 512, about 0.998.
            float at = (float)i / resolution;
            pixels[i * BytesPerPixel] = Stored(red.Evaluate(at));
            pixels[i * BytesPerPixel + 1] = Stored(green.Evaluate(at));
            pixels[i * BytesPerPixel + 2] = Stored(blue.Evaluate(at));
            pixels[i * BytesPerPixel + 3] = Stored(alpha.Evaluate(at));
        }
        Texture.SetPixels(pixels);
    }

    /// <summary>
    /// Clamped first, as curves may overshoot and the cast needs 0 to 255; 0.5 becomes 128.
    /// </summary>
    private static byte Stored(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * byte.MaxValue);

    private Texture Make() => new("Colour ramp", resolution, 1)
    {
        HasMipmaps = false,
        IsLinear = true,
        IsSmooth = isSmooth,
        Repeats = repeats,
    };
}
