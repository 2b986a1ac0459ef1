#if DEBUG
using Vorax.Content.Progress;

namespace Vorax.Content.Match;

/// <summary>
/// Keys of developers' builds in a match: F5 begins the scene anew, F6 plays the review of a match that was won, F11 and F12 those of one against others and between teams, F7 presents a tip, F8 tries the
/// tint of slow motion, F9 and F10 start the first and the last level.
/// </summary>
internal sealed class DeveloperKeys : Component
{
    private ResetLevel reset = null!;
    private LevelReviewDebug review = null!;

    public static void Add(GameObject root)
    {
        var made = new GameObject("Developer keys", root);
        var keys = made.Add<DeveloperKeys>();
        keys.reset = made.Add<ResetLevel>();
        keys.review = made.Add<LevelReviewDebug>();
        var levels = made.Add<LevelLoadKeyboardShortcuts>().shortcutKeys;
        var all = LevelManager.Instance.adventureLevels.levelList;
        if (all.Count > 0)
            levels.AddRange([new(all[0], Control.F9), new(all[^1], Control.F10)]);
    }

    protected override void OnFrame()
    {
        if (World.Devices[Control.F5].Pressed)
            reset.RestartLevel();
        if (World.Devices[Control.F6].Pressed)
            Review(GameManager.Instance?.levelData);
        if (World.Devices[Control.F11].Pressed)
            Review(new LevelData { gameMode = GameManager.GameMode.Deathmatch });
        if (World.Devices[Control.F12].Pressed)
            Review(new LevelData { gameMode = GameManager.GameMode.ShardCapture });
        if (World.Devices[Control.F7].Pressed)
            new GameObject("Try a tip", Object).Add<UnlockTesting>().unlockExperiencePrefab = UnlockTemplates.ShardTip;
        if (World.Devices[Control.F8].Pressed && Get<ColorFilterTesting>() is null)
            Object.Add<ColorFilterTesting>().key = Control.F8;
    }

    private void Review(LevelData? level)
    {
        review.levelReviewSequenceController = GameManager.Instance?.levelReviewSequenceController;
        review.debugGameSessionInfo = new GameSessionInfo
        {
            levelData = level,
            gameCompleteState = GameManager.GameCompleteCondition.LevelComplete,
            score = 123_456,
            shards = 42,
            gameDuration = 95,
            redTeamScore = 31,
            blueTeamScore = 24,
            xpReward = 6500,
            creditsReward = 120,
            playerLevelPrevious = new PlayerLevel(1750, 3),
            playerLevel = new PlayerLevel(1750, 4),
        };
        // The boards stand before the start.
        EntityManager.Instance?.player?.StopPlayerImmediate(unhookGrapples: true);
        SpawnManager.Instance?.MovePlayerToStartPosition();
        review.PlayLevelReview();
    }
}
#endif
