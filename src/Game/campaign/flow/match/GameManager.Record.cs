namespace Vorax.Campaign;

// The end of a match and what is kept of it.
public sealed partial class GameManager
{
    /// <summary>As the match began: whoever follows a link has the next one's in <see cref="LevelSettings"/> before he has left this one.</summary>
    private readonly LevelSettings.Mods ownRules = new();
    private double gameStartTime;
    private double gameEndTime;
    private Routine? ending;
    private GameCompleteCondition endedBy;

    public event Action<GameSessionInfo>? OnEndGameSessionCaptured;

    public event Action<LevelProgress>? OnLevelProgressCaptured;

    /// <summary>The record that was taken last.</summary>
    public GameSessionInfo gameSessionInfo { get; private set; } = new();

    public bool succeeded => gameSessionInfo.succeeded;

    /// <summary>Ends the match. Only the first reason counts.</summary>
    public void EndGame(GameCompleteCondition gameCompleteCondition)
    {
        if (state != GameState.Complete && ending is not { IsRunning: true })
            ending = StartRoutine(End(gameCompleteCondition));
    }

    private IEnumerator<Wait> End(GameCompleteCondition condition)
    {
        gameEndTime = Clock.Time;
        // Until the end has been shown nothing is stored. Whoever leaves by then, or out of a pause in that moment, has won all the same.
        KeepWhenLeft(condition);
        yield return Wait.Run(gameSequenceController.End(condition, onGameComplete: () => Complete(condition)));
        LetLeave();
    }

    private void Complete(GameCompleteCondition condition)
    {
        state = GameState.Complete;
        OnGameComplete?.Invoke(levelData, condition);
        // The rules of the mode are over, and with them whatever they changed for the match.
        gameModeStateMachine.ChangeState(null);
    }

    public void ResetGameTime()
    {
        gameStartTime = 0;
        gameEndTime = 0;
    }

    /// <summary>The match so far.</summary>
    public GameSessionInfo GetGameSessionInfo(GameCompleteCondition gameCompleteState)
    {
        var score = ScoreManager.Instance;
        var rig = player;
        return new GameSessionInfo
        {
            levelData = levelData,
            difficulty = difficultySetting,
            gameCompleteState = gameCompleteState,
            isWithoutEnemies = ownRules.noEnemies,
            score = score?.points ?? 0,
            priorHighscore = score?.priorHighscore ?? 0,
            shards = score?.shards ?? 1,
            completeKills = score?.completeKills ?? 0,
            playerHealth = rig?.health ?? 0,
            falls = rig?.falls ?? 0,
            pistolShotsLeft = rig?.pistolShotsLeft ?? 0,
            pistolShotsRight = rig?.pistolShotsRight ?? 0,
            averageSpeed = rig?.speedAverage ?? 0,
            gameDuration = (float)((isActive ? Clock.Time : gameEndTime) - gameStartTime),
            waves = wave,
            levelLoops = levelLoops,
            reboundReports = reboundReports,
            damageReports = damageReports,
            killReports = killReports,
            stuntsReport = StuntManager.Instance?.GetStuntsReport() ?? new StuntsReport(),
        };
    }

    /// <summary>The running match as if it had just been won.</summary>
    public GameSessionInfo GetActiveGameSessionInfo() => GetGameSessionInfo(GameCompleteCondition.LevelComplete);

    public void UpdateGameSessionInfo(GameCompleteCondition gameCompleteCondition, bool saveScore)
    {
        gameSessionInfo = GetGameSessionInfo(gameCompleteCondition);
        if (saveScore)
            SaveSessionScore();
    }

    private void KeepWhenLeft(GameCompleteCondition condition)
    {
        LetLeave();
        endedBy = condition;
        World.Quitting += SaveBeforeReview;
        SceneLoader.Instance?.OnSceneChanged += SaveBeforeReview;
    }

    private void SaveBeforeReview()
    {
        LetLeave();
        if (ending is { IsRunning: true } || GetGameSessionInfo(endedBy) is { succeeded: true, score: > 0 })
            UpdateGameSessionInfo(endedBy, saveScore: true);
    }

    private void LetLeave()
    {
        World.Quitting -= SaveBeforeReview;
        SceneLoader.Instance?.OnSceneChanged -= SaveBeforeReview;
    }

    /// <summary>Begins the record of a new match.</summary>
    public void ResetGameSessionInfo()
    {
        gameSessionInfo = GetGameSessionInfo(GameCompleteCondition.Incomplete);
        SaveGameSession(gameSessionInfo);
    }

    /// <summary>Stores what the record earned the player, and makes it the last one.</summary>
    public void SaveSessionScore()
    {
        if (ScoreManager.Instance is not { } score || levelData is not { } level)
            return;
        if (trackPlayerScore && level.trackPlayerScore && gameSessionInfo.succeeded)
            StoreProgress(level, score);
        SaveGameSession(gameSessionInfo);
        OnEndGameSessionCaptured?.Invoke(gameSessionInfo);
    }

    public void SaveGameSession(GameSessionInfo info) => PlayerInfo.lastGameSessionInfo = info;

    private void StoreProgress(LevelData level, ScoreManager score)
    {
        var record = gameSessionInfo;
        bool isEndless = level.gameMode == GameMode.Endless;
        var progress = new LevelProgress
        {
            levelName = level.levelName,
            pass = true,
            scoreNoDifficulty = isEndless ? record.score : 0,
        };
        switch (record.difficulty)
        {
            case LevelSettings.Difficulty.Easy:
                (progress.scoreEasy, progress.objectiveStarUnlocksEasy) = (record.score, record.objectives);
                break;
            case LevelSettings.Difficulty.Normal:
                (progress.scoreNormal, progress.objectiveStarUnlocksNormal) = (record.score, record.objectives);
                break;
            case LevelSettings.Difficulty.Hard:
                (progress.scoreHard, progress.objectiveStarUnlocksHard) = (record.score, record.objectives);
                break;
        }
        ProgressManager.SetLevelProgress(progress);
        OnLevelProgressCaptured?.Invoke(progress);
        if (!ownRules.modsActive)
            score.CaptureLeaderboardScore(level, record.difficulty, ScoreManager.HasDifficulties(level), record.GetLeaderboardExtraData());
    }
}
