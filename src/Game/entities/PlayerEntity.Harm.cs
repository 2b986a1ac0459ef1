namespace Vorax.Entities;

// All harm passes one door before any class hears of it. A death has two halves: its look, which can be taken back, and what
// follows from it, only where it is decided.
public abstract partial class PlayerEntity
{
    private HiddenParts? remains;

    /// <summary>Its death was foretold, and whose it is only the server knows.</summary>
    private bool awaitsCredit;

    /// <summary>Nothing of it is left to be seen.</summary>
    protected virtual bool vanishesOnDeath => false;

    /// <summary>Takes up to the health that is left and kills at nothing. Ignored unless the entity is in play and can be hurt.</summary>
    /// <param name="silent">Without the sound of a hit.</param>
    public void Damage(PlayerEntity? damagingEntity, DamageTypes damageType, float damage, bool silent = false) =>
        Damage(new Blow(this, damagingEntity, damageType, damage) { isSilent = silent });

    /// <summary>
    /// One blow of a harm that goes on, as in fire or in a beam. <see cref="Ticks"/> tells when a blow is due.
    /// </summary>
    public void DamageSteadily(PlayerEntity? damagingEntity, DamageTypes damageType, float damage, bool silent = false) =>
        Damage(new Blow(this, damagingEntity, damageType, damage) { isSilent = silent, isSteady = true });

    /// <summary>The door. Where others decide they show what becomes of it.</summary>
    public void Damage(in Blow blow)
    {
        if (!IsDecidedHere)
            return;
        var weighed = blow;
        if (IMatch.Now is not { } match || match.Lets(ref weighed))
            Suffer(Weigh(weighed));
    }

    /// <summary>What a blow counts that is about to strike.</summary>
    protected virtual Blow Weigh(in Blow blow) => blow;

    /// <summary>Ends the life once, whatever health is left; the entity stays in play until its own class takes it out.</summary>
    /// <returns>Whether this call killed it.</returns>
    public bool Kill(PlayerEntity? killingEntity, DamageTypes damageType, bool earnPoints = true)
    {
        if (!IsDecidedHere)
            return false;
        var blow = new Blow(this, killingEntity, damageType, currentHealth);
        var weighed = blow;
        // What nobody did, such as a fall, no rule forbids.
        return (killingEntity is null || IMatch.Now is not { } match || match.Lets(ref weighed)) && Die(blow, earnPoints);
    }

    /// <summary>What a blow does that has passed the door.</summary>
    protected virtual void Suffer(in Blow blow)
    {
        if (!CanBeDamagedBy(blow.By))
            return;
        float applied = Math.Min(currentHealth, blow.Amount);
        health = currentHealth - applied;
        TellOfDamage(blow.By, blow.Type, applied);
        if (currentHealth <= 0)
            Die(blow, earnPoints: true);
        else if (flashDamage)
            Flash(blow.Type);
    }

    /// <summary>All that follows from a death. Ends with its look.</summary>
    /// <returns>Whether it ended the life.</returns>
    protected virtual bool Die(Blow blow, bool earnPoints)
    {
        if (killed)
            return false;
        killed = true;
        health = 0;
        ClearBuffs();
        onDeath.Raise();
        onDeathShown.Raise();
        OnDeath?.Invoke(blow.By, this, blow.Type);
        EntityManager.Instance?.ReportKill(blow.By, this, blow.Type);
        return true;
    }

    /// <summary>The look of a death beside its effect; also for somebody who comes later.</summary>
    protected virtual void ShowDeath() { }

    /// <summary>The effect of a death, for those who see it happen.</summary>
    protected virtual void ShowDeathEffect(PlayerEntity? killingEntity) { }

    /// <summary>Where others decide about the entity: it has fallen, once in each life.</summary>
    /// <param name="isNews">False for who had fallen before he came here: nobody sees that happen.</param>
    public void SeeDeath(PlayerEntity? killingEntity, DamageTypes damageType, bool isNews = true)
    {
        if (killed)
        {
            if (awaitsCredit)
                EntityManager.Instance?.ConfirmKill(killingEntity, this);
            awaitsCredit = false;
            return;
        }
        killed = true;
        awaitsCredit = EntityManager.Instance is { isForetelling: true };
        onDeathShown.Raise();
        if (isNews)
        {
            EntityManager.Instance?.ReportKill(killingEntity, this, damageType);
            ShowDeathEffect(killingEntity);
        }
        ShowDeath();
        if (vanishesOnDeath)
            Vanish();
    }

    /// <summary>Out of sight and reach until its death is taken back or its life ends.</summary>
    protected void Vanish() => (remains ??= new HiddenParts()).Hide(Object);

    /// <summary>The same, undone: it was foretold and refused, or somebody brings the entity back.</summary>
    public virtual void TakeBackDeath()
    {
        killed = false;
        remains?.Show();
        onDeathTakenBack.Raise();
    }

    /// <summary>Where others decide about the entity: its health has dropped, and it shows that.</summary>
    internal void SeeDamage(float lost)
    {
        TellOfDamage(null, DamageTypes.Other, lost);
        bool hasFlashed = GlobalEvents.Instance?.foretold.Settle(this) == true;
        if (flashDamage && !hasFlashed)
            Flash(DamageTypes.Other);
    }

    // What was on its way to somebody who dies comes too late.
    public virtual void Heal(float amount)
    {
        if (IsDecidedHere && !killed)
            health = currentHealth + amount;
    }

    protected void TellOfDamage(PlayerEntity? damagingEntity, DamageTypes damageType, float applied)
    {
        onDamaged.Raise(applied);
        onDamagedNormalized.Raise(applied / healthMax);
        EntityManager.Instance?.ReportDamage(damagingEntity, this, damageType, applied);
        OnDamageReported?.Invoke(damagingEntity, reportDamageAsOwner ? owner : this, damageType, applied);
    }

    private bool CanBeDamagedBy(PlayerEntity? damagingEntity)
    {
        if (lifeCycleState != LifeCycleState.Active || killed || invulnerable)
            return false;
        return !onlyDamagedByPlayer || EntityManager.Instance is not { } registry || registry.IsPlayer(damagingEntity);
    }

    private void Flash(DamageTypes damageType)
    {
        if (damageType == DamageTypes.Electricity)
            rendererColorManager?.FlashElectricity();
        else
            rendererColorManager?.FlashDamage();
    }
}
