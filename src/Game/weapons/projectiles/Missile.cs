namespace Vorax.Weapons;

/// <summary>
/// A grenade that flies by itself: straight ahead at first, then after its target. It goes off where it touches something, when
/// its fuel is spent, and soon after it has lost its target.
/// </summary>
public partial class Missile : Grenade, IDisplayedMissile
{
    private const float moveSpeedEasyModeMultiplier = 0.75f;
    private const float moveSpeedDefaultMultiplier = 1;
    private const float moveSpeedHardModeMultiplier = 1.5f;
    private const float trailTimeInactive = 0.5f;

    /// <summary>Seconds for which it flies on without a target.</summary>
    private const float minimumLifetime = 1.5f;

    /// <summary>Seconds from the launch until it moves, and from there until it turns to its target.</summary>
    public float movementDelay = 0.2f;
    public float targetSeekDelay = 0.5f;

    /// <summary>Seconds of flight.</summary>
    public float lifespan = 3;

    /// <summary>The player is warned of it.</summary>
    public bool displayedInHud;

    /// <summary>It hunts whom it has found itself, not whom its thrower hunts.</summary>
    public bool findsOwnPrey;

    /// <summary>Whatever of these it touches sets it off.</summary>
    public int detonationLayerMask;

    /// <summary>Flown to first, for one life; zero for none.</summary>
    public Vector3 targetingPosition;

    /// <summary>Seconds for which it looks at its prey from there.</summary>
    public float targetingDelay = 2;

    private MovementController? movementController;
    private RotationalMovement? rotationalMovement;
    private float trailTimeActive = 8;
    private int targetUse;
    private bool isFlying;

    // Who sees it on a server's behalf is warned only when it is after him.
    bool IDisplayedMissile.displayedInHud => displayedInHud && (IsDecidedHere || activityTarget is GrapplePlayer);

    // Also where others move it.
    Vector3 IDisplayedMissile.velocity => activity.What == Flies && movementController is { } steering
        ? Object.Forward * (steering.movementSettings.moveSpeed * steering.moveSpeedMultiplier)
        : Vector3.Zero;

    float IDisplayedMissile.explosionRange => range;

    /// <summary>Seconds of flight that are left.</summary>
    public float remainingLifespan { get; set; }

    public override PlayerEntity? target
    {
        get => base.target;
        set
        {
            base.target = value;
            targetUse = value.Exists() ? SimplePool.UseOf(value.Object) : 0;
            if (isFlying && value != activityTarget)
                DoWithoutDice(Flies, value);
        }
    }

    // The pool may have sent the same object out again somewhere else. Whoever has escaped from where its thrower belongs is lost, too.
    private bool HasTarget => target.Exists() && target.Object.Active && SimplePool.UseOf(target.Object) == targetUse
        && MayFollowTo(target.Position);

    /// <summary>Whether it flies.</summary>
    public bool missileActive
    {
        get => isFlying;
        set
        {
            if (isFlying == value)
                return;
            isFlying = value;
            if (value)
                remainingLifespan = lifespan;
            SetFlight(value);
            DoWithoutDice(value ? Flies : Activities.AtRest, value ? target : null);
        }
    }

    /// <summary>Only what is after somebody roars and spins.</summary>
    protected virtual bool isHunter => true;

    // Shots keep nobody else out of a place that is full.
    protected override bool countsOnGround => false;

    protected override void OnCreate()
    {
        base.OnCreate();
        movementController = Get<MovementController>();
        rotationalMovement = Object.GetInChildren<RotationalMovement>(includeInactive: true);
        if (rotationalMovement is not null)
            rotationalMovement.Enabled = false;
        if (trailRenderers.Count > 0)
            trailTimeActive = trailRenderers[0].Time;
        FindFeeler();
    }

    public override void Initialize()
    {
        base.Initialize();
        World.Sound.Post("Enemy_Play_Missile_Launch", Object);
        ActivateMissile();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        missileActive = false;
        targetingPosition = Vector3.Zero;
    }

    public void ActivateMissile()
    {
        if (isAlive)
            missileActive = true;
    }

    public void DeactivateMissile() => missileActive = false;

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (movementController is null)
            return;
        // Only those that hunt the player follow his difficulty.
        movementController.moveSpeedMultiplier = Object.Layer != Layers.Enemy ? moveSpeedDefaultMultiplier : difficulty.Choose(
            moveSpeedEasyModeMultiplier,
            moveSpeedDefaultMultiplier,
            moveSpeedHardModeMultiplier);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsDecidedHere)
            remainingLifespan -= Clock.DeltaTime;
        if (!isAlive || !missileActive)
            return;
        KeepFuse();
        if (!HasTarget && Clock.Time - birthTime >= minimumLifetime)
            Detonate(false);
        else if ((remainingLifespan -= Clock.DeltaTime) <= 0)
            Detonate(true);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (!isAlive || !detonationLayerMask.Contains(other))
            return;
        var met = other.Object.GetInParents<PlayerEntity>();
        if (met is EnemyShield shield && IsShotWithin(shield))
            return;
        // One frame may carry it through a shield as far as whoever stands in it.
        touched = met is GrappleEnemy { activeShield: { isAlive: true } around } && !IsShotWithin(around) ? around : met;
        if (other.Body?.Get<PlayerBody>() is not { } player || (IsDecidedHere && ThreatsToPlayers is null))
            Detonate(true);
        else if (!IsDecidedHere)
            Foretell(player);
    }

    /// <summary>Whoever stands in a shield shoots at what it guards.</summary>
    private bool IsShotWithin(EnemyShield shield) => shield.Holds(owner.Position);

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        bool flies = activity.What == Flies;
        if (flies != (last.What == Flies))
        {
            SetTrailTimes(flies ? trailTimeActive : trailTimeInactive);
            if (isHunter)
                SetEngine(flies);
        }
        if (IsDecidedHere)
            return;
        remainingLifespan = flies ? lifespan - age : 0;
        EntityManager.Instance?.ReportTurn(this);
    }

    private void SetEngine(bool isOn)
    {
        World.Sound.Post(isOn ? "Enemy_Play_Missile_Emitter" : "Enemy_Stop_Missile_Emitter", Object);
        if (rotationalMovement is not null)
            rotationalMovement.Enabled = isOn;
    }

    private void SetTrailTimes(float seconds)
    {
        foreach (var trail in trailRenderers)
            trail.Time = seconds;
    }
}
