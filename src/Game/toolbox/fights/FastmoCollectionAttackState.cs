/*
 * Strews pickups and runs an enemy wave beside them in fast time. Attack is over once no pickup is
 * waiting, whatever the enemies do; Exit stops their routine and kills the pickups that are left,
 * which it knows from the shared list.
 */
namespace Vorax.Toolbox;

/// <summary>In fast time the player has to fetch all that is strewn about, whoever comes meanwhile.</summary>
public sealed class FastmoCollectionAttackState(MawBoss owner, Action? onComplete) : WaveAttackState(owner, onComplete, fastmoRate)
{
    private const float fastmoRate = 1.5f;

    private readonly List<Spawned> pickups = [];
    private Routine? enemies;

    public override void Exit()
    {
        owner.StopRoutine(enemies);
        base.Exit();
        foreach (var pickup in pickups)
        {
            if (IsWaiting(pickup))
                pickup.Object.Get<Pickup>()!.Kill();
        }
        pickups.Clear();
    }

    protected override IEnumerator<Wait> Attack()
    {
        Strew();
        enemies = owner.StartRoutine(FightOff(owner.fastmoCollectionEnemySpawn));
        // With nothing strewn this is false at once, and the attack completes without waiting a
        // frame.
        while (pickups.Exists(IsWaiting))
            yield return Wait.Frame;
        onComplete?.Invoke();
    }

    private void Strew()
    {
        pickups.Clear();
        foreach (var definition in owner.fastmoCollectionShardSpawn?.spawnDefinitions ?? [])
        {
            foreach (var spawned in owner.ground?.SpawnEntities(definition) ?? [])
            {
                if (spawned.Get<Pickup>() is not null)
                    pickups.Add(new Spawned(spawned));
            }
        }
    }

    /// <summary>
    /// The life is tested first, so that an object which has begun another life is neither waited
    /// for nor killed as one of these.
    /// </summary>
    private static bool IsWaiting(Spawned pickup) => pickup.IsSameLife && pickup.Object.Get<Pickup>() is { isInitialized: true };
}
