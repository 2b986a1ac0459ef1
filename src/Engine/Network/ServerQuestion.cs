namespace Vorax.Engine;

/// <summary>Hears from a server whether it would let this game in, and where it leads. It speaks as a client does, and leaves before it is in the scene.</summary>
/// <param name="declarations">Those of the session that would visit it. None: it is only asked whether it is there.</param>
public sealed class ServerQuestion(ulong? declarations) : ILinkListener, IDisposable
{
    private readonly UdpLink line = new();
    private readonly NetworkReader reader = new();
    private int? server;
    private bool isRefused;

    public bool IsThere => server is not null;

    /// <summary>The scene in which others play there; none as long as nothing was heard.</summary>
    public string? Scene { get; private set; }

    /// <summary>Nothing more will be heard.</summary>
    public bool IsAnswered => isRefused || (declarations is null ? IsThere : Scene is not null);

    public void Ask(string address, int port) => line.Connect(address, port);

    public void Poll(double now) => line.Poll(now, this);

    public void Dispose()
    {
        if (server is { } peer)
            line.Disconnect(peer, DisconnectReason.Left);
        line.Dispose();
    }

    void ILinkListener.OnConnected(int peer, string address)
    {
        server = peer;
        if (declarations is not { } own)
            return;
        var writer = new NetworkWriter();
        writer.Write((byte)MessageKind.Hello);
        writer.Write(own);
        var outbox = new Outbox(line, peer, isReliable: true);
        outbox.Append(writer.Written);
        outbox.Flush();
    }

    void ILinkListener.OnPacket(int peer, ArraySegment<byte> packet)
    {
        while (Outbox.TakeFirst(ref packet, out var message))
            Hear(message);
    }

    // It may be full, of another version, or no server of ours.
    void ILinkListener.OnDisconnected(int peer, DisconnectReason reason) => isRefused = true;

    private void Hear(ArraySegment<byte> message)
    {
        reader.Open(message);
        if ((MessageKind)reader.ReadByte() != MessageKind.Scene)
            return;
        // Its number, and whether it is new.
        reader.ReadByte();
        reader.ReadBool();
        Scene = reader.ReadString();
    }
}
