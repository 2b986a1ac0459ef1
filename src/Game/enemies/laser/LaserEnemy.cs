namespace Vorax.Enemies;

/// <summary>
/// A grunt with a beam: it aims for a while, opens and charges for all to see and hear, and then burns what is before it. Every
/// hit makes it begin again.
/// </summary>
public partial class LaserEnemy : Grunt
{
    private const float aimDurationMultiplierDefault = 1;
    private const float aimDurationMultiplierHardMode = 0.5f;

    /// <summary>Least and most seconds of aiming.</summary>
    public Vector2 aimDurationRange = new(4, 8);
    public float chargeDuration = 2;
    public float fireDuration = 2;

    /// <summary>Once it fires, it never stops.</summary>
    public bool endlessFire;

    /// <summary>One for each beam, in turn. Without any it fires where it looks.</summary>
    public List<LaserEnemyAttackAnimations> attackAnimations = [];

    /// <summary>After the last one the first again; otherwise the last for ever.</summary>
    public bool repeatAttackAnimations = true;

    /// <summary>Of each beam; 0 leaves it as it is.</summary>
    public float laserLength;

    private readonly Action aim;
    private readonly Action charge;
    private readonly Action fire;
    private AimLaser aimLaser = null!;
    private ChargeLaser chargeLaser = null!;
    private FireLaser fireLaser = null!;
    private DelayedCall actionCoroutine;
    private LaserEnemyStates storedState;
    private LaserEnemyAttackAnimations attackAnimationOverride;
    private int currentAttackAnim;
    private float aimDurationMultiplier = aimDurationMultiplierDefault;

    public LaserEnemy()
    {
        (aim, charge, fire) = (Aim, ChargeLaser, FireLaser);
        silence = _ => World.Sound.Stop(chargeSoundID);
    }

    /// <summary>Raised at the start of every phase.</summary>
    public event Action<LaserEnemy, LaserEnemyStates>? OnLaserEnemyStateChanged;

    public LaserEnemyStates laserEnemyState
    {
        get => storedState;
        set
        {
            storedState = value;
            OnLaserEnemyStateChanged?.Invoke(this, value);
        }
    }

    /// <summary>The next beam will stand where the enemy looks, so it must look at its target now.</summary>
    internal bool AimsAtTarget =>
        attackAnimations.Count == 0 || attackAnimations[currentAttackAnim] == LaserEnemyAttackAnimations.AimAtPlayer;

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.GetAllInChildren(shells, includeInactive: true);
        shells.RemoveAll(shell => shell.Object == attackAnimator?.Object);
        aimLaser = new AimLaser(this);
        chargeLaser = new ChargeLaser(this);
        fireLaser = new FireLaser(this);
    }

    public override void Initialize()
    {
        currentAttackAnim = 0;
        attackAnimationOverride = LaserEnemyAttackAnimations.None;
        if (endObject is not null)
            endObject.LocalPosition = new Vector3(0, 0, 2 * laserLength);
        base.Initialize();
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        aimDurationMultiplier =
            difficulty == LevelSettings.Difficulty.Hard ? aimDurationMultiplierHardMode : aimDurationMultiplierDefault;
    }

    public override void Attack() => Aim();

    public void Aim()
    {
        ChooseAnew();
        Begin(LaserEnemyStates.Aim, aimLaser, charge, World.Random.Range(aimDurationRange.X, aimDurationRange.Y) * aimDurationMultiplier);
    }

    public void ChargeLaser() => Begin(LaserEnemyStates.Charge, chargeLaser, fire, chargeDuration);

    /// <summary>For others who make it fire. Its own attacks go on after this one where they were.</summary>
    public void ChargeLaserWithAnimation(LaserEnemyAttackAnimations attackAnimation)
    {
        attackAnimationOverride = attackAnimation;
        ChargeLaser();
    }

    public void FireLaser() => Begin(LaserEnemyStates.Fire, fireLaser, endlessFire ? null : aim, fireDuration);

    /// <summary>It stays in its phase until somebody says otherwise.</summary>
    public void CancelAction() => actionCoroutine.Cancel();

    private void Begin(LaserEnemyStates phase, BaseLaserEnemyState state, Action? next, float seconds)
    {
        if (!Object.Active || !Enabled || !isAlive)
            return;
        ChangeAIState(state, (byte)phase);
        laserEnemyState = phase;
        if (next is null)
            return;
        actionCoroutine.Cancel();
        actionCoroutine = CallLater(next, seconds);
    }

    /// <summary>The way in which the next beam moves; none when it just stands.</summary>
    internal LaserEnemyAttackAnimations TakeAttackAnimation()
    {
        var forced = attackAnimationOverride;
        attackAnimationOverride = LaserEnemyAttackAnimations.None;
        if (forced != LaserEnemyAttackAnimations.None || attackAnimations.Count == 0)
            return forced;
        var taken = attackAnimations[currentAttackAnim];
        if (currentAttackAnim + 1 < attackAnimations.Count)
            currentAttackAnim++;
        else if (repeatAttackAnimations)
            currentAttackAnim = 0;
        return taken;
    }

    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (health > 0 && physicsResponseRigidbody is not null)
            Aim();
    }

    public override void Knockback(PlayerEntity? knockingEntity, Vector3 direction, float speed, float rotationSpeed, float delay, Action? callback)
    {
        base.Knockback(knockingEntity, direction, speed, rotationSpeed, delay, callback);
        CancelAction();
    }

    protected override void ShowDeath()
    {
        base.ShowDeath();
        CancelAction();
        if (endObject is not null)
            SimplePool.Spawn(deathEffectPrefab, endObject.Position, Quaternion.Identity);
    }
}
