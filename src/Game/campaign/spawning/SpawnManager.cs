namespace Vorax.Campaign;

/// <summary>Plays the waves of a level, brings things into its arena and knows where there is room for them.</summary>
public sealed partial class SpawnManager : Singleton<SpawnManager>
{
    /// <summary>An empty object that carries a formation while it is laid out.</summary>
    public Template prefabFormationContainer = new("Formation", static _ => { });

    /// <summary>Where waves appear and enemies fly about. Centre arenas on the origin of the world.</summary>
    public Bounds spawnBounds;

    public event Action<GameObject>? OnEntitySpawned;

    protected override void Initialize() { }

    protected override void OnStart()
    {
        if (SceneLoader.Instance is { } loader)
            loader.OnSceneChanged += StopSpawning;
    }

    protected override void OnDestroy()
    {
        if (SceneLoader.Instance is { } loader)
            loader.OnSceneChanged -= StopSpawning;
    }
}
