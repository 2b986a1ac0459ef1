namespace Vorax.Engine;

// When and how particles are born.
public sealed partial class ParticleSystem
{
    private const float WarmUpStep = 1 / 30f;
    private const int SmallestStore = 16;

    /// <summary>Seconds from birth to death.</summary>
    public Spread Life { get; set; } = 1;

    /// <summary>Metres a second, the way that the <see cref="Shape"/> gives.</summary>
    public Spread Speed { get; set; } = 1;

    /// <summary>Metres across.</summary>
    public Spread Size { get; set; } = 0.1f;

    /// <summary>Degrees turned at birth.</summary>
    public Spread Angle { get; set; } = new(0, 360);

    /// <summary>Degrees a second.</summary>
    public Spread Spin { get; set; }

    /// <summary>Share of the emitter's own speed that a particle takes along.</summary>
    public float InheritedSpeed { get; set; }

    /// <summary>Seconds of its way by which births run ahead of a moving emitter: whoever rides it meets them.</summary>
    public float Lead { get; set; }

    /// <summary>Colour at birth; with <see cref="OtherColor"/> anything between the two.</summary>
    public Color Color { get; set; } = Color.White;

    public Color? OtherColor { get; set; }

    /// <summary>Some at once, whether it plays or not.</summary>
    public void Emit(int count)
    {
        for (int i = 0; i < count; i++)
            Emit(Position, Vector3.Zero, 0);
    }

    /// <summary>One at that place of the world, otherwise like its brothers.</summary>
    public void Emit(Vector3 position, Color color)
    {
        if (Emit(position, Vector3.Zero, 0))
            particles[Count - 1].Color = color;
    }

    /// <summary>One exactly as given, in the space in which this system simulates.</summary>
    public void Emit(in Particle particle)
    {
        if (HasRoom())
            particles[Count++] = particle;
    }

    private void Advance(float seconds)
    {
        if (seconds <= 0)
            return;
        Move(seconds);
        secondsToPretend -= seconds;
        if (IsPlaying)
            EmitDuring(seconds);
        lastPosition = Position;
    }

    private void EmitDuring(float seconds)
    {
        if (wait > 0)
        {
            wait -= seconds;
            if (wait > 0)
                return;
            seconds = -wait;
            wait = 0;
        }
        var travel = Position - lastPosition;
        EmitAlong(travel, RatePerSecond * seconds, ref emissionDue, seconds);
        EmitAlong(travel, RatePerMetre * travel.Length(), ref distanceDue, seconds);
        EmitBursts(roundTime, Math.Min(roundTime + seconds, Duration));
        roundTime += seconds;
        while (roundTime >= Duration)
        {
            if (!Loops || Duration <= 0)
            {
                IsPlaying = false;
                return;
            }
            roundTime -= Duration;
            EmitBursts(0, roundTime);
        }
    }

    // Births are spread over the way that the emitter has come since the last frame: no clumps at any speed.
    private void EmitAlong(Vector3 travel, float amount, ref float due, float seconds)
    {
        if (amount <= 0)
            return;
        float before = due;
        due += amount;
        int births = (int)due;
        due -= births;
        var velocity = travel / seconds;
        for (int i = 1; i <= births; i++)
        {
            float toGo = 1 - (i - before) / amount;
            Emit(Position - travel * toGo, velocity, toGo * seconds);
        }
    }

    private void EmitBursts(float from, float to)
    {
        for (int i = 0; i < Bursts.Count; i++)
        {
            var burst = Bursts[i];
            for (int repeat = 0; repeat < burst.Repeats; repeat++)
            {
                float time = burst.Time + repeat * burst.Interval;
                if (time >= from && time < to)
                    Emit(chance.Range(burst.MinCount, burst.MaxCount + 1));
            }
        }
    }

    private bool Emit(Vector3 origin, Vector3 emitterVelocity, float age)
    {
        if (!HasRoom())
            return false;
        var (place, direction) = Shape.Pick(chance);
        var velocity = direction * Speed.Pick(chance);
        float size = Size.Pick(chance);
        if (FollowsObject)
        {
            place += Object.InverseTransformPoint(origin);
        }
        else
        {
            float scale = Object.Scale.X;
            place = origin + emitterVelocity * Lead + Object.TransformVector(place);
            velocity = Object.TransformDirection(velocity) * scale + emitterVelocity * InheritedSpeed;
            size *= scale;
        }
        particles[Count++] = new Particle
        {
            Position = place + velocity * age,
            Velocity = velocity,
            Age = age,
            Life = Math.Max(Life.Pick(chance), float.Epsilon),
            Size = size,
            Angle = Angle.Pick(chance) * Maths.DegreesToRadians,
            Spin = Spin.Pick(chance) * Maths.DegreesToRadians,
            Color = OtherColor is { } other ? Color.Lerp(Color, other, chance.Value) : Color,
            Character = chance.Value,
        };
        return true;
    }

    private bool HasRoom()
    {
        if (IsForNobody)
        {
            secondsToPretend = Life.Most;
            return false;
        }
        if (Count >= Capacity)
            return false;
        if (Count == particles.Length)
            Array.Resize(ref particles, Math.Min(Capacity, Math.Max(SmallestStore, Count * 2)));
        return true;
    }
}
