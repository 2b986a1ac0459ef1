namespace Vorax.Enemies;

/// <summary>
/// Base of every enemy and of every hostile thing that the player can shoot, hook or blink to. It spawns in, is in play,
/// and leaves by its death or by spawning out; between two lives it waits in the pool.
/// </summary>
public partial class GrappleEnemy : PlayerEntity
{
    /// <summary>Which enemy is worth shielding first.</summary>
    public int enemyPriority = 1;
    public bool canTargetObjectives = true;
    public bool updateTargetOnInitialize = true;
    public bool isAffectedByBomb = true;
    public bool canBeBlinkedTo = true;
    public bool registerSelf = true;
    public bool resetScaleOnCleanup = true;

    /// <summary>Gun hits push the body that the enemy shows, apart from the one that steers it.</summary>
    public bool physicsResponseActive = true;
    public Body? physicsResponseRigidbody;
    public string grappledSoundName = "";

    /// <summary>Bosses may be hurt while weak points stand.</summary>
    public bool weakpointsPreventDamage { get; set; } = true;

    public List<Gun> guns { get; } = [];

    /// <summary>False for what is there only for the rules, as a stream is: nobody sees it, and nothing can strike it.</summary>
    public virtual bool hasBody => true;

    /// <summary>Worth a look, a shot or a visit.</summary>
    public bool canBeTargeted => isAlive && hasBody;

    /// <summary>Whose health tells how long it will live.</summary>
    public virtual GrappleEnemy heart => this;

    /// <summary>Dead, or burning to its end.</summary>
    public bool isBeaten => killed || heart.activity.What == Activities.Burns;

    public WeakpointMonitor? weakpointMonitor { get; private set; }

    /// <summary>Set by whoever is on the way to shield this enemy.</summary>
    public bool isGettingShielded { get; set; }

    /// <summary>What the enemy hunts.</summary>
    public virtual PlayerEntity? target { get; set; }

    private GrappleEnemy? storedLeader;

    /// <summary>Whom the enemy flies with. Forgotten when he dies.</summary>
    public virtual GrappleEnemy? leader
    {
        get => storedLeader;
        set
        {
            if (storedLeader == value)
                return;
            storedLeader?.onDeath.Remove(leaderDeath);
            storedLeader = value;
            storedLeader?.onDeath.Add(leaderDeath);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.GetAllInChildren(guns);
        weakpointMonitor = Get<WeakpointMonitor>();
        MeasureExtent();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        ShowShieldAmount();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        CarryShield();
    }

    public override void Initialize()
    {
        ForgetActivity();
        base.Initialize();
        TakePlaceOnCarrier();
        SetTrailsEmitting(false);
        // Elsewhere the server says whom it hunts, whether it still arrives and what shields it has.
        if (!IsDecidedHere)
            return;
        if (updateTargetOnInitialize)
            UpdateTarget();
        if (spawnIn)
            SpawnIn();
        else
            EndSpawnIn();
        BeginShields();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        EndShow();
        StopSpawning();
        if (resetScaleOnCleanup)
            Object.LocalScale = Vector3.One;
        EndShields();
        ResetPhysicsResponse();
        target = null;
        leader = null;
        ForgetGround();
    }

    protected override void RegisterSelf()
    {
        if (!registerSelf)
            return;
        CountOnGround();
        EntityManager.Instance?.RegisterEnemy(this);
    }

    protected override void UnregisterSelf()
    {
        if (!registerSelf)
            return;
        CountOffGround();
        EntityManager.Instance?.UnregisterEnemy(this);
    }

    /// <summary>A hit knocks what the enemy shows out of its place.</summary>
    public void PushShownBody(Vector3 force, Vector3 point)
    {
        if (!physicsResponseActive || !isAlive || physicsResponseRigidbody is not { } shown)
            return;
        shown.Kinematic = false;
        shown.Object.LocalRotation = Quaternion.Identity;
        shown.AngularVelocity = Vector3.Zero;
        shown.PushAt(force, point);
    }

    /// <summary>Puts the body that hits push back to its place.</summary>
    public void ResetPhysicsResponse()
    {
        if (!physicsResponseRigidbody.Exists())
            return;
        physicsResponseRigidbody.Velocity = Vector3.Zero;
        physicsResponseRigidbody.AngularVelocity = Vector3.Zero;
        physicsResponseRigidbody.Kinematic = true;
        physicsResponseRigidbody.Object.SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Hunts the nearest objective, or the player when there is none.</summary>
    public virtual void UpdateTarget()
    {
        target = ChoosePrey();
        if (!canTargetObjectives || EntityManager.Instance is not { } registry)
            return;
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < registry.objectives.Count; i++)
        {
            var objective = registry.objectives[i];
            float distance = Vector3.Distance(Position, objective.Position);
            if (distance >= nearest)
                continue;
            nearest = distance;
            target = objective;
        }
    }

    protected virtual void Leader_OnDeath() => leader = null;

    /// <summary>True for this enemy's leader, its followers and whoever has the same leader.</summary>
    public bool IsSquadMate(GrappleEnemy other) =>
        other.leader == this || leader == other || (other.leader is not null && other.leader == leader);

    public virtual bool IsValidBlinkTarget() =>
        isAlive && canBeBlinkedTo && weakpointMonitor is not { remainingWeakPointCount: > 0 };

    /// <summary>Shows where a shot struck.</summary>
    public void Impact(Vector3 hitPoint) => rendererColorManager?.Impact(hitPoint);

    /// <summary>A hook has caught the enemy.</summary>
    public void Hook()
    {
        if (grappledSoundName.Length > 0)
            World.Sound.Post(grappledSoundName, Object);
    }

    // What the player's own hits sound like is heard at the player, however far the enemy is.
    protected void PostOnPlayer(string soundEvent)
    {
        if (EntityManager.Instance?.player.OrNone() is { } listener)
            World.Sound.Post(soundEvent, listener.Object);
    }

    private void SetTrailsEmitting(bool emitting)
    {
        foreach (var trail in trailRenderers)
        {
            if (trail.Exists())
                trail.IsEmitting = emitting;
        }
    }
}
