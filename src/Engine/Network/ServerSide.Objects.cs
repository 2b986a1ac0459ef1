namespace Vorax.Engine;

internal sealed partial class ServerSide
{
    private const double SecondsPerSnapshot = 0.05;

    /// <summary>Keeps rounding from moving a snapshot by a whole frame.</summary>
    private const double Allowed = 0.001;
    private const int MostInGroup = byte.MaxValue;

    // What has come alive by itself in this frame.
    private readonly List<NetworkIdentity> arriving = [];
    private uint lastNetId;
    private double nextSnapshot;

    public void Spawn(NetworkIdentity identity, Connection? owner)
    {
        if (identity.IsSpawned)
            return;
        if (identity.SceneNumber == 0 && Manager.Templates.IdOf(identity.Object) == 0)
        {
            Report(identity, "clients do not know its template");
            return;
        }
        identity.FindGroup();
        if (identity.Group.Count > MostInGroup)
        {
            Report(identity, $"it comes with {identity.Group.Count} others");
            return;
        }
        identity.Owner = owner;
        uint netId = NextNetIds(identity.Group.Count);
        foreach (var member in identity.Group)
        {
            member.Begin(netId++, identity);
            Objects.Add(member);
        }
        foreach (var member in identity.Group)
            member.Tell(static part => part.OnStartServer());
        if (identity is { IsSpawned: true, IsAnnounced: false })
            Announce(identity);
    }

    /// <param name="isForGood">False when it comes again at once, with its values.</param>
    public void Unspawn(NetworkIdentity identity, bool isForGood = true)
    {
        if (!Objects.Remove(identity))
            return;
        foreach (var member in identity.Group)
        {
            if (member.IsWith(identity))
                Objects.Remove(member);
        }
        foreach (var member in identity.Group)
        {
            if (member.IsWith(identity))
                member.Tell(static part => part.OnStopServer());
        }
        if (identity.IsAnnounced)
            SendEnd(identity);
        for (int i = identity.Group.Count - 1; i >= 0; i--)
        {
            var member = identity.Group[i];
            if (!member.IsWith(identity))
                continue;
            bool goesOn = isForGood && member.SpawnsByItself && member.Object.Active && !member.Object.IsBelow(identity.Object);
            member.End(isForGood && !goesOn);
            if (goesOn)
                arriving.Add(member);
        }
    }

    public void Renew(NetworkIdentity identity)
    {
        var whole = identity.Host ?? identity;
        var owner = whole.Owner;
        Unspawn(whole, isForGood: false);
        Spawn(whole, owner);
    }

    /// <summary>An identity has come alive, perhaps for a moment only.</summary>
    public void SwitchedOn(NetworkIdentity identity)
    {
        if (identity.IsSpawned)
            SendShown(identity, isShown: true);
        else if (identity.SpawnsByItself || identity.SceneNumber > 0)
            arriving.Add(identity);
    }

    public void SendShown(NetworkIdentity identity, bool isShown)
    {
        if (!identity.IsAnnounced)
            return;
        SendState(identity);
        var shown = Begin(MessageKind.Shown);
        shown.Write(identity.NetId);
        shown.Write(isShown);
        SendToReady(shown.Written);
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
        var whole = identity.Host ?? identity;
        if (whole.Owner == owner)
            return;
        // Later it would go over what he sets himself.
        SendChanges();
        whole.Owner = owner;
        if (!whole.IsAnnounced)
            return;
        var message = Begin(MessageKind.Owner);
        message.Write(whole.NetId);
        message.Write(owner?.Id ?? 0);
        SendToReady(message.Written);
    }

    public void SendCall(NetworkIdentity identity, To to, NetworkWriter call, Connection? one, bool isReliable)
    {
        foreach (var client in Connections)
        {
            if (client.IsReady && (to == To.All || (to == To.Others && client != identity.Owner) || (to == To.One && client == one)))
                client.Append(call.Written, isReliable);
        }
    }

    protected override void Gather()
    {
        SpawnArriving();
        NoteTurns();
        if (Now < nextSnapshot - Allowed)
            return;
        nextSnapshot = Math.Max(nextSnapshot + SecondsPerSnapshot, Now);
        SendChanges();
        // Turns lie before the present places.
        SendOwnersPoses();
        SendPoses();
    }

