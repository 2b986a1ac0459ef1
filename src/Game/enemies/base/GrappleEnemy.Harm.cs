namespace Vorax.Enemies;

public partial class GrappleEnemy
{
    /// <summary>Points for a kill, before the multiplier.</summary>
    public int points = 100;
    public int shardDropCount = 1;

    /// <summary>Chance that the shards drop, all or none.</summary>
    public float shardDropChance = 1;

    /// <summary>Gone as soon as the kill is over. Otherwise it stays to be seen, as wrecks and fallen zombies do.</summary>
    public bool destroyOnDeath = true;

    /// <summary>Left where the enemy dies: kills on, in its name.</summary>
    public Template? killSpherePrefab;

    /// <summary>Left where the enemy dies; may carry an <see cref="EnemyDeath"/> that shows the points.</summary>
    public Template? deathEffectPrefab;

    protected override Blow Weigh(in Blow blow) => ground is { } home ? home.Weigh(this, blow) : blow;

    /// <summary>Without health it is dead. Some burn before that, or rise again.</summary>
    internal virtual bool diesAtOnce => true;

    /// <summary>Whether a blow would cost it health now, or what absorbs harm in its place.</summary>
    internal bool canBeHurt =>
        isAlive && !killed && !invulnerable && !isOutOfReach && !(weakpointsPreventDamage && weakpointMonitor is { remainingWeakPointCount: > 0 });

    /// <summary>Somebody shoots at it while nothing can hurt it. Also on the screen of whoever does.</summary>
    internal virtual void AnswerShotInVain() { }

    /// <summary>
    /// What a player's ram costs it, a dash too. Below 0: as much as usual, and a dash kills whoever can be dashed to.
    /// </summary>
    public int maxMeleeDamage = -1;

    /// <summary>Weak points keep all harm away; then the shield amount takes what it can.</summary>
    protected override void Suffer(in Blow blow)
    {
        if (!isAlive || killed || invulnerable || isOutOfReach)
            return;
        if (blow.By?.owner is PlayerBody attacker)
            ground?.Remember(attacker);
        float damage = blow.Amount;
        if (weakpointsPreventDamage && weakpointMonitor is not null && weakpointMonitor.IndicateRemainingWeakPoints())
            return;
        if (shieldAmount > damage)
        {
            shieldAmount -= damage;
            ShowShieldHit();
            return;
        }
        bool brokeShield = shieldAmount > 0;
        if (brokeShield)
        {
            damage -= shieldAmount;
            DestroyShield(silent: false);
        }
        base.Suffer(blow with { Amount = damage });
        if (!brokeShield && isAlive && !blow.isSilent)
            PostOnPlayer("Environment_Play_Enemy_Impact");
    }

    /// <summary>Whether a kill would end this life now.</summary>
    protected bool canBeKilled => !killed && lifeCycleState >= LifeCycleState.Active && !isOutOfReach;

    /// <summary>
    /// Ends the life, also of an enemy that is spawning out. One that spawns in cannot be killed, nor what a dead one carries.
    /// </summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!canBeKilled)
            return false;
        base.Die(blow, earnPoints);
        LeaveKillSphere();
        LeaveDeathEffect(earnPoints);
        if (earnPoints)
        {
            EarnPointsOnDeath();
            ScoreManager.Instance?.DropShards(Object, shardDropCount, shardDropChance);
        }
        if (!PlayKillEffects(blow.By, finishKill))
            FinishKill();
        ShowDeath();
        return true;
    }

    protected virtual void EarnPointsOnDeath() => ScoreManager.Instance?.EarnEnemyPoints(points);

    /// <summary>A last show before the enemy is gone. Whoever answers true calls <paramref name="onComplete"/> at its end.</summary>
    protected virtual bool PlayKillEffects(PlayerEntity? killingEntity, Action onComplete) => false;

    /// <summary>Shows its death here before the server tells of it. <see cref="PlayerEntity.TakeBackDeath"/> undoes that.</summary>
    public virtual void ForetellDeath(PlayerEntity? killingEntity, DamageTypes damageType) => SeeDeath(killingEntity, damageType);

    protected override bool vanishesOnDeath => destroyOnDeath;

    // Among others each sees what his own kills were worth.
    protected override void ShowDeathEffect(PlayerEntity? killingEntity)
    {
        // Nobody's fire: it kills only where that is decided.
        SimplePool.Spawn(killSpherePrefab, Position, Quaternion.Identity);
        LeaveDeathEffect(killingEntity?.owner is GrapplePlayer);
    }

    protected virtual void FinishKill()
    {
        if (destroyOnDeath)
            LeavePlay();
        else if (carrier is not null)
            EndShields();
    }

    private void LeaveKillSphere() =>
        SimplePool.Spawn(killSpherePrefab, Position, Quaternion.Identity)?.Get<IWeapon>()?.SetOwner(this);

    private void LeaveDeathEffect(bool earnPoints)
    {
        if (SimplePool.Spawn(deathEffectPrefab, Position, Quaternion.Identity)?.Get<EnemyDeath>() is not { } death)
            return;
        var score = ScoreManager.Instance;
        death.points = score?.CalculateEnemyPoints(points) ?? points;
        death.scorePopupActive = earnPoints && score is null or { pointsFromEnemies: true };
    }
}
