namespace Vorax.Entities;

public sealed partial class EntityManager
{
    public delegate void DamageReportedHandler(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage, float timeScale);

    public delegate void KillReportedHandler(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float timeScale);

    public delegate void ReboundReportedHandler(ReboundSurface rebounder, PlayerEntity reboundedEntity);

    public event DamageReportedHandler? OnDamageReported;

    public event KillReportedHandler? OnKillReported;

    /// <summary>Somebody has killed the other: nobody will take that back.</summary>
    public event Action<PlayerEntity?, PlayerEntity>? OnKillConfirmed;

    public event ReboundReportedHandler? OnReboundReported;

    /// <summary>Where others decide: a missile is after somebody else than before.</summary>
    public event Action<GrappleEnemy>? OnMissileTurned;

    public void ReportDamage(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage) =>
        OnDamageReported?.Invoke(damagingEntity, damagedEntity, damageType, damage, TimeManager.timeScale);

    /// <summary>Reports until then are of deaths that the server has yet to confirm.</summary>
    public bool isForetelling { get; set; }

    public void ReportKill(PlayerEntity? killingEntity, PlayerEntity damagedEntity, DamageTypes damageType)
    {
        OnKillReported?.Invoke(killingEntity, damagedEntity, damageType, TimeManager.timeScale);
        if (!isForetelling)
            ConfirmKill(killingEntity, damagedEntity);
    }

    public void ConfirmKill(PlayerEntity? killingEntity, PlayerEntity damagedEntity) => OnKillConfirmed?.Invoke(killingEntity, damagedEntity);

    // Before it is there, and after it has gone, whatever listens would remember it for ever.
    public void ReportTurn(GrappleEnemy missile)
    {
        if (registeredEnemies.Contains(missile))
            OnMissileTurned?.Invoke(missile);
    }

    public void ReportRebound(ReboundSurface rebounder, PlayerEntity reboundedEntity) =>
        OnReboundReported?.Invoke(rebounder, reboundedEntity);
}
