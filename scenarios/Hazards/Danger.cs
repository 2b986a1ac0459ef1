namespace Vorax.Scenarios;

/// <summary>What somebody sees who watches a hazard: where its parts are, how they move, and where they will be a moment later.</summary>
internal sealed class Danger(Func<IEnumerable<GameObject>> parts)
{
    private readonly Dictionary<Collider, Seen> seen = [];
    private readonly List<Collider> colliders = [];
    private readonly List<ParticleSystem> drops = [];
    private double lookedAt;

    private readonly record struct Seen(Vector3 Place, Quaternion Turn, Vector3 Velocity, Vector3 Spin);

    /// <summary>Call it now and then: speeds are worked out from one look to the next.</summary>
    public void Look(double now)
    {
        float passed = (float)(now - lookedAt);
        lookedAt = now;
        colliders.Clear();
        drops.Clear();
        foreach (var part in parts())
        {
            part.GetAllInChildren(colliders);
            part.GetAllInChildren(drops);
        }
        foreach (var collider in colliders)
        {
            var (place, turn) = (collider.Position, collider.Rotation);
            bool isKnown = seen.TryGetValue(collider, out var before) && passed is > 0 and < 0.5f;
            seen[collider] = isKnown
                ? new Seen(place, turn, (place - before.Place) / passed, SpinBetween(before.Turn, turn) / passed)
                : new Seen(place, turn, Vector3.Zero, Vector3.Zero);
        }
    }

    /// <summary>Metres between a place and whatever hurts, as it will be after some seconds.</summary>
    public float DistanceAt(Vector3 place, float ahead)
    {
        float nearest = 1000;
        foreach (var collider in colliders)
        {
            if (!collider.ActiveAndEnabled || collider.Object.Scale.X < 0.01f)
                continue;
            var now = seen[collider];
            // Where that place would lie beside the collider as it is now.
            var then = Turned(now.Spin * ahead) * now.Turn;
            var beside = Vector3.Transform(place - (now.Place + Way(now, ahead)), Quaternion.Inverse(then));
            var asNow = now.Place + Vector3.Transform(beside, now.Turn);
            nearest = Math.Min(nearest, Vector3.Distance(asNow, collider.ClosestPoint(asNow)));
        }
        foreach (var system in drops)
        {
            if (system.CollisionMask == Layers.None)
                continue;
            foreach (ref readonly var drop in system.Particles)
                nearest = Math.Min(nearest, Vector3.Distance(place, drop.Position + drop.Velocity * ahead) - system.CollisionRadius);
        }
        return nearest;
    }

    // What turns while it moves goes round in a circle, as all of these do.
    private static Vector3 Way(in Seen now, float seconds)
    {
        float rate = now.Spin.Length();
        if (rate < 0.01f)
            return now.Velocity * seconds;
        var axis = now.Spin / rate;
        var along = axis * Vector3.Dot(now.Velocity, axis);
        var around = now.Velocity - along;
        var (sin, cos) = MathF.SinCos(rate * seconds);
        return along * seconds + around * (sin / rate) + Vector3.Cross(axis, around) * ((1 - cos) / rate);
    }

    private static Vector3 SpinBetween(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Inverse(from);
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        return Maths.NormalizeSafely(axis) * (2 * MathF.Atan2(axis.Length(), turn.W));
    }

    private static Quaternion Turned(Vector3 spin)
    {
        float angle = spin.Length();
        return angle < 1e-5f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(spin / angle, angle);
    }
}
