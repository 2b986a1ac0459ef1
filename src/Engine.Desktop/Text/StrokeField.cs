using System.Runtime.CompilerServices;

namespace Vorax.Engine.Desktop;

/// <summary>Measures the letters of our own typeface.</summary>
internal static class StrokeField
{
    private const int TexelsPerSize = 96;

    private static readonly Vector<float> Steps = Vector.CreateSequence(0f, 1f);

    // Somebody waits for the letter: it must be fast the first time.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static LetterField Of(Strokes strokes)
    {
        var (min, max) = BoxAround(strokes);
        var field = LetterField.Around(min, max, LetterField.Reach, TexelsPerSize);
        var squares = new float[field.Height * Stride(field)];
        Array.Fill(squares, LetterField.Reach * LetterField.Reach);
        foreach (var line in strokes.Lines)
        {
            for (int i = 0; i < line.Points.Length; i++)
                Measure(field, squares, line.Points[Math.Max(i - 1, 0)], line.Points[i]);
        }
        bool hasFill = strokes.Lines.Any(static line => line.IsFilled);
        int stride = Stride(field);
        for (int y = 0; y < field.Height; y++)
        {
            for (int x = 0; x < field.Width; x++)
                field.Set(x, y, hasFill && IsFilled(strokes, field.At(x, y)) ? 0 : MathF.Sqrt(squares[y * stride + x]));
        }
        return field;
    }

    // Whole vectors in every row.
    private static int Stride(LetterField field) => (field.Width + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;

    // Keeps the squared distance to the nearest piece; rows out of reach are left alone.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Measure(LetterField field, float[] squares, Vector2 from, Vector2 to)
    {
        var way = to - from;
        float length = Math.Max(way.LengthSquared(), float.Epsilon);
        int stride = Stride(field);
        int first = field.RowAt(Math.Min(from.Y, to.Y) - LetterField.Reach);
        int last = field.RowAt(Math.Max(from.Y, to.Y) + LetterField.Reach);
        for (int y = first; y <= last; y++)
        {
            var start = field.At(0, y) - from;
            for (int x = 0; x < stride; x += Vector<float>.Count)
            {
                var across = (Steps + new Vector<float>(x)) * field.Texel + new Vector<float>(start.X);
                var share = (across * way.X + new Vector<float>(start.Y * way.Y)) / length;
                share = Vector.Min(Vector.Max(share, Vector<float>.Zero), Vector<float>.One);
                var awayX = across - share * way.X;
                var awayY = new Vector<float>(start.Y) - share * way.Y;
                var cells = squares.AsSpan(y * stride + x);
                Vector.Min(awayX * awayX + awayY * awayY, new Vector<float>(cells)).CopyTo(cells);
            }
        }
    }

    private static (Vector2 Min, Vector2 Max) BoxAround(Strokes strokes)
    {
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        foreach (var line in strokes.Lines)
        {
            foreach (var point in line.Points)
            {
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }
        }
        return (min, max);
    }

    private static bool IsFilled(Strokes strokes, Vector2 point)
    {
        foreach (var line in strokes.Lines)
        {
            if (line.IsFilled && IsInside(line.Points, point))
                return true;
        }
        return false;
    }

    private static bool IsInside(Vector2[] outline, Vector2 point)
    {
        bool isInside = false;
        for (int i = 1; i < outline.Length; i++)
        {
            var (a, b) = (outline[i - 1], outline[i]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X))
                isInside = !isInside;
        }
        return isInside;
    }
}
