namespace Vorax.Engine;

/// <summary>
/// Joins this world with others, as their server or as one's client, never both. It lives on through scene changes; a world has
/// one. Override what you want to hear of: none of these calls does anything of its own, so none needs its base.
/// </summary>
public partial class NetworkManager : Component
{
    private ServerSide? server;
    private ClientSide? client;

    /// <summary>Where a client connects to.</summary>
    public string Address { get; set; } = "localhost";

    /// <summary>Where a server listens and a client connects.</summary>
    public int Port { get; set; } = 7777;

    public int MostPlayers { get; set; } = 16;

    /// <summary>How many of them a server lets in from one address.</summary>
    public int MostPerAddress { get; set; } = int.MaxValue;

    /// <summary>The scene that a client loads once it is no longer connected; none: it stays where it is.</summary>
    public string OfflineScene { get; set; } = "";

    /// <summary>Makes the link for the next start.</summary>
    public Func<ILink> NewLink { get; set; } = static () => new UdpLink();

    /// <summary>Decides who gets in; none lets in everybody who speaks the same version.</summary>
    public NetworkAuthenticator? Authenticator { get; set; }

    public bool IsServer => server is not null;

    public bool IsClient => client is not null;

    /// <summary>True on a client from its acceptance to its end.</summary>
    public bool IsConnected => ServerConnection is { IsAuthenticated: true };

    /// <summary>A client's line to the server.</summary>
    public Connection? ServerConnection => client?.Server;

    /// <summary>A server's lines to its clients, those that are not in yet included.</summary>
    public IReadOnlyList<Connection> Connections => server?.Connections ?? [];

    /// <summary>Clients that have a place: they have been in the server's scene.</summary>
    public int PlayerCount
    {
        get
        {
            int count = 0;
            for (int i = 0; i < Connections.Count; i++)
                count += Connections[i].HasPlace ? 1 : 0;
            return count;
        }
    }

    /// <summary>The time that all peers share, in seconds. Within a physics step, that step's own moment.</summary>
    public double Time => Side?.Time ?? Clock.UnscaledMoment;

    /// <summary>Seconds to the server and back.</summary>
    public double RoundTrip => client?.RoundTrip ?? 0;

    /// <summary>Raised for each message with its bytes.</summary>
    public event Action<int>? MessageSent;

    public event Action<int>? MessageReceived;

    internal MessageHandlers Handlers { get; } = new();

    /// <summary>The same on all peers that understand each other.</summary>
    public ulong Declarations => NetworkDeclarations.HashOf(GetType().Assembly) + Templates.Sum;

    internal NetworkSide? Side => (NetworkSide?)server ?? client;

    internal ServerSide? ServerSide => server;

    internal ClientSide? ClientSide => client;

    /// <summary>Throws a <see cref="StartFailure"/> when the port cannot be had.</summary>
    public void StartServer()
    {
        var link = OpenLink();
        link.Listen(Port);
        server = new ServerSide(this, link);
        Authenticator?.OnStartServer();
        OnStartServer();
        server.SpawnSceneObjects();
    }

    /// <summary>Sends everybody away and stops listening.</summary>
    public void StopServer(DisconnectReason reason = DisconnectReason.ServerStopped)
    {
        if (server is not { } ending)
            return;
        ending.End(reason);
        ending.RemoveAllObjects();
        server = null;
        Authenticator?.OnStopServer();
        OnStopServer();
    }

    public void StartClient()
    {
        var link = OpenLink();
        client = new ClientSide(this, link);
        Authenticator?.OnStartClient();
        OnStartClient();
        link.Connect(Address, Port);
    }

    /// <summary>Leaves the server.</summary>
    public void StopClient()
    {
        if (client is not { } ending)
            return;
        ending.RemoveAllObjects();
        client = null;
        ending.End(DisconnectReason.Left);
        Authenticator?.OnStopClient();
        OnStopClient();
        if (OfflineScene != "")
            World.Scenes.LoadAsync(OfflineScene);
    }

    /// <summary>Brings the server and all its clients into another scene.</summary>
    public virtual void ServerChangeScene(string name) => server?.ChangeScene(name);

    /// <summary>Says who acts on the other end's messages of a type. A handler that throws ends the sender's visit.</summary>
    /// <param name="beforeAuthentication">True for the few that anybody may send.</param>
    public void Handle<T>(Action<Connection, T> handler, bool beforeAuthentication = false) where T : IWireValue<T> =>
        Handlers.Set(handler, beforeAuthentication);

    public void StopHandling<T>() where T : IWireValue<T> => Handlers.Remove<T>();

    internal void Accept(Connection connection)
    {
        server?.Accept(connection);
        client?.Accept(connection);
    }

    internal void Receive() => Side?.Receive();

    internal void Send() => Side?.Send();

    internal void CountSent(int bytes) => MessageSent?.Invoke(bytes);

    internal void CountReceived(int bytes) => MessageReceived?.Invoke(bytes);

    /// <summary>The connection has ended, not by <see cref="StopClient"/>.</summary>
    internal void EndClient(DisconnectReason reason)
    {
        if (client is null)
            return;
        Tell(() => OnClientDisconnect(reason));
        StopClient();
    }

    /// <summary>Lets the game hear of an end that takes place whatever it makes of it.</summary>
    internal void Tell(Action call)
    {
        try
        {
            call();
        }
        catch (Exception fault)
        {
            World.Report(fault, this);
        }
    }

    /// <summary>There is one in a world: a second one takes its object away again.</summary>
    protected override void OnCreate()
    {
        if (World.Network is not null)
        {
            Object.Destroy();
            return;
        }
        World.Network = this;
        Authenticator ??= Get<NetworkAuthenticator>();
        Object.KeepAcrossScenes();
    }

    protected override void OnDestroy()
    {
        StopServer();
        OfflineScene = "";
        StopClient();
    }

    private ILink OpenLink()
    {
        if (Side is not null)
            throw new InvalidOperationException("The network has been started already.");
        return NewLink();
    }
}
