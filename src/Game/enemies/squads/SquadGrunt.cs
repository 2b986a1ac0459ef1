namespace Vorax.Enemies.Squad;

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

    /// <summary>An <see cref="EnemyShield"/> that only leaders have.</summary>
    public Template? leaderShield;

    /// <summary>The place at a leader that his followers keep to.</summary>
    public GameObject? followerTransform;

    public readonly AuthoredEvent onBecameLeader = new();

    private LeaderOrbitState leaderOrbit = null!;
    private FollowLeaderState followLeader = null!;
    private FollowScatterState followScatter = null!;
    private FollowVoraxState followVorax = null!;
    private float untilLook;
    private bool leads;

    public SquadGruntStates squadGruntState { get; private set; }

    public VoraxMonitor? voraxMonitor { get; private set; }

    /// <summary>How many follow this one.</summary>
    public int followers { get; private set; }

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

    /// <summary>Each leader knows how many he has.</summary>
    public override GrappleEnemy? leader
    {
        get => base.leader;
        set
        {
            if (base.leader == value)
                return;
            if (base.leader is SquadGrunt last)
                last.followers = Math.Max(0, last.followers - 1);
            base.leader = value;
            if (value is SquadGrunt next)
                next.followers++;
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
        followers = 0;
        untilLook = 0;
        isLeader = IsDecidedHere && World.Random.Value < leadershipOnSpawnChance;
        if (EntityManager.Instance is { } registry)
            registry.OnEnemyRegistered += EntityManager_OnEnemyRegistered;
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (EntityManager.Instance is { } registry)
            registry.OnEnemyRegistered -= EntityManager_OnEnemyRegistered;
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
