namespace Vorax.Player;

// Finds what the player means, not only what lies exactly under the aim: near things and small angles win.
public abstract partial class GrappleGunBase
{
    private const int MostCandidates = 100;

    private readonly List<Collider> hookPointColliders = [];
    private readonly Hit[] aimAssistNonAllocHits = new Hit[MostCandidates];

    /// <summary>What the last aim found.</summary>
    private GameObject? latestGrappleTarget;

    /// <summary>Aims at some colliders only.</summary>
    private bool GetGrappleHit(
        Vector3 origin, Vector3 direction, float range, int layerMask, List<Collider> colliders, bool isZip, out GrappleHit hit)
    {
        bool found = FastGrappleAimAssist(origin, direction, range, layerMask, colliders, isZip, out hit);
        latestGrappleTarget = found ? hit.target : null;
        return found;
    }

    /// <summary>Aims at everything of some layers.</summary>
    private bool GetGrappleHit(Vector3 origin, Vector3 direction, float range, int layerMask, bool isZip, out GrappleHit hit)
    {
        bool found = FastGrappleAimAssist(origin, direction, range, layerMask, isZip, out hit);
        latestGrappleTarget = found ? hit.target : null;
        return found;
    }

    private bool FastGrappleAimAssist(
        Vector3 origin, Vector3 direction, float range, int layerMask, List<Collider> colliders, bool isZip, out GrappleHit best)
    {
        best = default;
        float bestScore = AimAssist.LeastScore;
        float widest = WidestRadius(range);
        foreach (var collider in colliders)
        {
            var place = collider.Object.Position;
            float distance = Vector3.Dot(direction, place - origin);
            if (distance <= 0 || distance >= range)
                continue;
            var onLine = origin + direction * distance;
            float radius = widest * distance / range;
            if (Vector3.DistanceSquared(place, onLine) >= radius * radius || !IsValidGrappleHit(collider, isZip))
                continue;
            float angle = Maths.Angle(direction, place - origin);
            float score = GetAimAssistScore(angle, ConeAt(distance), distance, range, collider);
            if (score <= bestScore)
                continue;
            var point = collider.ClosestPoint(onLine);
            if (!CanSee(origin, point, collider, layerMask))
                continue;
            bestScore = score;
            best = new GrappleHit(collider, point, -direction);
        }
        return bestScore > AimAssist.LeastScore;
    }

    private bool FastGrappleAimAssist(
        Vector3 origin, Vector3 direction, float range, int layerMask, bool isZip, out GrappleHit best)
    {
        best = default;
        float bestScore = AimAssist.LeastScore;
        var physics = World.Physics;
        if (physics.Raycast(origin, direction, out var straight, range, layerMask) && IsValidGrappleHit(straight.Collider, isZip))
        {
            bestScore = GetAimAssistScore(0, 1, straight.Distance, range, straight.Collider);
            best = new GrappleHit(straight.Collider, straight.Point, straight.Normal);
        }
        int count = physics.SphereCastAll(origin, WidestRadius(range), direction, aimAssistNonAllocHits, range, layerMask);
        if (count == MostCandidates)
            Log.Warning($"aimAssistNonAllocHits limit reached ({count})!", this);
        foreach (ref readonly var hit in aimAssistNonAllocHits.AsSpan(0, count))
        {
            // A sweep as wide as this often begins inside what it finds and then knows no point.
            var point = hit.StartedInside ? hit.Collider.ClosestPoint(origin) : hit.Point;
            float distance = hit.StartedInside ? Vector3.Distance(origin, point) : hit.Distance;
            float angle = Maths.Angle(direction, point - origin);
            if (angle >= ConeAt(distance) || !IsValidGrappleHit(hit.Collider, isZip))
                continue;
            float score = GetAimAssistScore(angle, ConeAt(distance), distance, range, hit.Collider);
            if (score <= bestScore || !CanSee(origin, point, hit.Collider, layerMask))
                continue;
            bestScore = score;
            best = new GrappleHit(hit.Collider, point, hit.Normal);
        }
        return bestScore > AimAssist.LeastScore;
    }

    private float ConeAt(float distance) => AimAssist.ConeAt(grappleGunData, distance);

    private float WidestRadius(float range) => AimAssist.WidestRadius(grappleGunData, grappleRange, range);

    private bool CanSee(Vector3 from, Vector3 point, Collider wanted, int layerMask) =>
        AimAssist.CanSee(World.Physics, from, point, wanted, layerMask);

    // Nobody means the walls of the arena, and who zips into an enemy that allows no blink only bounces off.
    private bool IsValidGrappleHit(Collider collider, bool isZip)
    {
        if (collider.Body?.Object.Get<GrappleEnemy>() is { } enemy && (ownerAsPlayer is { isAside: true } || (isZip && !enemy.IsValidBlinkTarget())))
            return false;
        bool isSwitchedOff = !collider.Enabled || collider.Body?.Object.Get<HookPoint>() is { isHookActive: false };
        return !isSwitchedOff && collider.Object.Layer != Layers.ArenaBounds;
    }

    private float GetAimAssistScore(float angle, float coneAngle, float distance, float range, Collider collider) =>
        AimAssist.GetAimAssistScore(grappleGunData, angle, coneAngle, distance, range, collider.Body?.Object ?? collider.Object);
}
