/*
 * Follows one server from the greeting to the end. Welcome says hello, Accepted brings this
 * client's number, and Scene either starts a load or is answered with Ready at once. Step notices
 * when a load is done, moves the shared clock on, asks the server for its time and gives up after
 * a long silence. Handle deals with these messages itself and leaves all other kinds to
 * HandleObject.
 */
namespace Vorax.Engine;

/// <summary>The client's end: follows the server's scene, objects and time.</summary>
internal sealed partial class ClientSide(NetworkManager manager, ILink link) : NetworkSide(manager, link)
{
    private const double LongestSilence = 10;

    private readonly SharedClock clock = new();
    /// <summary>
    /// Gathers the pieces of one long message. The first piecesLength bytes are filled; it is 0
    /// between messages.
    /// </summary>
    private readonly byte[] pieces = new byte[Connection.LongestInPieces];
    private int piecesLength;
    private SceneLoad? load;
    private byte sceneNumber;
    private int ownId;

    public override double Time => clock.At(Manager.World.Clock.UnscaledMoment);

    public double RoundTrip => clock.RoundTrip;

    /// <summary>True while the server's next scene is on its way.</summary>
    public bool IsChangingScene => load is not null;

    public Connection? Server => Connections.Count > 0 ? Connections[0] : null;

    public void Accept(Connection server)
    {
        // Once accepted, a further call does nothing, so OnClientConnect is not repeated.
        if (server.IsAuthenticated || !server.IsOpen)
            return;
        server.IsAuthenticated = true;
        Manager.OnClientConnect();
    }

    protected override void Welcome(int peer, string address)
    {
        // The connection counts as 0 on this end. The number by which the server knows this client
        // comes later, into ownId.
        var server = Add(peer, 0, address);
        var hello = Begin(MessageKind.Hello);
        hello.Write(Manager.Declarations);
        server.Append(hello.Written);
        Manager.Authenticator?.OnClientAuthenticate();
    }

    protected override bool Handle(Connection sender, MessageKind kind, NetworkReader message)
    {
        switch (kind)
        {
            case MessageKind.Accepted:
                // Set before Accept, because that calls OnClientConnect, where the game may
                // already act.
                ownId = message.ReadInt32();
                Accept(sender);
                return true;
            case MessageKind.Custom:
                return Manager.Handlers.Handle(sender, message);
            case MessageKind.Pong:
                clock.Learn(message.ReadDouble(), message.ReadDouble(), Now);
                return true;
            case MessageKind.Scene:
                Follow(message.ReadByte(), message.ReadBool(), message.ReadString() ?? "");
                return true;
            case MessageKind.Piece:
                return HearPiece(sender, message);
            default:
                return HandleObject(kind, message);
        }
    }

    // A message that fails here is mostly a fault of ours, and the game goes on. What a server could do harm with is judged where it counts.
    protected override void Refuse(Connection sender, DisconnectReason reason) => Log.Error($"A message of the server's was refused: {reason}.");

    protected override void Fail(Connection sender, Exception fault) => Manager.OnClientError(fault);

    protected override void Leave(Connection connection, DisconnectReason reason) => Manager.EndClient(reason);

    protected override void NotReached(DisconnectReason reason) => Manager.EndClient(reason);

    protected override void Step()
    {
        if (Server is not { } server)
            return;
        if (load is { IsDone: true })
            Arrive(server, load);
        if (Manager.World.Clock.UnscaledDeltaTime >= Clock.LongestFrame)
            clock.Forget();
        clock.Advance(Manager.World.Clock.UnscaledDeltaTime);
        if (clock.WantsToAsk(Now))
        {
            // From the last two values the reader can work out the round trip: an answer given at
            // 50.00, kept here for 0.40 and heard of at 50.50 was 0.10 seconds on its way.
            var ping = Begin(MessageKind.Ping);
            ping.Write(Now);
            ping.Write(clock.Newest.ServerTime);
            ping.Write((float)(Now - clock.Newest.At));
            server.Append(ping.Written, isReliable: false);
        }
        if (Now - server.HeardAt > LongestSilence)
            Close(server, DisconnectReason.TimedOut);
    }

    private bool HearPiece(Connection server, NetworkReader message)
    {
        bool isLast = message.ReadBool();
        var piece = message.ReadRest();
        // Checked before copying: with 65000 bytes gathered, a piece of 600 would pass 65536 and
        // ends the connection.
        if (piecesLength + piece.Length > pieces.Length)
            return End(server);
        piece.CopyTo(pieces.AsSpan(piecesLength));
        piecesLength += piece.Length;
        if (!isLast)
            return true;
        // The whole message is read in place, so it has to be dealt with before the next piece is
        // copied over it.
        message.Open(new ArraySegment<byte>(pieces, 0, piecesLength));
        // Reset before the message is handled, so that a handler that throws does not leave its
        // bytes in front of the next one.
        piecesLength = 0;
        var kind = (MessageKind)message.ReadByte();
        // A piece made of pieces is refused, so handling cannot nest.
        return kind == MessageKind.Piece ? End(server) : Handle(server, kind, message);
    }

    // No server of ours does that.
    private bool End(Connection server)
    {
        Close(server, DisconnectReason.BrokenMessage);
        return false;
    }

    private void Follow(byte number, bool isNew, string scene)
    {
        // Judged before anything is changed: a scene that the manager does not follow to ends the
        // connection. An empty name asks for no load.
        if (scene != "" && !Manager.FollowsTo(scene))
        {
            End(Server!);
            return;
        }
        sceneNumber = number;
        // The scene is there already, so Ready goes out at once. Its objects are hidden first, and
        // each spawn wakes its own. With isNew even the active scene is loaded again.
        if (scene == "" || (!isNew && scene == Manager.World.Scenes.ActiveName))
        {
            Manager.World.HideSceneObjects();
            SayReady(Server!);
            return;
        }
        Manager.OnClientChangeScene(scene);
        load = Manager.World.Scenes.LoadAsync(scene);
    }

    private void Arrive(Connection server, SceneLoad arrived)
    {
        // Cleared first, so that IsChangingScene is false within OnClientSceneChanged and Step
        // does not arrive a second time.
        load = null;
        if (arrived.Error is not null)
        {
            Close(server, DisconnectReason.Fault);
            return;
        }
        Manager.OnClientSceneChanged();
        SayReady(server);
    }

    /// <summary>
    /// Gives back the number from the latest Scene message, which tells the server which scene this
    /// client is ready in.
    /// </summary>
    private void SayReady(Connection server)
    {
        var ready = Begin(MessageKind.Ready);
        ready.Write(sceneNumber);
        server.Append(ready.Written);
    }
}
