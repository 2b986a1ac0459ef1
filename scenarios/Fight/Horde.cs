using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Keeps a number of grunts in the arena: for each one that is shot another comes.</summary>
internal sealed class Horde : Component
{
    private const int Size = 30;

    public static GrappleEnemy SpawnOne()
    {
        var spawner = SpawnManager.Instance!;
        var place = spawner.ground.GetSpawnPosition(SpawnWaveData.Position.Random);
        return spawner.ground.SpawnEntity(GruntTemplates.Grunt, place, spawner.World.Random.Rotation, null)!.Get<GrappleEnemy>()!;
    }

    /// <summary>Sends all away and lets no more come.</summary>
    public void Dismiss()
    {
        Enabled = false;
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
    }

    protected override void OnFrame()
    {
        if (EntityManager.Instance!.enemies.Count < Size)
            SpawnOne();
    }
}
