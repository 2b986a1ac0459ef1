using System.Numerics;
using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>Everything that can be hurt online. Whoever hits, aims or reports asks no more than this.</summary>
public interface IEntity
{
    public delegate void EntityEventHandler(IEntity entity);

    public delegate void DeathHandler(IEntity? killingEntity, IEntity killedEntity, DamageTypes damageType);

    public delegate void DamagedHandler(IEntity? damagingEntity, IEntity damagedEntity, DamageTypes damageType, float damage);

    public delegate void HealedHandler(IEntity? healingEntity, IEntity healedEntity, float health);

    IEntityData? data { get; }

    IAvatar? avatar { get; }

    GameObject gameObject { get; }

    GameObject transform { get; }

    Body? rigidbody { get; }

    Vector3 position { get; }

    Quaternion rotation { get; }

    bool isAlive { get; }

    /// <summary>Game time at which it last began to come alive; 0 while it is inactive.</summary>
    double aliveTime { get; }

    void Damage(IEntity? damagingEntity, DamageTypes damageType, float damage);

    void Heal(IEntity? healingEntity, float health);

    void Kill(IEntity? killingEntity, DamageTypes damageType);

    void Impact(in Vector3 position, in Vector3 direction, float force);

    Vector3 GetPredictedPosition(float reactionTime);

    event EntityEventHandler? OnAlive;

    event DeathHandler? OnDeath;

    event DamagedHandler? OnDamaged;

    event HealedHandler? OnHealed;
}
