/*
 * Turns what happens in the game into named events with properties, and chooses for each which of
 * the two sinks receives it. Events go through TrackCustomEvent, but the first interaction and
 * some tutorial events are also logged to the engine sink directly, under names of its own. The
 * names and keys are part of the report, so renaming one changes what the services receive.
 */
namespace Vorax.Campaign;

// Every event, what it tells and who hears of it.
public sealed partial class AnalyticsManager
{
    private const string TutorialId = "1";

    /// <summary>
    /// Connect calls this whenever it has opened the web sink, so also when the player switches
    /// reports on in the middle of a run.
    /// </summary>
    private void LaunchedGame() => TrackCustomEvent(
        "LaunchedGame", new() { ["last_completed_level_index"] = ProgressManager.GetLastCompletedLevelIndex() }, sendToEngine: true, sendToWeb: true);

    private void LoadedScene(string scene) => TrackCustomEvent(
        "LoadedScene", new() { ["scene_name"] = scene, ["display_refresh_rate"] = GameSettingsManager.displayRefreshRate }, sendToEngine: true, sendToWeb: true);

    private void Heartbeat()
    {
        // Without the check the timer would still build an empty map and, with debugLog on, write
        // a line every 10 seconds.
        if (webAnalytics is not null)
            TrackCustomEvent("Heartbeat", sendToEngine: false, sendToWeb: true);
    }

    /// <summary>Reported once in each run of the program.</summary>
    public void MaybeFirstInteraction()
    {
        if (firstInteractionHappened)
            return;
        firstInteractionHappened = true;
        // The engine sink gets its own spelling here, so the tracking call that follows leaves it
        // out; otherwise it would hear of the same moment twice.
        engineAnalytics?.Log("first_interaction", new Dictionary<string, object>());
        TrackCustomEvent("FirstInteraction", sendToEngine: false, sendToWeb: true);
    }

    public void TutorialStart() => TellTutorial("TutorialStart", "tutorial_start");

    public void TutorialSkip() => TellTutorial("TutorialSkip", "tutorial_skip");

    public void TutorialComplete() => TellTutorial("TutorialComplete", "tutorial_complete");

    public void TutorialStep(int step, int attempts)
    {
        // The same number travels under two keys: step 2 reaches the engine as step_index=2,
        // beside a tutorial_id, and the web as step=2.
        engineAnalytics?.Log("tutorial_step", new Dictionary<string, object> { ["step_index"] = step, ["tutorial_id"] = TutorialId, ["attempts"] = attempts });
        TrackCustomEvent("TutorialStep", new() { ["step"] = step, ["attempts"] = attempts }, sendToEngine: false, sendToWeb: true);
    }

    public void TutorialQuit(int step, int attempts) =>
        TrackCustomEvent("TutorialQuit", new() { ["step"] = step, ["attempts"] = attempts }, sendToEngine: true, sendToWeb: true);

    /// <summary>
    /// The web gets name without properties of its own, the engine gets standardName with the
    /// tutorial_id. debugLog shows only the first, since the second does not pass through
    /// TrackCustomEvent.
    /// </summary>
    private void TellTutorial(string name, string standardName)
    {
        engineAnalytics?.Log(standardName, new Dictionary<string, object> { ["tutorial_id"] = TutorialId });
        TrackCustomEvent(name, sendToEngine: false, sendToWeb: true);
    }

    private void LevelStart(LevelData? level)
    {
        if (level is null)
            return;
        // Index 0 is already a campaign level; a negative index marks one that does not belong to
        // the campaign.
        string name = LevelManager.Instance.GetLevelIndex(level) >= 0 ? "LevelStart" : "NonCampaignLevelStart";
        TrackCustomEvent(name, new() { ["level_display_name"] = level.levelDisplayName, ["game_mode"] = level.gameMode }, sendToEngine: false, sendToWeb: true);
    }

