using System.Net;

namespace Vorax.Engine;

/// <summary>One end of a line between a client and a server. Both have one for the other.</summary>
public sealed class Connection
{
    /// <summary>The longest message of a server's: what does not fit into a packet travels in pieces.</summary>
    public const int LongestInPieces = 65536;

    private const int AnswersForRoundTrip = 10;

    /// <summary>Of an address of the newer kind: the rest its owner chooses freely.</summary>
    private const int BytesOfNeighbourhood = 8;

    private readonly NetworkSide side;
    private readonly Outbox reliable;
    private readonly Outbox quick;
    private int answers;

    internal Connection(NetworkSide side, int peer, int id, string address)
    {
        this.side = side;
        Peer = peer;
        Id = id;
        Address = address;
        Neighbourhood = NeighbourhoodOf(address);
        reliable = new Outbox(side.Link, peer, isReliable: true);
        quick = new Outbox(side.Link, peer, isReliable: false);
    }

    /// <summary>Counts connections from 1 up; no number comes again.</summary>
    public int Id { get; }

    public string Address { get; }

    /// <summary>True until either end closes it.</summary>
    public bool IsOpen { get; internal set; } = true;

    /// <summary>Whether the other end was built from the same declarations. Who authenticates treats others as a wrong version.</summary>
    public bool SpeaksOurVersion { get; internal set; }

    public bool IsAuthenticated { get; internal set; }

    /// <summary>
    /// Set by whoever authenticates, for somebody to whom a place was promised: however many stand at the door, he is not sent away for them.
    /// </summary>
    public bool IsExpected { get; set; }

    /// <summary>Whoever authenticated the connection keeps here what it showed.</summary>
    public object? AuthenticationData { get; set; }

    /// <summary>True while the client is in the server's scene and hears of its objects.</summary>
    public bool IsReady { get; internal set; }

    /// <summary>On the server: seconds to the client and back, eased over the last ten answers.</summary>
    public double RoundTrip { get; private set; }

    /// <summary>On the server: the object that stands for the player, or none.</summary>
    public NetworkIdentity? Player { get => field.OrNone(); internal set; }

    /// <summary>Messages that named what is not there or is not the sender's. They were ignored.</summary>
    public int Ignored { get; internal set; }

    /// <summary>How long the oldest message that has to arrive has waited for the other end's word of it.</summary>
    internal double SecondsUnconfirmed => side.Link.SecondsUnconfirmed(Peer);

    internal bool HasGreeted { get; set; }

    /// <summary>The client is in the scene, whether or not the server is.</summary>
    internal bool SaysReady { get; set; }

    internal int Peer { get; }

    internal Allowance Allowance { get; } = new();

    /// <summary>On the server: whether one of its places is his. It is from when he has been ready for the first time.</summary>
    internal bool HasPlace { get; set; }

    /// <summary>Since when he stands at the door, or loads the scene that he was last sent to.</summary>
    internal double WaitsSince { get; set; }

    /// <summary>The same for all addresses that one person has.</summary>
    internal string Neighbourhood { get; }

    internal double HeardAt { get; set; }

    /// <summary>Sends a value whose handler the other end has registered with <see cref="NetworkManager.Handle{T}"/>.</summary>
    /// <param name="isReliable">False: it may get lost, and overtakes what must arrive.</param>
    public void Send<T>(T message, bool isReliable = true) where T : IWireValue<T>
    {
        var writer = side.Begin(MessageKind.Custom);
        writer.Write(MessageHandlers.IdOf<T>());
        writer.Write(message);
        Append(writer.Written, isReliable);
    }

    /// <summary>Ends the connection. What was sent before still arrives.</summary>
    public void Disconnect(DisconnectReason reason = DisconnectReason.Dismissed) => side.Close(this, reason);

    internal void Append(ReadOnlySpan<byte> message, bool isReliable = true)
    {
        if (!IsOpen)
            return;
        if (message.Length > Outbox.LongestMessage)
        {
            AppendInPieces(message, isReliable);
            return;
        }
        (isReliable ? reliable : quick).Append(message);
        side.Manager.CountSent(message.Length);
    }

    private void AppendInPieces(ReadOnlySpan<byte> message, bool isReliable)
    {
        // One object that has grown too large must not keep all others from being sent.
        if (message.Length > LongestInPieces || !isReliable || side is not ServerSide)
        {
            Log.Error($"A message of {message.Length} bytes is too long and was not sent: {(MessageKind)message[0]}.");
            return;
        }
        const int HeadBytes = 2;
        Span<byte> piece = stackalloc byte[Outbox.LongestMessage];
        piece[0] = (byte)MessageKind.Piece;
        while (message.Length > 0)
        {
            int length = Math.Min(message.Length, piece.Length - HeadBytes);
            piece[1] = length == message.Length ? (byte)1 : (byte)0;
            message[..length].CopyTo(piece[HeadBytes..]);
            Append(piece[..(HeadBytes + length)]);
            message = message[length..];
        }
    }

    /// <param name="seconds">What one question took there and back.</param>
    internal void LearnRoundTrip(double seconds)
    {
        answers = Math.Min(answers + 1, AnswersForRoundTrip);
        RoundTrip += (Math.Max(0, seconds) - RoundTrip) / answers;
    }

    internal void Flush()
    {
        reliable.Flush();
        quick.Flush();
    }

    public override string ToString() => $"connection {Id}";

    private static string NeighbourhoodOf(string address)
    {
        if (!IPAddress.TryParse(address, out var parsed) || parsed.IsIPv4MappedToIPv6 || parsed.GetAddressBytes() is not { Length: > BytesOfNeighbourhood } bytes)
            return address;
        return Convert.ToHexString(bytes, 0, BytesOfNeighbourhood);
    }
}
