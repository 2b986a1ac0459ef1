namespace Vorax.Bosses;

/// <summary>
/// Works that build an army. Shut, they hide behind a shield of turrets; with the last turret gone they open, let out minions and
/// can be hurt until a slice of their health is lost. After the last slice the machine that was built inside breaks out.
/// Its wave ends the match, not the boss itself, and it fights as soon as it is there.
/// </summary>
public sealed partial class FactoryBoss : EnemyAI
{
    public float minionPhaseHealth = 40;
    public int minionPhaseCycles = 3;
    public FactoryBossPhases startingPhase;
    public float additionalHardModeHealthMax = 50;
    public float additionalHardModeMinionPhaseHealth = 20;
    public int additionalHardModeMinionPhaseCycles = 2;

    /// <summary>The works, and what comes out of them in the end. One of them is there at a time.</summary>
    public GameObject minionContainer = null!;
    public GameObject finalContainer = null!;
    public Animator? minionAnimator;
    public Animator? finalAnimator;

    public Gun? missileLauncherGun;
    public Gun? laserGun;
    public Template? diveBombShield;

    /// <summary>Shows where the beam is going to be.</summary>
    public GameObject? lockedLaser;
    public Template? laserProjectilePrefab;
    public Template? megaLaserProjectilePrefab;

    private float lastMinionPhaseCycleHealth;
    private float finalPhaseHealthMax;
    private float initialHealthMax;
    private float initialMinionPhaseHealth;
    private int initialMinionPhaseCycles;

    public FactoryBossPhases factoryBossPhase { get; private set; }

    internal override bool diesAtOnce => false;

    // Each phase is at somebody else.
    protected override double longestHunt => double.PositiveInfinity;

    protected override void OnCreate()
    {
        base.OnCreate();
        initialHealthMax = finalPhaseHealthMax = healthMax;
        initialMinionPhaseHealth = minionPhaseHealth;
        initialMinionPhaseCycles = minionPhaseCycles;
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        bool isHard = difficulty == LevelSettings.Difficulty.Hard;
        finalPhaseHealthMax = initialHealthMax + (isHard ? additionalHardModeHealthMax : 0);
        minionPhaseHealth = initialMinionPhaseHealth + (isHard ? additionalHardModeMinionPhaseHealth : 0);
        minionPhaseCycles = initialMinionPhaseCycles + (isHard ? additionalHardModeMinionPhaseCycles : 0);
    }

    public override void Initialize()
    {
        finalContainer.SetActive(false);
        minionContainer.SetActive(true);
        minionAnimator?.SetTrigger("Reset");
        minionSpawnIndex = 0;
        invulnerable = false;
        UpdateTarget();
        TakeStream();
        base.Initialize();
        weakpointMonitor?.Initialize(null);
    }

    public override void Cleanup()
    {
        DespawnStream(silent: true);
        DespawnProjectiles();
        StopRoutine(deathRoutine);
        deathRoutine = null;
        base.Cleanup();
    }

    public override void Play()
    {
        base.Play();
        healthMax = minionPhaseHealth * minionPhaseCycles;
        health = lastMinionPhaseCycleHealth = healthMax;
        StartPhase(startingPhase);
        BossHealthBarHUD.Instance?.Activate(this, weakPointCount: 0);
    }

    private void StartPhase(FactoryBossPhases phase)
    {
        switch (phase)
        {
            case FactoryBossPhases.Projectiles:
                StartProjectilePhase();
                break;
            case FactoryBossPhases.Minions:
                StartMinionPhase();
                break;
            case FactoryBossPhases.FinalTransition:
                StartFinalPhaseTransition();
                break;
            default:
                StartFinalPhase();
                break;
        }
    }

    public void StartProjectilePhase() => Begin(FactoryBossPhases.Projectiles, new FactoryBossProjectilePhase(this));

    public void StartMinionPhase() => Begin(FactoryBossPhases.Minions, new FactoryBossMinionPhase(this));

    public void StartFinalPhaseTransition() => Begin(FactoryBossPhases.FinalTransition, new FactoryBossFinalPhaseTransition(this));

    public void StartFinalPhase() => Begin(FactoryBossPhases.Final, new FactoryBossFinalPhase(this));

    private void Begin(FactoryBossPhases phase, IState state)
    {
        ChooseAnew();
        factoryBossPhase = phase;
        ChangeAIState(state, (byte)phase, target);
    }

    /// <summary>Shuts again when more than a slice has been lost since it opened.</summary>
    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (factoryBossPhase != FactoryBossPhases.Minions || lastMinionPhaseCycleHealth - health <= minionPhaseHealth)
            return;
        Explode(spread: 0);
        lastMinionPhaseCycleHealth = health;
        StartProjectilePhase();
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        const int explosionsAtOnce = 20;
        const int missilesAtOnce = 12;
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, deathEffectPrefab, explosionsAtOnce);
        AddToMap(map, projectileShieldPrefab, 1);
        AddToMap(map, diveBombShield, 1);
        AddToMap(map, laserProjectilePrefab, 1);
        AddToMap(map, megaLaserProjectilePrefab, 1);
        AddEnemyToMap(map, missileLauncherGun?.gunData.projectileSettings.prefab, missilesAtOnce);
        AddEnemyToMap(map, voraxEnemyPrefab, 1);
        for (int i = 0; i < gunSpawnCount && gunPrefabs.Count > 0; i++)
            AddEnemyToMap(map, gunPrefabs[i % gunPrefabs.Count], 1);
        foreach (var wave in minionPrefabsWaves)
        {
            foreach (var minion in wave ?? [])
                AddEnemyToMap(map, minion, 1);
        }
        return map;
    }

    private static void AddEnemyToMap(Dictionary<Template, int> map, Template? template, int count)
    {
        if (template is null)
            return;
        AddToMap(map, template, count);
        if (template.Specimen.Get<GrappleEnemy>() is { } enemy)
            PrefabPreloadUtility.AddToMap(map, enemy.GetAllDependentPrefabsToPreload());
    }
}
