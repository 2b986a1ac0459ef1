/*
 * Lets a grunt divide its time between shooting and raising fallen enemies, and be raised itself.
 * Initialize fills two lists, of those that can revive and those that can be revived, and the
 * registry's events keep them current until Cleanup. A kill calls the nearest able reviver through
 * RequestRevive; a grunt looking for work picks the nearest dead through SeekRevive. Coming back
 * takes two steps: Revive starts the end of the mark's animation, and CompleteRevive makes the
 * grunt stand up. OnFrame returns a dead one to the pool once nobody is left to come.
 */
using System.Numerics;
using Vorax.Campaign.AI.States.Reviver;
using Vorax.Engine;

namespace Vorax.Campaign.AI;

/// <summary>
/// A grunt that others of its kind bring back. Killed, it leaves a mark where it fell; when nobody is left who could come,
/// it is gone for good.
/// </summary>
public sealed class ZombieGrunt : Grunt, IReviver, IRevivable
{
    /// <summary>
    /// Initialize gives Idle, Attack and ReviveOther take turns while it lives, a kill gives Dead,
    /// and CompleteRevive gives Revive.
    /// </summary>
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

    /// <summary>Room for all whom it may meet in a large fight.</summary>
    private const int MostFriends = 64;

    private static readonly int BeingRevived = Animator.Hash("BeingRevived");
    private static readonly int CompletesRevive = Animator.Hash("CompleteRevive");

    /// <summary>Ten metres long at scale 1, along its forward direction.</summary>
    public GameObject? reviveBeamTransform;

    /// <summary>Carries the visible body; hidden while dead.</summary>
    public GameObject? rendererParentTransform;

    /// <summary>The mark where it fell; calls <see cref="CompleteRevive"/> at the end of its last clip.</summary>
    public Animator? reviveVFXAnimator;

    private readonly Action<GrappleEnemy> meet;
    private readonly Action<GrappleEnemy> lose;
    private readonly Action seekNext;
    private ZombieGruntStates storedState;
    /// <summary>
    /// Set between Revive and CompleteRevive, while the revival is decided but base.Revive has not
    /// yet run.
    /// </summary>
    private bool isComingBack;

    public ZombieGrunt() => (meet, lose, seekNext) = (OnEnemyRegistered, OnEnemyUnregistered, SeekRevive);

    /// <summary>Raised on every assignment, also when nothing changes.</summary>
    public event Action<ZombieGrunt, ZombieGruntStates>? OnZombieGruntStateChanged;

    public ZombieGruntStates zombieGruntState
    {
        get => storedState;
        // Stored before the event is raised, so a handler that reads the property sees the new
        // state.
        private set
        {
            storedState = value;
            OnZombieGruntStateChanged?.Invoke(this, value);
        }
    }

    public PlayerEntity playerEntity => this;

    public List<IReviver> reviverEntities { get; } = new(MostFriends);

    public List<IRevivable> revivableEntities { get; } = new(MostFriends);

    public float reviveDuration { get; private set; } = reviveDurationDefault;

