/*
 * Spawns hooks from the pool on start, the first at the object's own position and the rest towards
 * positive x, y and z. The default counts give 10 x 10 x 10, so 1000 hooks.
 */
namespace Vorax.Toolbox;

/// <summary>Fills a box with a grid of hook points.</summary>
public sealed class InfiniteHooks : Component
{
    public Template? hookPrefab;
    public Vector3 hookGridCount = new(10);
    public Vector3 spacing = new(10);

    public List<GameObject> hooks { get; } = [];

    protected override void OnStart()
    {
        if (hookPrefab is null)
            return;
        // A fractional count rounds up: 2.5 gives x the values 0, 1 and 2.
        for (int x = 0; x < hookGridCount.X; x++)
        {
            for (int y = 0; y < hookGridCount.Y; y++)
            {
                for (int z = 0; z < hookGridCount.Z; z++)
                    hooks.Add(SimplePool.Spawn(hookPrefab, Position + new Vector3(x, y, z) * spacing, Quaternion.Identity));
            }
        }
    }
}
