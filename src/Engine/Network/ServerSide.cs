namespace Vorax.Engine;

/// <summary>The server's end: believes nobody, and what goes wrong with one player ends with his visit.</summary>
internal sealed partial class ServerSide(NetworkManager manager, ILink link) : NetworkSide(manager, link)
{
    /// <summary>The clock's first moment: physics steps never fall exactly on a frame's time.</summary>
    private const double FirstMoment = 0.005;
    private const int MostAtDoor = 64;

    /// <summary>How long somebody may take to show who he is.</summary>
    private const double SecondsForStrangers = 10;

    /// <summary>How long he may then take to come into the scene.</summary>
    private const double SecondsToLoad = 30;
    private const double LongestSilence = 10;

    private int lastConnection;
    private byte sceneNumber;
    private SceneLoad? load;

    public override double Time => FirstMoment + Manager.World.Clock.UnscaledMoment;

    public void Accept(Connection connection)
    {
        if (connection.IsAuthenticated || !connection.IsOpen)
            return;
        if (IsFull || Connections.Count(other => other.IsAuthenticated && other.Neighbourhood == connection.Neighbourhood) >= Manager.MostPerAddress)
        {
            Refuse(connection, DisconnectReason.Full);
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
        if (!Manager.World.Scenes.Has(name))
        {
            Log.Error($"There is no scene named {name}.");
            return;
        }
        // What ends with the old scene ends without a word: clients put it away themselves.
        foreach (var connection in Connections)
            connection.IsReady = false;
        Manager.OnServerChangeScene(name);
        // While it is built in slices, the server hears who comes.
        var scenes = Manager.World.Scenes;
        load = scenes.CountsFrames ? scenes.Load(name) : scenes.LoadAsync(name);
        CallAllIntoScene();
    }

    protected override void Welcome(int peer, string address)
    {
        var newcomer = Add(peer, ++lastConnection, address);
        if (Connections.Count(static other => IsInTheWay(other)) > MostAtDoor)
            Refuse(ChooseWhoMakesRoom(newcomer), DisconnectReason.Full);
    }

    protected override bool Allows(Connection sender, int size) => sender.Allowance.Take(Now, size);

    protected override bool Handle(Connection sender, MessageKind kind, NetworkReader message) => kind switch
    {
        MessageKind.Hello when !sender.HasGreeted => Greet(sender, message),
        MessageKind.Custom => Manager.Handlers.Handle(sender, message),
        MessageKind.Ping => Answer(sender, message),
        MessageKind.Ready when sender.IsAuthenticated => HearReady(sender, message.ReadByte()),
        MessageKind.Call when sender.IsReady => HearCall(sender, message),
        MessageKind.State when sender.IsReady => HearState(sender, message),
        MessageKind.Poses when sender.IsReady => HearPoses(sender, message),
        _ => false,
    };

    protected override void Refuse(Connection sender, DisconnectReason reason)
    {
        Log.Debug($"{sender} from {sender.Address} is sent away: {reason}.");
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
            else
            {
                // The old scene stays, without what has been put away, and all come into it anew.
                CallAllIntoScene();
            }
        }
        for (int i = Connections.Count - 1; i >= 0; i = Math.Min(i, Connections.Count) - 1)
            Watch(Connections[i]);
    }

    private bool IsFull => Manager.PlayerCount >= Manager.MostPlayers;

    private void Watch(Connection connection)
    {
        bool isLate = !connection.HasPlace && Now - connection.WaitsSince > (connection.IsAuthenticated ? SecondsToLoad : SecondsForStrangers);
        if (isLate || Now - connection.HeardAt > LongestSilence || connection.SecondsUnconfirmed > LongestSilence)
            Refuse(connection, DisconnectReason.TimedOut);
        else if (connection is { SaysReady: true, IsReady: false } && load is null)
            TryToAdmit(connection);
    }

    private static bool IsInTheWay(Connection connection) => !connection.HasPlace && !connection.IsExpected;

    /// <summary>Who has waited longest of those from where most wait.</summary>
    private Connection ChooseWhoMakesRoom(Connection newcomer) => Connections
        .Where(other => IsInTheWay(other) && other != newcomer)
        .GroupBy(static other => other.Neighbourhood)
        .OrderByDescending(static neighbours => neighbours.Count())
        .ThenBy(static neighbours => neighbours.Min(static other => other.WaitsSince))
        .First()
        .MinBy(static other => other.WaitsSince)!;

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
            Refuse(stranger, DisconnectReason.WrongVersion);
        return true;
    }

    private bool Answer(Connection client, NetworkReader message)
    {
        double clientTime = message.ReadDouble();
        double newestAnswer = message.ReadDouble();
        double secondsSince = message.ReadFloat();
        if (!message.IsWhole)
            return true;
        if (newestAnswer > 0)
            client.LearnRoundTrip(Time - newestAnswer - secondsSince);
        var pong = Begin(MessageKind.Pong);
        pong.Write(clientTime);
        pong.Write(Time);
        client.Append(pong.Written, isReliable: false);
        return true;
    }

    private void CallAllIntoScene()
    {
        sceneNumber++;
        foreach (var connection in Connections)
        {
            if (connection.IsAuthenticated)
                SendScene(connection, isNew: true);
        }
    }

    private void SendScene(Connection client, bool isNew)
    {
        client.SaysReady = false;
        client.WaitsSince = Now;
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
        if (!client.HasPlace && IsFull)
        {
            Refuse(client, DisconnectReason.Full);
            return;
        }
        client.HasPlace = true;
        SendAllObjects(client);
        client.IsReady = true;
        Manager.OnServerReady(client);
        if (client.IsOpen && client.Player is null)
            Manager.OnServerAddPlayer(client);
    }
}
