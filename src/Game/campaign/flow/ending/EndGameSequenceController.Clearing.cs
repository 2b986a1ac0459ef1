namespace Vorax.Campaign;

// Emptying the arena. It takes no longer than these limits.
public sealed partial class EndGameSequenceController
{
    /// <summary>Metres by which the sweep grows in a second of real time.</summary>
    private const float levelCompleteDestructionRadiusSpeed = 200;

    /// <summary>Beyond this the sweep takes whatever is left.</summary>
    private const float LargestSweep = 1000;

    private const float LongestRest = 4;
    private const float LongestGathering = 4;
    private const float LongestDeath = 10;
    private const float LongestReset = 8;
    private const float LongestFall = 12;

    /// <summary>Removes the enemies that are left, from the middle of the arena outwards.</summary>
    private IEnumerator<Wait> DoDespawnFromCenter()
    {
        var left = new List<GrappleEnemy>(EntityManager.Instance?.enemies ?? []);
        // Nobody loses his arms on the way out.
        left.RemoveAll(static enemy => enemy.leavesWithCarrier);
        var center = SpawnManager.Instance?.spawnBounds.Center ?? Vector3.Zero;
        for (float radius = 0; left.Count > 0;)
        {
            radius += levelCompleteDestructionRadiusSpeed * Clock.UnscaledDeltaTime;
            for (int i = left.Count - 1; i >= 0; i--)
            {
                var enemy = left[i];
                bool isGone = !enemy.Exists() || enemy.lifeCycleState == PlayerEntity.LifeCycleState.Inactive;
                if (!isGone && Vector3.Distance(enemy.Position, center) > radius && radius < LargestSweep)
                    continue;
                left.RemoveAt(i);
                if (!isGone && enemy.Object.Active)
                    enemy.Despawn(silent: false);
            }
            yield return Wait.Frame;
        }
        // Whoever was called up meanwhile would hunt the player through the review.
        EntityManager.Instance?.DespawnAllEnemies(silent: false);
    }

    private IEnumerator<Wait> GatherShards()
    {
        if (EntityManager.Instance is not { } registry)
            yield break;
        registry.KillAllCollectionTokens();
        var shards = registry.shards.ToArray();
        foreach (var shard in shards)
            shard.StopLifetimeTimer();
        yield return Wait.Run(WaitForRest());
        if (player is not { } rig)
            yield break;
        foreach (var shard in shards)
            shard.AttractCollect(rig.Object);
        yield return Wait.Run(WaitWhile(() => registry.shards.Count > 0, LongestGathering));
        registry.KillAllShards();
    }

    private IEnumerator<Wait> WaitForRest() => WaitWhile(static () => player is { isStopping: true }, LongestRest);

    private IEnumerator<Wait> WaitForEnemiesToGo()
    {
        yield return Wait.Run(WaitWhile(static () => EntityManager.Instance is { enemies.Count: > 0 }, LongestDeath));
        EntityManager.Instance?.DespawnAllEnemies(silent: true);
    }

    private IEnumerator<Wait> Bounded(IEnumerator<Wait> steps)
    {
        var running = StartRoutine(steps);
        yield return Wait.Run(WaitWhile(() => running.IsRunning, LongestFall));
        running.Stop();
    }

    private IEnumerator<Wait> WaitWhile(Func<bool> isBusy, float atMost)
    {
        for (double end = Clock.UnscaledTime + atMost; isBusy() && Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }
}