    // A pool switches much on and off within a frame; who lives at its end has found his place, and his parts with him.
    private void SpawnArriving()
    {
        for (int i = 0; i < arriving.Count; i++)
        {
            if (arriving[i] is not { IsSpawned: false, Object.Active: true } identity)
                continue;
            var whole = OutermostOf(identity);
            Spawn(whole, whole.Owner);
        }
        arriving.Clear();
    }

    private static NetworkIdentity OutermostOf(NetworkIdentity identity)
    {
        var outermost = identity;
        for (var step = identity.Object.Parent; step is not null; step = step.Parent)
        {
            if (step.Get<NetworkIdentity>() is { IsSpawned: false } above && (above.SpawnsByItself || above.SceneNumber > 0))
                outermost = above;
        }
        return outermost;
    }

    private void SendAllObjects(Connection client)
    {
        // Changes of lists that still wait would otherwise be made twice.
        SendChanges();
        foreach (var identity in Objects.All)
        {
            if (identity is { IsAnnounced: true, Host: null } && Describe(identity) is { } spawn)
                client.Append(spawn.Written);
        }
    }

    private void Announce(NetworkIdentity identity)
    {
        var whole = identity.Host ?? identity;
        foreach (var member in whole.Group)
            member.IsAnnounced = member.IsWith(whole);
        if (Describe(whole) is { } spawn)
            SendToReady(spawn.Written);
        foreach (var member in whole.Group)
        {
            if (!member.IsWith(whole))
                continue;
            foreach (var part in member.Parts)
                part.State.ForgetChanges();
            member.HasChanged = false;
        }
    }

    /// <summary>None when it cannot be told: clients do without it then.</summary>
    private NetworkWriter? Describe(NetworkIdentity identity)
    {
        try
        {
            var spawn = Begin(MessageKind.Spawn);
            spawn.Write(identity.NetId);
            spawn.Write(identity.Owner?.Id ?? 0);
            spawn.Write((ushort)identity.SceneNumber);
            spawn.Write(identity.SceneNumber > 0 ? 0 : Manager.Templates.IdOf(identity.Object));
            spawn.Write(identity.Position);
            spawn.Write(identity.Rotation);
            spawn.Write((byte)identity.Group.Count);
            foreach (var member in identity.Group)
                Describe(member, identity, spawn);
            return spawn;
        }
        catch (Exception fault)
        {
            Manager.World.Report(fault, identity);
            return null;
        }
    }

    private static void Describe(NetworkIdentity member, NetworkIdentity host, NetworkWriter spawn)
    {
        if (!member.IsWith(host))
        {
            spawn.Write((byte)Presence.Gone);
            return;
        }
        spawn.Write((byte)(member.Object.Active ? Presence.Shown : Presence.Hidden));
        foreach (var part in member.Parts)
            part.SerializeSyncedValues(spawn, full: true);
    }

    // Clients see how it ended before it goes.
    private void SendEnd(NetworkIdentity identity)
    {
        foreach (var member in identity.Group)
        {
            if (member.IsWith(identity))
                SendState(member);
        }
        var despawn = Begin(MessageKind.Despawn);
        despawn.Write(identity.NetId);
        SendToReady(despawn.Written);
    }

    private void Report(NetworkIdentity identity, string why) =>
        Manager.World.Report(new InvalidOperationException($"{identity.Object} stays the server's own: {why}."), identity);

    private void SendToReady(ReadOnlySpan<byte> message, bool isReliable = true)
    {
        foreach (var client in Connections)
        {
            if (client.IsReady)
                client.Append(message, isReliable);
        }
    }

    /// <summary>The first of some numbers in a row that are free, also by their lower halves.</summary>
    private uint NextNetIds(int count)
    {
        uint first = lastNetId + 1;
        for (uint next = first; next - first < count; next++)
        {
            if (next == 0 || Objects.FindShort((ushort)next) is not null)
                first = next + 1;
        }
        lastNetId = first + (uint)count - 1;
        return first;
    }

    private void RemoveObjectsOf(Connection connection)
    {
        foreach (var identity in Objects.All.ToArray())
        {
            if (identity.Owner != connection || identity.Host is not null)
                continue;
            if (identity.SceneNumber > 0)
                SetOwner(identity, owner: null);
            else
                Remove(identity);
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
