namespace Vorax.Engine;

/// <summary>A sign of our own typeface: its strokes, in the middle of the room that it takes in a line.</summary>
public sealed class Letter
{
    // The room beside a letter depends on how much white its shape leaves there, height by height.
    private const int Bands = 17;
    private const float BandHeight = 0.05f;
    private const float Lowest = -0.2f;
    private const float StrokeReach = 0.03f;
    private const float DeepestWhite = 0.2f;
    private const float WhiteTaken = 0.7f;
    private const float StraightGap = 0.222f;
    private const float SmallestGap = 0.14f;

    private static readonly Letter Post = new(new Strokes("0,0 0,62"));

    private readonly float[] whiteLeft = new float[Bands];
    private readonly float[] whiteRight = new float[Bands];
    private readonly float before;
    private readonly float after;

    public Letter(Strokes strokes, float? room = null)
    {
        var (left, right) = MeasureSides(strokes.Lines);
        if (room is { } fixedRoom)
        {
            before = after = (fixedRoom - (right - left)) / 2;
        }
        else if (Post is { } post) // The post itself needs no measuring.
        {
            before = Gap(post, this) - StraightGap / 2;
            after = Gap(this, post) - StraightGap / 2;
        }
        IsFixed = room is not null;
        Advance = before + right - left + after;
        Strokes = strokes.Moved(new Vector2(before - left, 0));
    }

    /// <summary>Its lines; x right from where its room begins, y up.</summary>
    public Strokes Strokes { get; }

    /// <summary>The room that it takes.</summary>
    public float Advance { get; }

    /// <summary>Always takes the same room, as figures do that must not dance.</summary>
    private bool IsFixed { get; }

    /// <summary>How much nearer or further two letters stand than their own rooms say.</summary>
    public static float Kerning(Letter first, Letter second) =>
        first.IsFixed || second.IsFixed ? 0 : Gap(first, second) - first.after - second.before;

    private static float Gap(Letter first, Letter second)
    {
        float white = 0;
        float nearest = DeepestWhite;
        int shared = 0;
        for (int i = 0; i < Bands; i++)
        {
            if (float.IsPositiveInfinity(first.whiteRight[i]) || float.IsPositiveInfinity(second.whiteLeft[i]))
                continue;
            float here = Math.Min(first.whiteRight[i] + second.whiteLeft[i], DeepestWhite);
            nearest = Math.Min(nearest, here);
            white += here;
            shared++;
        }
        if (shared == 0)
            return StraightGap - DeepestWhite * WhiteTaken / 2;
        return Math.Max(StraightGap - white / shared * WhiteTaken, SmallestGap - nearest);
    }

    // White is measured from the outermost point inwards. Heights that the letter does not reach at all stay infinite;
    // gaps between its parts count as deep.
    private (float Left, float Right) MeasureSides(IReadOnlyList<Stroke> lines)
    {
        Array.Fill(whiteLeft, float.PositiveInfinity);
        Array.Fill(whiteRight, float.NegativeInfinity);
        foreach (var line in lines)
        {
            for (int i = 0; i < line.Points.Length; i++)
                Touch(line.Points[Math.Max(i - 1, 0)], line.Points[i]);
        }
        float left = whiteLeft.Min();
        float right = whiteRight.Max();
        int first = Array.FindIndex(whiteLeft, float.IsFinite);
        int last = Array.FindLastIndex(whiteLeft, float.IsFinite);
        for (int i = 0; i < Bands; i++)
        {
            bool isInside = i >= first && i <= last;
            whiteLeft[i] = float.IsFinite(whiteLeft[i]) ? whiteLeft[i] - left : isInside ? DeepestWhite : float.PositiveInfinity;
            whiteRight[i] = float.IsFinite(whiteRight[i]) ? right - whiteRight[i] : isInside ? DeepestWhite : float.PositiveInfinity;
        }
        return (left, right);
    }

    private void Touch(Vector2 from, Vector2 to)
    {
        int steps = 1 + (int)(Vector2.Distance(from, to) / BandHeight * 2);
        for (int i = 0; i <= steps; i++)
        {
            var point = Vector2.Lerp(from, to, i / (float)steps);
            for (int band = BandAt(point.Y - StrokeReach); band <= BandAt(point.Y + StrokeReach); band++)
            {
                whiteLeft[band] = Math.Min(whiteLeft[band], point.X);
                whiteRight[band] = Math.Max(whiteRight[band], point.X);
            }
        }
    }

    private static int BandAt(float height) => Math.Clamp((int)((height - Lowest) / BandHeight), 0, Bands - 1);
}
