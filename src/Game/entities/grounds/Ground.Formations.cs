namespace Vorax.Entities;

// What comes by itself or in formation.
public partial class Ground
{
    /// <summary>An empty object that carries a formation while it is laid out.</summary>
    private static readonly Template prefabFormationContainer = new("Formation", static _ => { });

    private const float ClusterSpacing = 3;

    public event Action<GameObject>? OnEntitySpawned;

    /// <summary>Brings one thing into play and tells of it. Without a template nothing comes.</summary>
    public GameObject? SpawnEntity(Template? prefab, Vector3 position, Quaternion rotation, GameObject? parent)
    {
        if (Spawn(prefab, position, rotation) is not { } spawned)
            return null;
        spawned.SetParent(parent);
        OnEntitySpawned?.Invoke(spawned);
        return spawned;
    }

    public GameObject? SpawnEntity(Template? prefab) => SpawnEntity(prefab, Vector3.Zero, Quaternion.Identity, null);

    /// <summary>Brings a whole group in its formation, followed by the members of the containers among it.</summary>
    public List<GameObject> SpawnEntities(SpawnWaveData.SpawnDefinition definition)
    {
        if (!definition.isDue || !World.Current.IsDecidedHere)
            return [];
        var center = GetSpawnPosition(definition.position) + definition.positionOffset;
        var container = SimplePool.Spawn(prefabFormationContainer, center, Quaternion.Identity);
        var spawned = LayOut(definition, center, container);
        container.Rotation = Maths.Euler(definition.formationRotation);
        var members = new List<GameObject>();
        foreach (var entity in spawned)
        {
            Orient(entity, definition);
            entity.SetParent(null);
            if (entity.Get<SpawnContainer>() is { } group)
                members.AddRange(group.Spawn(this));
        }
        SimplePool.Despawn(container);
        spawned.AddRange(members);
        return spawned;
    }

    private List<GameObject> LayOut(SpawnWaveData.SpawnDefinition definition, Vector3 center, GameObject container)
    {
        int count = Math.Max(1, definition.spawnCountOverride);
        float scale = definition.formationScale;
        var spawned = new List<GameObject>(count);
        switch (definition.formation)
        {
            case SpawnWaveData.Formation.None:
                for (int i = 0; i < count; i++)
                    Add(GetSpawnPosition(definition.position) + definition.positionOffset, AlmostUpright, null);
                break;
            case SpawnWaveData.Formation.Column:
                for (int i = 0; i < count; i++)
                    Add(center + new Vector3(0, 0, scale * (i - count / 2f)), AlmostUpright, container);
                break;
            case SpawnWaveData.Formation.Sphere:
                foreach (var point in SpawnFormationUtilities.GetUniformPointsOnSphere(count))
                    Add(center + point * scale, Maths.Euler(-point), container);
                break;
            case SpawnWaveData.Formation.Grid:
                foreach (var point in SpawnFormationUtilities.GetUniformGrid(count).GetRange(0, count))
                    Add(center + new Vector3(point * scale, 0), AlmostUpright, container);
                break;
            case SpawnWaveData.Formation.Circle:
                foreach (var point in SpawnFormationUtilities.GetUniformPointsOnCircle(count))
                    Add(center + point * scale, Quaternion.Identity, container);
                break;
            case SpawnWaveData.Formation.Cluster:
                float size = Math.Max(ClusterSpacing, scale);
                foreach (var point in SpawnFormationUtilities.GetRandomPointsInSphere(count, size, ClusterSpacing))
                    Add(center + point, Quaternion.Identity, container);
                break;
        }
        return spawned;

        void Add(Vector3 position, Quaternion rotation, GameObject? parent)
        {
            if (SpawnEntity(definition.entityPrefab, position, rotation, parent) is { } entity)
                spawned.Add(entity);
        }
    }

    // What things see while they are set up; their real facing comes once the formation stands.
    private static Quaternion AlmostUpright => Maths.Euler(0, 0, 1);

    private static void Orient(GameObject entity, SpawnWaveData.SpawnDefinition definition)
    {
        var turn = Maths.Euler(definition.rotationOffset);
        if (definition.lookAtPlayer)
            entity.LookAt(NearestPlayer(entity.Position));
        else if (definition.globalRotation)
            entity.Rotation = turn;
        else
            entity.LocalRotation = turn;
    }
}
