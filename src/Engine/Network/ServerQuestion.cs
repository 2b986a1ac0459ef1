using System.Buffers.Binary;

namespace Vorax.Engine;

/// <summary>Hears from a server whether it would let this game in, and where it leads. It speaks as a client does, and leaves before it is in the scene.</summary>
/// <param name="declarations">Those of the session that would visit it.</param>
public sealed class ServerQuestion(ulong declarations) : ILinkListener
{
    private readonly UdpLink line = new();
    private readonly NetworkReader reader = new();
    private int? server;

    /// <summary>The scene in which others play there; none as long as nothing was heard.</summary>
    public string? Scene { get; private set; }

    /// <summary>It will not let anybody in, or is no server of ours.</summary>
    public bool IsRefused { get; private set; }

    public void Ask(string address, int port) => line.Connect(address, port);

    public void Poll(double now) => line.Poll(now, this);

    public void End()
    {
        if (server is { } peer)
            line.Disconnect(peer, DisconnectReason.Left);
        line.Dispose();
    }

    void ILinkListener.OnConnected(int peer, string address)
    {
        server = peer;
        var writer = new NetworkWriter();
        writer.Write((byte)MessageKind.Hello);
        writer.Write(declarations);
        var outbox = new Outbox(line, peer, isReliable: true);
        outbox.Append(writer.Written);
        outbox.Flush();
    }

    void ILinkListener.OnPacket(int peer, ArraySegment<byte> packet)
    {
        while (packet.Count > Outbox.LengthBytes && BinaryPrimitives.ReadUInt16LittleEndian(packet) is > 0 and var length && length <= packet.Count - Outbox.LengthBytes)
        {
            Hear(packet.Slice(Outbox.LengthBytes, length));
            packet = packet[(Outbox.LengthBytes + length)..];
        }
    }

    void ILinkListener.OnDisconnected(int peer, DisconnectReason reason) => IsRefused = true;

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
