namespace Vorax.Player;

/// <summary>
/// Something to swing from. It shows whether a gun aims at it, gives way to ropes and explosions, can hold a pickup and
/// can be electrified. The registry knows it while it is enabled.
/// </summary>
public sealed partial class HookPoint : Component
{
    /// <summary>Whether a tutorial that starts its stage makes the point hookable.</summary>
    public bool startActive = true;

    /// <summary>Where a pickup sits; on the point itself when there is no such place.</summary>
    public GameObject? pickupTransform;

    /// <summary>What hooks touch.</summary>
    public Collider? hookPointCollider;

    /// <summary>The part that ropes and explosions push about.</summary>
    public Body? physicsResponseRigidbody;

    /// <summary>The part that is seen: it wobbles, grows and shrinks.</summary>
    public GameObject? meshParent;

    public readonly AuthoredEvent onHook = new();
    public readonly AuthoredEvent onUnhook = new();
    public readonly AuthoredEvent onHookPointEnable = new();
    public readonly AuthoredEvent onHookPointDisable = new();
    public readonly AuthoredEvent onHighlight = new();

    private readonly List<HangingRope> hanging = [];
    private bool hookable = true;
    private Pickup? pickup;

    private struct HangingRope
    {
        public IRope rope;
        public int electrifiedTicks;
    }

    public RendererColorManager? rendererColorManager { get; private set; }

    public bool isHooked => hanging.Count > 0;

    /// <summary>Whether hooks hold here. Taking it away drops those that do.</summary>
    public bool isHookActive
    {
        get => hookable;
        set
        {
            hookable = value;
            if (hookPointCollider is not null)
                hookPointCollider.Enabled = value;
            (value ? onHookPointEnable : onHookPointDisable).Raise();
        }
    }

    /// <summary>Hooking the point collects what it holds.</summary>
    public Pickup? hookPickup
    {
        get => pickup.OrNone();
        set
        {
            if (pickup == value)
                return;
            if (pickup is not null)
                pickup.OnCleanup -= ForgetPickup;
            pickup = value;
            if (pickup is not null)
                pickup.OnCleanup += ForgetPickup;
        }
    }

    protected override void OnCreate()
    {
        rendererColorManager = Get<RendererColorManager>();
        initialMeshScale = meshParent?.LocalScale ?? Vector3.One;
    }

    protected override void OnEnable()
    {
        highlightState = HookPointHighlightState.None;
        shownAway = float.NaN;
        EntityManager.Instance?.RegisterHookPoint(this);
    }

    protected override void OnDisable() => EntityManager.Instance?.UnregisterHookPoint(this);

    /// <summary>A hook bites. Whoever listens may disable the point within this call.</summary>
    public void Hook(IRope rope)
    {
        hanging.Add(new HangingRope { rope = rope });
        if (electrified)
            World.Sound.Post(ElectrocutedSound, rope.Object);
        onHook.Raise();
        if (hookPickup is not { } taken)
            return;
        // It is gone from here first: the weapon that it puts into the hand takes over the rope, and hooks this point at once.
        hookPickup = null;
        taken.Collect(rope.Object);
    }

    public void Unhook(IRope rope)
    {
        for (int i = hanging.Count - 1; i >= 0; i--)
        {
            if (hanging[i].rope == rope)
                hanging.RemoveAt(i);
        }
        if (electrified)
            World.Sound.Post(ElectrocutedStopSound, rope.Object);
        onUnhook.Raise();
    }

    public void SetHookPickup(Pickup held)
    {
        hookPickup = held;
        var place = pickupTransform ?? Object;
        held.Object.SetPose(place.Position, place.Rotation);
    }

    private void ForgetPickup(Pickup gone) => hookPickup = null;
}
