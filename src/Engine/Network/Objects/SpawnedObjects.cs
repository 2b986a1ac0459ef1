namespace Vorax.Engine;

/// <summary>What is spawned on this peer, by number and in the order in which it came.</summary>
internal sealed class SpawnedObjects
{
    private readonly Dictionary<uint, NetworkIdentity> byId = [];

    // Poses name objects by the lower half of their number.
    private readonly Dictionary<ushort, NetworkIdentity> byShortId = [];

    public List<NetworkIdentity> All { get; } = [];

    public NetworkIdentity? Find(uint netId) => byId.GetValueOrDefault(netId);

    public NetworkIdentity? FindShort(ushort shortId) => byShortId.GetValueOrDefault(shortId);

    public void Add(NetworkIdentity identity)
    {
        byId[identity.NetId] = identity;
        byShortId[(ushort)identity.NetId] = identity;
        All.Add(identity);
    }

    public bool Remove(NetworkIdentity identity)
    {
        if (!byId.Remove(identity.NetId))
            return false;
        byShortId.Remove((ushort)identity.NetId);
        return All.Remove(identity);
    }
}
