namespace Vorax.Enemies;

/// <summary>Points along knotted loops: courses for flocks that weave through themselves.</summary>
public static class KnotPositions
{
    public static List<Vector3> GetKnot1(Vector3 center, float radius, int positions) => Along(center, radius, positions, static t => new Vector3(
        10 * (MathF.Cos(t) + MathF.Cos(3 * t)) + MathF.Cos(2 * t) + MathF.Cos(4 * t),
        4 * MathF.Sin(3 * t) * MathF.Sin(2.5f * t) + 4 * MathF.Sin(4 * t) - 2 * MathF.Sin(6 * t),
        6 * MathF.Sin(t) + 10 * MathF.Sin(3 * t)));

    public static List<Vector3> GetKnot2(Vector3 center, float radius, int positions) => Along(center, radius, positions, static t => new Vector3(
        4f / 3 * MathF.Cos(MathF.PI + t) + 2 * MathF.Cos(3 * t),
        MathF.Sin(4 * t) + 0.5f * MathF.Sin(2 * t),
        4f / 3 * MathF.Sin(t) + 2 * MathF.Sin(3 * t)));

    /// <summary>Winds around a ring: so often along it, and so often through its hole.</summary>
    public static List<Vector3> GetKnot3(Vector3 center, float radius, int positions, int meridian, int longitude) => Along(center, radius, positions, t =>
    {
        var (sinAcross, cosAcross) = MathF.SinCos(t * longitude);
        var (sinAlong, cosAlong) = MathF.SinCos(t * meridian);
        float reach = 0.5f * cosAcross + 1;
        return new Vector3(cosAlong * reach, 0.5f * sinAcross, sinAlong * reach);
    });

    private static List<Vector3> Along(Vector3 center, float radius, int positions, Func<float, Vector3> knot)
    {
        var points = new List<Vector3>(Math.Max(0, positions));
        for (int i = 0; i < positions; i++)
            points.Add(center + radius * knot(MathF.Tau * i / positions));
        return points;
    }
}
