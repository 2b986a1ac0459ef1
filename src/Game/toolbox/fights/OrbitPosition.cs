namespace Vorax.Toolbox;

/// <summary>Flies around a place in a level circle.</summary>
public sealed class OrbitPosition : FlightMoveBetweenPoints
{
    private const int positionCount = 15;

    /// <summary>Share of the distance at which a point of the circle counts as reached.</summary>
    private const float ReachedShare = 0.125f;

    private readonly Vector3[] circle = new Vector3[positionCount];

    public OrbitPosition Around(Vector3 center, float distance)
    {
        for (int i = 0; i < positionCount; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / positionCount);
            circle[i] = center + distance * new Vector3(cos, 0, sin);
        }
        Along(circle, 0, distance * ReachedShare, null);
        return this;
    }
}
