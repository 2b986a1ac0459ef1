namespace Vorax.Enemies;

/// <summary>Follows the weak points of an enemy, tells when they fall, and shields those that are left.</summary>
public class WeakpointMonitor : Component
{
    /// <summary>Seconds for which the weak points cannot be hurt after they were found.</summary>
    public float invulenerableOnInitializeTimer;

    /// <summary>Put on the survivors after each loss.</summary>
    public Template? weakpointShield;

    public readonly AuthoredEvent onWeakpointDestroyed = new();
    public readonly AuthoredEvent onAllWeakpointsDestroyed = new();

    private readonly List<Weakpoint> remaining = [];
    private PlayerEntity? owner;
    private Routine? initializeCoroutine;
    private bool vulnerable = true;
    private bool isSettling;

    public event PlayerEntity.DeathHandler? OnWeakPointDestroyed;

    public event PlayerEntity.DeathHandler? OnAllWeakPointsDestroyed;

    /// <summary>All that were found, fallen or not.</summary>
    public List<Weakpoint> weakPoints { get; } = [];

    public int originalWeakpoints { get; private set; }

    /// <summary>Those that can be shot at now, in the order of the hierarchy. Good until it is asked for again.</summary>
    public List<Weakpoint> remainingWeakPoints
    {
        get
        {
            remaining.Clear();
            foreach (var point in weakPoints)
            {
                if (point.Exists() && point.isAlive)
                    remaining.Add(point);
            }
            return remaining;
        }
    }

    public int remainingWeakPointCount => remainingWeakPoints.Count;

    protected override void OnCreate() => owner = Get<PlayerEntity>();

    protected override void OnEnable() => Initialize(null);

    protected override void OnDisable()
    {
        ForgetWeakPoints();
        StopRoutine(initializeCoroutine);
    }

    /// <summary>Looks for the weak points anew, one frame later.</summary>
    public void Initialize(Action? onCompleteCallback)
    {
        StopRoutine(initializeCoroutine);
        initializeCoroutine = StartRoutine(FindWeakPoints(onCompleteCallback));
    }

    private IEnumerator<Wait> FindWeakPoints(Action? onCompleteCallback)
    {
        yield return Wait.Frame;
        ForgetWeakPoints();
        Object.GetAllInChildren(weakPoints, includeInactive: true);
        originalWeakpoints = weakPoints.Count;
        foreach (var point in weakPoints)
        {
            point.SetOwner(owner);
            point.OnDeath += GrappleEnemy_OnDeath;
            point.OnDespawn += WeakPoint_OnDespawn;
        }
        isSettling = invulenerableOnInitializeTimer > 0;
        // The order may have come while there was nobody to hear it.
        SetWeakpointsVulnerable(vulnerable);
        onCompleteCallback?.Invoke();
        if (!isSettling)
            yield break;
        yield return Wait.Seconds(invulenerableOnInitializeTimer);
        isSettling = false;
        SetWeakpointsVulnerable(vulnerable);
    }

    private void ForgetWeakPoints()
    {
        foreach (var point in weakPoints)
            StopListeningTo(point);
        weakPoints.Clear();
    }

    private void StopListeningTo(PlayerEntity point)
    {
        point.OnDeath -= GrappleEnemy_OnDeath;
        point.OnDespawn -= WeakPoint_OnDespawn;
    }

    // A segment that went back to its pool may already be somebody else's.
    private void WeakPoint_OnDespawn(PlayerEntity point)
    {
        if (point.Object.IsBelow(Object))
            return;
        StopListeningTo(point);
        weakPoints.Remove((Weakpoint)point);
    }

    public void SetWeakpointsVulnerable(bool value)
    {
        vulnerable = value;
        foreach (var point in weakPoints)
            point.invulnerable = !value || isSettling;
    }

    /// <summary>Lets the weak points that are left flash. False when there are none.</summary>
    public bool IndicateRemainingWeakPoints()
    {
        var left = remainingWeakPoints;
        for (int i = 0; i < left.Count; i++)
            left[i].IndicateWeakPoint();
        return left.Count > 0;
    }

    public void CreateWeakpointShields()
    {
        if (weakpointShield is null)
            return;
        foreach (var point in weakPoints)
        {
            if (point.Exists() && point.isAlive)
                point.CreateShield(weakpointShield);
        }
    }

    public void KillWeakpointShields()
    {
        foreach (var point in weakPoints)
            point.activeShield.OrNone()?.Kill(null, DamageTypes.Other);
    }

    public void ResetWeakPoints()
    {
        foreach (var point in weakPoints)
            point.Reset();
    }

    protected virtual void GrappleEnemy_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType)
    {
        onWeakpointDestroyed.Raise();
        OnWeakPointDestroyed?.Invoke(killingEntity, killedEntity, damageType);
        if (remainingWeakPointCount > 0)
        {
            CreateWeakpointShields();
            return;
        }
        onAllWeakpointsDestroyed.Raise();
        OnAllWeakPointsDestroyed?.Invoke(killingEntity, killedEntity, damageType);
    }
}
