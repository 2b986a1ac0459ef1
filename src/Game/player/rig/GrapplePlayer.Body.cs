namespace Vorax.Player;

// The body in motion: starting, stopping, the one speed limit, and what it touches.
public sealed partial class GrapplePlayer
{
    public const float BodyHeight = 1.7f;
    private const float speedTrackingInterval = 0.2f;
    public const float DragInTheAir = 0.1f;

    /// <summary>What stops him: he flies through the lanterns that he swings from.</summary>
    private static readonly int SolidMask = LevelSettings.environmentLayerMask & ~Layers.Mask(Layers.HookPoint);

    private const float DragInWebs = 2;

    /// <summary>The first hook or zip sets the body in motion.</summary>
    public bool startOnHook = true;

    /// <summary>Share of its speed at which a stopping body still glides, by how much of the way is left.</summary>
    public Curve stopCurve = Curve.EaseInOut(0, 0.3f, 1, 1);
    public float maxSpeed = 150;

    /// <summary>Switched off together for flying through everything.</summary>
    public List<Collider> colliders { get; } = [];

    private readonly List<float> speedIntervals = new(1024);
    private int webCount;
    private bool flies;

    public event Action? OnPlayerStart;

    public event Action? OnStopPlayerComplete;

    public event Action<bool>? OnHookChanged;

    public event Action<GameObject?>? OnZip;

    public event Action<List<GameObject>>? OnEnvironmentContactsChanged;

    /// <summary>At least one hand hangs on its rope.</summary>
    public bool isHooked { get; private set; }

    /// <summary>The body moves freely: it was started and has not been stopped.</summary>
    public bool isStarted { get; private set; }

    /// <summary>Game time of the last frame on a rope, or of the last zip.</summary>
    public float timeSinceLastGrapple { get; private set; }

    /// <summary>Parts of the level that the body touches.</summary>
    public List<GameObject> environmentContacts { get; } = [];

    public bool isStopping => stateMachine.currentState is StopPlayerState;

    /// <summary>Writing keeps the direction.</summary>
    public float speed
    {
        get => blinkActive ? blinkSpeed : rigidbody?.Velocity.Length() ?? 0;
        set
        {
            if (rigidbody is { } body)
                body.Velocity = Maths.NormalizeSafely(body.Velocity) * value;
        }
    }

    public float speedAverage => speedIntervals.Count == 0 ? 0 : speedIntervals.Average();

    /// <summary>How many webs the body is caught in.</summary>
    public int webs
    {
        get => webCount;
        set
        {
            webCount = value;
            rigidbody!.Drag = value > 0 ? DragInWebs : DragInTheAir;
        }
    }

    /// <summary>For trying things out: nothing stops the player and nothing hurts.</summary>
    public bool noClipActive
    {
        get => flies;
        set
        {
            flies = value;
            foreach (var collider in colliders)
                collider.Enabled = !value;
            invulnerable = value;
            if (value)
                ReleaseGrapples();
        }
    }

    protected override void OnPhysicsStep()
    {
        if (rigidbody is not { } body)
            return;
        acceleration = (body.Velocity - lastVelocity) / Clock.PhysicsDelta;
        lastVelocity = body.Velocity;
        CapSpeed();
        GlideForMenu(body);
        Boost(body);
        Walk(body);
    }

    private void CapSpeed()
    {
        if (rigidbody is { } body && body.Velocity.LengthSquared() > maxSpeed * maxSpeed)
            body.Velocity = Maths.ClampLength(body.Velocity, maxSpeed);
    }

    public override Vector3 GetPredictedPosition(float reactionTime)
    {
        var expected = acceleration;
        if (rigidbody is { UseGravity: true })
            expected += World.Physics.Gravity * TimeManager.deltaTime;
        return Position + BodyHeight / 2 * Vector3.UnitY + lastVelocity * reactionTime + expected * (reactionTime * reactionTime / 2);
    }

    public void StartPlayerWithVelocity(Vector3 startingVelocity)
    {
        SetFree();
        rigidbody!.Velocity = startingVelocity;
        ReplaceVelocityBeforeMenu(startingVelocity);
        OnPlayerStart?.Invoke();
    }

    public void StartOnHook()
    {
        if (!startOnHook || isStarted)
            return;
        SetFree();
        OnPlayerStart?.Invoke();
    }

    private void SetFree()
    {
        rigidbody!.Kinematic = false;
        isStarted = true;
    }

    /// <summary>Lets the body glide to rest over a short way.</summary>
    public void StopPlayer()
    {
        stateMachine.ChangeState(new StopPlayerState(this, rigidbody!));
        isStarted = false;
    }

    public void StopPlayerImmediate(bool unhookGrapples = false)
    {
        if (isStopping)
            ResetPlayerState();
        rigidbody!.Velocity = Vector3.Zero;
        rigidbody.Kinematic = true;
        isStarted = false;
        ReplaceVelocityBeforeMenu(Vector3.Zero);
        if (unhookGrapples)
            ReleaseGrapples();
    }

    internal void CompleteStop()
    {
        rigidbody!.Velocity = Vector3.Zero;
        OnStopPlayerComplete?.Invoke();
    }

    private IEnumerator<Wait> SampleSpeed()
    {
        while (true)
        {
            yield return Wait.Seconds(speedTrackingInterval);
            if (isStarted)
                speedIntervals.Add(speed);
        }
    }

    private void ListenToHands()
    {
        foreach (var hand in playerHands)
        {
            hand.OnHooked += PlayerHand_OnHooked;
            hand.OnUnhooked += PlayerHand_OnUnhooked;
            hand.OnZip += PlayerHand_OnZip;
        }
        handLeft.pistol?.onFire.Add(() => pistolShotsLeft++);
        handRight.pistol?.onFire.Add(() => pistolShotsRight++);
    }

    private void PlayerHand_OnHooked()
    {
        StartOnHook();
        SetHooked(true);
    }

    private void PlayerHand_OnUnhooked() => SetHooked(handLeft.isHooked || handRight.isHooked);

    private void SetHooked(bool value)
    {
        if (isHooked == value)
            return;
        isHooked = value;
        OnHookChanged?.Invoke(value);
    }

    private void PlayerHand_OnZip(GameObject? target)
    {
        StartOnHook();
        ReplaceVelocityBeforeMenu(rigidbody!.Velocity);
        OnZip?.Invoke(target);
        timeSinceLastGrapple = (float)Clock.Time;
    }

    protected override void OnContactEnter(in Contact contact)
    {
        Ram(contact.Other);
        var touched = contact.Other.Object;
        if (!Layers.Has(LevelSettings.environmentLayerMask, touched.Layer) || environmentContacts.Contains(touched))
            return;
        environmentContacts.Add(touched);
        OnEnvironmentContactsChanged?.Invoke(environmentContacts);
    }

    protected override void OnContactExit(Collider mine, Collider other)
    {
        if (environmentContacts.Remove(other.Object))
            OnEnvironmentContactsChanged?.Invoke(environmentContacts);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other) => Ram(other);
}
