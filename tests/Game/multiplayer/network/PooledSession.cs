namespace Vorax.Tests;

/// <summary>Takes what it spawns from pools, as the game does.</summary>
internal abstract class PooledSession : NetworkManager
{
    protected override GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
        SimplePool.Spawn(template, position, rotation);

    protected override void RemoveObject(GameObject spawned) => SimplePool.Despawn(spawned);
}
