namespace Vorax.Content.Enemies;

/// <summary>
/// The ways of streams about the middle of an arena. They keep out of the middle itself, where towers stand, and below the
/// lanterns of the high round, so that one can fly along.
/// </summary>
public static class StreamPaths
{
    /// <summary>Half way round, nearly level.</summary>
    public static readonly SplinePoint[] Arc = Turn(from: -100, to: 90, points: 7, static _ => 112, static at => -8 + 10 * at);

    /// <summary>Once round, up and down like a roller coaster.</summary>
    public static readonly SplinePoint[] Round =
        Turn(from: -90, to: 250, points: 13, static at => 108 + 8 * MathF.Sin(at * 9), static at => 5 + 19 * MathF.Sin(at * MathF.Tau * 2));

    /// <summary>Nearly twice round: it climbs and draws together.</summary>
    public static readonly SplinePoint[] Spiral = Turn(from: 0, to: 620, points: 22, static at => 135 - 50 * at, static at => -30 + 70 * at);

    /// <summary>Round and round, until the time of the units is over.</summary>
    public static readonly SplinePoint[] Ring = Turn(from: 0, to: 330, points: 12, static _ => 105, static at => 12 * MathF.Sin(at * MathF.Tau * 12 / 11));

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
