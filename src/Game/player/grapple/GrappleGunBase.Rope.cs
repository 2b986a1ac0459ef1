namespace Vorax.Player;

// The rope between the player's body and the hook, and what the hand feels of it.
public abstract partial class GrappleGunBase
{
    private const float hapticDistanceThreshold = 0.01f;
    private const float bowPullPulseStrengthLow = 0.015f;
    private const float bowPullPulseStrengthHigh = 0.09f;

    private RopeReel reel = new();
    private RopeRenderer? rope;
    private float ropeLength;
    private Vector3 hookHandPosition;
    private float lastNockDistanceTravelled;

    public float ropeTension => reel.ropeTension;

    /// <summary>How fast the rope is being wound in.</summary>
    public float upRopeVelocity => reel.upRopeVelocity;

    public bool isTensionLocked
    {
        get => reel.isTensionLocked;
        private set => reel.isTensionLocked = value;
    }

    /// <summary>How far the hand has been drawn away from where it was when the hook bit.</summary>
    public Vector3 drawnBack => isHooked ? Position - rigidbody!.Object.TransformPoint(hookHandPosition) : Vector3.Zero;

    /// <summary>From the player to the hook; nothing when none is out.</summary>
    public Vector3 GetGrappleDirection() =>
        hook is null || rigidbody is null ? Vector3.Zero : Maths.NormalizeSafely(hook.Position - rigidbody.Position);

    // A zip turns the reel as well: a rope thrown in flight goes on at its speed.
    private void BeginReel()
    {
        reel.Begin(GetGrappleDirection(), hook!.Position, rigidbody!.Velocity);
        hookHandPosition = rigidbody.Object.InverseTransformPoint(Position);
        ropeLength = float.PositiveInfinity;
    }

    /// <summary>Lets go for the gun that the hand draws instead.</summary>
    /// <returns>None when no hook is out, or only that of a zip.</returns>
    public HeldRope? GiveRope()
    {
        if (hook is not { zipping: false } thrown)
            return null;
        var glide = thrown.glide;
        thrown.Follow();
        var held = new HeldRope(thrown.Position, thrown.bitten, glide, drawnBack, isHooked ? reel : null, isLeftBehind);
        // That one now turns elsewhere.
        if (isHooked)
            reel = new RopeReel();
        ReleaseGrapple(true);
        return held;
    }

    /// <summary>The hand draws this gun instead of another: whoever hung there hangs on, and his arm stays as it is.</summary>
    public void TakeRope(in HeldRope held)
    {
        var other = OtherGun;
        bool isOtherLeftBehind = other is { isLeftBehind: true };
        FireGrapple(held.Bitten is null ? null : held.Place, true, null);
        // What flies would be gone before the hook could touch it.
        if (held.Bitten.Exists())
            hook?.Attach(held.Place, held.Bitten);
        if (!isHooked || held.Reel is null)
            return;
        hookHandPosition = rigidbody!.Object.InverseTransformPoint(Position - held.DrawnBack);
        hook!.glide = held.Glide;
        reel = held.Reel;
        reel.GoOn(Measure(rigidbody));
        // Its hook has bitten anew, and yet he flies on to the same one as before.
        isLeftBehind = held.IsLeftBehind;
        if (other is not null)
            other.isLeftBehind = isOtherLeftBehind;
    }

    private void EndRope()
    {
        reel.End();
        rigidbody?.ClearRope((int)hand);
        if (rope is not null)
            SimplePool.Despawn(rope.Object);
        rope = null;
    }

    protected override void OnPhysicsStep()
    {
        if (rigidbody is not { } body)
            return;
        var clock = new ReelClock(Clock.PhysicsRate, Clock.PhysicsDelta, TimeManager.fixedDeltaTime);
        reel.Track(body.Velocity, clock.Step);
        if (!isHooked || hook is null)
            return;
        hook.Follow();
        var pull = reel.Step(Measure(body), clock, FindOtherRope());
        body.Velocity += pull.drag;
        Pull(body, pull);
        ApplyRopeTension(pull.tension);
    }

    private RopeStep Measure(Body body) => new()
    {
        hook = hook!.Position,
        body = body.Position,
        velocity = body.Velocity,
        ropeStart = ropeStartTransform.Position,
        restingHand = body.Object.TransformPoint(hookHandPosition),
    };

    private GrappleGunBase? OtherGun =>
        ownerAsPlayer is not { } rig ? null
        : rig.handLeft.activeGrappleGun == this ? rig.handRight.activeGrappleGun
        : rig.handLeft.activeGrappleGun;

    private OtherRope FindOtherRope() =>
        OtherGun is { isHooked: true } other
            ? new OtherRope(other.GetGrappleDirection(), other.upRopeVelocity, other.ropeTension)
            : default;

    private void Pull(Body body, in RopePull pull)
    {
        if (rope is not null)
            rope.isTaut = !pull.isSlack;
        float distance = Vector3.Distance(body.Position, hook!.Position);
        if (pull.isSlack)
        {
            ropeLength = float.PositiveInfinity;
            body.ClearRope((int)hand);
            return;
        }
        // Whatever came nearer stays nearer; a rope that nobody winds must not creep.
        ropeLength = Math.Min(ropeLength, distance);
        body.SetRope((int)hand, hook.Position, ropeLength, wind: pull.idleSpeed, pull: pull.speed);
    }

    /// <summary>Clicks, sounds and thins the rope as it tightens.</summary>
    private void ApplyRopeTension(float nockDistanceTravelled)
    {
        if (MathF.Abs(nockDistanceTravelled - lastNockDistanceTravelled) > hapticDistanceThreshold)
        {
            float duration = float.Lerp(bowPullPulseStrengthLow, bowPullPulseStrengthHigh, nockDistanceTravelled);
            controller.TriggerHapticPulse(duration, 1 / duration, 1, hand);
            World.Sound.Post("Player_UI_Play_Rope_Click", Object);
            lastNockDistanceTravelled = nockDistanceTravelled;
        }
        World.Sound.SetParameter("Tighten", nockDistanceTravelled * 100, Object);
        rope?.SetTension(nockDistanceTravelled);
    }
}
