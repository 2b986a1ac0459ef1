using System.Buffers.Binary;
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// What a server sees of somebody who comes, flies about and leaves: it speaks as the game does, and has no world of its own. Who he is
/// there it reads from the server itself, which lives in the same process.
/// </summary>
/// <param name="link">His end of a line.</param>
/// <param name="number">No two are alike.</param>
/// <param name="path">Where he is at a moment of the shared time.</param>
internal sealed class DayVisitor(ILink link, Machine server, int number, Func<double, Vector3> path) : ILinkListener, IDisposable
{
    private const double BetweenPoses = 0.05;

    /// <summary>Who does not say so is taken for somebody who has left his desk.</summary>
    private const double BetweenHeartbeats = 1;

    private static readonly byte Heartbeat =
        (byte)Array.FindIndex(NetworkCall.Of(typeof(NetworkedActivityController)), static call => call.Name == "CmdNotifyActive");

    private readonly NetworkWriter writer = new();
    private readonly byte[] packet = new byte[ILink.LongestPacket];
    private int? peer;
    private int ownId;
    private byte? scene;
    private NetworkIdentity? body;
    private NetworkedActivityController? activity;
    private double next;
    private double nextHeartbeat;

    public bool IsIn => body is not null;

    /// <summary>The number of his body; 0: he has none.</summary>
    public uint Body => body?.NetId ?? 0;

    public bool IsGone { get; private set; }

    /// <summary>He knows that the server closes.</summary>
    public bool IsToldOfEnd { get; private set; }

    public Vector3 PlaceAt(double time) => path(time);

    public void Join() => link.Connect("localhost", GameSettingsManager.serverAddress.Port);

    /// <summary>Call it once a step.</summary>
    public void Step(double now)
    {
        link.Poll(now, this);
        if (peer is null || scene is null || now < next)
            return;
        next = now + BetweenPoses;
        body ??= FindOwn<PlayerAvatar>()?.Identity;
        activity ??= FindOwn<NetworkedActivityController>();
        if (body is null || activity is null)
            return;
        double time = server.Session.Time;
        var place = path(time);
        var poses = Begin(MessageKind.Poses);
        poses.Write(time);
        poses.Write((ushort)body.NetId);
        PoseCode.Write(poses, place, Maths.LookRotation(path(time + 0.1) - place));
        Send(isReliable: false);
        if (now < nextHeartbeat)
            return;
        nextHeartbeat = now + BetweenHeartbeats;
        var call = Begin(MessageKind.Call);
        call.Write(activity.Identity!.NetId);
        call.Write((byte)activity.Index);
        call.Write(Heartbeat);
        call.Write(true);
        Send(isReliable: true);
    }

    /// <summary>Says goodbye.</summary>
    public void Leave()
    {
        if (peer is { } known)
            link.Disconnect(known, DisconnectReason.Left);
        IsGone = true;
    }

    /// <summary>His line breaks: nobody is told.</summary>
    public void Vanish() => (peer, IsGone) = (null, true);

    public void Dispose() => link.Dispose();

    void ILinkListener.OnConnected(int peer, string address)
    {
        this.peer = peer;
        Begin(MessageKind.Hello).Write(server.Session.Declarations);
        Send(isReliable: true);
        var request = Begin(MessageKind.Custom);
        request.Write(MessageHandlers.IdOf<AuthRequestMessage>());
        request.Write(new AuthRequestMessage(HostedSessionAuthenticator.NETWORK_VERSION, $"visit {number}", $"visitor {number}"));
        Send(isReliable: true);
    }

    void ILinkListener.OnPacket(int peer, ArraySegment<byte> packet)
    {
        while (Outbox.TakeFirst(ref packet, out var message))
            Hear(message);
    }

    void ILinkListener.OnDisconnected(int peer, DisconnectReason reason)
    {
        this.peer = null;
        IsGone = true;
    }

    private void Hear(ArraySegment<byte> message)
    {
        switch ((MessageKind)message[0])
        {
            case MessageKind.Accepted:
                ownId = BinaryPrimitives.ReadInt32LittleEndian(message[1..]);
                break;
            case MessageKind.Scene:
                scene = message[1];
                Begin(MessageKind.Ready).Write(message[1]);
                Send(isReliable: true);
                break;
            case MessageKind.Custom:
                IsToldOfEnd |= BinaryPrimitives.ReadUInt32LittleEndian(message[1..]) == MessageHandlers.IdOf<ServerClosingMessage>();
                break;
        }
    }

    private T? FindOwn<T>() where T : NetworkComponent
    {
        foreach (var identity in server.Session.Objects)
        {
            if (identity.Owner?.Id == ownId && identity.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    private NetworkWriter Begin(MessageKind kind)
    {
        writer.Clear();
        writer.Write((byte)kind);
        return writer;
    }

    private void Send(bool isReliable)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(packet, (ushort)writer.Length);
        writer.Written.CopyTo(packet.AsSpan(Outbox.LengthBytes));
        link.Send(peer!.Value, packet.AsSpan(0, Outbox.LengthBytes + writer.Length), isReliable);
    }
}
