using System.Runtime.InteropServices;

namespace Vorax.Engine.Desktop;

/// <summary>Keeps the <see cref="LetterField"/> of every letter in use on one texture, made when it is first drawn.</summary>
internal sealed class LetterAtlas
{
    // Enough for our own letters; thousands of others need more room.
    private const int FirstSize = 2048;
    private const int LargestSize = 4096;

    private const int FirstCommon = '!';
    private const int LastCommon = '~';

    private static readonly ValueName TextureName = "_Letters";

    private readonly GpuDevice device;
    private TextureAtlas atlas;
    private readonly Dictionary<int, Entry> entries = [];
    private bool isFull;

    public LetterAtlas(GpuDevice device)
    {
        this.device = device;
        atlas = MakeAtlas(FirstSize);
        // Those that a fight may need at any moment; the others wait until somebody writes them.
        for (int code = FirstCommon; code <= LastCommon; code++)
            Find(code);
    }

    /// <summary>Call it when no letter waits to be drawn: a full texture is replaced by a larger one then, and the largest is emptied.</summary>
    public void BeginFrame()
    {
        if (!isFull)
            return;
        isFull = false;
        if (atlas.Size < LargestSize)
            atlas = MakeAtlas(atlas.Size * 2);
        else
            atlas.Clear();
        entries.Clear();
    }

    /// <summary>Where a letter is, or nothing when there is nothing to see of it.</summary>
    public Entry Find(int code)
    {
        if (entries.TryGetValue(code, out var entry))
            return entry;
        entry = Make(code);
        if (!isFull)
            entries[code] = entry;
        return entry;
    }

    private TextureAtlas MakeAtlas(int size)
    {
        var made = new TextureAtlas(device, size, bytesPerPixel: sizeof(ushort));
        device.Provide(TextureName, Silk.NET.OpenGL.TextureTarget.Texture2D, made.Name);
        return made;
    }

    private Entry Make(int code)
    {
        var field = Typeface.Find(code) is { } own ? StrokeField.Of(own.Strokes) : FromFont(code);
        if (field is null || isFull)
            return default;
        if (!atlas.TryAdd(field.Width, field.Height, MemoryMarshal.AsBytes(field.Pixels.AsSpan()), out var place))
        {
            isFull = true;
            return default;
        }
        // From the middle of the outermost texels: beyond them lie the neighbours.
        var uv = new Vector4(place.X + 0.5f, place.Y + field.Height - 0.5f, place.X + field.Width - 0.5f, place.Y + 0.5f) / atlas.Size;
        return new Entry(
            uv, field.Corner + new Vector2(field.Texel / 2), new Vector2(field.Width - 1, field.Height - 1) * field.Texel);
    }

    private LetterField? FromFont(int code) =>
        SystemFonts.Find(code) is { } font ? FontField.Of(font, font.GetGlyph(code), Typeface.Advance(code, TextWeight.Regular)) : null;

    /// <summary>A letter's part of the texture (left, top, right, bottom), and the box that it fills around the letter's place, as shares of the letter's size.</summary>
    public readonly record struct Entry(Vector4 Uv, Vector2 Corner, Vector2 Extent)
    {
        public bool IsVisible => Extent.X > 0;
    }
}
