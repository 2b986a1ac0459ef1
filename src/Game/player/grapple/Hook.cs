namespace Vorax.Player;

/// <summary>
/// One shot of a grapple gun: flies until it bites or has gone too far, rides along with what it bit, and goes back to its pool
/// when the gun lets go.
/// </summary>
[RunsFirst]
public sealed class Hook : Component, IPoolable
{
    private const float PullPerTension = 5;
    private const float PullWithoutTension = 0.5f;
    private const float PullForce = 2500;

    /// <summary>By so little rounding moves what turns.</summary>
    private const float Trembling = 0.001f;

    /// <summary>Seconds by which a rope's end may follow what it bit.</summary>
    private const float LongestLag = 1 / 30f;

    /// <summary>The head that is seen; the rope is drawn to it.</summary>
    public GameObject hookRendererTransform = null!;
    public Template? bitePrefab;
    public float maxDistance = 100;

    private GameObject? attachedTransform;
    private Vector3 attachedTransformOffset;
    private NetworkPose? ridden;
    private bool missed;
    private Vector3? startPos;
    private readonly Action dropOff;

    public Hook() => dropOff = DropOff;

    public event Action? OnAttach;

    /// <summary>The hook flew past its reach.</summary>
    public event Action? OnMiss;

    public event Action? OnDetach;

    public HookPoint? attachedHookPoint { get; set; }

    public GrappleGunBase grappleGun { get; set; } = null!;

    public HookGlide glide { get; set; }

    public bool attached { get; private set; }

    /// <summary>What it holds on.</summary>
    public GameObject? bitten => attachedTransform.OrNone();

    /// <summary>A zip's hook bites into anything.</summary>
    public bool zipping { get; set; }

    public void Initialize()
    {
        missed = false;
        startPos = null;
        hookRendererTransform.LocalPosition = Vector3.Zero;
        SetFlying(true);
    }

    public void Cleanup() => SetFlying(false);

    public void Unload() { }

    protected override void OnFrame()
    {
        // By its first frame the gun has put it where it belongs.
        startPos ??= Position;
        if (!attached && !missed && Vector3.Distance(startPos.Value, Position) > maxDistance)
        {
            missed = true;
            SetFlying(false);
            OnMiss?.Invoke();
            return;
        }
        if (attachedTransform is not null && !IsStillThere(attachedTransform))
        {
            Unhook();
            return;
        }
        if (attachedHookPoint is not null)
            attachedHookPoint.isHighlightActive = true;
        Follow();
    }

    protected override void OnPhysicsStep()
    {
        Follow();
        if (attachedHookPoint?.physicsResponseRigidbody is { } body)
            body.PushAt(PullOnPoint(), Position);
    }

    // By now nearly everything has moved. What does so later still, as some limbs of giants do, counts as moving in steps.
    protected override void OnLateFrame()
    {
        if (PlaceOnBitten is not { } place)
            return;
        Put(place);
        var velocity = Clock.UnscaledDeltaTime > 0 ? (place - glide.LastPlace) / Clock.UnscaledDeltaTime : Vector3.Zero;
        glide = glide with { LastPlace = place, Velocity = velocity, Start = GlideEnd };
    }

    // What was bitten may go back to its pool and come to life elsewhere, or shrink to nothing and appear there; the player must not
    // be dragged along.
    private static bool IsStillThere(GameObject bitten) => bitten.Exists() && bitten.Active && bitten.LocalScale != Vector3.Zero;

    /// <summary>It has bitten into that or into a part of it.</summary>
    public bool HoldsOn(GameObject whole) => bitten is { } part && part.IsBelow(whole);

    private Vector3 PullOnPoint()
    {
        var direction = Maths.NormalizeSafely(grappleGun.Position - Position);
        return direction * ((grappleGun.ropeTension * PullPerTension + PullWithoutTension) * Clock.PhysicsDelta * PullForce);
    }

