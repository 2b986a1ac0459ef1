namespace Vorax.Bosses;

// What the works build.
public sealed partial class FactoryBoss
{
    private const int NearestMinion = 50;
    private const int FarthestMinion = 100;

    /// <summary>About the middle of the arena, not about the boss.</summary>
    private static readonly Vector3 MinionCenter = new(0, 130, 0);

    /// <summary>Used in turn.</summary>
    public List<List<Template?>?> minionPrefabsWaves = [];

    /// <summary>A <see cref="VoraxEnemy"/> that flies about the target each time the works open.</summary>
    public Template? voraxEnemyPrefab;

    /// <summary>Where the units of the stream come out.</summary>
    public GameObject? voraxSpawnOverrideTransform;

    private int minionSpawnIndex;

    public VoraxEnemy? voraxEnemy { get; private set; }

    public void SpawnEnemies()
    {
        var wave = minionPrefabsWaves.Count > 0 ? minionPrefabsWaves[minionSpawnIndex % minionPrefabsWaves.Count] : null;
        minionSpawnIndex++;
        if (wave is null)
            return;
        var places = SpawnFormationUtilities.GetRandomPointsInSphere(wave.Count);
        for (int i = 0; i < wave.Count; i++)
        {
            if (wave[i] is { } minion)
                CallUp(minion, MinionCenter + places[i] * World.Random.Range(NearestMinion, FarthestMinion), Quaternion.Identity);
        }
    }

    private void TakeStream()
    {
        if (CallUp(voraxEnemyPrefab, Vector3.Zero, Quaternion.Identity) is not { } stream)
            return;
        // Where many play nobody who leaves may take it with him.
        if (ground is not { isShared: true })
            stream.SetParent(target.OrNone()?.Object, keepWorldPose: false);
        voraxEnemy = stream.Get<VoraxEnemy>();
        voraxEnemy!.spawnTransformOverride = voraxSpawnOverrideTransform;
    }

    private void LeadStream()
    {
        if (IsDecidedHere && ground is { isShared: true } && voraxEnemy.Exists() && target.OrNone() is { } followed)
            voraxEnemy.Follow(followed.Position);
    }

    internal void DespawnStream(bool silent)
    {
        if (voraxEnemy.Exists())
            voraxEnemy.Despawn(silent);
        voraxEnemy = null;
    }
}
