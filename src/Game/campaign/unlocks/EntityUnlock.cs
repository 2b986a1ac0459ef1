namespace Vorax.Campaign;

/// <summary>A tip about something of which the first one has just come.</summary>
/// <param name="entityName">With which the names of its objects begin.</param>
public sealed class EntityUnlock(Template? prefab, string entityName) : SightUnlock(prefab, Delay)
{
    private const float Delay = 3;

    public override string unlockName { get; } = entityName + " Entity";

    public override void BeginScene()
    {
        base.BeginScene();
        if (SpawnManager.Instance is { } spawner)
            spawner.ground.OnEntitySpawned += SpawnManager_OnEntitySpawned;
    }

    private void SpawnManager_OnEntitySpawned(GameObject spawned)
    {
        if (IsStillToSee && spawned.Name.StartsWith(entityName, StringComparison.Ordinal))
            See();
    }
}