    /// <summary>
    /// The "or" joins the two patterns, so isAlive is required for both. A grunt already in
    /// ReviveOther is left out, so a second death does not pull it from its work.
    /// </summary>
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
        MeetOthers();
        ShowBody(true);
        reviveBeamTransform?.SetActive(false);
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        reviverEntities.Clear();
        revivableEntities.Clear();
        if (EntityManager.Instance is not { } registry)
            return;
        registry.OnEnemyRegistered -= meet;
        registry.OnEnemyUnregistered -= lose;
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is not LauncherController launcher)
            return;
        launcher.projectileSettings.cooldown = difficulty switch
        {
            LevelSettings.Difficulty.Easy => projectileShotCooldownEasyMode,
            LevelSettings.Difficulty.Hard => projectileShotCooldownHardMode,
            _ => projectileShotCooldownDefault,
        };
        reviveDuration = difficulty == LevelSettings.Difficulty.Hard ? reviveDurationHardMode : reviveDurationDefault;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // isComingBack is checked too, or a grunt whose mark is playing its end could be despawned
        // before it stands up.
        if (zombieGruntState == ZombieGruntStates.Dead && !isComingBack && !SomebodyMayCome())
            SimplePool.Despawn(Object);
    }

    public override void Play()
    {
        base.Play();
        // base.Play has already called Attack. At 0.5, about half go on to SeekRevive, which
        // replaces that attack if it finds a dead one and otherwise calls Attack again.
        if (World.Random.Value < spawnInAttackChance)
            SeekRevive();
    }

    public override void Attack()
    {
        base.Attack();
        zombieGruntState = ZombieGruntStates.Attack;
    }

    public override bool Kill(PlayerEntity? killingEntity, DamageTypes damageType, bool earnPoints)
    {
        // A refused kill must change nothing here, or a living grunt would be hidden and marked
        // Dead.
        if (!base.Kill(killingEntity, damageType, earnPoints))
            return false;
        zombieGruntState = ZombieGruntStates.Dead;
        ShowBody(false);
        reviveVFXAnimator?.Rebind();
        // The request is not kept: if nobody is able now, the grunt stays Dead until another's
        // SeekRevive finds it or OnFrame gives up.
        RequestRevive();
        return true;
    }

    public void SeekRevive()
    {
        IRevivable? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var other in revivableEntities)
        {
            var entity = other.playerEntity;
            // Passes over those that are gone, alive or rising, inactive, or already in another's
            // care.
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
        ChangeAIState(new ReviveOther(this, enemy, reviveBeamTransform, seekNext));
        zombieGruntState = ZombieGruntStates.ReviveOther;
    }

    public void RequestRevive()
    {
        IReviver? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var other in reviverEntities)
        {
            if (!other.isAbleToReviveOther)
                continue;
            float distance = Vector3.Distance(Position, other.playerEntity.Position);
            if (distance >= least)
                continue;
            least = distance;
            nearest = other;
        }
        nearest?.ReviveOther(this);
    }

    public void BeginRevive() => reviveVFXAnimator?.SetBool(BeingRevived, true);

    public void CancelRevive() => reviveVFXAnimator?.SetBool(BeingRevived, false);

    /// <summary>The mark plays its end; then the grunt stands up.</summary>
    public override void Revive()
    {
        // base.Revive is left to CompleteRevive, so for now the grunt keeps the state Dead.
        isComingBack = true;
        reviveVFXAnimator?.SetTrigger(CompletesRevive);
    }

    public void CompleteRevive()
    {
        // Cleared even if the return below is taken, or isGettingRevived would stay true and
        // SeekRevive would go on passing it over.
        isComingBack = false;
        // It may have begun to spawn out meanwhile.
        if (lifeCycleState != LifeCycleState.Active)
            return;
        base.Revive();
        zombieGruntState = ZombieGruntStates.Revive;
        ShowBody(true);
    }

    /// <summary>
    /// A reviver counts if it is not killed, even when busy, since it may be free later. One that
    /// is coming back counts too: with A and B both dead and A's mark playing its end, B waits for
    /// A instead of being despawned.
    /// </summary>
    private bool SomebodyMayCome()
    {
        foreach (var other in reviverEntities)
        {
            if (!other.playerEntity.killed || other is ZombieGrunt { isComingBack: true })
                return true;
        }
        return false;
    }

    private void ShowBody(bool shown)
    {
        rendererParentTransform?.SetActive(shown);
        reviveVFXAnimator?.Object.SetActive(!shown);
    }

    private void MeetOthers()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        // Those already registered come first, then the events bring later ones; Contains in the
        // handler keeps anyone from being listed twice.
        foreach (var enemy in registry.enemies)
            OnEnemyRegistered(enemy);
        registry.OnEnemyRegistered += meet;
        registry.OnEnemyUnregistered += lose;
    }

    private void OnEnemyRegistered(GrappleEnemy enemy)
    {
        // Leaves itself out, so that it neither waits for itself nor picks itself.
        if (enemy == this)
            return;
        if (enemy is IReviver reviver && !reviverEntities.Contains(reviver))
            reviverEntities.Add(reviver);
        if (enemy is IRevivable revivable && !revivableEntities.Contains(revivable))
            revivableEntities.Add(revivable);
    }

    private void OnEnemyUnregistered(GrappleEnemy enemy)
    {
        if (enemy is IReviver reviver)
            reviverEntities.Remove(reviver);
        if (enemy is IRevivable revivable)
            revivableEntities.Remove(revivable);
    }
}
