namespace Vorax.Scenarios;

/// <summary>
/// What lives in a world that did not when this was made. What waits in a pool does not live, and pointers come and go with where one looks.
/// </summary>
internal sealed class Leftovers(World world)
{
    private readonly HashSet<GameObject> before = [.. world.Roots];
    private readonly int spawned = CountSpawned(world);

    public IReadOnlyList<string> Find()
    {
        var found = world.Roots.Where(root => root.Active && !before.Contains(root) && root.Get<PointOfInterestIndicator>() is null).Select(static root => root.Name).ToList();
        int more = CountSpawned(world) - spawned;
        // Fewer are no leftovers: the place itself had something that has gone.
        if (more > 0)
            found.Add($"{more} networked objects");
        return found;
    }

    private static int CountSpawned(World world) => world.Network?.Objects.Count ?? 0;
}
