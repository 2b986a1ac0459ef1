/*
 * Steers a reusable grenade through one life with three routines: flight, fuel and the effect
 * before the explosion. Initialize calls ActivateMissile, and the missileActive setter then starts
 * Fly and BurnFuel together, so both count from the same moment. A touch, an empty tank, a lost
 * target and arrival at a given place lead to Detonate, which hands over to the base class at once
 * or plays the effect first. Cleanup sets missileActive to false, which stops the routines and
 * restores trails and flocking for the next life.
 */
using System.Numerics;
using Vorax.Campaign.AI.Movement;
using Vorax.Engine;
using Vorax.Flight;

namespace Vorax.Campaign;

/// <summary>
/// A grenade that steers itself: straight out of the barrel, then after its target until it touches something, runs out of fuel
/// or has nobody left to hunt.
/// </summary>
public class Missile : Grenade, IDisplayedMissile
{
    private const float moveSpeedEasyModeMultiplier = 0.75f;
    private const float moveSpeedDefaultMultiplier = 1;
    private const float moveSpeedHardModeMultiplier = 1.5f;
    private const float trailTimeInactive = 0.5f;

    /// <summary>Age from which on it cannot do without a target.</summary>
    private const float minimumLifetime = 1.5f;

    private const float StraightAhead = 2500;
    private const float TargetingPositionRange = 2;
    private const float DetonationPositionRange = 5;

    /// <summary>Seconds in the air before the engine starts.</summary>
    public float movementDelay = 0.2f;

    /// <summary>Seconds of straight flight before it turns to its target.</summary>
    public float targetSeekDelay = 0.5f;

    /// <summary>Seconds of flight until it goes off by itself.</summary>
    public float lifespan = 3;

    /// <summary>The player is warned of it.</summary>
    public bool displayedInHud { get; set; }

    /// <summary>Layers at whose touch it goes off.</summary>
    public int detonationLayerMask;

    /// <summary>A place to go to first; zero for none. Forgotten with each life.</summary>
    public Vector3 targetingPosition;

    /// <summary>How long it waits there and looks at its target.</summary>
    public float targetingDelay = 2;

    /// <summary>Carries a <see cref="SpawnEffect"/> that is played before the explosion.</summary>
    public Template? detonationEffectPrefab;
    public bool playDetonationEffect;

    /// <summary>
    /// The iterator methods are called once, in the constructor, and the routines start from these
    /// stored sequences. Enumerating one again begins at its first line, so the same three serve
    /// life after life.
    /// </summary>
    private readonly IEnumerable<Wait> flight;
    private readonly IEnumerable<Wait> burningFuel;
    private readonly IEnumerable<Wait> lastMoments;
    private readonly Action arriveToTarget;
    private readonly Action arriveToDetonate;
    private readonly Action<SpawnEffect> endEffect;
    private RotationalMovement? rotationalMovement;
    private Routine? flightCoroutine;
    private Routine? lifespanCoroutine;
    private Routine? detonationEffectCoroutine;
    private SpawnEffect? detonationEffect;
    private float trailTimeActive = 8;
    private bool hasArrived;
    private bool earnsPoints;
    /// <summary>
    /// True only between LeaveFlock and RejoinFlock, and only if flocking was on before, so a
    /// missile that did not flock is not made to.
    /// </summary>
    private bool leavesFlock;

    public Missile()
    {
        flight = Fly();
        burningFuel = BurnFuel();
        lastMoments = PlayDetonationEffect();
        arriveToTarget = () => hasArrived = true;
        arriveToDetonate = () => Detonate(earnPoints: true);
        endEffect = DetonationEffect_OnDespawn;
    }

    /// <summary>Seconds of flight that are left.</summary>
    public float remainingLifespan { get; set; }

    float IDisplayedMissile.explosionRange => range;

    public MovementController? movementController { get; private set; }

