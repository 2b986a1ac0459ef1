namespace Vorax.Toolbox;

/// <summary>Raises an entity's greatest health and gives it that much at once.</summary>
public sealed class HealthMaxBuff : BuffBase
{
    public HealthMaxBuff(PlayerEntity entity, int buffAmount) : base(entity)
    {
        this.buffAmount = buffAmount;
        float before = entity.health;
        entity.healthMax += buffAmount;
        entity.health = before + buffAmount;
    }

    public int buffAmount { get; }

    public override int addedHealth => buffAmount;

    /// <summary>Takes back only what lies above the old limit.</summary>
    public override void Destroy()
    {
        base.Destroy();
        float healthMax = entity.healthMax - buffAmount;
        if (entity.health > healthMax)
            entity.health = healthMax;
        entity.healthMax = healthMax;
    }
}
