namespace Vorax;

/// <summary>
/// Feels ahead with one long ray and four shorter ones around it, and pushes away from the side on which something is, the
/// harder the nearer it is.
/// </summary>
internal sealed class ObstacleAvoidance
{
    // A ray that begins in a wall would push without bounds.
    private const float NearestHit = 0.1f;

    private Vector3 cachedAvoidanceDirection;
    private float avoidanceCalcTimer;

    public void Begin(float firstLookAfter)
    {
        cachedAvoidanceDirection = Vector3.Zero;
        avoidanceCalcTimer = firstLookAfter;
    }

    public Vector3 Push(Physics physics, MovementSettings settings, Vector3 position, Vector3 ahead, float deltaTime)
    {
        avoidanceCalcTimer -= deltaTime;
        if (avoidanceCalcTimer <= 0)
        {
            cachedAvoidanceDirection = Feel(physics, settings, position, ahead);
            avoidanceCalcTimer = settings.avoidanceCalculationFrequency;
        }
        return cachedAvoidanceDirection;
    }

    private static Vector3 Feel(Physics physics, MovementSettings settings, Vector3 position, Vector3 ahead)
    {
        // As long as the flight is level; straight up or down there is no side to choose.
        var side = Vector3.Cross(ahead, Vector3.UnitY);
        var up = Vector3.Cross(side, ahead);
        var (sin, cos) = MathF.SinCos(settings.avoidanceAngleRange * Maths.DegreesToRadians);
        var tiltUp = Maths.NormalizeSafely(up) * sin;
        var tiltSide = Maths.NormalizeSafely(side) * sin;
        float reach = settings.avoidanceDistance * settings.avoidanceOuterDistanceRatio;

        var push = up * Press(ahead * cos + tiltUp)
            - up * Press(ahead * cos - tiltUp)
            + side * Press(ahead * cos + tiltSide)
            - side * Press(ahead * cos - tiltSide);
        if (physics.Raycast(position, ahead, out var hit, settings.avoidanceDistance, settings.avoidanceLayerMask))
        {
            // A wall straight ahead leaves no side to choose: over it, then.
            var across = Maths.NormalizeSafely(Project(hit.Normal, up) + Project(hit.Normal, side));
            push -= (across == Vector3.Zero ? up : across) * Closeness(hit.Distance, settings.avoidanceDistance);
        }
        return push;

        float Press(Vector3 direction) =>
            physics.Raycast(position, direction, out var met, reach, settings.avoidanceLayerMask) ? Closeness(met.Distance, reach) : 0;
    }

    /// <summary>0 at the ray's end, ever more negative towards its start.</summary>
    private static float Closeness(float distance, float reach) => 1 - reach / Math.Max(distance, NearestHit);

    private static Vector3 Project(Vector3 vector, Vector3 onto)
    {
        float squared = onto.LengthSquared();
        return squared < 1e-12f ? Vector3.Zero : onto * (Vector3.Dot(vector, onto) / squared);
    }
}
