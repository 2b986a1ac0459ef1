using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Base of every enemy, of its weak points and of what explodes.</summary>
public class GrappleEnemy : PlayerEntity
{
    public bool isAffectedByBomb = true;
    public bool canBeBlinkedTo;

    /// <summary>A body that bullets push about, apart from the one that steers the enemy.</summary>
    public Body? physicsResponseRigidbody;
    public bool physicsResponseActive = true;

    public EnemyShield? activeShield { get; set; }

    /// <summary>What the enemy steers towards.</summary>
    public virtual PlayerEntity? target { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    protected override void RegisterSelf() => EntityManager.Instance.OrNone()?.RegisterEnemy(this);

    protected override void UnregisterSelf() => EntityManager.Instance.OrNone()?.UnregisterEnemy(this);

    public virtual bool IsValidBlinkTarget() =>
        isAlive && canBeBlinkedTo && Get<WeakpointMonitor>() is not { remainingWeakPoints.Count: > 0 };

    public override void Kill(PlayerEntity? killingEntity, DamageTypes damageType) => Kill(killingEntity, damageType, earnPoints: true);

    public virtual void Kill(PlayerEntity? killingEntity, DamageTypes damageType, bool earnPoints)
    {
        if (killed || lifeCycleState is not (LifeCycleState.Active or LifeCycleState.Deactivating))
            return;
        base.Kill(killingEntity, damageType);
        Despawn(silent: true);
    }

    public virtual void Despawn(bool silent) => SimplePool.Despawn(Object);
}
