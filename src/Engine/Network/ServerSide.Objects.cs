namespace Vorax.Engine;

internal sealed partial class ServerSide
{
    private const double SecondsPerSnapshot = 0.05;

    /// <summary>Keeps rounding from moving a snapshot by a whole frame.</summary>
    private const double Allowed = 0.001;

    private uint lastNetId;
    private double nextSnapshot;

    public void Spawn(NetworkIdentity identity, Connection? owner)
    {
        if (identity.IsSpawned)
            return;
        identity.Begin(NextNetId());
        identity.Owner = owner;
        Objects.Add(identity);
        identity.Tell(static part => part.OnStartServer());
        if (identity is { IsSpawned: true, IsAnnounced: false })
            Announce(identity);
    }

    public void Unspawn(NetworkIdentity identity)
    {
        if (!Objects.Remove(identity))
            return;
        identity.Tell(static part => part.OnStopServer());
        if (identity.IsAnnounced)
        {
            // Clients see how it ended before it goes.
            SendState(identity);
            var despawn = Begin(MessageKind.Despawn);
            despawn.Write(identity.NetId);
            SendToReady(despawn.Written);
        }
        identity.End();
    }

    public void SpawnSceneObjects()
    {
        foreach (var identity in Manager.World.SceneIdentities.ToArray())
        {
            if (identity is { IsDestroyed: false, Object.Active: true })
                Spawn(identity, owner: null);
        }
    }

    public void SetOwner(NetworkIdentity identity, Connection? owner)
    {
        if (identity.Owner == owner)
            return;
        identity.Owner = owner;
        if (!identity.IsAnnounced)
            return;
        var message = Begin(MessageKind.Owner);
        message.Write(identity.NetId);
        message.Write(owner?.Id ?? 0);
        SendToReady(message.Written);
    }

    public void SendCall(NetworkIdentity identity, To to, NetworkWriter call, Connection? one)
    {
        foreach (var client in Connections)
        {
            if (client.IsReady && (to == To.All || (to == To.Others && client != identity.Owner) || (to == To.One && client == one)))
                client.Append(call.Written);
        }
    }

    protected override void Gather()
    {
        if (Now < nextSnapshot - Allowed)
            return;
        nextSnapshot = Math.Max(nextSnapshot + SecondsPerSnapshot, Now);
        SendChanges();
        SendPoses();
        SendOwnersPoses();
    }

    private void SendAllObjects(Connection client)
    {
        // Changes of lists that still wait would otherwise be made twice.
        SendChanges();
        foreach (var identity in Objects.All)
        {
            if (identity.IsAnnounced)
                client.Append(Describe(identity).Written);
        }
    }

    private void Announce(NetworkIdentity identity)
    {
        identity.IsAnnounced = true;
        SendToReady(Describe(identity).Written);
        foreach (var part in identity.Parts)
            part.ForgetChanges();
        identity.HasChanged = false;
    }

    private NetworkWriter Describe(NetworkIdentity identity)
    {
        var spawn = Begin(MessageKind.Spawn);
        spawn.Write(identity.NetId);
        spawn.Write(identity.Owner?.Id ?? 0);
        spawn.Write((ushort)identity.SceneNumber);
        spawn.Write(identity.SceneNumber > 0 ? 0 : Manager.Templates.IdOf(identity.Object));
        spawn.Write(identity.Position);
        spawn.Write(identity.Rotation);
        foreach (var part in identity.Parts)
            part.SerializeSyncedValues(spawn, full: true);
        return spawn;
    }

    private void SendToReady(ReadOnlySpan<byte> message, bool isReliable = true)
    {
        foreach (var client in Connections)
        {
            if (client.IsReady)
                client.Append(message, isReliable);
        }
    }

    private uint NextNetId()
    {
        do
            lastNetId++;
        while (lastNetId == 0 || Objects.FindShort((ushort)lastNetId) is not null);
        return lastNetId;
    }

    private void RemoveObjectsOf(Connection connection)
    {
        foreach (var identity in Objects.All.ToArray())
        {
            if (identity.Owner == connection)
                Manager.RemoveObject(identity.Object);
        }
    }

    private bool HearCall(Connection sender, NetworkReader message)
    {
        var identity = Objects.Find(message.ReadUInt32());
        int part = message.ReadByte();
        int number = message.ReadByte();
        if (identity is null || part >= identity.Parts.Count || NetworkCall.Find(identity.Parts[part], number) is not { From: { } from } call)
            return false;
        if (from == From.Owner && identity.Owner != sender)
            return false;
        call.Invoke(identity.Parts[part], message, sender);
        return true;
    }
}
