using System.Numerics;

namespace Vorax.Engine.Desktop;

/// <summary>Measures the letters of our own typeface.</summary>
internal static class StrokeField
{
    private const int TexelsPerSize = 64;

    public static LetterField Of(Strokes strokes)
    {
        var (min, max) = BoxAround(strokes);
        var field = LetterField.Around(min, max, LetterField.Reach, TexelsPerSize);
        for (int y = 0; y < field.Height; y++)
        {
            for (int x = 0; x < field.Width; x++)
            {
                var point = field.Corner + new Vector2(x + 0.5f, y + 0.5f) * field.Texel;
                field.Set(x, y, Distance(strokes, point));
            }
        }
        return field;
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

    private static float Distance(Strokes strokes, Vector2 point)
    {
        float nearest = float.PositiveInfinity;
        foreach (var line in strokes.Lines)
        {
            if (line.IsFilled && IsInside(line.Points, point))
                return 0;
            var from = line.Points[0];
            for (int i = line.Points.Length > 1 ? 1 : 0; i < line.Points.Length; i++)
            {
                var to = line.Points[i];
                nearest = Math.Min(nearest, DistanceSquared(from, to, point));
                from = to;
            }
        }
        return MathF.Sqrt(nearest);
    }

    private static float DistanceSquared(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        float length = way.LengthSquared();
        float share = length == 0 ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
        return Vector2.DistanceSquared(from + way * share, point);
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
