namespace Vorax.Engine;

// Particles that strike things. It works without a window as well: some of them hurt.
public sealed partial class ParticleSystem
{
    private readonly List<ParticleHit> strikes = [];
    private readonly List<ParticleHit> strikesOnOne = [];

    /// <summary>Layers that particles strike; none by default.</summary>
    public int CollisionMask { get; set; } = Layers.None;

    /// <summary>Metres from the middle of a particle to where it touches; 0 for those that are mere points.</summary>
    public float CollisionRadius { get; set; }

    /// <summary>Share of the speed into a surface that comes back from it.</summary>
    public float Bounce { get; set; } = 0.4f;

    /// <summary>The first strike ends a particle.</summary>
    public bool DiesOnCollision { get; set; }

    /// <summary>Raised once a frame for every object that was struck.</summary>
    public AuthoredEvent<ParticleCollision> Collided { get; } = new();

    // Returns whether the particle ended.
    private bool Collide(ref Particle particle, Vector3 before)
    {
        var (from, to) = FollowsObject ? (Object.TransformPoint(before), Object.TransformPoint(particle.Position)) : (before, particle.Position);
        if (from == to || !Strikes(from, to, out var hit) || hit.StartedInside)
            return false;
        var velocity = FollowsObject ? Object.TransformDirection(particle.Velocity) : particle.Velocity;
        if (Collided.Count > 0)
            strikes.Add(new ParticleHit(hit.Collider, hit.Point, hit.Normal, velocity));
        if (DiesOnCollision)
            return true;
        velocity -= hit.Normal * (Vector3.Dot(velocity, hit.Normal) * (1 + Bounce));
        particle.Position = FollowsObject ? Object.InverseTransformPoint(hit.Point) : hit.Point;
        particle.Velocity = FollowsObject ? Object.InverseTransformDirection(velocity) : velocity;
        return false;
    }

    private bool Strikes(Vector3 from, Vector3 to, out Hit hit)
    {
        if (CollisionRadius <= 0)
            return World.Physics.Linecast(from, to, out hit, CollisionMask);
        var way = to - from;
        return World.Physics.SphereCast(from, CollisionRadius, Vector3.Normalize(way), out hit, way.Length(), CollisionMask);
    }

    private void TellCollisions()
    {
        while (strikes.Count > 0)
        {
            var struck = ObjectOf(strikes[0]);
            strikesOnOne.Clear();
            int others = 0;
            for (int i = 0; i < strikes.Count; i++)
            {
                if (ObjectOf(strikes[i]) == struck)
                    strikesOnOne.Add(strikes[i]);
                else
                    strikes[others++] = strikes[i];
            }
            strikes.RemoveRange(others, strikes.Count - others);
            Collided.Raise(new ParticleCollision(struck, strikesOnOne));
        }
    }

    private static GameObject ObjectOf(in ParticleHit hit) => hit.Collider.Body?.Object ?? hit.Collider.Object;
}
