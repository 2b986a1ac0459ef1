namespace Vorax.Engine;

public partial class NetworkManager
{
    /// <summary>The templates whose objects may be spawned, the same on all peers.</summary>
    public SpawnTemplates Templates { get; } = new();

    /// <summary>All spawned objects on this peer, in the order in which they came.</summary>
    public IReadOnlyList<NetworkIdentity> Objects => Side?.Objects.All ?? [];

    /// <summary>The spawned object with that number on this peer, or none.</summary>
    public NetworkIdentity? Find(uint netId) => Side?.Objects.Find(netId);

    /// <summary>
    /// On the server: makes a living object exist for all clients, those that come later included. It goes when it is destroyed, when
    /// it is switched off, and with its owner's connection. Identities below it come and go with it.
    /// </summary>
    public void Spawn(GameObject made, Connection? owner = null)
    {
        if (server is null)
            throw new InvalidOperationException($"Only a server spawns {made.Name}.");
        server.Spawn(IdentityOf(made), owner);
    }

    /// <summary>The same for the object that stands for a client's player. A client has one.</summary>
    public void SpawnPlayer(GameObject made, Connection client)
    {
        if (client.Player is not null)
            throw new InvalidOperationException($"{client} has a player already.");
        client.Player = IdentityOf(made);
        Spawn(made, client);
    }

    /// <summary>Makes the object that the server has spawned; a pool may lend it.</summary>
    protected internal virtual GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
        template.Create(position, rotation);

    /// <summary>Takes away an object that was spawned.</summary>
    protected internal virtual void RemoveObject(GameObject spawned) => spawned.Destroy();

    internal void Forget(NetworkIdentity identity)
    {
        server?.Unspawn(identity);
        client?.Forget(identity);
    }

    private static NetworkIdentity IdentityOf(GameObject made) =>
        made.Get<NetworkIdentity>() ?? throw new InvalidOperationException($"{made.Name} has no {nameof(NetworkIdentity)}.");
}