    /// <summary>It is flying.</summary>
    public virtual bool missileActive
    {
        get;
        set
        {
            // An equal value does nothing, so a second ActivateMissile in flight neither refuels
            // nor restarts the course. Off and on again does both: after 2 of 3 seconds it gets
            // the full 3 once more.
            if (field == value)
                return;
            field = value;
            StopRoutine(lifespanCoroutine);
            // Runs on either change, so a missile switched off in the middle of its effect does
            // not reach the explosion at the end of that routine.
            EndDetonationEffect();
            World.Sound.Post(value ? "Enemy_Play_Missile_Emitter" : "Enemy_Stop_Missile_Emitter", Object);
            SetEngine(value);
            if (value)
                lifespanCoroutine = StartRoutine(burningFuel);
            if (rotationalMovement is not null)
                rotationalMovement.Enabled = value;
        }
    }

    public void ActivateMissile()
    {
        if (isAlive)
            missileActive = true;
    }

    public void DeactivateMissile() => missileActive = false;

    protected override void OnCreate()
    {
        base.OnCreate();
        movementController = Get<MovementController>();
        rotationalMovement = Object.GetInChildren<RotationalMovement>();
        // missileActive starts out false and its setter ignores an equal value, so this part has
        // to be switched off by hand.
        if (rotationalMovement is not null)
            rotationalMovement.Enabled = false;
        if (trailRenderers.Count > 0)
            trailTimeActive = trailRenderers[0].Time;
    }

    public override void Initialize()
    {
        base.Initialize();
        // Outside a match it has gone off already.
        if (!isActivatingOrAlive)
            return;
        World.Sound.Post("Enemy_Play_Missile_Launch", Object);
        ActivateMissile();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        missileActive = false;
        targetingPosition = Vector3.Zero;
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (movementController is null)
            return;
        // Only missiles on the enemy layer change with the difficulty; the others keep 1. A speed
        // of 20 becomes 15 on Easy and 30 on Hard.
        movementController.moveSpeedMultiplier = Object.Layer != Layers.Enemy ? moveSpeedDefaultMultiplier : difficulty switch
        {
            LevelSettings.Difficulty.Easy => moveSpeedEasyModeMultiplier,
            LevelSettings.Difficulty.Hard => moveSpeedHardModeMultiplier,
            _ => moveSpeedDefaultMultiplier,
        };
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // This countdown serves those who read remainingLifespan; it is the wait in BurnFuel that
        // decides when the fuel is gone.
        if (lifespanCoroutine is { IsRunning: true })
            remainingLifespan = Math.Max(remainingLifespan - TimeManager.deltaTime, 0);
        // Age counts from birthTime. With a birth at 10, a target lost at 10.8 lets it fly on
        // until 11.5, while one lost at 12 ends it at the next check. Of the ways to go off in
        // this class, this one alone earns no points.
        if (isAlive && missileActive && !HasTarget && Clock.Time - birthTime >= minimumLifetime)
            Detonate(earnPoints: false);
    }

