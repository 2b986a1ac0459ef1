namespace Vorax.Campaign;

/// <summary>A target that sends all enemies away when it is hit.</summary>
public sealed class ClearSpawnsOnHit : HitTarget
{
    public override void Damage(PlayerEntity? damagingEntity, DamageTypes damageType, float damage, bool silent = false)
    {
        base.Damage(damagingEntity, damageType, damage, silent);
        if (EntityManager.Instance is not { } registry || (onlyDamagedByPlayer && damagingEntity != registry.player))
            return;
        registry.DespawnAllEnemies(silent: false);
    }
}
