namespace Vorax.Enemies;

/// <summary>Makes an enemy shoot and fly faster. Two of them are as good as one.</summary>
public sealed class RageBuff : BuffBase
{
    private const float attackSpeedMultplier = 2.5f;
    private const float moveSpeedMulitplier = 1.5f;
    private const float snakeSlitherSpeedMultiplier = 3;

    private List<Gun> guns = [];
    private RangedAttackController? rangedAttackController;
    private MovementController? movementController;

    /// <param name="by">Who makes the entity rage.</param>
    public RageBuff(PlayerEntity entity, PlayerEntity by) : base(entity)
    {
        By = by;
        Enrage();
    }

    public PlayerEntity By { get; }

    /// <summary>Begins again, on somebody else: where many come and go, none has to be made for each.</summary>
    public void Renew(PlayerEntity next)
    {
        Join(next);
        Enrage();
    }

    public override void Destroy()
    {
        base.Destroy();
        if (!entity.buffs.Exists(static buff => buff is RageBuff))
            SetBuff(1, 1, 1);
    }

    private void Enrage()
    {
        // An enemy knows its guns already.
        guns = (entity as GrappleEnemy)?.guns ?? FindGuns();
        rangedAttackController = entity.Object.GetInChildren<RangedAttackController>();
        movementController = entity.Object.GetInChildren<MovementController>();
        SetBuff(attackSpeedMultplier, moveSpeedMulitplier, snakeSlitherSpeedMultiplier);
    }

    private List<Gun> FindGuns()
    {
        var found = new List<Gun>();
        entity.Object.GetAllInChildren(found);
        return found;
    }

    public void SetBuff(float attackSpeedMultipler, float moveSpeedMultipler, float snakeSlitherSpeedMultiplier)
    {
        foreach (var gun in guns)
            gun.attackSpeedMultiplier = attackSpeedMultipler;
        if (rangedAttackController is not null)
            rangedAttackController.attackSpeedMultiplier = attackSpeedMultipler;
        if (movementController is not null)
            movementController.moveSpeedMultiplier = moveSpeedMultipler;
        if (movementController is SnakeMovementController snake)
            snake.slitherSpeedMultipler = snakeSlitherSpeedMultiplier;
    }
}
