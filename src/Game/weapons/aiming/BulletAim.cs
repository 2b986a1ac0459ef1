namespace Vorax.Weapons;

/// <summary>What a bullet hits: a ray, and when it meets nothing, wider and wider sweeps that forgive a near miss.</summary>
public static class BulletAim
{
    /// <summary>How near to a bullet's hit a weak point draws it.</summary>
    private const float weakpointAimAssistdist = 2;

    /// <summary>From which distance on a sweep of which radius helps a bullet that missed; the last entry only ends the table.</summary>
    private static readonly (float Distance, float Radius)[] distToRadiusHitscanAimAssist = [(20, 2.5f), (60, 4), (90, 8)];

    public static bool FindTarget(Physics physics, Vector3 origin, Vector3 direction, float range, int hitMask, out Hit hit)
    {
        if (physics.Raycast(origin, direction, out hit, range, hitMask))
            return true;
        for (int i = 0; i < distToRadiusHitscanAimAssist.Length - 1; i++)
        {
            var (distance, radius) = distToRadiusHitscanAimAssist[i];
            if (physics.SphereCast(origin + direction * distance, radius, direction, out hit, range - distance, hitMask))
                return true;
        }
        return false;
    }

    public static bool IsDrawnTo(Vector3 weakPoint, Vector3 hitPoint) =>
        Vector3.DistanceSquared(weakPoint, hitPoint) < weakpointAimAssistdist * weakpointAimAssistdist;
}
