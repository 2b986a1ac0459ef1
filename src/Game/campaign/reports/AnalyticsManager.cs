/*
 * Opens and closes the two sinks as the usage setting changes, and gathers the events for them.
 * OnStart subscribes to scenes and settings, starts the heartbeat and makes the first Connect;
 * each loaded scene then hooks up the match, the tutorial and the player found there. Their
 * reports pass through TrackCustomEvent, which skips a sink that is null, so calls before OnStart
 * or with reports off send nothing.
 */
namespace Vorax.Campaign;

/// <summary>
/// Reports how the game is played, to two services: one for the run of the engine, one for the product. Nothing is collected
/// and nothing sent unless the player has switched it on and there is an address.
/// </summary>
public sealed partial class AnalyticsManager : Singleton<AnalyticsManager>
{
    private const float HeartbeatInterval = 10;

    public bool debugLog;

    private bool firstInteractionHappened;
    private GrapplePlayer? player;
    /// <summary>
    /// The last rate known, kept because the change event brings only the new one. TellRefreshRate
    /// also compares with it to ignore repeats.
    /// </summary>
    private GameSettings.DisplayRefreshRate displayRefreshRate;

    /// <summary>None while reports are off.</summary>
    public IAnalyticsSink? engineAnalytics { get; set; }

    public IAnalyticsSink? webAnalytics { get; set; }

    protected override void Initialize() { }

    protected override void OnStart()
    {
        World.Scenes.Loaded += OnSceneLoaded;
        GameSettingsManager.OnUsageReportsChanged += Connect;
        displayRefreshRate = GameSettingsManager.displayRefreshRate;
        GameSettingsManager.OnDisplayRefreshRateChanged += TellRefreshRate;
        CallRepeatedly(Heartbeat, HeartbeatInterval, HeartbeatInterval);
        Connect(GameSettingsManager.usageReportsActive);
    }

    protected override void OnDestroy()
    {
        // Balances OnStart: the static settings events would otherwise hold on to this manager and
        // call it after its end.
        World.Scenes.Loaded -= OnSceneLoaded;
        GameSettingsManager.OnUsageReportsChanged -= Connect;
        GameSettingsManager.OnDisplayRefreshRateChanged -= TellRefreshRate;
    }

    private void TellRefreshRate(GameSettings.DisplayRefreshRate now)
    {
        if (now == displayRefreshRate)
            return;
        SettingsDisplayRefreshRateChanged(displayRefreshRate, now);
        displayRefreshRate = now;
    }

    /// <summary>
    /// Runs at the start and at each change of the setting. Both sinks are made anew or become
    /// null, so switching off and on gives new services, each with a new session id.
    /// </summary>
    private void Connect(bool isWanted)
    {
        var addresses = ServiceAddresses.Instance;
        engineAnalytics = Open(addresses.engineReports);
        webAnalytics = Open(addresses.usageReports);
        if (webAnalytics is not null)
            LaunchedGame();

        IAnalyticsSink? Open(string address) =>
            isWanted && ServiceAddresses.Parse(address) is { } known && PlatformManager.Instance is { } platform
                ? new AnalyticsService(known, addresses.usageReportKey, $"platform_{platform.reportID}")
                : null;
    }

    public void TrackCustomEvent(string name, bool sendToEngine, bool sendToWeb) => TrackCustomEvent(name, [], sendToEngine, sendToWeb);

    public void TrackCustomEvent(string name, Dictionary<string, object> map, bool sendToEngine, bool sendToWeb)
    {
        if (debugLog)
            Log.Info($"AnalyticsEvent: {name} {ToDebugString(map)}");
        // The engine sink gets a copy, because the map is added to below and those three entries
        // are for the web alone.
        if (sendToEngine)
            engineAnalytics?.Log(name, new Dictionary<string, object>(map));
        if (!sendToWeb || webAnalytics is null)
            return;
        // Written into the caller's own map, over entries of the same name, so pass a map made for
        // this one call.
        map["app_version"] = Build.Version;
        map["runtime_platform"] = Build.Platform;
        map["headset_type"] = "None";
        webAnalytics.Log(name, map);
    }

    public static string ToDebugString(Dictionary<string, object> map) =>
        "{" + string.Join(",", map.Select(static entry => $"{entry.Key}={entry.Value}")) + "}";

    private void OnSceneLoaded(string scene)
    {
        if (GameManager.Instance is { } match)
        {
            // Added without a check, which counts on a match that is new in each scene. The
            // player, who stays, is compared in FollowPlayer, or each zip would be reported twice.
            match.OnGameStart += LevelStart;
            match.OnEndGameSessionCaptured += GameManager_OnEndGameSessionCaptured;
        }
        if (World.FindAny<ComprehensiveTutorial>() is { } lesson)
            Follow(lesson);
        FollowPlayer();
        LoadedScene(scene);
    }

    private void Follow(ComprehensiveTutorial lesson)
    {
        lesson.OnTutorialFirstInteraction += MaybeFirstInteraction;
        lesson.OnTutorialStart += TutorialStart;
        lesson.OnTutorialSkip += TutorialSkip;
        lesson.OnTutorialStep += TutorialStep;
        lesson.OnTutorialQuit += TutorialQuit;
        lesson.OnTutorialComplete += TutorialComplete;
    }

    // He outlives scenes.
    private void FollowPlayer()
    {
        var present = World.FindAny<GrapplePlayer>();
        if (present is null || present == player)
            return;
        player = present;
        present.OnZip += GrapplePlayer_OnZip;
        present.OnSlowmoStarted += GrapplePlayer_OnSlowmoStarted;
    }
}
