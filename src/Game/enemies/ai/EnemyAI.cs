namespace Vorax.Enemies;

/// <summary>
/// Base of every enemy with behaviour of its own. Its states run only while it is in play; killed, it may tumble before it
/// bursts.
/// </summary>
public partial class EnemyAI : GrappleEnemy
{
    /// <summary>Within this distance of the player it attacks him instead of its objective.</summary>
    protected const float playerAggroRange = 20;

    private static readonly int IsActive = Animator.Hash("isActive");

    public MeleeBehaviour meleeBehaviour = MeleeBehaviour.BouncePlayer;

    /// <summary>Rages once its last weak point is gone.</summary>
    public bool rageWhenVulnerable;

    private readonly StateMachine stateMachine = new();
    private EnemyIdle idle = null!;
    private Dead dead = null!;
    private Routine? reviveDelay;
    private Animator? animator;

    public MovementController? movementController { get; private set; }

    public RangedAttackController? rangedAttackController { get; private set; }

    /// <summary>Set by whoever is about to revive this enemy.</summary>
    public virtual bool isGettingRevived { get; set; }

    public bool movingAndShooting => stateMachine.currentState is MoveAndShoot;

    public bool knockedBack => stateMachine.currentState is KnockBack;

    protected override void OnCreate()
    {
        base.OnCreate();
        movementController = Get<MovementController>();
        rangedAttackController = Get<RangedAttackController>();
        animator = Get<Animator>();
        idle = new EnemyIdle(this);
        dead = new Dead(this);
    }

    public override void Initialize()
    {
        rangedAttackController?.Stop();
        ForgetFall();
        base.Initialize();
        weakpointMonitor?.onAllWeakpointsDestroyed.Add(WeakpointMonitor_OnAllWeakpointsDestroyed);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        weakpointMonitor?.onAllWeakpointsDestroyed.RemoveAll(WeakpointMonitor_OnAllWeakpointsDestroyed);
        Stop();
        StopRoutine(reviveDelay);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        stateMachine.Update();
        FallOn();
    }

    protected override void EndSpawnIn()
    {
        rangedAttackController?.Init();
        base.EndSpawnIn();
        if (IsDecidedHere)
            Play();
        else
            weakpointMonitor?.IndicateRemainingWeakPoints();
    }

    protected override void BeginSpawnOut()
    {
        rangedAttackController?.Stop();
        base.BeginSpawnOut();
        Stop();
        // Its gate opens in the middle of its flight.
        if (IsDecidedHere)
            movementController?.Rest();
    }

    protected override void FinishKill()
    {
        Dead();
        base.FinishKill();
    }

    /// <summary>Begins a state. Refused while the enemy is not in play, unless forced.</summary>
    public bool ChangeAIState(IState state, bool force = false)
    {
        if (!MayChange(state, force))
            return false;
        stateMachine.ChangeState(state);
        return true;
    }

    /// <summary>The same, and all see what the enemy does now.</summary>
    /// <param name="what">See <see cref="Activity"/>.</param>
    /// <param name="about">Whom it is about.</param>
    protected bool ChangeAIState(IState state, byte what, PlayerEntity? about = null, bool force = false)
    {
        if (!MayChange(state, force))
            return false;
        Change(state, what, about);
        return true;
    }

    private bool MayChange(IState state, bool force)
    {
        if (!IsDecidedHere)
            return false;
        if (lifeCycleState != LifeCycleState.Active && !force)
        {
            Log.Info($"State \"{state.GetType().Name}\" tried to get set but {Object.Name} is {lifeCycleState}!", this);
            return false;
        }
        return true;
    }

    // The looks of what it did before end with its state, and those of the next begin before that.
    private void Change(IState next, byte what, PlayerEntity? about = null)
    {
        if (stateMachine.state == StateMachine.MachineStates.Inactive)
            return;
        stateMachine.ChangeState(null);
        Do(what, about);
        stateMachine.ChangeState(next);
    }

    public void ClearAIState() => stateMachine.ChangeState(null);

    /// <summary>Lets the states of the enemy run.</summary>
    public virtual void Play()
    {
        stateMachine.state = StateMachine.MachineStates.Active;
        if (IMatch.Now is not { isActive: false, isMultiplayer: false })
            weakpointMonitor?.IndicateRemainingWeakPoints();
    }

    /// <summary>Stops thinking, at rest. Until <see cref="Play"/> every new state is dropped.</summary>
    public virtual void Stop()
    {
        Idle();
        stateMachine.state = StateMachine.MachineStates.Inactive;
    }

    // Both must also work on an enemy that is leaving.
    public virtual void Idle() => Change(idle, Activities.AtRest);

    public void Dead() => Change(dead, Activities.Dead);

    public virtual void Revive()
    {
        if (!IsDecidedHere)
            return;
        lifeCycleState = LifeCycleState.Active;
        Change(new Revive(this, Play), Activities.Revived);
    }

    public void ReviveAfterDelay(float delay)
    {
        StopRoutine(reviveDelay);
        reviveDelay = StartRoutine(DoReviveAfterDelay(delay));
    }

    private IEnumerator<Wait> DoReviveAfterDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        Revive();
    }

    /// <summary>Hands the enemy to physics for a while. Nobody steers it then, and nothing can hurt it.</summary>
    public virtual void Knockback(PlayerEntity? knockingEntity, Vector3 direction, float speed, float rotationSpeed, float delay, Action? callback)
    {
        if (!IsDecidedHere || lifeCycleState != LifeCycleState.Active || stateMachine.currentState is Dead)
            return;
        lifeCycleState = LifeCycleState.Deactivating;
        Change(
            new KnockBack(this, knockingEntity, direction, speed, rotationSpeed, delay, callback), Activities.KnockedBack, knockingEntity);
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.Continues(last))
            return;
        if (last.What == Activities.KnockedBack)
            rendererColorManager?.SetVulnerableState(false);
        switch (activity.What)
        {
            case Activities.KnockedBack:
                rendererColorManager?.SetVulnerableState(true);
                // It sounds for whoever did it.
                if (!isForetold && IsNews(age) && rigidbody is not null && (IsDecidedHere || activityTarget is GrapplePlayer))
                    PostOnPlayer("Environment_Play_Metal_Impact");
                break;
            case Activities.Dead:
                animator?.SetBool(IsActive, false);
                if (!isForetold && IsLastTumble(last))
                    SimplePool.Spawn(veerDeathEffect, Position, Quaternion.Identity);
                break;
            case Activities.Revived:
                animator?.SetBool(IsActive, true);
                PostNews("Enemy_Health_Regen", age);
                break;
        }
    }

    protected void TriggerAnimation(int trigger) => animator?.SetTrigger(trigger);

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, veerDeathEffect, 1);
        return map;
    }

    private void WeakpointMonitor_OnAllWeakpointsDestroyed()
    {
        if (rageWhenVulnerable)
            _ = new RageBuff(this, this);
    }
}
