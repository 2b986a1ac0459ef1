namespace Vorax.Campaign;

/// <summary>Plays the waves of a level on its ground.</summary>
public sealed partial class SpawnManager : Singleton<SpawnManager>
{
    /// <summary>The scene's own ground. At home there is no other.</summary>
    public Ground ground = new();

    /// <summary>Where waves appear and enemies fly about. Centre arenas on the origin of the world.</summary>
    public Bounds spawnBounds
    {
        get => ground.box;
        set => ground.box = value;
    }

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
