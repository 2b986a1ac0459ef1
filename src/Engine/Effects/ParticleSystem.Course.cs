namespace Vorax.Engine;

// What happens to a particle between birth and death, and how it is handed to whoever draws.
public sealed partial class ParticleSystem
{
    private const float TurbulenceDrift = 0.35f;

    /// <summary>Metres a second squared, in the world.</summary>
    public Vector3 Gravity { get; set; }

    /// <summary>Share of the speed that air takes in a second, at first.</summary>
    public float Drag { get; set; }

    /// <summary>Sideways pushes that differ from place to place, in metres a second squared.</summary>
    public float Turbulence { get; set; }

    /// <summary>Metres from one push to a different one.</summary>
    public float TurbulenceSize { get; set; } = 2;

    /// <summary>Is drawn and driven by every <see cref="ParticleForce"/> near it.</summary>
    public bool FeelsForces { get; set; }

    /// <summary>Factor on the size from birth (0) to death (1).</summary>
    public Curve? SizeOverLife { get; set; }

    /// <summary>How many times as long as wide a particle is, along its flight: streaks that grow with speed.</summary>
    public float LengthFactor { get; set; } = 1;

    /// <summary>Factor on the colour from birth (0) to death (1).</summary>
    public ColorGradient? ColorOverLife { get; set; }

    public ParticleLook Look { get; set; }

    /// <summary>1 adds light to what is behind, 0 covers it.</summary>
    public float Glow { get; set; } = 1;

    /// <summary>Seconds of its flight that a particle covers as a streak.</summary>
    public float Stretch { get; set; }

    /// <summary>Particles move along with the object instead of staying where they were born.</summary>
    public bool FollowsObject { get; set; }

    /// <summary>Everything at the moment, for drawing. Returns how many were written; those with meshes have none here.</summary>
    public int Write(Span<ParticleInstance> into)
    {
        if (Meshes.Count > 0)
            return 0;
        int written = Math.Min(Count, into.Length);
        for (int i = 0; i < written; i++)
            into[i] = InstanceOf(particles[i]);
        return written;
    }

    private ParticleInstance InstanceOf(in Particle particle)
    {
        float share = particle.Share;
        float size = particle.Size * (SizeOverLife?.Evaluate(share) ?? 1);
        var stretch = particle.Velocity * (Stretch / 2) + DirectionOf(particle) * (size * (LengthFactor - 1) / 2);
        var position = particle.Position;
        if (FollowsObject)
        {
            position = Object.TransformPoint(position);
            stretch = Object.TransformVector(stretch);
            size *= Object.Scale.X;
        }
        return new ParticleInstance
        {
            Position = position - stretch,
            Radius = size / 2,
            Color = ColorOf(particle),
            Stretch = stretch,
            Angle = particle.Angle,
            Look = (float)Look,
            Glow = Glow,
            Age = share,
            Character = particle.Character,
        };
    }

    private Color ColorOf(in Particle particle) =>
        ColorOverLife is null ? particle.Color : particle.Color * ColorOverLife.Evaluate(particle.Share);

    private Vector3 DirectionOf(in Particle particle)
    {
        if (LengthFactor == 1)
            return Vector3.Zero;
        var direction = Maths.NormalizeSafely(particle.Velocity);
        return direction != Vector3.Zero ? direction : FollowsObject ? Vector3.UnitZ : Object.Forward;
    }

    private void Move(float seconds)
    {
        var push = FollowsObject ? Object.InverseTransformDirection(Gravity) : Gravity;
        float kept = MathF.Exp(-Drag * seconds);
        int alive = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            var acceleration = push;
            if (Turbulence != 0)
                acceleration += TurbulenceAt(particle);
            if (FeelsForces)
                acceleration += ForcesAt(particle.Position);
            var before = particle.Position;
            particle.Velocity = particle.Velocity * kept + acceleration * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (CollisionMask != Layers.None && Collide(ref particle, before))
                continue;
            if (alive != i)
                particles[alive] = particle;
            alive++;
        }
        Count = alive;
    }

    private Vector3 ForcesAt(Vector3 place)
    {
        if (FollowsObject)
            place = Object.TransformPoint(place);
        var sum = Vector3.Zero;
        foreach (var force in World.Effects.Forces)
            sum += force.At(place);
        return FollowsObject ? Object.InverseTransformDirection(sum) : sum;
    }

    private Vector3 TurbulenceAt(in Particle particle)
    {
        var place = particle.Position / TurbulenceSize;
        float drift = particle.Age * TurbulenceDrift + particle.Character;
        return Turbulence * (2 * new Vector3(
            Noise.Perlin(place.Y + drift, place.Z),
            Noise.Perlin(place.Z + drift, place.X + 17.3f),
            Noise.Perlin(place.X + drift, place.Y + 41.7f)) - Vector3.One);
    }
}
