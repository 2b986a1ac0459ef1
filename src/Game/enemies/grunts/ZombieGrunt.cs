namespace Vorax.Enemies;

/// <summary>
/// A grunt that others of its kind bring back. Killed, it leaves a mark where it fell; when nobody is left who could come,
/// it is gone for good.
/// </summary>
public sealed class ZombieGrunt : Grunt, IReviver, IRevivable
{
    public enum ZombieGruntStates
    {
        Idle = 0,
        Attack = 1,
        ReviveOther = 2,
        Revive = 3,
        Dead = 4,
    }

    private const float projectileShotCooldownEasyMode = 0.7f;
    private const float projectileShotCooldownDefault = 0.35f;
    private const float projectileShotCooldownHardMode = 0.2f;
    private const float reviveDurationDefault = 3;
    private const float reviveDurationHardMode = 2;

    /// <summary>How often one that has just arrived looks for the dead first.</summary>
    private const float spawnInAttackChance = 0.5f;

    // What becomes of one that has fallen.
    private const byte Lies = 0;
    private const byte IsRaised = 1;
    private const byte ComesBack = 2;

    private static readonly int BeingRevived = Animator.Hash("BeingRevived");
    private static readonly int CompletesRevive = Animator.Hash("CompleteRevive");

    /// <summary>Ten metres long at scale 1, along its forward direction.</summary>
    public GameObject? reviveBeamTransform;

    /// <summary>Carries the visible body; hidden while dead.</summary>
    public GameObject? rendererParentTransform;

    /// <summary>The mark where it fell; calls <see cref="CompleteRevive"/> at the end of its last clip.</summary>
    public Animator? reviveVFXAnimator;

    private readonly OthersInPlay<IReviver> revivers;
    private readonly OthersInPlay<IRevivable> revivables;
    private readonly Action seekNext;
    private ZombieGruntStates storedState;

    public ZombieGrunt()
    {
        revivers = new OthersInPlay<IReviver>(this);
        revivables = new OthersInPlay<IRevivable>(this);
        seekNext = SeekRevive;
    }

    /// <summary>Raised on every assignment, also when nothing changes.</summary>
    public event Action<ZombieGrunt, ZombieGruntStates>? OnZombieGruntStateChanged;

    public ZombieGruntStates zombieGruntState
    {
        get => storedState;
        private set
        {
            storedState = value;
            OnZombieGruntStateChanged?.Invoke(this, value);
        }
    }

    public PlayerEntity playerEntity => this;

    public List<IReviver> reviverEntities => revivers.List;

    public List<IRevivable> revivableEntities => revivables.List;

    /// <summary>Its mark bursts open and it is about to stand up.</summary>
    internal bool isComingBack { get; private set; }

    public float reviveDuration { get; private set; } = reviveDurationDefault;

    public bool isAbleToReviveOther => isAlive && zombieGruntState is ZombieGruntStates.Idle or ZombieGruntStates.Attack;

    /// <summary>Stays set until it stands up, or the next reviver would begin anew.</summary>
    public override bool isGettingRevived
    {
        get => base.isGettingRevived || isComingBack;
        set => base.isGettingRevived = value;
    }

    public override void Initialize()
    {
        isComingBack = false;
        zombieGruntState = ZombieGruntStates.Idle;
        revivers.Begin();
        revivables.Begin();
        ShowBody(true);
        reviveBeamTransform?.SetActive(false);
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        revivers.End();
        revivables.End();
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is not LauncherController launcher)
            return;
        launcher.projectileSettings.cooldown = difficulty.Choose(
            projectileShotCooldownEasyMode,
            projectileShotCooldownDefault,
            projectileShotCooldownHardMode);
        reviveDuration = difficulty == LevelSettings.Difficulty.Hard ? reviveDurationHardMode : reviveDurationDefault;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsDecidedHere && reviveBeamTransform is { Active: true } beam && activityTarget is { } raised)
            ReviveOtherState.AimBeam(beam, raised.Position);
        if (IsDecidedHere && zombieGruntState == ZombieGruntStates.Dead && !isComingBack && !Reviving.SomebodyMayCome(this))
            SimplePool.Despawn(Object);
    }

    public override void Play()
    {
        base.Play();
        if (World.Random.Value < spawnInAttackChance)
            SeekRevive();
    }

    public override void Attack()
    {
        base.Attack();
        zombieGruntState = ZombieGruntStates.Attack;
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        zombieGruntState = ZombieGruntStates.Dead;
        RequestRevive();
        return true;
    }

    protected override void ShowDeath()
    {
        base.ShowDeath();
        ShowBody(false);
        reviveVFXAnimator?.Rebind();
    }

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        ShowBody(true);
    }

    public void SeekRevive()
    {
        IRevivable? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var other in revivableEntities)
        {
            var entity = other.playerEntity;
            if (!entity.Exists() || entity.isActivatingOrAlive || !entity.Object.Active || other.isGettingRevived)
                continue;
            float distance = Vector3.Distance(Position, entity.Position);
            if (distance >= least)
                continue;
            least = distance;
            nearest = other;
        }
        if (nearest is null)
            Attack();
        else
            ReviveOther(nearest);
    }

    public void ReviveOther(IRevivable enemy)
    {
        ChangeAIState(
            new ReviveOtherState(this, enemy, reviveBeamTransform, seekNext), (byte)ZombieGruntStates.ReviveOther, enemy.playerEntity);
        zombieGruntState = ZombieGruntStates.ReviveOther;
    }

    public void RequestRevive() => Reviving.Request(this);

    public void BeginRevive() => Next(IsRaised);

    public void CancelRevive()
    {
        if (activity is { What: Activities.Dead, Step: IsRaised })
            Next(Lies);
    }

    /// <summary>The mark plays its end; then the grunt stands up.</summary>
    public override void Revive()
    {
        isComingBack = true;
        Next(ComesBack);
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        bool raisesOther = activity is { What: (byte)ZombieGruntStates.ReviveOther, Step: ReviveOtherState.Beams };
        reviveBeamTransform?.SetActive(raisesOther);
        if (activity.What != Activities.Dead)
            return;
        reviveVFXAnimator?.SetBool(BeingRevived, activity.Step == IsRaised);
        if (activity.Step == ComesBack)
            reviveVFXAnimator?.SetTrigger(CompletesRevive);
    }

    public void CompleteRevive()
    {
        isComingBack = false;
        // It may have begun to spawn out meanwhile.
        if (!IsDecidedHere || lifeCycleState != LifeCycleState.Active)
            return;
        base.Revive();
        zombieGruntState = ZombieGruntStates.Revive;
        ShowBody(true);
    }

    private void ShowBody(bool shown)
    {
        rendererParentTransform?.SetActive(shown);
        reviveVFXAnimator?.Object.SetActive(!shown);
    }
}
