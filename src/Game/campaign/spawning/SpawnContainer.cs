namespace Vorax.Campaign;

/// <summary>A group placed by hand: spawning it spawns its members where they stand in it, and it is spent.</summary>
public sealed class SpawnContainer : Component, IPreloadablePrefab
{
    /// <summary>A member and the object whose pose it takes.</summary>
    public sealed record SpawnTransform(Template? prefab, GameObject spawnPosition);

    public List<SpawnTransform> spawnTransforms { get; } = [];

    public List<GameObject> Spawn(Ground ground)
    {
        var members = new List<GameObject>();
        foreach (var (prefab, place) in spawnTransforms)
        {
            if (ground.Spawn(prefab, place.Position, place.Rotation) is { } member)
                members.Add(member);
        }
        SimplePool.Despawn(Object);
        return members;
    }

    public List<Template?> GetPrefabs() => spawnTransforms.ConvertAll(static member => member.prefab);

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        foreach (var (prefab, _) in spawnTransforms)
            PrefabPreloadUtility.AddToMap(map, prefab, 1);
        return map;
    }

    public GameObject GetGameObject() => Object;
}
