using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>Places around the middle of an arena.</summary>
internal static class Compass
{
    /// <param name="degrees">Clockwise from the z axis, on which the player begins.</param>
    public static Vector3 At(float degrees, float away, float height = 0)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.DegreesToRadians);
        return new Vector3(sin * away, height, cos * away);
    }

    /// <summary>So many places evenly around, each chosen by its number and its degrees.</summary>
    public static Vector3[] Round(int count, Func<int, float, Vector3> choose) =>
        [.. Enumerable.Range(0, count).Select(i => choose(i, i * 360f / count))];
}
