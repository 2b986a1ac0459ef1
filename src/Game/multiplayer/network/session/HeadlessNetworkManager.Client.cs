namespace Vorax.Multiplayer;

// A client on its way to a server.
public sealed partial class HeadlessNetworkManager
{
    private const float SecondsBeforeFade = 1;
    private const float SecondsToCover = 0.25f;

    /// <summary>So long stands in the lobby why there is no game.</summary>
    private const float SecondsToReadRefusal = 5;

    private bool hasArrived;

    /// <summary>Shows the lobby to whoever has to wait there.</summary>
    private Routine waiting;

    /// <summary>False while the view is still covered from the way into the lobby.</summary>
    private bool isViewOpen;

    /// <summary>The picture still fades from the lobby to the server's world.</summary>
    public bool isFading { get; private set; }

    /// <summary>Raised once the player sees the server's world.</summary>
    public event Action? OnSceneTransitionComplete;

    /// <summary>Raised when the client begins to connect.</summary>
    public event Action<ServerAddress>? OnConnecting;

    /// <summary>Raised when there will be no game, with the reason.</summary>
    public event Action<DisconnectReason>? OnVisitEnded;

    /// <summary>
    /// Set by whoever leads a player into the lobby. Without it he has come back to a lobby that he left, and goes on to the menu.
    /// </summary>
    public static bool connectOnStart
    {
        get => World.Current.Shared<Memory>().ConnectOnStart;
        set => World.Current.Shared<Memory>().ConnectOnStart = value;
    }

    private void EnterLobby()
    {
        bool asksService = matchmakingManager.useMatchmaking || matchmakingManager.hasService;
        if (!asksService)
            DisableAuthenticator();
        if (!connectOnStart)
        {
            Log.Info("connectOnStart is false, most likely because the client was disconnected and came back to the offline lobby scene. Loading the main menu.");
            ReturnToMainMenu();
            return;
        }
        connectOnStart = false;
        matchmakingManager.Reload();
        if (asksService)
            LookForPlace();
        else
            ConnectTo(new ServerAddress(Address, networkPort));
        waiting = StartRoutine(DoSceneTransitionBegin());
    }

    // A link from outside, for example, leads a player away without a word to the server. What lives there must not wait for that one.
    private void LeaveUnlessOnline(string old, string scene)
    {
        if (scene == levelManager.multiplayerLobbyScene.scenePath || scene == levelManager.plateauScene.scenePath || scene == levelManager.multiplayerGameScene.scenePath)
            return;
        GraphicsManager.ResetRefreshRates();
        StopClient();
        Object.Destroy();
    }

    private void ConnectTo(ServerAddress server)
    {
        (Address, networkPort) = server;
        OnConnecting?.Invoke(server);
        StartClient();
    }

    private IEnumerator<Wait> DoSceneTransitionBegin()
    {
        yield return Wait.RealSeconds(SecondsBeforeFade);
        isViewOpen = true;
        screenFade.FadeIn(ScreenFade.defaultFadeTime);
    }

    protected override void OnStartClient()
    {
        Handle<ServerClosingMessage>(TellOfEnd);
        World.Shared<VisitPay>().Begin(Clock.UnscaledTime);
    }

    protected override void OnStopClient() => StopHandling<ServerClosingMessage>();

    protected override void OnClientConnect()
    {
        hasArrived = isFading = true;
        // Who is let in at once would see the view open twice.
        waiting.Stop();
        NetworkDiagnosticsManager.Instance?.Reset();
        StartRoutine(DoSceneTransitionComplete());
    }

    // A level of the campaign would count for his progress.
    protected override bool FollowsTo(string scene) => scene == levelManager.plateauScene.scenePath || scene == levelManager.multiplayerGameScene.scenePath;

    protected override void OnClientChangeScene(string name)
    {
        // A fade begins with a clear view: who is let in at once would see the lobby flash up.
        if (isViewOpen)
            screenFade.FadeOut(Color.White, SecondsToCover);
        // Before what they hang on goes back to its pool.
        EntityManager.Instance?.player.OrNone()?.StopPlayerImmediate(unhookGrapples: true);
        SimplePool.UnloadAll();
    }

    protected override void OnClientDisconnect(DisconnectReason reason)
    {
        // A refusal is told already, and stays to be read.
        if (reason == DisconnectReason.Refused && !hasArrived)
            return;
        Log.Info($"The visit has ended: {reason}");
        if (hasArrived)
        {
            if (reason is DisconnectReason.TimedOut or DisconnectReason.Unreachable)
                matchmakingManager.KeepPlace();
            VisitEnd.Remember(reason);
            ReturnToMainMenu();
            return;
        }
        if (reason == DisconnectReason.WrongVersion || !LookAgain())
            EndSearch(reason);
    }

    private IEnumerator<Wait> DoSceneTransitionComplete()
    {
        yield return Wait.RealSeconds(SecondsBeforeFade);
        isViewOpen = true;
        yield return screenFade.FadeIn(ScreenFade.defaultFadeTime);
        isFading = false;
        OnSceneTransitionComplete?.Invoke();
    }

    private void TellOfEnd(Connection server, ServerClosingMessage message)
    {
        var text = new LocalizableString("online_closing");
        text.variables.Add(new LocalizableString.Variable("SECONDS", $"{message.seconds:0}"));
        EntityManager.Instance?.player.OrNone()?.hudController?.PlayOverlayNotification(text);
    }

    private sealed class Memory
    {
        public bool ConnectOnStart = true;
    }
}
