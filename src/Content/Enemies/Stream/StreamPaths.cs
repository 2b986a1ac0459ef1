namespace Vorax.Content.Enemies;

/// <summary>
/// The ways of streams about the middle of an arena. They keep out of the middle itself, where towers stand, and below the
/// lanterns of the high round, so that one can fly along.
/// </summary>
public static class StreamPaths
{
    /// <summary>The middle of the fight that <see cref="Thread"/> leads through.</summary>
    public static readonly Vector3 AmongGates = new(100, 135, 20);

    /// <summary>Half way round, nearly level.</summary>
    public static readonly SplinePoint[] Arc = Turn(from: -100, to: 90, points: 7, static _ => 112, static at => -8 + 10 * at);

    /// <summary>Once round, up and down like a roller coaster.</summary>
    public static readonly SplinePoint[] Round =
        Turn(from: -90, to: 250, points: 13, static at => 108 + 8 * MathF.Sin(at * 9), static at => 5 + 19 * MathF.Sin(at * MathF.Tau * 2));

    /// <summary>Nearly twice round: it climbs and draws together.</summary>
    public static readonly SplinePoint[] Spiral = Turn(from: 0, to: 620, points: 22, static at => 135 - 50 * at, static at => -30 + 70 * at);

    /// <summary>Round and round, until the time of the units is over.</summary>
    public static readonly SplinePoint[] Ring = Turn(from: 0, to: 330, points: 12, static _ => 105, static at => 12 * MathF.Sin(at * MathF.Tau * 12 / 11));

    /// <summary>Through the eyes of four stone gates, one after the other.</summary>
    public static readonly SplinePoint[] Thread = Through(
        (212, 88, -224), (213, 98, -176), (236, 104, -84), (238, 104, 10), (230, 104, 108), (207, 98, 198), (150, 104, 266), (70, 112, 292),
        (14, 116, 262), (8, 118, 226), (4, 118, 150));

    /// <summary>The same, and on through the gates on the axis.</summary>
    public static readonly SplinePoint[] LongThread =
        [.. Thread, .. Through((0, 112, 60), (0, 106, -60), (0, 98, -172), (0, 100, -236))];

    /// <summary>The same way from its end.</summary>
    public static SplinePoint[] Back(SplinePoint[] path) => [.. path.Reverse()];

    // Places of the world, seen from the middle of the fight among the gates.
    private static SplinePoint[] Through(params ReadOnlySpan<(float X, float Y, float Z)> places)
    {
        var path = new SplinePoint[places.Length];
        for (int i = 0; i < path.Length; i++)
            path[i] = new Vector3(places[i].X, places[i].Y, places[i].Z) - AmongGates;
        return path;
    }

    // Degrees about the middle, from the x axis towards z.
    private static SplinePoint[] Turn(float from, float to, int points, Func<float, float> radius, Func<float, float> height)
    {
        var path = new SplinePoint[points];
        for (int i = 0; i < points; i++)
        {
            float at = i / (points - 1f);
            var (sin, cos) = MathF.SinCos((from + (to - from) * at) * Maths.DegreesToRadians);
            path[i] = new Vector3(cos * radius(at), height(at), sin * radius(at));
        }
        return path;
    }
}
