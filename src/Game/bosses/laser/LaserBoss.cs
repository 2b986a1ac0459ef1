namespace Vorax.Bosses;

/// <summary>
/// One great eye within a ring of arms that burn. Nothing hurts it until all arms are shot off; then it opens to burn with the eye
/// itself, and that is the moment. Wounded enough, it closes, sends minions and grows its arms again.
/// </summary>
public sealed partial class LaserBoss : EnemyAI
{
    private const float HalfHealthShare = 0.5f;
    private const float LastStandShare = 0.15f;
    private const float SpeedWhenDamaged = 10;
    private const float SpeedWhenWorse = 5;
    private const float TwitchOfPain = 0.3f;
    private const float SecondsBetweenHints = 1;

    private static readonly int Flinch = Animator.Hash("Flinch");
    private static readonly int OpenMouthedFlinch = Animator.Hash("Open Mouthed Flinch");
    private static readonly int ExtractArms = Animator.Hash("Extract Arms");

    /// <summary>So many times it must be weakened: each time it takes an equal share of its health in hits.</summary>
    public int minimumWeakenedCycles = 4;
    public int additionalHardModeCycles;
    public float additionalHardModeHealth;

    public Animator? animator;

    /// <summary>Seen when it has had enough for this time.</summary>
    public Template? weakenedStateFinishEffectPrefab;
    public Template? rammingShieldPrefab;
    public Template? limbShieldPrefab;

    /// <summary>Carries a <see cref="LaserBossDeathExplosion"/>.</summary>
    public Template? deathSequenceVFXPrefab;

    private readonly BossFrame frame;
    private readonly BurningDeath death;
    private float initialHealthMax;
    private int initialWeakenedCycles;
    private float initialMoveSpeed;
    private double nextHint;

    public LaserBoss()
    {
        frame = new BossFrame(this, GetReady);
        death = new BurningDeath(this, frame);
        beams = new AimedBeam(this);
    }

    /// <summary>What it does, or did last.</summary>
    public LaserBossStates laserBossState { get; set; }

    /// <summary>How far the fight has come. It only rises.</summary>
    public LaserBossDifficulty laserBossDifficulty { get; set; }

    /// <summary>Hits until it closes again, however hard they are. Where many fight, one is less than a whole one.</summary>
    public float remainingCycleDamage { get; set; }

    /// <summary>Seconds since its activity began, as it is shown here; below 0 it is still to come.</summary>
    public double shownAge => shownMoment - activity.Start;

    public override bool skipSpawnEffects => base.skipSpawnEffects || frame.skipsEntrance;

    internal override bool diesAtOnce => false;

    // Each attack is at somebody else.
    protected override double longestHunt => double.PositiveInfinity;

    private int CycleDamage => (int)healthMax / Math.Max(1, minimumWeakenedCycles);

    protected override void OnCreate()
    {
        base.OnCreate();
        initialHealthMax = healthMax;
        initialWeakenedCycles = minimumWeakenedCycles;
        initialMoveSpeed = movementController?.movementSettings.moveSpeed ?? 0;
        Object.GetAllInChildren(limbs, includeInactive: true);
        onDamaged.Add(ShowPain);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        bool isHard = difficulty == LevelSettings.Difficulty.Hard;
        healthMax = initialHealthMax + (isHard ? additionalHardModeHealth : 0);
        minimumWeakenedCycles = initialWeakenedCycles + (isHard ? additionalHardModeCycles : 0);
        health = healthMax;
    }

    public override void Initialize()
    {
        invulnerable = true;
        laserBossDifficulty = LaserBossDifficulty.NoDamage;
        if (movementController is not null)
            movementController.movementSettings.moveSpeed = initialMoveSpeed;
        EndTwitch();
        (spinSpeed, spinGoal) = (0, 0);
        SetReboundActive(true);
        minions.Clear();
        TakeLimbs();
        base.Initialize();
        remainingCycleDamage = CycleDamage;
        // Others shoot at whatever arrives. His arms wait until he fights.
        if (BossFrame.isInHub)
            limbs.ForEach(static limb => limb.invulnerable = true);
        frame.Listen();
        ShowAsShadow(frame.comesAsShadow);
    }

    public override void Cleanup()
    {
        beams.End();
        fireCoroutine = null;
        foreach (var limb in limbs)
            limb.onDeath.Remove(Limb_OnDeath);
        death.Forget();
        base.Cleanup();
        frame.StopListening();
    }

    protected override void EndSpawnIn()
    {
        frame.EndEntrance();
        base.EndSpawnIn();
    }

