namespace Vorax.Bosses;

/// <summary>
/// A star that never stays in one place. It hides behind a shield full of turrets; without them it throws its disks, burns and
/// lets stingers out of its mouth, and vanishes after each of these. With each lost third of its health it hides again.
/// </summary>
public sealed partial class DiscoBoss : EnemyAI
{
    private const int Thirds = 3;
    private const int reduceEasyModeHealth = 75;
    private const int additionalHardModeHealth = 50;
    private const float NeckSpeed = 10;

    // The bone of the neck points up where the face looks ahead.
    private static readonly Quaternion LookToBone = Maths.Euler(-90, 0, 0);

    public Animator? animator;

    /// <summary>Turns to the target, no farther than so many degrees from where the body looks.</summary>
    public GameObject? neckBone;
    public float maxNeckAngle = 30;

    /// <summary>Carries a <see cref="LaserBossDeathExplosion"/>.</summary>
    public Template? deathSequenceVFXPrefab;

    private readonly BossFrame frame;
    private readonly BurningDeath death;
    private float initialHealthMax;

    public DiscoBoss()
    {
        frame = new BossFrame(this, GetReady);
        death = new BurningDeath(this, frame);
        turrets = new TurretShield(this, LoseLastGun);
        leftDisk = new DiscoBossDisk(this);
        rightDisk = new DiscoBossDisk(this);
        endEffect = ForgetEffect;
        attackCycles = [[LaunchDisk, LaunchDisk, LaserBurst], [LaunchDisk, LaunchDisk, LaunchDisk], [LaserBurst]];
    }

    /// <summary>What it does, or did last.</summary>
    public DiscoBossStates discoBossState { get; set; }

    /// <summary>Thirds of its health that are left, as it last took note of them.</summary>
    public int remainingCycles { get; set; }

    /// <summary>The match is won; it burns.</summary>
    public bool isDying => death.HasBegun;

    public override bool skipSpawnEffects => base.skipSpawnEffects || frame.skipsEntrance;

    internal override bool diesAtOnce => false;

    // Each attack is at somebody else.
    protected override double longestHunt => double.PositiveInfinity;

    protected override void OnCreate()
    {
        base.OnCreate();
        initialHealthMax = healthMax;
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        healthMax = initialHealthMax + difficulty.Choose(-reduceEasyModeHealth, 0, additionalHardModeHealth);
        health = healthMax;
    }

    public override void Initialize()
    {
        // First of all: without a match and an entrance the fight begins in here.
        invulnerable = true;
        leftDisk.Wear(leftDiskMesh);
        rightDisk.Wear(rightDiskMesh);
        (currentAttackCycle, currentAttack) = (0, 0);
        remainingCycles = Thirds;
        readyToStartProjectilePhase = false;
        base.Initialize();
        frame.Listen();
        ShowAsShadow(frame.comesAsShadow);
    }

    public override void Cleanup()
    {
        DespawnProjectiles();
        StopSpawnStingers();
        StopTeleportToPosition();
        ForgetStingers();
        leftDisk.Forget();
        rightDisk.Forget();
        death.Forget();
        base.Cleanup();
        frame.StopListening();
    }

    protected override void EndSpawnIn()
    {
        frame.EndEntrance();
        base.EndSpawnIn();
    }

    // None of its stingers come when it has left.
    protected override void BeginSpawnOut()
    {
        StopSpawnStingers();
        base.BeginSpawnOut();
    }

    /// <summary>Begins to fight, once the match does.</summary>
    public override void Play()
    {
        base.Play();
        minionSpawnIndex = 0;
        remainingCycles = GetCycle();
        if (BossFrame.mayFight)
            ProjectileShield(moveToCenter: false);
    }

    /// <summary>Thirds of its health that are left now.</summary>
    public int GetCycle() => (int)MathF.Ceiling(health / healthMax * Thirds);

    /// <summary>With each lost third it hides again, as soon as it is somewhere.</summary>
    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (!isAlive || GetCycle() == remainingCycles)
            return;
        remainingCycles = GetCycle();
        if (isTeleporting)
            readyToStartProjectilePhase = true;
        else
            ProjectileShield(moveToCenter: true);
    }

    /// <summary>The match is won at once; it burns for a while before it is gone.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (isDying || !canBeKilled)
            return false;
        ClearAIState();
        Do(Activities.Burns);
        death.Begin(deathSequenceVFXPrefab, () => base.Die(blow, earnPoints));
        return true;
    }

    protected override void OnLateFrame()
    {
        TurnNeck();
        if (activeShield is not null)
            turrets.Turn(ref shieldSpinDirection, shieldMinimumSpinSpeed);
        else
            base.OnLateFrame();
    }

    private void TurnNeck()
    {
        if (neckBone is null || (IsDecidedHere ? prey : activityTarget) is not { } seen)
            return;
        var way = seen.Position - neckBone.Position;
        if (Maths.Angle(Object.Forward, way) < maxNeckAngle)
            neckBone.Rotation = Maths.Slerp(neckBone.Rotation, Maths.LookRotation(way) * LookToBone, Clock.DeltaTime * NeckSpeed);
    }

    private void GetReady()
    {
        BossFrame.ShowHealth(this);
        ShowAsShadow(false);
    }

    private void ShowAsShadow(bool isShadow)
    {
        rendererColorManager?.SetGradientMap(isShadow);
        // The entrance has left its own outline.
        rendererColorManager?.Reset();
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        const int turretsAtOnce = 50;
        var map = base.GetAllDependentPrefabsToPreload();
        foreach (var turret in gunPrefabs)
            PrefabPreloadUtility.AddToMap(map, turret, (turretsAtOnce + gunPrefabs.Count - 1) / gunPrefabs.Count);
        foreach (var minion in minionPrefabsWaves.SelectMany(static wave => wave))
            PrefabPreloadUtility.AddToMap(map, minion, 1);
        PrefabPreloadUtility.AddToMap(map, stingerPrefab, stingerSpawnCount);
        PrefabPreloadUtility.AddToMap(map, teleportEffectPrefab, 2);
        PrefabPreloadUtility.AddToMap(map, projectileShieldPrefab, 1);
        PrefabPreloadUtility.AddToMap(map, deathSequenceVFXPrefab, 1);
        foreach (var gun in (Gun?[])[laserGun, leftDiskGun, rightDiskGun])
            PrefabPreloadUtility.AddToMap(map, gun?.gunData.projectileSettings.prefab, gun?.gunData.projectileSettings.count ?? 0);
        return map;
    }
}
