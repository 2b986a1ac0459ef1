namespace Vorax.Enemies;

public enum SquadGruntStates
{
    Idle = 0,
    FollowVorax = 1,
    FollowScatter = 2,
    FollowLeader = 3,
    FollowFlyBy = 4,
    LeaderMove = 5,
    LeaderOrbit = 6,
    LeaderCharge = 7,
}

/// <summary>
/// Squads form by themselves. Some lead from the start, red and behind a large shield; the others fly in the shield of the
/// nearest leader who has room, and shoot when he shoots. Without the shield they circle about him, without him they scatter.
/// </summary>
public sealed partial class SquadGrunt : Grunt
{
    private const float projectileShotCooldownEasyMode = 0.7f;
    private const float projectileShotCooldownDefault = 0.35f;
    private const float projectileShotCooldownHardMode = 0.2f;
    private const float LeaderShieldScale = 20;
    private const float LeaderMoveRange = 50;

    /// <summary>Seconds in which a newcomer may become a leader before the others look for one.</summary>
    private const float LookAgainAfter = 0.1f;

    public float leadershipOnSpawnChance = 0.2f;

    /// <summary>Leads when there is nobody to follow.</summary>
    public bool followerCanBecomeLeader;
    public int maxFollowers = 6;

    /// <summary>Whoever has circled about a leader falls with him. Otherwise all scatter, always.</summary>
    public bool diesWithLeader = true;

    /// <summary>An <see cref="EnemyShield"/> that only leaders have.</summary>
    public Template? leaderShield;

    /// <summary>The place at a leader that his followers keep to.</summary>
    public GameObject? followerTransform;

    public readonly AuthoredEvent onBecameLeader = new();

    private readonly Action<GrappleEnemy> enemyRegistered;
    private LeaderOrbitState leaderOrbit = null!;
    private FollowLeaderState followLeader = null!;
    private FollowScatterState followScatter = null!;
    private FollowVoraxState followVorax = null!;
    private float untilLook;
    private bool leads;

    public SquadGrunt() => enemyRegistered = EntityManager_OnEnemyRegistered;

    public SquadGruntStates squadGruntState { get; private set; }

    public VoraxMonitor? voraxMonitor { get; private set; }

    /// <summary>How many follow this one.</summary>
    public int followers => formation?.remainingChildren ?? 0;

    /// <summary>On which his followers circle about him.</summary>
    private VoraxBrain? formation => field ??= Get<VoraxBrain>();

    internal bool isShielded => activeShield.OrNone() is { isAlive: true };

    public bool isLeader
    {
        get => leads;
        set
        {
            leads = value;
            if (value)
                Lead();
            else
                activeShield.OrNone()?.Kill(this, DamageTypes.Other);
        }
    }

    internal override GrappleEnemy? shownLeader
    {
        get => isLeader ? this : leader;
        set
        {
            if (isLeader != (value == this))
                isLeader = value == this;
            if (!isLeader)
                leader = value;
        }
    }

    /// <summary>His formation counts who follows him, and tells when he falls: nobody leaves it before.</summary>
    public override GrappleEnemy? leader
    {
        get => base.leader;
        set
        {
            base.leader = value;
            if (value is SquadGrunt next)
                voraxMonitor?.brain = next.formation;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        voraxMonitor = Get<VoraxMonitor>();
        leaderOrbit = new LeaderOrbitState(this);
        followLeader = new FollowLeaderState(this);
        followScatter = new FollowScatterState(this);
        followVorax = new FollowVoraxState(this);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is LauncherController launcher)
            launcher.projectileSettings.cooldown = difficulty.Choose(
                projectileShotCooldownEasyMode,
                projectileShotCooldownDefault,
                projectileShotCooldownHardMode);
    }

    public override void Initialize()
    {
        untilLook = 0;
        isLeader = IsDecidedHere && World.Random.Value < leadershipOnSpawnChance;
        if (IsDecidedHere && EntityManager.Instance is { } registry)
            registry.OnEnemyRegistered += enemyRegistered;
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (EntityManager.Instance is { } registry)
            registry.OnEnemyRegistered -= enemyRegistered;
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        leader = null;
        return true;
    }

    public override void Play()
    {
        base.Play();
        UpdateLeadership();
    }

    public override void Idle()
    {
        base.Idle();
        squadGruntState = SquadGruntStates.Idle;
    }

    public override void Attack()
    {
        if (isLeader)
            LeaderOrbit();
        else if (leader is not null)
            FollowLeader();
        else
            base.Attack();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (untilLook <= 0)
            return;
        untilLook -= Clock.DeltaTime;
        if (untilLook <= 0 && leader is null && !isSpawningIn)
            UpdateLeadership();
    }

    private void Lead()
    {
        rendererColorManager?.SetTintColorRed();
        rendererColorManager?.SetEmissionColorRed(1);
        if (leaderShield is not null)
        {
            CreateShield(leaderShield);
            if (activeShield is { } shield)
                shield.Object.LocalScale = new Vector3(LeaderShieldScale);
        }
        if (isAlive)
            LeaderOrbit();
        onBecameLeader.Raise();
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, leaderShield, 1);
        return map;
    }
}