    private bool HasTarget => target.Exists() && target.Object.Active;

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (isAlive && Layers.Has(detonationLayerMask, other.Object.Layer))
            Detonate(earnPoints: true);
    }

    public override void Detonate(bool earnPoints)
    {
        // Several causes can meet, such as a touch and then an empty tank while the effect still
        // plays. The first one decides, also about the points.
        if (detonated || detonationEffectCoroutine is { IsRunning: true })
            return;
        if (playDetonationEffect && detonationEffectPrefab is not null)
        {
            earnsPoints = earnPoints;
            detonationEffectCoroutine = StartRoutine(lastMoments);
        }
        else
        {
            base.Detonate(earnPoints);
        }
    }

    /// <summary>Sends it to a place, where it goes off.</summary>
    public void DetonateAtPosition(Vector3 position)
    {
        // Fly would otherwise give its own movement orders later and lead it away from the place.
        // The fuel burns on, so it may go off before it gets there.
        StopRoutine(flightCoroutine);
        movementController?.MoveToPosition(position, new PositionInRangeCallback(DetonationPositionRange, arriveToDetonate));
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddEffectToMap(map, detonationEffectPrefab);
        return map;
    }

    /// <summary>Trails and steering; neither sound nor fuel.</summary>
    protected void SetEngine(bool runs)
    {
        foreach (var trail in trailRenderers)
            trail.Time = runs ? trailTimeActive : trailTimeInactive;
        StopRoutine(flightCoroutine);
        // Stopping Fly while it is under way to targetingPosition or waits there skips its own
        // RejoinFlock, so that is made up for here.
        RejoinFlock();
        if (runs)
            flightCoroutine = StartRoutine(flight);
        else
            movementController?.Idle();
    }

    /// <summary>
    /// With the default delays it sets off at 0.2 seconds, turns at 0.7 and has 2.3 of its 3
    /// seconds left to hunt. targetingPosition is read only at the turn, so it can still be set
    /// shortly after the launch.
    /// </summary>
    private IEnumerable<Wait> Fly()
    {
        yield return Wait.Seconds(movementDelay);
        if (movementController is not { } movement)
            yield break;
        movement.MoveToPosition(Position + Object.Forward * StraightAhead);
        yield return Wait.Seconds(targetSeekDelay);

        var enemyOwner = owner as GrappleEnemy;
        if (targetingPosition != Vector3.Zero)
        {
            LeaveFlock(movement.movementSettings);
            hasArrived = false;
            movement.MoveToPosition(targetingPosition, new PositionInRangeCallback(TargetingPositionRange, arriveToTarget));
            while (!hasArrived)
                yield return Wait.Frame;
            if (enemyOwner?.target.OrNone() is { } aim)
                movement.LookAtTarget(aim);
            yield return Wait.Seconds(targetingDelay);
            RejoinFlock();
        }

        // Asked after the waits, since the owner's aim may have changed meanwhile. An owner
        // without one leaves the present target as it is; with no target at all, no new order
        // follows and OnFrame ends the flight.
        if (enemyOwner?.target.OrNone() is { } prey)
            target = prey;
        if (target.OrNone() is { } hunted)
            movement.FollowTarget(hunted.Object, followRange: 0);
    }

    // Whoever goes to a place of his own must get there, whatever the others do.
    private void LeaveFlock(MovementSettings settings)
    {
        leavesFlock = settings.flockWithNeighbors;
        settings.flockWithNeighbors = false;
    }

    private void RejoinFlock()
    {
        if (leavesFlock && movementController is not null)
            movementController.movementSettings.flockWithNeighbors = true;
        leavesFlock = false;
    }

    private IEnumerable<Wait> BurnFuel()
    {
        remainingLifespan = lifespan;
        yield return Wait.Seconds(lifespan);
        Detonate(earnPoints: true);
    }

    private IEnumerable<Wait> PlayDetonationEffect()
    {
        movementController?.Idle();
        detonationEffect = SimplePool.Spawn(detonationEffectPrefab, Position, Rotation)?.Get<SpawnEffect>();
        if (detonationEffect is { } effect)
        {
            effect.OnDespawn += endEffect;
            effect.TriggerSpawnIn();
            // DetonationEffect_OnDespawn clears the field and so ends this loop; the local
            // variable keeps the effect for the calls inside.
            while (detonationEffect is not null)
            {
                UpdateWithSpawnEffectValues(effect);
                yield return Wait.Frame;
            }
        }
        // Called on the base class, because the override refuses while this routine is running.
        // Reached at once if no effect could be spawned.
        base.Detonate(earnsPoints);
    }

    // The last values count now: a moment later the effect may already play for somebody else.
    private void DetonationEffect_OnDespawn(SpawnEffect effect)
    {
        detonationEffect = null;
        UpdateWithSpawnEffectValues(effect);
    }

    private void EndDetonationEffect()
    {
        StopRoutine(detonationEffectCoroutine);
        if (detonationEffect is null)
            return;
        detonationEffect.OnDespawn -= endEffect;
        detonationEffect = null;
    }
}
