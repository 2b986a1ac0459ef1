using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Vorax.Engine;

/// <summary>A link through real sockets.</summary>
public sealed class UdpLink : ILink, INetEventListener
{
    private const int PacketBytes = ILink.LongestPacket + 100;
    private const int MillisecondsPerUpdate = 5;
    private const int MillisecondsOfSilence = 8000;
    private const float ResendDelay = 15;
    private const float ResendRoundTrips = 1.1f;

    // A stranger's first question is longer than the answer: nobody can use a server to flood somebody else.
    private const int QuestionBytes = 64;

    /// <summary>Asks to be told when a packet has come; the library wants something to tell it with.</summary>
    private static readonly object Receipt = new();

    private readonly NetManager net;
    private readonly LineSeal seal = new();
    private ILinkListener? listener;
    private Task<IPAddress[]>? search;
    private IPEndPoint? server;
    private int port;
    private double now;

    static UdpLink() => NetDebug.Logger = new Mute();

    public UdpLink() => net = new NetManager(this, seal)
    {
        AutoRecycle = true,
        MaxFragmentsCount = 1,
        MtuOverride = PacketBytes,
        UpdateTime = MillisecondsPerUpdate,
        DisconnectTimeout = MillisecondsOfSilence,
    };

    /// <summary>Which of this machine's addresses a client connects from.</summary>
    public IPAddress From { get; init; } = IPAddress.Any;

    /// <summary>The port in use: for who listened on any, 0.</summary>
    public int Port => net.LocalPort;

    public void Listen(int port)
    {
        seal.IsServer = true;
        if (!net.Start(port))
            throw new StartFailure($"Port {port} is in use or not allowed.");
    }

    public void Connect(string address, int port)
    {
        net.Start(From, IPAddress.IPv6Any, port: 0);
        this.port = port;
        search = Dns.GetHostAddressesAsync(address);
    }

    public void Poll(double now, ILinkListener listener)
    {
        (this.now, this.listener) = (now, listener);
        if (search is { IsCompleted: true } found)
        {
            search = null;
            Ask(found.IsCompletedSuccessfully ? found.Result : []);
        }
        net.PollEvents();
    }

    public void Send(int peer, ReadOnlySpan<byte> packet, bool isReliable)
    {
        if (net.GetPeerById(peer) is not { } known)
            return;
        if (!isReliable)
        {
            known.Send(packet, DeliveryMethod.Unreliable);
            return;
        }
        UnconfirmedOf(known)?.Enqueue(now);
        known.SendWithDeliveryEvent(packet, DeliveryMethod.ReliableOrdered, Receipt);
    }

    public double SecondsUnconfirmed(int peer) =>
        net.GetPeerById(peer) is { } known && UnconfirmedOf(known) is { Count: > 0 } waiting ? now - waiting.Peek() : 0;

    public void Disconnect(int peer, DisconnectReason reason)
    {
        if (net.GetPeerById(peer) is { } known)
            net.DisconnectPeer(known, [(byte)reason]);
    }

    public void Dispose() => net.Stop();

    private void Ask(IPAddress[] addresses)
    {
        // A server listens on both kinds of address; the older one gets through more often.
        var address = addresses.OrderBy(static candidate => candidate.AddressFamily != AddressFamily.InterNetwork).FirstOrDefault();
        if (address is null)
        {
            listener!.OnDisconnected(-1, DisconnectReason.Unreachable);
            return;
        }
        server = new IPEndPoint(address, port);
        net.Connect(server, new byte[QuestionBytes]);
    }

    /// <summary>When the packets were sent that still wait; none before the line stands.</summary>
    private static Queue<double>? UnconfirmedOf(LiteNetPeer peer) => peer.Tag as Queue<double>;

    // Who asks for the first time is told the seal of his line, at the address that he gives. Whoever knows it can be reached there.
    void INetEventListener.OnConnectionRequest(ConnectionRequest request)
    {
        ulong own = seal.For(request.RemoteEndPoint);
        if (request.Data.AvailableBytes != QuestionBytes)
            request.RejectForce();
        else if (request.Data.GetULong() == own)
            LetIn(request);
        else
            request.RejectForce(BitConverter.GetBytes(own));
    }

    private void LetIn(ConnectionRequest request)
    {
        seal.Newcomer = request.RemoteEndPoint;
        request.Accept();
        seal.Newcomer = null;
    }

    void INetEventListener.OnPeerConnected(NetPeer peer)
    {
        peer.ResendFixedDelay = ResendDelay;
        peer.ResendRttMultiplier = ResendRoundTrips;
        peer.Tag = new Queue<double>();
        server = null;
        listener!.OnConnected(peer.Id, peer.Address.ToString());
    }

    void INetEventListener.OnPeerDisconnected(NetPeer peer, DisconnectInfo info)
    {
        var data = info.AdditionalData;
        if (server is { } asked && info.Reason == LiteNetLib.DisconnectReason.ConnectionRejected && data is { AvailableBytes: LineSeal.Length })
        {
            server = null;
            seal.Learned = data.GetULong();
            byte[] answer = new byte[QuestionBytes];
            BitConverter.TryWriteBytes(answer, seal.Learned);
            net.Connect(asked, answer);
            return;
        }
        listener!.OnDisconnected(peer.Id, info.Reason switch
        {
            LiteNetLib.DisconnectReason.RemoteConnectionClose when data is { AvailableBytes: 1 } => (DisconnectReason)data.GetByte(),
            LiteNetLib.DisconnectReason.RemoteConnectionClose => DisconnectReason.Left,
            // A server that has begun anew, for example, knows nothing of a line that stood.
            _ => UnconfirmedOf(peer) is null ? DisconnectReason.Unreachable : DisconnectReason.TimedOut,
        });
    }

    // Later packets may be confirmed before the first: as no more than a few dozen are on their way, what is left soon tells.
    void INetEventListener.OnMessageDelivered(NetPeer peer, object userData) => UnconfirmedOf(peer)?.TryDequeue(out _);

    void INetEventListener.OnNetworkReceive(NetPeer peer, NetPacketReader reader, byte channel, DeliveryMethod method) =>
        listener!.OnPacket(peer.Id, new ArraySegment<byte>(reader.RawData, reader.Position, reader.AvailableBytes));

    void INetEventListener.OnNetworkError(IPEndPoint endPoint, SocketError error) { }

    void INetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType type) { }

    void INetEventListener.OnNetworkLatencyUpdate(NetPeer peer, int latency) { }

    // The library would write a line for each broken packet that a stranger sends.
    private sealed class Mute : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] values) { }
    }
}
