namespace Vorax.Places;

/// <summary>
/// Something that waits for a while, flies to whoever comes near, and is gone once collected. A life begins with
/// <see cref="Initialize"/> and ends once, by <see cref="Collect"/> or <see cref="Kill"/>.
/// </summary>
public abstract partial class Pickup : Component, IPoolable, IHoldsUpWave
{
    private static readonly int State = AnimatorHashes.State;

    /// <summary>The animation's state for a pickup that will soon be gone.</summary>
    private const int Expiring = 1;
    private const int Fresh = 0;

    /// <summary>Seconds; 0 waits for ever.</summary>
    public float lifeTime = 15;

    public readonly AuthoredEvent onInitialize = new();
    public readonly AuthoredEvent onDeath = new();

    /// <summary>Both name who has it.</summary>
    public readonly AuthoredEvent<GameObject> onFollowBegin = new();
    public readonly AuthoredEvent<GameObject> onCollection = new();

    private readonly List<TrailRenderer> trailRenderers = [];
    private readonly List<float> trailRenderersOriginalMultiplier = [];
    private readonly IEnumerable<Wait> letTrailsEmit;
    private double lifetimeTimerStartTime;
    private float timerLifetime;
    private Routine? lifetimeTimer;

    /// <summary>Raised once in each life, after the pickup has left the registry.</summary>
    public event Action<Pickup>? OnCleanup;

    public Animator? animator { get; private set; }

    public bool isInitialized { get; private set; }

    public virtual WaveHold waveHold => isInitialized ? WaveHold.InPlay : WaveHold.None;

    /// <summary>Collected, not expired or destroyed.</summary>
    public bool collected { get; private set; }

    /// <summary>Its time runs; without that it waits for ever.</summary>
    public bool isExpiring => lifetimeTimer is { IsRunning: true };

    public float remainingLifetime => timerLifetime - (float)(Clock.Time - lifetimeTimerStartTime);

    protected Pickup() => letTrailsEmit = LetTrailsEmit();

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        attractionCollider = Object.GetInChildren<SphereCollider>(includeInactive: true);
        Object.GetAllInChildren(trailRenderers, includeInactive: true);
        foreach (var trail in trailRenderers)
            trailRenderersOriginalMultiplier.Add(trail.WidthFactor);
    }

    public virtual void Initialize()
    {
        SetAttractionRadius();
        if (isInitialized)
            return;
        isInitialized = true;
        collected = false;
        attractedTo = null;
        Object.LocalScale = Vector3.One;
        animator?.SetInteger(State, Fresh);
        if (lifeTime > 0)
            StartLifetimeTimer(lifeTime);
        BeginTrails();
        onInitialize.Raise();
        RegisterSelf();
    }

    public virtual void Cleanup()
    {
        if (!isInitialized)
            return;
        isInitialized = false;
        UnregisterSelf();
        lifetimeTimer?.Stop();
        attraction?.Stop();
        for (int i = 0; i < trailRenderers.Count; i++)
        {
            trailRenderers[i].IsEmitting = false;
            trailRenderers[i].WidthFactor = trailRenderersOriginalMultiplier[i];
        }
        OnCleanup?.Invoke(this);
        collectionFilter = null;
    }

    public virtual void Unload() => UnregisterSelf();

    protected abstract void RegisterSelf();

    protected abstract void UnregisterSelf();

    /// <summary>Each kind takes effect first and then calls this.</summary>
    public virtual void Collect(GameObject collector)
    {
        collected = true;
        Kill();
    }

    public virtual void Kill()
    {
        if (!isInitialized || isDecidedElsewhere)
            return;
        onDeath.Raise();
        SimplePool.Despawn(Object);
    }

    /// <summary>Goes the way that it goes when its time is over.</summary>
    public virtual void Leave() => Kill();

    /// <summary>Lives so many seconds from now on.</summary>
    public void StartLifetimeTimer(float lifeTime)
    {
        StopLifetimeTimer();
        lifetimeTimer = StartRoutine(DoLifetimeTimer(lifeTime));
    }

    public void StopLifetimeTimer() => lifetimeTimer?.Stop();

    protected virtual IEnumerator<Wait> DoLifetimeTimer(float lifeTime)
    {
        timerLifetime = lifeTime;
        lifetimeTimerStartTime = Clock.Time;
        yield return Wait.Seconds(lifeTime / 2);
        animator?.SetInteger(State, Expiring);
        yield return Wait.Seconds(lifeTime / 2);
        Kill();
    }

    // A frame later the pickup stands where it was put, and no trail runs there from its last place.
    private void BeginTrails()
    {
        foreach (var trail in trailRenderers)
        {
            trail.Clear();
            trail.IsEmitting = false;
        }
        StartRoutine(letTrailsEmit);
    }

    private IEnumerable<Wait> LetTrailsEmit()
    {
        yield return Wait.Frame;
        foreach (var trail in trailRenderers)
            trail.IsEmitting = true;
    }
}
