namespace Vorax.Bosses;

/// <summary>
/// A flying battery. Nothing hurts it while one of its four guns stands. Without them it lies open for a while, then hides behind
/// a shield and grunts until its guns have grown back.
/// </summary>
public sealed partial class MissileLauncherBoss : EnemyAI
{
    /// <summary>The fight opens with a small salvo on every difficulty.</summary>
    private const int FirstSalvo = 6;
    private const float SecondsBetweenHints = 1;

    public int healthEasyMode = 100;
    public int healthDefault = 125;
    public int healthHardMode = 150;

    /// <summary>Health of each gun.</summary>
    public int armorHealthEasyMode = 10;
    public int armorHealthDefault = 15;
    public int armorHealthHardMode = 20;

    /// <summary>There only while it can be hurt.</summary>
    public List<GameObject> vulnerableStateColliders = [];
    public Animator? animator;
    public Template? deathSequenceVFXPrefab;

    /// <summary>Of its parts, which show what the whole shows.</summary>
    public RendererColorManager[] childRendererColorManagers = [];

    private readonly BossFrame frame;
    private bool killSequenceBegan;
    private double nextHint;

    public MissileLauncherBoss()
    {
        frame = new BossFrame(this, GetReady);
        (phaseOneAttackCycles, phaseTwoAttackCycles) = (BuildPhaseOne(), BuildPhaseTwo());
    }

    public MissileLauncherBossStates bossState { get; private set; }

    public override bool skipSpawnEffects => base.skipSpawnEffects || frame.skipsEntrance;

    // Each attack is at somebody else.
    protected override double longestHunt => double.PositiveInfinity;

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        (healthMax, int armor, dwarfStarMissileCount) = difficulty.Choose(
            (healthEasyMode, armorHealthEasyMode, 6),
            (healthDefault, armorHealthDefault, 8),
            (healthHardMode, armorHealthHardMode, 12));
        health = healthMax;
        foreach (var gun in destroyableGuns)
        {
            if (gun?.weakPoint is not { } point)
                continue;
            (point.easyModeHealth, point.initialHealth, point.hardModeHealth) = (armorHealthEasyMode, armorHealthDefault, armorHealthHardMode);
            point.healthMax = armor;
            point.health = armor;
        }
    }

    public override void Initialize()
    {
        // First of all: without a match and an entrance the fight begins in here.
        currentAttackCycle = World.Random.Range(0, phaseOneAttackCycles.Length);
        currentAttack = 0;
        killSequenceBegan = false;
        bossState = MissileLauncherBossStates.Idle;
        vulnerableStateDamageTaken = 0;
        SetVulnerableStateCollidersActive(false);
        physicsResponseActive = false;
        base.Initialize();
        frame.Listen();
        ListenToGuns();
        onDamaged.Add(MissileLauncherBoss_onDamaged);
        ShowAsShadow(frame.comesAsShadow);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        frame.StopListening();
        StopListeningToGuns();
        onDamaged.Remove(MissileLauncherBoss_onDamaged);
        ForgetNuke();
        ForgetMinions();
        RaiseGuns();
        OpenShoulders(false, false);
    }

    protected override void EndSpawnIn()
    {
        frame.EndEntrance();
        base.EndSpawnIn();
    }

    /// <summary>Begins the fight, once the match has.</summary>
    public override void Play()
    {
        base.Play();
        if (BossFrame.mayFight)
            DwarfStarMissiles(FirstSalvo);
    }

    public override void Stop()
    {
        base.Stop();
        StopPhaseTwoTimer();
    }

    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (invulnerable)
            AnswerShotInVain();
    }

    /// <summary>Whoever shoots at the closed hull is shown what to shoot at instead.</summary>
    internal override void AnswerShotInVain()
    {
        if (!isAlive || Clock.Time < nextHint)
            return;
        nextHint = Clock.Time + SecondsBetweenHints;
        weakpointMonitor?.IndicateRemainingWeakPoints();
    }

    /// <summary>The match ends at once; the boss burns for some seconds before it is gone.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (killSequenceBegan || !canBeKilled)
            return false;
        killSequenceBegan = true;
        var home = ground;
        Stop();
        Do(Activities.Burns);
        frame.EndMatch();
        if (PlayLastScene() is { } scene)
            scene.OnSequenceComplete += FinishDeath;
        else
            FinishDeath();
        return true;

        void FinishDeath()
        {
            base.Die(blow, earnPoints);
            EntityManager.Instance?.DespawnAllEnemies(silent: false, home);
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (LetsGoOfPrey())
            movementController?.TurnTo(target);
    }

    protected override void UpdateWithSpawnEffectValues(SpawnEffect effect)
    {
        base.UpdateWithSpawnEffectValues(effect);
        foreach (var colors in childRendererColorManagers)
        {
            colors.SetOverlayColor(effect.overlayColor.color, effect.overlayColor.priority);
            colors.SetOutlineColor(effect.outlineColor.color, effect.outlineColor.priority);
        }
    }

    private void GetReady()
    {
        BossFrame.ShowHealth(this);
        ShowAsShadow(false);
    }

    private void ShowAsShadow(bool isShadow)
    {
        Show(rendererColorManager);
        foreach (var colors in childRendererColorManagers)
            Show(colors);

        void Show(RendererColorManager? colors)
        {
            colors?.SetGradientMap(isShadow);
            // The entrance has left its own outline.
            colors?.Reset();
        }
    }
}
