namespace Vorax.Engine.Desktop;

/// <summary>
/// How far every point around a letter is from the middle of its strokes. From that one picture the letter can be drawn
/// sharp at any size and weight, with an outline or a glow. Measures are shares of the letter's size.
/// </summary>
internal sealed class LetterField
{
    /// <summary>The distance at which the field ends.</summary>
    public const float Reach = 0.25f;

    private LetterField(Vector2 corner, float texel, int width, int height)
    {
        Corner = corner;
        Texel = texel;
        Width = width;
        Height = height;
        Pixels = new ushort[width * height];
    }

    /// <summary>The lower left corner, from where the letter's room begins on its base line.</summary>
    public Vector2 Corner { get; }

    /// <summary>Side of one texel.</summary>
    public float Texel { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Lowest row first; the highest value on a stroke's middle line, 0 at <see cref="Reach"/> and beyond.</summary>
    public ushort[] Pixels { get; }

    /// <summary>An empty field around a box.</summary>
    public static LetterField Around(Vector2 min, Vector2 max, float margin, int texelsPerSize)
    {
        var size = (max - min + new Vector2(margin * 2)) * texelsPerSize;
        return new LetterField(min - new Vector2(margin), 1f / texelsPerSize, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
    }

    /// <summary>The middle of a texel.</summary>
    public Vector2 At(int x, int y) => Corner + new Vector2(x + 0.5f, y + 0.5f) * Texel;

    /// <summary>The row that a height falls into, or the nearest.</summary>
    public int RowAt(float height) => Math.Clamp((int)((height - Corner.Y) / Texel), 0, Height - 1);

    public void Set(int x, int y, float distance) =>
        Pixels[y * Width + x] = (ushort)(Math.Clamp(1 - distance / Reach, 0, 1) * ushort.MaxValue);
}
