namespace Vorax.Engine;

/// <summary>
/// Makes an object the same one on all peers. It speaks for the <see cref="NetworkComponent"/>s on its object and below. The
/// server spawns it and takes it back when it is destroyed or, unless it belongs to the scene, switched off.
/// </summary>
public sealed partial class NetworkIdentity : Component
{
    private readonly List<NetworkComponent> parts = [];

    /// <summary>Its number, the same everywhere and never given again; 0 while it is not spawned.</summary>
    public uint NetId { get; private set; }

    public bool IsSpawned => NetId != 0;

    /// <summary>The client that steers it: known on the server, which itself owns nothing.</summary>
    public Connection? Owner { get; internal set; }

    /// <summary>True on the client that steers it.</summary>
    public bool IsOwned { get; private set; }

    /// <summary>Its place among the networked objects of the scene, from 1; 0 for those that were spawned later.</summary>
    internal int SceneNumber { get; set; }

    /// <summary>True once clients know of it.</summary>
    internal bool IsAnnounced { get; set; }

    /// <summary>True while a value waits to be sent.</summary>
    internal bool HasChanged { get; set; }

    internal IReadOnlyList<NetworkComponent> Parts => parts;

    /// <summary>On the server: hands the object to a client, or back to nobody.</summary>
    public void SetOwner(Connection? owner)
    {
        World.Network?.ServerSide?.SetOwner(this, owner);
    }

    internal void Begin(uint netId)
    {
        NetId = netId;
        if (parts.Count == 0)
            FindParts();
    }

    internal void End()
    {
        SetOwned(false);
        NetId = 0;
        Owner = null;
        IsAnnounced = HasChanged = false;
    }

    internal void SetOwned(bool isOwned)
    {
        if (IsOwned == isOwned)
            return;
        IsOwned = isOwned;
        Tell(isOwned ? static part => part.OnStartOwner() : static part => part.OnStopOwner());
    }

    /// <summary>One part's fault does not keep the others from hearing.</summary>
    internal void Tell(Action<NetworkComponent> call)
    {
        foreach (var part in parts)
        {
            try
            {
                call(part);
            }
            catch (Exception fault)
            {
                World.Report(fault, part);
            }
        }
    }

    protected override void OnDisable()
    {
        if (SceneNumber == 0)
            World.Network?.ServerSide?.Unspawn(this);
    }

    protected override void OnDestroy() => World.Network?.Forget(this);

    private void FindParts()
    {
        Object.GetAllInChildren(parts, includeInactive: true);
        parts.RemoveAll(part => part.Object.GetInParents<NetworkIdentity>(includeInactive: true) != this);
        for (int i = 0; i < parts.Count; i++)
            (parts[i].Identity, parts[i].Index) = (this, i);
        Pose = parts.OfType<NetworkPose>().FirstOrDefault();
    }
}
