namespace Vorax.Campaign;

/// <summary>A target that sends all enemies away when it is hit.</summary>
public sealed class ClearSpawnsOnHit : HitTarget
{
    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (EntityManager.Instance is not { } registry || (onlyDamagedByPlayer && !registry.IsPlayer(blow.By)))
            return;
        registry.DespawnAllEnemies(silent: false);
    }
}
