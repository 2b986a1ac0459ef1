namespace Vorax.Player;

/// <summary>
/// The reel of a grapple gun. Drawing the gun back like a bow winds the rope in; whoever flies towards the hook faster
/// than the reel turns makes the rope slack, and the reel keeps up. Both kinds of player hang on this one rule.
/// </summary>
public sealed class RopeReel
{
    private const float PullShare = 0.8f;
    private const float MaxUpRopeAcceleration = 25;
    private const float Drag = 0.4f;
    private const float DragExponent = 1.5f;

    /// <summary>Metres a second that an unlocked rope shortens by itself while its hook rests.</summary>
    private const float IdleReel = 5;

    /// <summary>Radians a second round the hook between which that comes to rest.</summary>
    private const float CalmSwing = 3;
    private const float FastSwing = 4;

    /// <summary>Whoever comes in faster than this is wound in to the end, where his rope lets him go: he would circle for long.</summary>
    private const float Whirl = 5;
    private const float MovingHookVelocityInfluence = 0.5f;
    private const float TensionPerMetre = 0.5f;
    private const float TensionSmoothing = 0.13f;

    // Far from the middle of the world a hand that rests still seems to tremble by a fraction of a millimetre.
    private const float LeastPull = 0.0005f;

    // A body on a taut rope has no speed along it but what rounding leaves: that must not count as flying to the hook.
    private const float LeastApproach = 0.01f;

    private Vector3 lastVelocity;
    private Vector3 lastHookPosition;
    private float overExtension;
    private float lastDrawn;
    private bool isPulled;

    /// <summary>How fast the rope is wound in, never negative.</summary>
    public float upRopeVelocity { get; private set; }

    public float upRopeAcceleration { get; private set; }

    /// <summary>Smoothed pull of the hand, 0 to 1.</summary>
    public float ropeTension { get; private set; }

    /// <summary>The rope keeps its length unless it is pulled.</summary>
    public bool isTensionLocked { get; set; }

    /// <summary>How the body's velocity changed in the last physics step.</summary>
    public Vector3 playerAcceleration { get; private set; }

    /// <summary>Call it in every physics step, with or without a rope: the next rope begins with what the body does.</summary>
    public void Track(Vector3 velocity, float seconds)
    {
        playerAcceleration = (velocity - lastVelocity) / seconds;
        lastVelocity = velocity;
    }

    /// <summary>A rope begins, or a zip that throws the body along <paramref name="direction"/>.</summary>
    public void Begin(Vector3 direction, Vector3 hookPosition, Vector3 velocity)
    {
        upRopeVelocity = Vector3.Dot(direction, velocity);
        isPulled = false;
        upRopeAcceleration = AccelerationAlong(direction);
        lastHookPosition = hookPosition;
    }

    /// <summary>It turns on in another gun: that this one is longer or shorter is no pull.</summary>
    public void GoOn(in RopeStep now)
    {
        overExtension += now.drawn - lastDrawn;
        lastDrawn = now.drawn;
    }

    public void End()
    {
        upRopeVelocity = 0;
        upRopeAcceleration = 0;
        ropeTension = 0;
        isTensionLocked = false;
    }

    /// <summary>One physics step on the rope.</summary>
    public RopePull Step(in RopeStep now, in ReelClock clock, in OtherRope other)
    {
        var toHook = now.hook - now.body;
        var along = Maths.NormalizeSafely(toHook);
        var hookMoved = now.hook - lastHookPosition;
        lastHookPosition = now.hook;
        bool isHookStill = hookMoved == Vector3.Zero;
        bool isHookLeaving = Vector3.Dot(hookMoved, along) > 0;
        float hookWay = MathF.Abs(Vector3.Dot(hookMoved, along));
        float bodyWay = MathF.Abs(Vector3.Dot(now.velocity, along)) * clock.ScaledStep;

        bool isDragged = isHookLeaving && bodyWay <= hookWay;
        var drag = isDragged ? hookMoved * (MovingHookVelocityInfluence * clock.share) : Vector3.Zero;
        float pull = now.drawn;
        if (isDragged)
            pull += hookWay;

        float drawn = pull - overExtension;
        float pullRate = drawn < LeastPull ? 0 : drawn * PullShare * clock.stepsPerSecond;
        overExtension = pull;
        isPulled |= now.drawn - lastDrawn >= LeastPull;
        lastDrawn = now.drawn;
        Wind(pullRate, isDragged ? bodyWay * 0.5f * clock.share : null, clock.Step);
        Tighten(pull * TensionPerMetre + (isHookLeaving && !isDragged ? hookWay * clock.share : 0), clock.share);

        // Whoever hangs between two hooks would be drawn up to the line between them, and flung.
        bool isHeldBetween = Vector3.Dot(other.Way, along) < 0;
        float reel = Math.Max(upRopeVelocity, MathF.Abs(Vector3.Dot(other.Pull, along)));
        float approach = pullRate + Vector3.Dot(along, now.velocity + drag);
        if (!isDragged && approach > reel + LeastApproach)
        {
            upRopeVelocity = approach;
            upRopeAcceleration = AccelerationAlong(along);
            return new RopePull { drag = drag, isSlack = true, tension = Math.Max(ropeTension, other.Tension) };
        }
        return new RopePull
        {
            drag = drag,
            speed = reel,
            idleSpeed = isHookStill && !isTensionLocked && !isHeldBetween ? IdleSpeed(toHook, now.velocity) : 0,
            tension = Math.Max(ropeTension, other.Tension),
        };
    }

    // The shorter the rope, the faster the swing: whoever only hangs there would be whirled round his hook without having pulled once.
    private static float IdleSpeed(Vector3 toHook, Vector3 velocity)
    {
        float pace = Vector3.Cross(toHook, velocity).Length() / Math.Max(toHook.LengthSquared(), 1);
        return pace > Whirl ? IdleReel : IdleReel * Maths.InverseLerp(FastSwing, CalmSwing, pace);
    }

    // What the body gains carries the reel along. On a rope that nobody has pulled yet that would be the jerk of the rope
    // itself, and the reel would feed on it.
    private float AccelerationAlong(Vector3 direction)
    {
        float gained = Vector3.Dot(direction, playerAcceleration);
        return isPulled ? gained : Math.Min(0, gained);
    }

    private void Wind(float pullRate, float? heldBack, float seconds)
    {
        float acceleration = upRopeAcceleration + pullRate;
        acceleration = heldBack is { } loss ? acceleration - loss : Math.Min(MaxUpRopeAcceleration, acceleration);
        upRopeVelocity = Math.Max(0, upRopeVelocity + acceleration * seconds);
        upRopeAcceleration = acceleration - Drag * MathF.Pow(upRopeVelocity, DragExponent) * seconds;
    }

    private void Tighten(float target, float share) =>
        ropeTension = Math.Clamp(ropeTension + (target - ropeTension) * TensionSmoothing * share, 0, 1);
}
