namespace Vorax.Engine;

/// <summary>
/// Makes an object the same one on all peers. It speaks for the <see cref="NetworkComponent"/>s on its object and below. The
/// server spawns it, together with all identities below, and takes it back when it is destroyed or switched off. What belongs to
/// the scene, and what came with a host and still hangs below, stays and is only hidden.
/// </summary>
public sealed partial class NetworkIdentity : Component
{
    /// <summary>Its number, the same everywhere and never given again; 0 while it is not spawned.</summary>
    public uint NetId { get; private set; }

    public bool IsSpawned => NetId != 0;

    /// <summary>Whom it came with; none: it came by itself.</summary>
    public NetworkIdentity? Host { get; private set; }

    /// <summary>The client that steers it and all that came with it: known on the server, which itself owns nothing.</summary>
    public Connection? Owner { get => Host is { } host ? host.Owner : field; internal set; }

    /// <summary>True on the client that steers it.</summary>
    public bool IsOwned { get; private set; }

    /// <summary>Its place among the networked objects of the scene, from 1; 0 for those that were spawned later.</summary>
    internal int SceneNumber { get; set; }

    /// <summary>True for those that the server spawns whenever they come alive.</summary>
    internal bool SpawnsByItself { get; private set; }

    /// <summary>True once clients know of it.</summary>
    internal bool IsAnnounced { get; set; }

    /// <summary>True while a value waits to be sent.</summary>
    internal bool HasChanged { get; set; }

    internal List<NetworkComponent> Parts { get; } = [];

    /// <summary>
    /// Itself, then those that came with it, in hierarchy order and so with the next numbers. Some may have left: ask
    /// <see cref="IsWith"/>.
    /// </summary>
    internal List<NetworkIdentity> Group { get; } = [];

    /// <summary>True while it is spawned and goes when the host does.</summary>
    internal bool IsWith(NetworkIdentity host) => IsSpawned && (this == host || Host == host);

    /// <summary>Whether it stays spawned while it is switched off.</summary>
    internal bool OutlastsSwitchingOff => !IsDestroyed && (Host is null ? SceneNumber > 0 : Object.IsBelow(Host.Object));

    /// <summary>On the server: hands the object to a client, or back to nobody.</summary>
    public void SetOwner(Connection? owner)
    {
        World.Network?.ServerSide?.SetOwner(this, owner);
    }

    /// <summary>On the server: the object goes and comes again for all clients, with the identities that are below it now.</summary>
    public void Renew() => World.Network?.ServerSide?.Renew(this);

    /// <summary>Finds who would come with it now.</summary>
    internal void FindGroup()
    {
        Group.Clear();
        Object.GetAllInChildren(Group, includeInactive: true);
        Group.RemoveAll(static identity => identity.IsSpawned || identity.IsDestroyed);
    }

    internal void SpawnByItself()
    {
        SpawnsByItself = true;
        FindParts();
    }

    internal void Begin(uint netId, NetworkIdentity host)
    {
        NetId = netId;
        if (Parts.Count == 0)
            FindParts();
        if (host == this)
            return;
        Host = host;
        Group.Clear();
        Group.Add(this);
    }

    /// <param name="isForGood">False when the same life goes on under another number.</param>
    internal void End(bool isForGood = true)
    {
        // Only who lives again has to forget; others may still ask their values while they end.
        bool forgets = isForGood && (Host ?? this).SpawnsByItself;
        SetOwned(false);
        NetId = 0;
        Host = null;
        Owner = null;
        IsAnnounced = HasChanged = false;
        ownPlaces?.Clear();
        if (forgets)
            Parts.ForEach(static part => part.ForgetLife());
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
        foreach (var part in Parts)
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

    protected override void OnEnable() => World.Network?.ServerSide?.SwitchedOn(this);

    protected override void OnDisable()
    {
        if (OutlastsSwitchingOff)
        {
            World.Network?.ServerSide?.SendShown(this, isShown: false);
            return;
        }
        World.Network?.Forget(this);
        // A life within one frame was never spawned, and yet has to be forgotten.
        if (SpawnsByItself)
            End();
    }

    protected override void OnDestroy() => World.Network?.Forget(this);

    private void FindParts()
    {
        Object.GetAllInChildren(Parts, includeInactive: true);
        Parts.RemoveAll(part => part.Object.GetInParents<NetworkIdentity>(includeInactive: true) != this);
        for (int i = 0; i < Parts.Count; i++)
            (Parts[i].Identity, Parts[i].Index) = (this, i);
        FindPose();
    }
}
