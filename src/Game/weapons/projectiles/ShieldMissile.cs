namespace Vorax.Weapons;

/// <summary>Hurts nobody: where it bursts, every enemy in range gets a shield. Shot down before, it was for nothing.</summary>
public sealed class ShieldMissile : Missile
{
    private const float ShieldPoints = 4;

    /// <summary>Metres from its friend at which it has arrived.</summary>
    private const float Arrival = 6;

    public Template? shieldPrefab;

    protected override bool isHunter => false;

    // It touches nobody: it would fly round its friend until its fuel is spent.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (isAlive && missileActive && IsDecidedHere && target.Exists() && Vector3.DistanceSquared(Position, target.Position) < Arrival * Arrival)
            Detonate(earnPoints: true);
    }

    protected override void GoOff(bool earnPoints)
    {
        if (killed)
            return;
        GiveShields();
        ShowExplosion(Quaternion.Identity);
        if (!Kill(this, DamageTypes.Missile, earnPoints))
            Despawn(silent: true);
    }

    // Shot down it only bursts. One that did its work bursts twice as bright, for its death is told here as well.
    protected override void Grenade_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType) =>
        ShowExplosion(Quaternion.Identity);

    private void GiveShields()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        foreach (var enemy in registry.enemies)
        {
            if (enemy != this && enemy.shieldable && enemy.isAlive && Vector3.Distance(enemy.Position, Position) <= range)
                enemy.AddShield(ShieldPoints);
        }
    }
}
