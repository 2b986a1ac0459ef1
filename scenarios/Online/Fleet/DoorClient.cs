/*
 * Plays the network side of one player: it connects to a server, shows a ticket and then keeps
 * reporting itself present in the scene. Poll drives this: it lets the link call back into the
 * listener methods, then sends the sign that is due. Whoever waits elsewhere follows the outcome
 * through the tasks Answered and Gone. One writer and one packet buffer serve all messages in
 * turn, so two threads must not poll the same client at once.
 */
using System.Buffers.Binary;
using System.Net;
using Vorax.Content;
using Vorax.Content.Online;
using Code = Vorax.Multiplayer.HostedSessionAuthenticator.AuthResponseCode;

namespace Vorax.Scenarios;

/// <summary>
/// What a server sees of a player who comes with a ticket and stays: it speaks as the game does, and has no world of its own. So hundreds
/// fit into one process.
/// </summary>
internal sealed class DoorClient : ILinkListener, IDisposable
{
    private const double SecondsBetweenSigns = 3;

    private static readonly Lazy<ulong> Declarations = new(ReadDeclarations);

    private readonly UdpLink link;
    private readonly NetworkWriter writer = new();
    private readonly byte[] packet = new byte[ILink.LongestPacket];
    private readonly string ticket;
    /// <summary>
    /// Without this option, whoever awaits the answer could go on inside Poll and hold up the
    /// thread that polls the other clients.
    /// </summary>
    private readonly TaskCompletionSource<Answer> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource gone = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private int? server;
    private byte? scene;
    private double nextSign;

    /// <param name="from">His own address, one of those that this machine is to itself.</param>
    public DoorClient(IPAddress from, string host, int port, string ticket)
    {
        this.ticket = ticket;
        link = new UdpLink { From = from };
        link.Connect(host, port);
    }

    public enum Answer
    {
        Yes,
        No,
        Full,
        Unreachable,
    }

    public Task<Answer> Answered => answer.Task;

    /// <summary>Done when the server is there no more, or wants him no more.</summary>
    public Task Gone => gone.Task;

    public void Poll(double now)
    {
        // The link comes first, so that a scene heard now is answered in the same call: at 10 s
        // Hear sets nextSign to 0, Ready goes out at once, and the next one is due at 13 s.
        link.Poll(now, this);
        if (server is null || scene is not { } number || now < nextSign)
            return;
        // Says that he is in the scene, and later that he is still there.
        nextSign = now + SecondsBetweenSigns;
        Begin(MessageKind.Ready).Write(number);
        Send();
    }

    public void Leave()
    {
        if (server is { } peer)
            link.Disconnect(peer, DisconnectReason.Left);
    }

    public void Dispose() => link.Dispose();

    void ILinkListener.OnConnected(int peer, string address)
    {
        server = peer;
        Begin(MessageKind.Hello).Write(Declarations.Value);
        Send();
        var request = Begin(MessageKind.Custom);
        request.Write(MessageHandlers.IdOf<AuthRequestMessage>());
        request.Write(new AuthRequestMessage(HostedSessionAuthenticator.NETWORK_VERSION, ticket, "somebody"));
        Send();
    }

    void ILinkListener.OnPacket(int peer, ArraySegment<byte> packet)
    {
        while (Outbox.TakeFirst(ref packet, out var message))
            Hear(message);
    }

    void ILinkListener.OnDisconnected(int peer, DisconnectReason reason)
    {
        // The first result stays: a player who was let in and then dropped keeps Yes, and only
        // Gone tells that it is over.
        answer.TrySetResult(reason switch
        {
            DisconnectReason.Full => Answer.Full,
            DisconnectReason.Unreachable or DisconnectReason.TimedOut => Answer.Unreachable,
            _ => Answer.No,
        });
        gone.TrySetResult();
    }

    private void Hear(ArraySegment<byte> message)
    {
        // Byte 0 is the kind. A custom message has its id in bytes 1 to 4, and a response its code
        // in bytes 5 and 6. A code of success sets no result here, since the yes comes with
        // Accepted.
        var kind = (MessageKind)message[0];
        if (kind == MessageKind.Accepted)
            answer.TrySetResult(Answer.Yes);
        else if (kind == MessageKind.Scene)
            (scene, nextSign) = (message[1], 0);
        else if (kind == MessageKind.Custom && BinaryPrimitives.ReadUInt32LittleEndian(message[1..]) == MessageHandlers.IdOf<AuthResponseMessage>()
            && (Code)BinaryPrimitives.ReadUInt16LittleEndian(message[5..]) != Code.Success)
            answer.TrySetResult(Answer.No);
    }

    private NetworkWriter Begin(MessageKind kind)
    {
        writer.Clear();
        writer.Write((byte)kind);
        return writer;
    }

    private void Send()
    {
        // The length stands before the message and does not count itself: Ready with its scene
        // number is 2 bytes long, so a 2 is written.
        BinaryPrimitives.WriteUInt16LittleEndian(packet, (ushort)writer.Length);
        writer.Written.CopyTo(packet.AsSpan(Outbox.LengthBytes));
        link.Send(server!.Value, packet.AsSpan(0, Outbox.LengthBytes + writer.Length), isReliable: true);
    }

    private static ulong ReadDeclarations()
    {
        using var world = new World { Storage = new MemoryStorage() };
        using var turn = world.Enter();
        GameContent.Register(world);
        return Lobby.AddSession().Declarations;
    }
}