    // None of its arms burns on while it leaves.
    protected override void BeginSpawnOut()
    {
        StopLimbs();
        StopSpinning();
        base.BeginSpawnOut();
    }

    /// <summary>Begins to fight, once the match does.</summary>
    public override void Play()
    {
        base.Play();
        if (!BossFrame.mayFight)
            return;
        invulnerable = true;
        SetLimbsVulnerable(true);
        MoveThenShoot();
    }

    /// <summary>Whoever shoots at the closed eye is shown what to shoot at instead.</summary>
    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (!isAlive)
            return;
        if (!invulnerable)
            CountHit(blow.weight);
        else
            AnswerShotInVain();
    }

    internal override void AnswerShotInVain()
    {
        if (!isAlive || laserBossState is LaserBossStates.ConeOfDeath or LaserBossStates.WallOfDeath || Clock.Time < nextHint)
            return;
        nextHint = Clock.Time + SecondsBetweenHints;
        SetLimbsVulnerable(true);
    }

    /// <summary>Open, it pulses with light.</summary>
    public void SetVulnerable(bool isVulnerable)
    {
        invulnerable = !isVulnerable;
        rendererColorManager?.SetVulnerableState(isVulnerable);
    }

    private void CountHit(float weight)
    {
        Escalate();
        remainingCycleDamage -= weight;
        if (remainingCycleDamage > 0)
            return;
        ConeOfDeath();
        Next(IsHurtEnough);
        remainingCycleDamage = CycleDamage;
    }

    private void Escalate()
    {
        var (next, speed) = laserBossDifficulty switch
        {
            LaserBossDifficulty.NoDamage when health < healthMax => (LaserBossDifficulty.Damaged, SpeedWhenDamaged),
            LaserBossDifficulty.Damaged when normalizedHealth <= HalfHealthShare => (LaserBossDifficulty.HalfHealth, SpeedWhenWorse),
            LaserBossDifficulty.HalfHealth when normalizedHealth < LastStandShare => (LaserBossDifficulty.LastStand, SpeedWhenWorse),
            _ => (laserBossDifficulty, 0),
        };
        laserBossDifficulty = next;
        if (movementController is not null)
            movementController.movementSettings.moveSpeed += speed;
    }

    /// <summary>The match is won at once; it burns for a while before it is gone.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (death.HasBegun || !canBeKilled)
            return false;
        rendererColorManager?.SetVulnerableState(false);
        ClearAIState();
        Do(Activities.Burns);
        StopLimbs();
        StopSpinning();
        death.Begin(deathSequenceVFXPrefab, () => base.Die(blow, earnPoints));
        return true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (LetsGoOfPrey())
            movementController?.TurnTo(target);
        Spin();
        TwitchEye();
    }

    protected override void OnLateFrame()
    {
        TurnRing();
        TurnEye();
        beams.Follow(laserTransform ?? Object);
        base.OnLateFrame();
    }

    protected override void UpdateWithSpawnEffectValues(SpawnEffect effect)
    {
        base.UpdateWithSpawnEffectValues(effect);
        rendererColorManager?.SetOutlineFogMultiplier(0);
        foreach (var limb in limbs)
        {
            limb.rendererColorManager?.SetOverlayColor(effect.overlayColor.color, effect.overlayColor.priority);
            limb.rendererColorManager?.SetOutlineColor(effect.outlineColor.color, effect.outlineColor.priority);
            limb.rendererColorManager?.SetOutlineFogMultiplier(0);
        }
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        foreach (var template in (IEnumerable<Template?>)
            [lockedLaserPrefab, laserProjectilePrefab, weakenedStateFinishEffectPrefab, rammingShieldPrefab, .. spawnDuringWallOfDeath, deathSequenceVFXPrefab])
            PrefabPreloadUtility.AddToMap(map, template, 1);
        PrefabPreloadUtility.AddToMap(map, limbShieldPrefab, LimbsShielded);
        PrefabPreloadUtility.AddToMap(map, missilePrefab, LargestVolley);
        return map;
    }

    private void SetReboundActive(bool active)
    {
        if (Object.GetInChildren<ReboundSurface>(includeInactive: true) is { } surface)
            surface.isActive = active;
    }

    private void GetReady()
    {
        BossFrame.ShowHealth(this, remainingLimbs);
        ShowAsShadow(false);
    }

    private void ShowAsShadow(bool isShadow)
    {
        Show(rendererColorManager);
        foreach (var limb in limbs)
            Show(limb.rendererColorManager);

        void Show(RendererColorManager? colors)
        {
            colors?.SetGradientMap(isShadow);
            // The entrance has left its own outline.
            colors?.Reset();
        }
    }
}
