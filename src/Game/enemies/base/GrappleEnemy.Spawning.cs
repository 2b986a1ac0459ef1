namespace Vorax.Enemies;

public partial class GrappleEnemy
{
    /// <summary>Carries a <see cref="SpawnEffect"/>; without one the enemy is there, or gone, at once.</summary>
    public Template? spawnEffectPrefab;
    public bool spawnIn = true;
    public bool spawnOut = true;
    public bool noSpawnScaling;
    public bool noSpawnPositioning = true;

    private Routine? spawnRoutine;
    private SpawnEffect? spawnEffect;
    private bool isSpawningOut;

    // Made once, so that no life makes garbage by listening.
    private readonly IEnumerable<Wait> arrival;
    private readonly IEnumerable<Wait> departure;
    private readonly Action endSpawnIn;
    private readonly Action leavePlay;
    private readonly Action finishKill;
    private readonly Action leaderDeath;
    private readonly Action<SpawnEffect> forgetEffect;

    public GrappleEnemy()
    {
        arrival = DoSpawnIn();
        departure = DoSpawnOut();
        endSpawnIn = EndSpawnIn;
        leavePlay = LeavePlay;
        finishKill = FinishKill;
        leaderDeath = Leader_OnDeath;
        forgetEffect = SpawnEffect_OnDespawn;
    }

    public bool isSpawningIn => spawnRoutine is { IsRunning: true };

    /// <summary>It is there, or at least to be seen while it arrives.</summary>
    public bool hasAppeared => lifeCycleState == LifeCycleState.Active || spawnEffect is BossSpawnEffect { isCleared: true };

    public virtual bool skipSpawnEffects => spawnEffectPrefab?.Specimen.Get<SpawnEffect>() is null || EntityManager.Instance is null;

    /// <summary>Takes the enemy out of play.</summary>
    /// <param name="silent">At once, without the effect of spawning out.</param>
    public virtual void Despawn(bool silent)
    {
        if (!IsDecidedHere)
            return;
        if (silent || !spawnOut)
            LeavePlay();
        // An arena is cleared more than once: nobody comes back to leave again.
        else if (!isSpawningOut || spawnEffect is null)
            SpawnOut();
    }

    public void SpawnOut()
    {
        if (!IsDecidedHere)
            return;
        StopSpawning();
        if (skipSpawnEffects)
        {
            LeavePlay();
            return;
        }
        isSpawningOut = true;
        spawnRoutine = StartRoutine(departure);
    }

    private void SpawnIn()
    {
        StopSpawning();
        if (skipSpawnEffects)
        {
            EndSpawnIn();
            return;
        }
        weakpointMonitor?.SetWeakpointsVulnerable(false);
        spawnRoutine = StartRoutine(arrival);
    }

    private IEnumerable<Wait> DoSpawnIn()
    {
        if (!noSpawnScaling)
            Object.LocalScale = Vector3.Zero;
        yield return Wait.Frame;
        if (lifeCycleState == LifeCycleState.Activating && TakeSpawnEffect() is { } effect)
        {
            if (IsDecidedHere)
                effect.OnSpawnComplete += endSpawnIn;
            effect.TriggerSpawnIn();
            while (Follows(effect))
                yield return Wait.Frame;
        }
    }

    private IEnumerable<Wait> DoSpawnOut()
    {
        BeginSpawnOut();
        if (lifeCycleState == LifeCycleState.Deactivating && TakeSpawnEffect() is { } effect)
        {
            if (IsDecidedHere)
                effect.OnSpawnComplete += leavePlay;
            effect.TriggerSpawnOut();
            while (Follows(effect))
                yield return Wait.Frame;
        }
    }

    private SpawnEffect? TakeSpawnEffect()
    {
        if (SimplePool.Spawn(spawnEffectPrefab, Position, Rotation)?.Get<SpawnEffect>() is not { } effect)
            return null;
        spawnEffect = effect;
        SpawnEffectStarted(effect);
        effect.OnDespawn += forgetEffect;
        return effect;
    }

    private bool Follows(SpawnEffect effect)
    {
        if (spawnEffect != effect)
            return false;
        UpdateWithSpawnEffectValues(effect);
        return true;
    }

    // The last values count now: a moment later the effect may already play for another enemy.
    private void SpawnEffect_OnDespawn(SpawnEffect effect)
    {
        spawnEffect = null;
        UpdateWithSpawnEffectValues(effect);
    }

    // An effect that outlives this life must not end the spawn-in of the next one.
    private void StopSpawning()
    {
        isSpawningOut = false;
        StopRoutine(spawnRoutine);
        if (spawnEffect is not { } effect)
            return;
        effect.OnDespawn -= forgetEffect;
        effect.OnSpawnComplete -= endSpawnIn;
        effect.OnSpawnComplete -= leavePlay;
        spawnEffect = null;
    }

    protected virtual void SpawnEffectStarted(SpawnEffect effect) { }

    protected virtual void UpdateWithSpawnEffectValues(SpawnEffect effect)
    {
        rendererColorManager?.SetOverlayColor(effect.overlayColor.color, effect.overlayColor.priority);
        rendererColorManager?.SetOutlineColor(effect.outlineColor.color, effect.outlineColor.priority);
        if (!noSpawnScaling)
            Object.LocalScale = effect.scale;
        if (!noSpawnPositioning && IsDecidedHere)
            Position = effect.position;
    }

    /// <summary>The enemy is in play.</summary>
    protected virtual void EndSpawnIn()
    {
        SetTrailsEmitting(true);
        weakpointMonitor?.SetWeakpointsVulnerable(true);
        lifeCycleState = LifeCycleState.Active;
    }

    protected virtual void BeginSpawnOut() => lifeCycleState = LifeCycleState.Deactivating;
}
