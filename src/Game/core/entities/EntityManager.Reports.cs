namespace Vorax;

public sealed partial class EntityManager
{
    public delegate void DamageReportedHandler(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage, float timeScale);

    public delegate void KillReportedHandler(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float timeScale);

    public delegate void ReboundReportedHandler(ReboundSurface rebounder, PlayerEntity reboundedEntity);

    public event DamageReportedHandler? OnDamageReported;

    public event KillReportedHandler? OnKillReported;

    public event ReboundReportedHandler? OnReboundReported;

    /// <summary>Where others decide: a missile is after somebody else than before.</summary>
    public event Action<GrappleEnemy>? OnMissileTurned;

    public void ReportDamage(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage) =>
        OnDamageReported?.Invoke(damagingEntity, damagedEntity, damageType, damage, TimeManager.timeScale);

    public void ReportKill(PlayerEntity? killingEntity, PlayerEntity damagedEntity, DamageTypes damageType) =>
        OnKillReported?.Invoke(killingEntity, damagedEntity, damageType, TimeManager.timeScale);

    // Before it is there, and after it has gone, whatever listens would remember it for ever.
    public void ReportTurn(GrappleEnemy missile)
    {
        if (registeredEnemies.Contains(missile))
            OnMissileTurned?.Invoke(missile);
    }

    public void ReportRebound(ReboundSurface rebounder, PlayerEntity reboundedEntity) =>
        OnReboundReported?.Invoke(rebounder, reboundedEntity);
}