    private void GameManager_OnEndGameSessionCaptured(GameSessionInfo record)
    {
        // A level outside the campaign reports its start as NonCampaignLevelStart but no end,
        // neither here nor in LevelQuit. A session without level data is left out too.
        if (record.levelData is not { } level || LevelManager.Instance.GetLevelIndex(level) < 0)
            return;
        // Lists go out as counts, and objectives count only if met: true, false, true gives 2.
        // AnalyticsService writes enum values by name, so renaming a member changes the report.
        TrackCustomEvent(record.succeeded ? "LevelComplete" : "LevelFail", new()
        {
            ["level_display_name"] = level.levelDisplayName,
            ["level_game_mode"] = level.gameMode,
            ["score"] = record.score,
            ["shards"] = record.shards,
            ["enemies_killed"] = record.killReports.Count,
            ["player_health"] = record.playerHealth,
            ["rebound_count"] = record.reboundReports.Count,
            ["objectives_completed"] = record.objectives.Count(static isMet => isMet),
            ["difficulty"] = record.difficulty,
        }, sendToEngine: false, sendToWeb: true);
    }

    public void LevelQuit(LevelData level)
    {
        if (LevelManager.Instance.GetLevelIndex(level) >= 0)
            TrackCustomEvent("LevelQuit", new() { ["level_display_name"] = level.levelDisplayName, ["level_game_mode"] = level.gameMode }, sendToEngine: false, sendToWeb: true);
    }

    /// <summary>
    /// The target is there to fit the event's signature and is not reported.
    /// </summary>
    private void GrapplePlayer_OnZip(GameObject? target) => TellEngine("PlayerUsedZip");

    private void GrapplePlayer_OnSlowmoStarted() => TellEngine("PlayerUsedSlowmo");

    // In the middle of a fight this must cost nothing while nobody listens.
    private void TellEngine(string name)
    {
        // TrackCustomEvent creates a map before it looks for a sink, which this check avoids. It
        // also means that debugLog shows these events only while the engine sink is open.
        if (engineAnalytics is not null)
            TrackCustomEvent(name, sendToEngine: true, sendToWeb: false);
    }

    public void SlowmoTutorialStarted() => TrackCustomEvent("SlowmoTutorialStarted", sendToEngine: true, sendToWeb: true);

    public void SlowmoTutorialCompleted(int failCount, float totalTime) => TellLesson("SlowmoTutorialCompleted", failCount, totalTime);

    public void ZipTutorialStarted() => TrackCustomEvent("ZipTutorialStarted", sendToEngine: true, sendToWeb: true);

    public void ZipTutorialCompleted(int failCount, float totalTime) => TellLesson("ZipTutorialCompleted", failCount, totalTime);

    private void TellLesson(string name, int failCount, float totalTime) =>
        TrackCustomEvent(name, new() { ["fail_count"] = failCount, ["total_time"] = totalTime }, sendToEngine: true, sendToWeb: true);

    public void MultiplayerBetaURLOpened() => TrackCustomEvent("MultiplayerBetaURLOpened", sendToEngine: true, sendToWeb: true);

    public void ReviewModalOpened() => TrackCustomEvent("ReviewModalOpened", sendToEngine: true, sendToWeb: true);

    public void ReviewModalChoiceSelected(bool choseYes) =>
        TrackCustomEvent("ReviewModalChoiceSelected", new() { ["chose_yes"] = choseYes }, sendToEngine: true, sendToWeb: true);

    public void MultiplayerGameStarted(string gameType) =>
        TrackCustomEvent("MultiplayerGameStarted", new() { ["game_type"] = gameType }, sendToEngine: true, sendToWeb: true);

    public void MultiplayerGameEnded(string gameType) =>
        TrackCustomEvent("MultiplayerGameEnded", new() { ["game_type"] = gameType }, sendToEngine: true, sendToWeb: true);

    /// <summary>
    /// Both rates have the same type, so swapped arguments would compile. TellRefreshRate passes
    /// the remembered one first and only then overwrites it.
    /// </summary>
    public void SettingsDisplayRefreshRateChanged(GameSettings.DisplayRefreshRate before, GameSettings.DisplayRefreshRate now) => TrackCustomEvent(
        "SettingsDisplayRefreshRateChanged",
        new() { ["display_refresh_rate_old"] = before, ["display_refresh_rate_new"] = now }, sendToEngine: true, sendToWeb: true);
}
