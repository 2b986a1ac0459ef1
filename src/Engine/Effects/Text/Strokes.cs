using System.Globalization;

namespace Vorax.Engine;

/// <summary>One line without lifting the pen, as a chain of straight pieces; x right, y up. It may surround a filled area.</summary>
public sealed record Stroke(Vector2[] Points, bool IsFilled);

/// <summary>
/// A sign drawn with one even line, like a bent rope. Points are written "x,y" in hundredths of the size; "~" after a point
/// bends the line round that corner instead of folding it there, and a number after it limits the radius. "/" lifts the
/// pen, "o" closes the line, "*" closes and fills it.
/// </summary>
public sealed class Strokes
{
    private const float Unit = 0.01f;
    private const int StepsPerBend = 12;

    // How far a bend leans into its corner: 0.55 is a circle, more is squarer.
    private const float Squareness = 0.62f;

    // Bends in an oblong are longer along its long side, half way to an ellipse.
    private const float Ovalness = 0.5f;

    public Strokes(string drawing)
    {
        var lines = new List<Stroke>();
        foreach (var stroke in drawing.AsSpan().Split('/'))
            lines.Add(Read(drawing.AsSpan()[stroke].Trim()));
        Lines = lines;
    }

    private Strokes(IReadOnlyList<Stroke> lines) => Lines = lines;

    public IReadOnlyList<Stroke> Lines { get; }

    /// <summary>Half way between its left and its right end.</summary>
    public float Middle
    {
        get
        {
            var all = Lines.SelectMany(static line => line.Points);
            return (all.Min(static point => point.X) + all.Max(static point => point.X)) / 2;
        }
    }

    public Strokes Moved(Vector2 by) =>
        new([.. Lines.Select(line => line with { Points = Array.ConvertAll(line.Points, point => point + by) })]);

    /// <summary>Both drawings as one, the other moved.</summary>
    public Strokes With(Strokes other, Vector2 moved) => new([.. Lines, .. other.Moved(moved).Lines]);

    private static Stroke Read(ReadOnlySpan<char> stroke)
    {
        var corners = new List<Corner>();
        bool isClosed = false;
        bool isFilled = false;
        foreach (var range in stroke.Split(' '))
        {
            var word = stroke[range];
            if (word is "o" or "*")
                (isClosed, isFilled) = (true, word is "*");
            else if (!word.IsEmpty)
                corners.Add(Corner.Parse(word));
        }
        var line = new List<Vector2>();
        for (int i = 0; i < corners.Count; i++)
        {
            bool isEnd = !isClosed && (i == 0 || i == corners.Count - 1);
            var corner = corners[i];
            if (isEnd || corner.Radius == 0)
                line.Add(corner.Place);
            else
                Bend(line, corners[(i + corners.Count - 1) % corners.Count], corner, corners[(i + 1) % corners.Count], isClosed ? -1 : i, corners.Count);
        }
        if (isClosed)
            line.Add(line[0]);
        return new Stroke([.. line], isFilled);
    }

    private static void Bend(List<Vector2> line, Corner before, Corner corner, Corner after, int index, int count)
    {
        var way1 = before.Place - corner.Place;
        var way2 = after.Place - corner.Place;
        // A bend shares a side with the bend at its other end; towards a free end it may use all of it.
        float room1 = way1.Length() * (before.Radius > 0 && index != 1 ? 0.5f : 1);
        float room2 = way2.Length() * (after.Radius > 0 && index != count - 2 ? 0.5f : 1);
        float least = Math.Min(room1, room2);
        float reach1 = Math.Min(least + (room1 - least) * Ovalness, corner.Radius);
        float reach2 = Math.Min(least + (room2 - least) * Ovalness, corner.Radius);
        var from = corner.Place + Vector2.Normalize(way1) * reach1;
        var to = corner.Place + Vector2.Normalize(way2) * reach2;
        var lean1 = Vector2.Lerp(from, corner.Place, Squareness);
        var lean2 = Vector2.Lerp(to, corner.Place, Squareness);
        for (int i = 0; i <= StepsPerBend; i++)
        {
            float t = i / (float)StepsPerBend;
            float u = 1 - t;
            line.Add(u * u * u * from + 3 * u * u * t * lean1 + 3 * u * t * t * lean2 + t * t * t * to);
        }
    }

    private readonly record struct Corner(Vector2 Place, float Radius)
    {
        public static Corner Parse(ReadOnlySpan<char> word)
        {
            float radius = 0;
            int bend = word.IndexOf('~');
            if (bend >= 0)
            {
                radius = bend == word.Length - 1 ? float.PositiveInfinity : Number(word[(bend + 1)..]);
                word = word[..bend];
            }
            int comma = word.IndexOf(',');
            return new Corner(new Vector2(Number(word[..comma]), Number(word[(comma + 1)..])), radius);
        }

        private static float Number(ReadOnlySpan<char> digits) =>
            float.Parse(digits, NumberStyles.Float, CultureInfo.InvariantCulture) * Unit;
    }
}
