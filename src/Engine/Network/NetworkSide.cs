namespace Vorax.Engine;

/// <summary>What a server and a client have in common: connections, and the messages that come and go on them.</summary>
internal abstract partial class NetworkSide(NetworkManager manager, ILink link) : ILinkListener
{
    private readonly NetworkWriter writer = new();
    private readonly NetworkReader reader = new();
    private bool isPolling;
    private bool isEnded;

    public NetworkManager Manager { get; } = manager;

    public ILink Link { get; } = link;

    public List<Connection> Connections { get; } = [];

    public SpawnedObjects Objects { get; } = new();

    /// <summary>The time that all peers share.</summary>
    public abstract double Time { get; }

    public double Now => Manager.World.Clock.UnscaledTime;

    public void Receive()
    {
        isPolling = true;
        Link.Poll(Now, this);
        isPolling = false;
        if (isEnded)
            Link.Dispose();
        else
            Step();
    }

    public void Send()
    {
        Gather();
        foreach (var connection in Connections)
            connection.Flush();
    }

    /// <summary>Nothing comes or goes any more.</summary>
    public void End(DisconnectReason reason)
    {
        isEnded = true;
        for (int i = Connections.Count - 1; i >= 0; i--)
            Close(Connections[i], reason);
        if (!isPolling)
            Link.Dispose();
    }

    /// <summary>Takes away what was spawned; what belongs to the scene stays as its own affair.</summary>
    public void RemoveAllObjects()
    {
        foreach (var identity in Objects.All.Where(static identity => identity.Host is null).ToArray())
            Remove(identity);
    }

    /// <summary>The writer for the next message, which has to be sent before another begins.</summary>
    public NetworkWriter Begin(MessageKind kind)
    {
        writer.Clear();
        writer.Write((byte)kind);
        return writer;
    }

    public void Close(Connection connection, DisconnectReason reason)
    {
        if (!connection.IsOpen)
            return;
        connection.Flush();
        Link.Disconnect(connection.Peer, reason);
        Forget(connection, reason);
    }

    public void OnConnected(int peer, string address)
    {
        if (!isEnded)
            Welcome(peer, address);
    }

    public void OnPacket(int peer, ArraySegment<byte> packet)
    {
        if (Find(peer) is not { } sender)
            return;
        sender.HeardAt = Now;
        while (packet.Count > 0 && sender.IsOpen)
        {
            if (!Outbox.TakeFirst(ref packet, out var message))
            {
                Refuse(sender, DisconnectReason.BrokenMessage);
                return;
            }
            Take(sender, message);
        }
    }

    public void OnDisconnected(int peer, DisconnectReason reason)
    {
        if (Find(peer) is { } connection)
            Forget(connection, reason);
        else
            NotReached(reason);
    }

    /// <summary>Takes an object away, and what came with it wherever that hangs by now.</summary>
    protected void Remove(NetworkIdentity identity)
    {
        foreach (var member in identity.Group)
        {
            if (member.IsWith(identity) && !member.Object.IsBelow(identity.Object))
                Manager.RemoveObject(member.Object);
        }
        Manager.Forget(identity);
        if (identity.SceneNumber == 0)
            Manager.RemoveObject(identity.Object);
    }

    protected Connection Add(int peer, int id, string address)
    {
        var connection = new Connection(this, peer, id, address) { WaitsSince = Now, HeardAt = Now };
        Connections.Add(connection);
        return connection;
    }

    protected abstract void Welcome(int peer, string address);

    /// <summary>Reads the whole message and acts on it. False: nobody may act on it.</summary>
    protected abstract bool Handle(Connection sender, MessageKind kind, NetworkReader message);

    /// <summary>A message did harm or could have done.</summary>
    protected abstract void Refuse(Connection sender, DisconnectReason reason);

    protected abstract void Fail(Connection sender, Exception fault);

    protected abstract void Leave(Connection connection, DisconnectReason reason);

    protected virtual void NotReached(DisconnectReason reason) { }

    /// <summary>Once a frame, after everything that came has been handled.</summary>
    protected abstract void Step();

    /// <summary>Once a frame, before everything leaves.</summary>
    protected abstract void Gather();

    protected virtual bool Allows(Connection sender, int size) => true;

    private Connection? Find(int peer)
    {
        foreach (var connection in Connections)
        {
            if (connection.Peer == peer)
                return connection;
        }
        return null;
    }

    private void Forget(Connection connection, DisconnectReason reason)
    {
        connection.IsOpen = false;
        Connections.Remove(connection);
        Leave(connection, reason);
    }

    private void Take(Connection sender, ArraySegment<byte> message)
    {
        if (!Allows(sender, message.Count))
        {
            Refuse(sender, DisconnectReason.TooMuch);
            return;
        }
        Manager.CountReceived(message.Count);
        reader.Open(message);
        try
        {
            if (!Handle(sender, (MessageKind)reader.ReadByte(), reader))
                sender.Ignored++;
            else if (!reader.IsWhole)
                Refuse(sender, DisconnectReason.BrokenMessage);
        }
        catch (Exception fault)
        {
            Fail(sender, fault);
        }
    }
}
