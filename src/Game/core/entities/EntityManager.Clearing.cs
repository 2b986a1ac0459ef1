namespace Vorax;

// Whoever leaves unregisters at once, so each of these walks a copy. What is part of a larger enemy goes, or stays, with it.
public sealed partial class EntityManager
{
    public void DespawnAllEnemies(bool silent) => DespawnAllEnemies([], silent);

    public void DespawnAllEnemies(GrappleEnemy excludedEnemy, bool silent) => DespawnAllEnemies([excludedEnemy], silent);

    public void DespawnAllEnemies(IReadOnlyCollection<GrappleEnemy> excludedEnemies, bool silent)
    {
        foreach (var enemy in registeredEnemies.ToArray())
        {
            if (enemy.Exists() && !enemy.leavesWithCarrier && !excludedEnemies.Contains(enemy))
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
