namespace Vorax.Engine;

/// <summary>A picture made of pixels, top row first, four bytes each: red, green, blue, opacity.</summary>
public sealed class Texture
{
    private const int BytesPerPixel = 4;

    private byte[] pixels;

    public Texture(string name, int width, int height, byte[]? pixels = null)
    {
        Name = name;
        Width = width;
        Height = height;
        this.pixels = Checked(pixels ?? new byte[width * height * BytesPerPixel]);
    }

    public static Texture White { get; } = OfOneColor("White", 255, 255, 255, 255);

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public ReadOnlySpan<byte> Pixels => pixels;

    /// <summary>Smaller copies for the distance.</summary>
    public bool HasMipmaps { get; init; } = true;

    public bool IsSmooth { get; init; } = true;

    /// <summary>Goes on beyond its edges instead of holding the last pixel.</summary>
    public bool Repeats { get; init; }

    /// <summary>The pixels are measures, not colours as people write them.</summary>
    public bool IsLinear { get; init; }

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    /// <summary>What the renderer keeps about this texture.</summary>
    internal object? DeviceCopy { get; set; }

    public static Texture OfOneColor(string name, byte r, byte g, byte b, byte a) => new(name, 1, 1, [r, g, b, a]);

    public void SetPixels(byte[] all)
    {
        pixels = Checked(all);
        Version++;
    }

    private byte[] Checked(byte[] all) =>
        all.Length == Width * Height * BytesPerPixel
            ? all
            : throw new ArgumentException($"{Name}: {Width} x {Height} pixels need {Width * Height * BytesPerPixel} bytes.");
}
