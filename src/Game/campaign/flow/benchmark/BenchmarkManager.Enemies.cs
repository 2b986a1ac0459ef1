namespace Vorax.Campaign;

// Enemies die at the same pace on every machine, so that all of them meet the same waves.
public sealed partial class BenchmarkManager
{
    private const float FirstKill = 10;
    private const float BetweenKills = 0.1f;
    private const float BetweenSeries = 3;
    private const int KillsInSeries = 10;

    private void SpawnManager_OnWaveStart(int wave, int waveIndex)
    {
        Mark("SPAWN_WAVE_" + wave);
        eliminateWaveRoutine?.Stop();
        eliminateWaveRoutine = StartRoutine(EliminateWave());
    }

    private IEnumerator<Wait> EliminateWave()
    {
        yield return Wait.Seconds(FirstKill);
        while (true)
        {
            for (int i = 0; i < KillsInSeries; i++)
            {
                if (GetEnemyTarget() is not { } enemy)
                    continue;
                var player = EntityManager.Instance!.player!;
                enemy.Kill(player, DamageTypes.Projectile, earnPoints: true);
                foreach (var hand in player.playerHands)
                    hand.activeGrappleGun?.FireBullets();
                yield return Wait.Seconds(BetweenKills);
            }
            yield return Wait.Seconds(BetweenSeries);
        }
    }

    /// <summary>Whoever is not part of a stream goes first; the stream's head never does, because its parts die one by one.</summary>
    public GrappleEnemy? GetEnemyTarget()
    {
        GrappleEnemy? preferred = null;
        GrappleEnemy? last = null;
        if (EntityManager.Instance is not { } registry)
            return null;
        foreach (var enemy in registry.enemies)
        {
            if (!enemy.ActiveAndEnabled || !enemy.isAlive || enemy.points < 0 || enemy is VoraxEnemy)
                continue;
            last = enemy;
            if (enemy.Get<VoraxUnit>() is null || enemy.killSpherePrefab is not null)
                preferred = enemy;
        }
        return preferred ?? last;
    }
}
