namespace Vorax.Engine;

/// <summary>The server's end: believes nobody, and what goes wrong with one player ends with his visit.</summary>
internal sealed partial class ServerSide(NetworkManager manager, ILink link) : NetworkSide(manager, link)
{
    /// <summary>The clock's first moment: physics steps never fall exactly on a frame's time.</summary>
    private const double FirstMoment = 0.005;
    private const int MostStrangers = 64;
    private const int MostStrangersPerAddress = 4;
    private const double SecondsForStrangers = 10;
    private const double LongestSilence = 10;
    private const int MostWaiting = 1000;

    private int lastConnection;
    private byte sceneNumber;
    private SceneLoad? load;

    public override double Time => FirstMoment + Manager.World.Clock.UnscaledMoment;

    public void Accept(Connection connection)
    {
        if (connection.IsAuthenticated || !connection.IsOpen)
            return;
        if (Manager.PlayerCount >= Manager.MostPlayers)
        {
            Close(connection, DisconnectReason.Full);
            return;
        }
        connection.IsAuthenticated = true;
        var accepted = Begin(MessageKind.Accepted);
        accepted.Write(connection.Id);
        connection.Append(accepted.Written);
        Manager.OnServerConnect(connection);
        SendScene(connection, isNew: false);
    }

    public void ChangeScene(string name)
    {
        load = Manager.World.Scenes.Load(name);
        if (load.Error is not null)
            return;
        sceneNumber++;
        Manager.OnServerChangeScene(name);
        foreach (var connection in Connections)
        {
            connection.IsReady = false;
            if (connection.IsAuthenticated)
                SendScene(connection, isNew: true);
        }
    }

    protected override void Welcome(int peer, string address)
    {
        int strangers = 0;
        int neighbours = 0;
        foreach (var connection in Connections)
        {
            if (connection.IsAuthenticated)
                continue;
            strangers++;
            if (connection.Address == address)
                neighbours++;
        }
        if (strangers >= MostStrangers || neighbours >= MostStrangersPerAddress || Manager.PlayerCount >= Manager.MostPlayers)
            Link.Disconnect(peer, DisconnectReason.Full);
        else
            Add(peer, ++lastConnection, address);
    }

    protected override bool Allows(Connection sender, int size) => sender.Allowance.Take(Now, size);

    protected override bool Handle(Connection sender, MessageKind kind, NetworkReader message) => kind switch
    {
        MessageKind.Hello when !sender.HasGreeted => Greet(sender, message),
        MessageKind.Custom => Manager.Handlers.Handle(sender, message),
        MessageKind.Ping => Answer(sender, message.ReadDouble()),
        MessageKind.Ready when sender.IsAuthenticated => HearReady(sender, message.ReadByte()),
        MessageKind.Call when sender.IsReady => HearCall(sender, message),
        MessageKind.State when sender.IsReady => HearState(sender, message),
        MessageKind.Poses when sender.IsReady => HearPoses(sender, message),
        _ => false,
    };

    protected override void Refuse(Connection sender, DisconnectReason reason)
    {
        Log.Debug($"{sender} is ended: {reason}.");
        Close(sender, reason);
    }

    protected override void Fail(Connection sender, Exception fault)
    {
        Manager.OnServerError(sender, fault);
        Close(sender, DisconnectReason.Fault);
    }

    protected override void Leave(Connection connection, DisconnectReason reason)
    {
        if (!connection.IsAuthenticated)
            return;
        Manager.Tell(() => Manager.OnServerDisconnect(connection, reason));
        RemoveObjectsOf(connection);
    }

    protected override void Step()
    {
        if (load is { IsDone: true })
        {
            string? error = load.Error;
            load = null;
            if (error is null)
            {
                SpawnSceneObjects();
                Manager.OnServerSceneChanged(Manager.World.Scenes.ActiveName);
            }
        }
        for (int i = Connections.Count - 1; i >= 0; i = Math.Min(i, Connections.Count) - 1)
            Watch(Connections[i]);
    }

    private void Watch(Connection connection)
    {
        if (Now - connection.HeardAt > LongestSilence || (!connection.IsAuthenticated && Now - connection.OpenedAt > SecondsForStrangers))
            Close(connection, DisconnectReason.TimedOut);
        else if (Link.CountWaiting(connection.Peer) > MostWaiting)
            Close(connection, DisconnectReason.TimedOut);
        else if (connection is { SaysReady: true, IsReady: false } && load is null)
            TryToAdmit(connection);
    }

    private bool Greet(Connection stranger, NetworkReader message)
    {
        ulong declarations = message.ReadUInt64();
        if (!message.IsWhole)
            return true;
        stranger.HasGreeted = true;
        stranger.SpeaksOurVersion = declarations == Manager.Declarations;
        if (Manager.Authenticator is { } authenticator)
            authenticator.OnServerAuthenticate(stranger);
        else if (stranger.SpeaksOurVersion)
            Accept(stranger);
        else
            Close(stranger, DisconnectReason.WrongVersion);
        return true;
    }

    private bool Answer(Connection client, double clientTime)
    {
        var pong = Begin(MessageKind.Pong);
        pong.Write(clientTime);
        pong.Write(Time);
        client.Append(pong.Written, isReliable: false);
        return true;
    }

    private void SendScene(Connection client, bool isNew)
    {
        client.SaysReady = false;
        var scene = Begin(MessageKind.Scene);
        scene.Write(sceneNumber);
        scene.Write(isNew);
        scene.Write(load?.Name ?? Manager.World.Scenes.ActiveName);
        client.Append(scene.Written);
    }

    private bool HearReady(Connection client, byte scene)
    {
        // He may speak of a scene that has passed meanwhile.
        if (scene == sceneNumber)
            client.SaysReady = true;
        return true;
    }

    private void TryToAdmit(Connection client)
    {
        try
        {
            Admit(client);
        }
        catch (Exception fault)
        {
            Fail(client, fault);
        }
    }

    private void Admit(Connection client)
    {
        SendAllObjects(client);
        client.IsReady = true;
        Manager.OnServerReady(client);
        if (client.IsOpen && client.Player is null)
            Manager.OnServerAddPlayer(client);
    }
}
