using Jitter2.LinearMath;

namespace Vorax.Engine;

// A kinematic body feels none of these.
public sealed partial class Body
{
    public void Push(Vector3 amount, PushKind kind = PushKind.Force) => Velocity += amount * Effect(kind);

    /// <summary>Pushes at a point in the world, which also turns the body.</summary>
    public void PushAt(Vector3 amount, Vector3 point, PushKind kind = PushKind.Force)
    {
        Push(amount, kind);
        Twist(Vector3.Cross(point - Object.Position, amount), kind);
    }

    /// <summary>Turns the body about an axis as long as the amount.</summary>
    public void Twist(Vector3 amount, PushKind kind = PushKind.Force)
    {
        if (!IsDynamic)
            return;
        World.Physics.Sync();
        if (!isMassKnown)
            FindMass();
        var impulse = amount * (Effect(kind) * mass);
        AngularVelocity += (Vector3)JVector.Transform(impulse, Frame!.Data.InverseInertiaWorld);
    }

    /// <summary>Pushes away from a point, less with the distance and not at all beyond the radius.</summary>
    /// <param name="lift">Moves the point down by that much, so that things fly up.</param>
    public void PushAway(Vector3 from, float amount, float radius, PushKind kind = PushKind.Force, float lift = 0)
    {
        float distance = Vector3.Distance(ClosestPoint(from), from);
        if (distance >= radius)
            return;
        var way = Object.Position - (from - Vector3.UnitY * lift);
        Push(Maths.NormalizeSafely(way) * (amount * (1 - distance / radius)), kind);
    }

    private Vector3 ClosestPoint(Vector3 point)
    {
        var closest = Object.Position;
        foreach (var collider in colliders)
        {
            var candidate = collider.IsTrigger ? closest : collider.ClosestPoint(point);
            if (Vector3.DistanceSquared(candidate, point) < Vector3.DistanceSquared(closest, point))
                closest = candidate;
        }
        return closest;
    }

    // Change of velocity for each unit of the push.
    private float Effect(PushKind kind) => kind switch
    {
        PushKind.Force => World.Clock.PhysicsDelta / mass,
        PushKind.Impulse => 1 / mass,
        _ => 1,
    };
}
