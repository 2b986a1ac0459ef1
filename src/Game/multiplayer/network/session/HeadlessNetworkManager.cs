using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>
/// Decides what is particular to this game about an online visit: how a client finds its server and leaves it, and how a server
/// begins, makes players and ends. It comes up with the lobby, on clients and servers alike.
/// </summary>
public sealed partial class HeadlessNetworkManager : NetworkManager
{
    /// <summary>
    /// Set where the program is a server: it opens this hub instead of looking for one. A hosting service names another if it wants.
    /// </summary>
    public SceneReference? serverHub;

    /// <summary>On a server: those who build the game may bring bots, hurt everybody and fly through walls.</summary>
    public bool allowsDebugCommands;

    public static HeadlessNetworkManager? singleton => World.Current.Network as HeadlessNetworkManager;

    /// <summary>Where a server listens and a client connects.</summary>
    public int networkPort
    {
        get => Port;
        set => Port = value;
    }

    /// <summary>True when a hosting service runs this server among others.</summary>
    public bool useHostedSession { get; private set; }

    private static HostedSessionServer hostedSessionServer => HostedSessionServer.Instance;

    private static MatchmakingManager matchmakingManager => MatchmakingManager.Instance;

    private static Campaign.LevelManager levelManager => Campaign.LevelManager.Instance;

    private static ScreenFade screenFade => ScreenFade.Instance;

    private static string Today => DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Whoever connects needs no leave then, on either side.</summary>
    public void DisableAuthenticator()
    {
        if (Authenticator is null)
            return;
        Authenticator.Enabled = false;
        Authenticator = null;
    }

    protected override void OnStart()
    {
        if (serverHub is null)
            (Address, networkPort) = GameSettingsManager.serverAddress;
        if (!ParseCommandLine())
            return;
        if (serverHub is not null)
        {
            StartHeadlessServer();
            return;
        }
        World.Scenes.ActiveChanged += LeaveUnlessOnline;
        EnterLobby();
    }

    protected override void OnDestroy()
    {
        World.Scenes.ActiveChanged -= LeaveUnlessOnline;
        base.OnDestroy();
    }

    protected override void OnLateFrame()
    {
        if (!IsServer)
            return;
        if (useHostedSession)
            hostedSessionServer.Update();
        UpdateIdleTimeout();
    }

    /// <returns>False when it makes no sense to go on.</returns>
    private bool ParseCommandLine()
    {
        const string portOption = "-port=";
        foreach (string argument in PlatformManager.launchDetails.arguments)
        {
            if (argument.StartsWith(portOption, StringComparison.Ordinal))
            {
                if (ServerAddress.ParsePort(argument[portOption.Length..]) is { } port)
                    networkPort = port;
                else if (serverHub is not null)
                {
                    World.Fail($"{argument} names no port: 1 to {ushort.MaxValue} are possible.");
                    return false;
                }
                else
                    Log.Warning($"{argument} names no port; {networkPort} stays.");
            }
            else if (argument == "-hosted")
                useHostedSession = true;
            else if (argument == "-matchWithEuPing")
                matchmakingManager.matchWithEuPing = true;
        }
        return true;
    }
}
