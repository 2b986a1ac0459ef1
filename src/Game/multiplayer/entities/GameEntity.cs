using System.Numerics;
using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>
/// What can be hurt online, players apart. Its rules run the same on every peer; only where its state may be written do they count,
/// elsewhere they show what the server decided.
/// </summary>
public abstract partial class GameEntity : Component, IEntity, IPoolable
{
    public EntitySettingsData entitySettings = new();

    public readonly AuthoredEvent<float> onHealthChanged = new();
    public readonly AuthoredEvent<float> onHealthNormalizedChanged = new();
    public readonly AuthoredEvent<float> onDamaged = new();
    public readonly AuthoredEvent<float> onDamagedNormalized = new();
    public readonly AuthoredEvent onAlive = new();
    public readonly AuthoredEvent onDeath = new();

    private IEntity? storedOwner;

    public event IEntity.EntityEventHandler? OnAlive;

    public event IEntity.DeathHandler? OnDeath;

    public event IEntity.DamagedHandler? OnDamaged;

    // Nothing raises it: the interface has it for players.
    public event IEntity.HealedHandler? OnHealed { add { } remove { } }

    public IEntityData? data => GetEntityData();

    public IAvatar? avatar { get; private set; }

    public Body? rigidbody { get; private set; }

    public RendererColorManager? rendererColorManager { get; private set; }

    public GameObject gameObject => Object;

    public GameObject transform => Object;

    public Vector3 position => Position;

    public Quaternion rotation => Rotation;

    public double aliveTime { get; private set; }

    public bool isAlive => data.IsAlive();

    public bool isActivatingOrAlive => data.IsActivatingOrAlive();

    /// <summary>Who is credited with what this entity does; itself when nobody is set.</summary>
    public IEntity owner => storedOwner ?? this;

    public List<BuffBase> buffs { get; } = [];

    /// <summary>What buffs have added to the greatest health.</summary>
    public float buffedHealth
    {
        get
        {
            int sum = 0;
            foreach (var buff in buffs)
                sum += (buff as HealthMaxBuff)?.buffAmount ?? 0;
            return sum;
        }
    }

    public virtual void SetOwner(IEntity? owner) => storedOwner = owner;

    public void Damage(IEntity? damagingEntity, DamageTypes damageType, float damage) => Damage(damagingEntity, damageType, damage, silent: false);

    /// <param name="silent">For those that make a sound when they are hit.</param>
    public virtual void Damage(IEntity? damagingEntity, DamageTypes damageType, float damage, bool silent)
    {
        if (data is not { isInvulnerable: false } state || !isAlive || !MayDamage(damagingEntity))
            return;
        // On a client the health has dropped already.
        if (state.isLocalOrServer)
            damage = Math.Min(damage, state.health);
        state.health -= damage;
        onDamaged.Raise(damage);
        onDamagedNormalized.Raise(state.healthMax > 0 ? damage / state.healthMax : 0);
        EntityManager.Instance?.ReportDamage(damagingEntity, this, damageType, damage);
        OnDamaged?.Invoke(damagingEntity, entitySettings.reportDamageAsOwner ? owner : this, damageType, damage);
        if (state.health <= 0)
            Kill(damagingEntity, damageType, earnPoints: true);
        else if (entitySettings.flashDamage)
            Flash(damageType);
    }

    public virtual void Heal(IEntity? healingEntity, float health)
    {
        if (data is { } state)
            state.health += health;
    }

    public void Kill(IEntity? killingEntity, DamageTypes damageType) => Kill(killingEntity, damageType, earnPoints: true);

    /// <summary>Once in a life, and only while it is active.</summary>
    public virtual void Kill(IEntity? killingEntity, DamageTypes damageType, bool earnPoints)
    {
        if (data is { lifeCycleState: IEntityData.LifeCycleState.Active })
            TriggerDeath(killingEntity, damageType, earnPoints);
    }

    public abstract void Impact(in Vector3 position, in Vector3 direction, float force);

    /// <summary>Where the entity will be after a while. Whoever cannot tell stays where it is.</summary>
    public virtual Vector3 GetPredictedPosition(float reactionTime) => Position;

    public void ClearBuffs()
    {
        for (int i = buffs.Count - 1; i >= 0; i--)
            buffs[i].Destroy();
    }

    /// <summary>The state component on the same object.</summary>
    protected abstract IEntityData? GetEntityData();

    protected virtual void TriggerDeath(IEntity? killingEntity, DamageTypes damageType, bool earnPoints)
    {
        data!.health = 0;
        ClearBuffs();
        onDeath.Raise();
        OnDeath?.Invoke(killingEntity, this, damageType);
        if (earnPoints)
            EarnPointsOnDeath();
        EntityManager.Instance?.ReportKill(killingEntity, this, damageType);
        data.lifeCycleState = IEntityData.LifeCycleState.Deactivating;
    }

    protected virtual void EarnPointsOnDeath() { }

    protected override void OnFrame()
    {
        if (entitySettings.healthRegenSpeed > 0 && isAlive)
            data!.health = Math.Clamp(data.health + entitySettings.healthRegenSpeed * Clock.UnscaledDeltaTime, 0, data.healthMax);
    }

    private bool MayDamage(IEntity? damagingEntity) =>
        !entitySettings.onlyDamagedByPlayer || EntityManager.Instance is not { } registry || damagingEntity == registry.player;

    private void Flash(DamageTypes damageType)
    {
        if (damageType == DamageTypes.Electricity)
            rendererColorManager?.FlashElectricity();
        else
            rendererColorManager?.FlashDamage();
    }
}
