using Jitter2.LinearMath;

namespace Vorax.Engine;

// The solver looks ahead for fast bodies, yet a few in a thousand slip through a thin wall, and none bounces.
public sealed partial class Body
{
    private const float LeastBounceSpeed = 1;

    private void StayOutOfWalls()
    {
        Vector3 place = Frame!.Data.Position;
        if (FindSolidCollider() is { } mine && World.Physics.FindWall(mine, earlierPosition, place, out var wall))
        {
            ShapeSpace.Move(Frame, wall.Point + wall.Normal * ReachAgainst(wall.Normal), Frame.Data.Orientation);
            TurnAway(wall.Normal, VelocityBefore);
            World.Physics.NoteContact(mine, wall);
        }
        else if (Bounciness > 0)
        {
            Bounce();
        }
    }

    private Collider? FindSolidCollider()
    {
        foreach (var collider in colliders)
        {
            if (collider.SolidMask != 0)
                return collider;
        }
        return null;
    }

    private float ReachAgainst(Vector3 normal)
    {
        float reach = 0;
        var down = JVector.ConjugatedTransform(-normal, Frame!.Data.Orientation);
        foreach (var collider in colliders)
        {
            if (collider.IsTrigger)
                continue;
            foreach (var shape in collider.PlacedShapes)
            {
                shape.SupportMap(down, out var lowest);
                reach = Math.Max(reach, JVector.Dot(lowest, down));
            }
        }
        return reach;
    }

    private void Bounce()
    {
        foreach (var arbiter in Frame!.Contacts)
        {
            ref var data = ref arbiter.Handle.Data;
            if (data.UsageMask == 0)
                continue;
            bool isFirst = arbiter.Body1 == Frame;
            var other = (isFirst ? arbiter.Body2 : arbiter.Body1).Tag as Body;
            Vector3 normal = Touches.FirstSolved(ref data).Normal;
            TurnAway(isFirst ? -normal : normal, VelocityBefore - (other?.VelocityBefore ?? Vector3.Zero));
        }
    }

    /// <summary>Leaves no speed into a surface, and gives back what bounces.</summary>
    private void TurnAway(Vector3 normal, Vector3 arrival)
    {
        float into = -Vector3.Dot(arrival, normal);
        float wanted = into > LeastBounceSpeed ? into * Bounciness : 0;
        float present = Vector3.Dot(Velocity, normal);
        if (present < wanted)
            Velocity += normal * (wanted - present);
    }
}
