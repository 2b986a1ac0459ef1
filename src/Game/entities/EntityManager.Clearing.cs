namespace Vorax.Entities;

// Whoever leaves unregisters at once, so each of these walks a copy. What is part of a larger enemy goes, or stays, with it. With a
// ground only those go that belong there.
public sealed partial class EntityManager
{
    public void DespawnAllEnemies(bool silent, Ground? ground = null) => DespawnAllEnemies([], silent, ground);

    public void DespawnAllEnemies(GrappleEnemy excludedEnemy, bool silent, Ground? ground = null) =>
        DespawnAllEnemies([excludedEnemy], silent, ground);

    public void DespawnAllEnemies(IReadOnlyCollection<GrappleEnemy> excludedEnemies, bool silent, Ground? ground = null)
    {
        foreach (var enemy in registeredEnemies.ToArray())
        {
            if (enemy.Exists() && (ground is null || enemy.ground == ground) && !enemy.leavesWithCarrier && !excludedEnemies.Contains(enemy))
                enemy.Despawn(silent);
        }
    }

    public void KillAllEnemies(bool earnPoints)
    {
        foreach (var enemy in registeredEnemies.ToArray())
        {
            if (enemy.Exists() && !enemy.leavesWithCarrier)
                enemy.Kill(null, DamageTypes.System, earnPoints);
        }
    }

    public void KillAllCollectionTokens() => KillAll(registeredTokens.ToArray());

    public void KillAllShards() => KillAll(registeredShards.ToArray());

    public void KillAllGunPickups() => KillAll(registeredGunPickups.ToArray());

    private static void KillAll(Pickup[] pickups)
    {
        foreach (var pickup in pickups)
        {
            if (pickup.Exists())
                pickup.Kill();
        }
    }
}
