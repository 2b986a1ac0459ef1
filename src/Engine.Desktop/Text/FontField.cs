using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Measures letters of a font file as if they were drawn with our own strokes: their edge counts as half a regular stroke
/// away from the middle, so weights, outlines and glows work alike. Somebody waits for the letter, so the code is made fast
/// before its first run.
/// </summary>
internal static class FontField
{
    private const int TexelsPerSize = 48;
    private const int Finer = 2;
    private const float Margin = 0.2f;
    private const float Edge = TextWeight.Regular / 2;
    private const float Far = 1e10f;

    /// <param name="font">Of size 1.</param>
    /// <param name="room">The room that the layout gives the letter; it stands in the middle of it.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static LetterField? Of(SKFont font, ushort glyph, float room)
    {
        using var path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty)
            return null;
        var box = path.TightBounds;
        float shift = (room - font.GetGlyphWidths([glyph])[0]) / 2;
        var field = LetterField.Around(
            new Vector2(box.Left + shift, -box.Bottom), new Vector2(box.Right + shift, -box.Top), Margin, TexelsPerSize);
        int width = field.Width * Finer;
        int height = field.Height * Finer;
        byte[] covered = Rasterise(path, field, shift, width, height);
        float[] outside = Distances(covered, width, height, towardsInk: true);
        float[] inside = Distances(covered, width, height, towardsInk: false);
        for (int y = 0; y < field.Height; y++)
        {
            for (int x = 0; x < field.Width; x++)
            {
                float distance = 0;
                for (int i = 0; i < Finer * Finer; i++)
                {
                    int place = (y * Finer + i / Finer) * width + x * Finer + i % Finer;
                    distance += outside[place] - inside[place];
                }
                distance /= Finer * Finer * Finer * TexelsPerSize;
                field.Set(x, y, distance + Edge);
            }
        }
        return field;
    }

    // Lowest row first, as the field has it.
    private static byte[] Rasterise(SKPath path, LetterField field, float shift, int width, int height)
    {
        byte[] pixels = new byte[width * height];
        var info = new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.Clear(SKColors.Transparent);
        float scale = TexelsPerSize * Finer;
        canvas.Scale(scale, scale);
        canvas.Translate(shift - field.Corner.X, -field.Corner.Y);
        canvas.Scale(1, -1);
        canvas.DrawPath(path, paint);
        canvas.Flush();
        var from = bitmap.GetPixelSpan();
        for (int y = 0; y < height; y++)
            from.Slice(y * info.RowBytes, width).CopyTo(pixels.AsSpan(y * width));
        return pixels;
    }

    // For every pixel the distance to the nearest inked (or clear) one, less what of that one is already covered.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float[] Distances(byte[] covered, int width, int height, bool towardsInk)
    {
        float[] squares = new float[covered.Length];
        for (int i = 0; i < covered.Length; i++)
        {
            float ink = covered[i] / 255f;
            float share = towardsInk ? ink : 1 - ink;
            float edge = Math.Max(0, 0.5f - share);
            squares[i] = share == 0 ? Far : edge * edge;
        }
        int longest = Math.Max(width, height);
        var pass = new DistancePass(longest);
        for (int x = 0; x < width; x++)
            pass.Run(squares, x, width, height);
        for (int y = 0; y < height; y++)
            pass.Run(squares, y * width, 1, width);
        for (int i = 0; i < squares.Length; i++)
            squares[i] = MathF.Sqrt(squares[i]);
        return squares;
    }

    // The lower envelope of one parabola for each pixel of a row gives exact squared distances in one sweep.
    private sealed class DistancePass(int longest)
    {
        private readonly float[] heights = new float[longest];
        private readonly int[] tips = new int[longest];
        private readonly float[] borders = new float[longest + 1];

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void Run(float[] values, int start, int step, int length)
        {
            for (int i = 0; i < length; i++)
                heights[i] = values[start + i * step];
            int last = 0;
            tips[0] = 0;
            borders[0] = float.NegativeInfinity;
            borders[1] = float.PositiveInfinity;
            for (int i = 1; i < length; i++)
            {
                float border = Border(i, tips[last]);
                while (border <= borders[last])
                    border = Border(i, tips[--last]);
                tips[++last] = i;
                borders[last] = border;
                borders[last + 1] = float.PositiveInfinity;
            }
            int tip = 0;
            for (int i = 0; i < length; i++)
            {
                while (borders[tip + 1] < i)
                    tip++;
                float away = i - tips[tip];
                values[start + i * step] = away * away + heights[tips[tip]];
            }
        }

        private float Border(int right, int left) =>
            (heights[right] + right * right - heights[left] - left * left) / (2f * (right - left));
    }
}
