/*
 * Passes damage, kills and rebounds on to whoever listens, and keeps nothing itself. The listeners
 * run inside the Report call, before it returns to its caller, and without listeners nothing
 * happens.
 */
namespace Vorax.Multiplayer;

public sealed partial class EntityManager
{
    /// <summary>
    /// The damaging entity may be null, so listeners must check it.
    /// </summary>
    public delegate void DamageReportedHandler(IEntity? damagingEntity, IEntity damagedEntity, DamageTypes damageType, float damage, float timeScale);

    public delegate void KillReportedHandler(IEntity? damagingEntity, IEntity damagedEntity, DamageTypes damageType, float timeScale);

    public delegate void ReboundReportedHandler(ReboundSurface rebounder, IEntity reboundedEntity);

    public event DamageReportedHandler? OnDamageReported;

    public event KillReportedHandler? OnKillReported;

    public event ReboundReportedHandler? OnReboundReported;

    /// <summary>
    /// The time scale is read at the moment of the report, so callers don't pass it.
    /// </summary>
    public void ReportDamage(IEntity? damagingEntity, IEntity damagedEntity, DamageTypes damageType, float damage) =>
        OnDamageReported?.Invoke(damagingEntity, damagedEntity, damageType, damage, TimeManager.timeScale);

    public void ReportKill(IEntity? killingEntity, IEntity damagedEntity, DamageTypes damageType) =>
        OnKillReported?.Invoke(killingEntity, damagedEntity, damageType, TimeManager.timeScale);

    public void ReportRebound(ReboundSurface rebounder, IEntity reboundedEntity) =>
        OnReboundReported?.Invoke(rebounder, reboundedEntity);
}
