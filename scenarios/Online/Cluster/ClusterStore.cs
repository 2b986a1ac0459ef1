using System.Collections.Concurrent;

namespace Vorax.Scenarios.Cluster;

/// <summary>Where the cluster keeps its game servers. A change of what has changed meanwhile is refused.</summary>
public sealed class ClusterStore
{
    private readonly ConcurrentDictionary<string, GameServer> servers = [];

    /// <summary>Called after each change, on the thread that made it.</summary>
    public event Action<GameServer>? Changed;

    public ICollection<GameServer> All => servers.Values;

    public GameServer? Find(string name) => servers.GetValueOrDefault(name);

    public void Add(GameServer server) => servers[server.Name] = server;

    public void Remove(string name) => servers.TryRemove(name, out _);

    /// <param name="known">As whoever changes it believes it to be.</param>
    public bool TryChange(GameServer known, GameServer next)
    {
        next = next with { Version = known.Version + 1 };
        // Records are equal when all they hold is; here only the version counts, and nobody else gives one.
        if (Find(known.Name) is not { } present || present.Version != known.Version || !servers.TryUpdate(known.Name, next, present))
            return false;
        Changed?.Invoke(next);
        return true;
    }

    /// <summary>Tries again until it is done; nothing happens where the server is gone.</summary>
    public void Change(string name, Func<GameServer, GameServer> change)
    {
        while (Find(name) is { } known && !TryChange(known, change(known)))
            Thread.Yield();
    }
}
