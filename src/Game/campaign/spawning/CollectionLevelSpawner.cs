/*
 * Picks one group at random in Initialize, spawns it and follows each pickup through OnCleanup
 * until the list is empty and the object despawns. waveHold reads the same list, so it stays
 * InPlay as long as one pickup is left.
 */
namespace Vorax.Campaign;

/// <summary>Lays out one of several groups of tokens and is there until the last of them is gone.</summary>
public sealed class CollectionLevelSpawner : Component, IPoolable, IHoldsUpWave
{
    public List<SpawnWaveData> collectionWaves { get; } = [];

    public List<Pickup> spawnedPickups { get; } = [];

    public WaveHold waveHold => spawnedPickups.Count > 0 ? WaveHold.InPlay : WaveHold.None;

    public void Initialize()
    {
        if (SpawnManager.Instance is not { } spawner)
            return;
        if (collectionWaves.Count > 0)
        {
            foreach (var entry in collectionWaves[World.Random.Range(0, collectionWaves.Count)].spawnDefinitions)
            {
                foreach (var spawned in spawner.ground.SpawnEntities(entry))
                    Follow(spawned.Get<Pickup>());
            }
        }
        // Without groups, or if nothing spawned carries a Pickup, no cleanup would ever call back,
        // so it has to leave at once.
        if (spawnedPickups.Count == 0)
            SimplePool.Despawn(Object);
    }

    public void Cleanup()
    {
        // Pickups that outlast the spawner must not call back into it once it has been cleaned up.
        foreach (var pickup in spawnedPickups)
            pickup.OnCleanup -= Pickup_OnCleanup;
        spawnedPickups.Clear();
    }

    public void Unload() => Cleanup();

    private void Follow(Pickup? pickup)
    {
        if (pickup is null)
            return;
        spawnedPickups.Add(pickup);
        pickup.OnCleanup += Pickup_OnCleanup;
    }

    private void Pickup_OnCleanup(Pickup pickup)
    {
        pickup.OnCleanup -= Pickup_OnCleanup;
        spawnedPickups.Remove(pickup);
        if (spawnedPickups.Count == 0)
            SimplePool.Despawn(Object);
    }
}
