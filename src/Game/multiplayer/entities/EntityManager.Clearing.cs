/*
 * Empties the scene of enemies or shards. Enemies are despawned, with exceptions if wanted, or
 * killed without a killer; shards are killed.
 */
using Vorax.Engine;

namespace Vorax.Multiplayer;

// Whoever leaves unregisters at once, so each of these walks a copy.
public sealed partial class EntityManager
{
    public void DespawnAllEnemies(bool silent) => DespawnAllEnemies([], silent);

    public void DespawnAllEnemies(Enemy excludedEnemy, bool silent) => DespawnAllEnemies([excludedEnemy], silent);

    public void DespawnAllEnemies(IReadOnlyCollection<Enemy> excludedEnemies, bool silent)
    {
        foreach (var enemy in enemies.ToArray())
        {
            // One leaving may have taken others along that the copy still holds, so each is asked
            // whether it exists. Enemies that register during the walk are left alone.
            if (enemy.Exists() && !excludedEnemies.Contains(enemy))
                enemy.Despawn(silent);
        }
    }

    public void KillAllEnemies(bool earnPoints)
    {
        foreach (var enemy in enemies.ToArray())
        {
            if (enemy.Exists())
                enemy.Kill(null, DamageTypes.System, earnPoints);
        }
    }

    public void KillAllShards()
    {
        foreach (var shard in shards.ToArray())
        {
            if (shard.Exists())
                shard.Kill();
        }
    }
}
