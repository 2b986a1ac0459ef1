namespace Vorax.Enemies;

/// <summary>The standard enemy: flies, aims, shoots, and turns on the player when he comes close or hurts it.</summary>
public class Grunt : EnemyAI
{
    /// <summary>How much of the arena it uses.</summary>
    public float moveAndShootBoundsScale = 1;

    /// <summary>How often it begins an attack with a flight.</summary>
    public float moveFirstChance = 0.4f;

    /// <summary>How far its shots stray on Easy and on Hard, and how far ahead of a moving target it aims, beside what its launcher says.</summary>
    public (float Spread, float Lead) easyModeAim = (1.4f, 0.65f);
    public (float Spread, float Lead) hardModeAim = (0.7f, 1.35f);

    private MoveAndShoot attack = null!;
    private (float Spread, float Lead)? authored;

    /// <summary>Whoever has hit it since its last attack: the next one is for him.</summary>
    private PlayerBody? attacker;

    protected override void OnCreate()
    {
        base.OnCreate();
        attack = new MoveAndShoot(this, fireWhenFacing: true);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is not LauncherController launcher)
            return;
        var (spread, lead) = difficulty.Choose(easyModeAim, (1, 1), hardModeAim);
        var own = authored ??= (launcher.projectileSettings.spread, launcher.predictedPositionLeadTime);
        launcher.projectileSettings.spread = own.Spread * spread;
        launcher.predictedPositionLeadTime = own.Lead * lead;
    }

    public override void Initialize()
    {
        attacker = null;
        base.Initialize();
    }

    public override void Play()
    {
        base.Play();
        Attack();
    }

    public virtual void Attack()
    {
        attack.boundsScale = moveAndShootBoundsScale;
        attack.moveFirst = World.Random.Value < moveFirstChance;
        ChangeAIState(attack, Activities.Attacks);
    }

    public override void UpdateTarget()
    {
        base.UpdateTarget();
        if (ground is { isShared: true } home && attacker.OrNone() is { } last && home.MayBeHunted(last))
            target = last;
        attacker = null;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (ground is { isShared: true })
            TurnToNextPrey();
        else if (EntityManager.Instance?.FindNearestPlayer(Position) is { } near && target != near && Vector3.Distance(Position, near.Position) <= playerAggroRange)
            target = near;
    }

    private void TurnToNextPrey()
    {
        if (LetsGoOfPrey() && movementController is { movementState: MovementStates.LookingAtTarget } movement)
            movement.LookAtTarget(target, rangedAttackController?.predictedPositionLeadTime ?? 0);
    }

    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        attacker = blow.By?.owner as PlayerBody;
        if (isAlive && (attacker ?? prey) is { } hunted)
            target = hunted;
    }
}
