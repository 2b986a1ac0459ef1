/*
 * Unlocks when a captured match record names this level and was played at this difficulty. Wins
 * from earlier sessions count through IsProven, which reads the stored progress instead of waiting
 * for an event.
 */
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Campaign;

/// <summary>For winning a level at one difficulty.</summary>
public sealed class LevelCompletion(string levelName, Difficulty difficulty) : SceneAchievement<GameManager>
{
    public override string apiName { get; } = $"Level_Complete_{levelName}_{difficulty}";

    /// <summary>
    /// A pass alone is not enough: a level passed with only a normal score proves Normal, but
    /// neither Easy nor Hard.
    /// </summary>
    protected override bool IsProven =>
        ProgressManager.GetLevelProgress(levelName) is { pass: true } best && difficulty.Choose(best.scoreEasy, best.scoreNormal, best.scoreHard) > 0;

    protected override GameManager? Current => GameManager.Instance;

    protected override void Listen(GameManager manager) => manager.OnLevelProgressCaptured += GameManager_OnLevelProgressCaptured;

    protected override void StopListening(GameManager manager) => manager.OnLevelProgressCaptured -= GameManager_OnLevelProgressCaptured;

    private void GameManager_OnLevelProgressCaptured(LevelProgress progress)
    {
        // With a scoreNormal of 1200 and a scoreEasy of 0 the record counts as Normal; with no
        // score above 0 it counts as Easy.
        if (progress.levelName == levelName && PlayedDifficulty(progress) == difficulty)
            Unlock();
    }

    // The record of a match holds only the score of the difficulty that was played.
    private static Difficulty PlayedDifficulty(LevelProgress progress) => progress switch
    {
        { scoreEasy: > 0 } => Difficulty.Easy,
        { scoreNormal: > 0 } => Difficulty.Normal,
        { scoreHard: > 0 } => Difficulty.Hard,
        _ => Difficulty.Easy,
    };
}
