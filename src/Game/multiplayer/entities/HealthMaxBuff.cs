namespace Vorax.Multiplayer;

/// <summary>Raises an entity's greatest health and gives it that much at once.</summary>
public sealed class HealthMaxBuff : BuffBase
{
    public HealthMaxBuff(GameEntity entity, int buffAmount) : base(entity)
    {
        this.buffAmount = buffAmount;
        if (entity.data is not { } data)
            return;
        data.healthMax += buffAmount;
        data.health += buffAmount;
    }

    public int buffAmount { get; }

    /// <summary>Takes back only what lies above the old limit.</summary>
    public override void Destroy()
    {
        base.Destroy();
        if (entity.data is not { } data)
            return;
        data.health = Math.Min(data.health, data.healthMax - buffAmount);
        data.healthMax -= buffAmount;
    }
}