    /// <summary>Moves to where the bitten thing has carried it.</summary>
    public void Follow()
    {
        if (PlaceOnBitten is not { } place)
            return;
        // In this frame only the physics has moved anything so far.
        if (Vector3.Distance(place, glide.LastPlace) > Trembling)
            glide = glide with { MovesInSteps = true };
        Put(Clock.InPhysicsStep && !glide.MovesInSteps ? PlaceInStep : place);
    }

    private Vector3? PlaceOnBitten =>
        attachedTransform is { } thing && IsStillThere(thing) ? thing.TransformPoint(attachedTransformOffset) : null;

    // Most things move once a frame. Jerks with rests between them would wind the rope in, the faster the fewer frames there are:
    // on the rope they glide from frame to frame.
    private Vector3 PlaceInStep
    {
        get
        {
            float ahead = (float)(Clock.UnscaledTime - Clock.UnscaledMoment);
            // No Lerp, which rounds: a hook that rests has to rest exactly, or its rope no longer shortens by itself.
            return glide.Start + (GlideEnd - glide.Start) * Maths.InverseLerp(Clock.UnscaledDeltaTime, 0, ahead);
        }
    }

    // Always late by the same time, at the speed that the thing has: a frame that takes longer than the one before is no jerk either.
    private Vector3 GlideEnd => glide.LastPlace + glide.Velocity * (Clock.UnscaledDeltaTime - glide.Lag);

    private void Put(Vector3 place)
    {
        Position = place;
        if (attachedHookPoint?.meshParent is { } mesh)
            hookRendererTransform.Position = mesh.TransformPoint(attachedTransformOffset);
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (attached || !BitesInto(contact.OtherObject))
            return;
        contact.Other.Object.Get<ImpactableSurface>()?.Impact(contact.Point, contact.Normal);
        Attach(contact.Point, contact.OtherObject);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        var touched = other.Body?.Object ?? other.Object;
        if (BitesInto(touched))
            Attach(Position, touched);
    }

    private bool BitesInto(GameObject touched) =>
        zipping || Layers.Has(grappleGun.grappleGunData.grappleLayerMask, touched.Layer);

    /// <summary>Bites. Only the first time counts.</summary>
    public void Attach(Vector3 attachPoint, GameObject hookPointTransform)
    {
        if (attached)
            return;
        attached = true;
        SetFlying(false);
        Position = attachPoint;
        attachedTransform = hookPointTransform;
        attachedTransformOffset = hookPointTransform.InverseTransformPoint(attachPoint);
        var place = hookPointTransform.TransformPoint(attachedTransformOffset);
        glide = new HookGlide(place, Vector3.Zero, place, Math.Min(Clock.UnscaledDeltaTime, LongestLag), MovesInSteps: false);
        if (hookPointTransform.GetInParents<NetworkPose>() is { } pose)
            (ridden = pose).Riders++;
        if (bitePrefab is not null)
            SimplePool.Spawn(bitePrefab, attachPoint, Quaternion.Identity);
        hookPointTransform.Get<GrappleEnemy>()?.Hook();
        attachedHookPoint = hookPointTransform.Get<HookPoint>();
        attachedHookPoint?.onHookPointDisable.Add(dropOff);
        int life = SimplePool.UseOf(Object);
        attachedHookPoint?.Hook(grappleGun);
        // Whoever heard of it may have disabled the point, and the hook fell off again. It may even have bitten anew, for another weapon.
        if (attached && life == SimplePool.UseOf(Object))
            OnAttach?.Invoke();
    }

    private void SetFlying(bool flies)
    {
        if (Get<Body>() is { } body)
            body.Enabled = flies;
        if (Get<Collider>() is { } collider)
            collider.Enabled = flies;
    }

    private void DropOff()
    {
        if (attached)
            Unhook();
    }

    public void Unhook()
    {
        if (attachedHookPoint is { } point)
        {
            attachedHookPoint = null;
            point.onHookPointDisable.Remove(dropOff);
            point.Unhook(grappleGun);
        }
        if (ridden is not null)
            ridden.Riders--;
        ridden = null;
        attachedTransform = null;
        attached = false;
        zipping = false;
        OnDetach?.Invoke();
        SimplePool.Despawn(Object);
    }
}
