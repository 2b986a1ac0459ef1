using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Campaign;

// Whoever fails again and again, or is not hurt at all, is offered another difficulty.
public sealed partial class LevelReviewSequenceController
{
    private const int FailuresBetweenAdvice = 3;

    /// <summary>Who takes less damage than this finds a level easy.</summary>
    private const float HardlyHurt = 5;

    // Another try is a new scene, so these must outlive it.
    private static Attempts Past => World.Current.Shared<Attempts>();

    /// <summary>Offers another difficulty when there is a reason, and goes on after the answer.</summary>
    public void ShowDifficultyAdjustment(GameSessionInfo gameSessionInfo, Action onComplete)
    {
        if (difficultyAdjustmentController is { } dialog
            && GameSettingsManager.showDifficultyAdjustmentsUI
            && gameSessionInfo.levelData?.gameMode is not (null or GameManager.GameMode.Sandbox or GameManager.GameMode.Tutorial or GameManager.GameMode.Endless)
            && RecommendNewDifficultySetting(gameSessionInfo, out var current, out var recommended))
        {
            FreePlayerForMenu();
            dialog.SetActive(true, current, recommended, onComplete);
        }
        else
        {
            onComplete();
        }
    }

    /// <returns>Whether the advice differs from the present difficulty.</returns>
    public static bool RecommendNewDifficultySetting(GameSessionInfo gameSessionInfo, out Difficulty current, out Difficulty recommended)
    {
        var level = gameSessionInfo.levelData!;
        var past = Past;
        bool hasFailedAgain = !gameSessionInfo.succeeded && past.LastLevelName == level.levelName;
        past.TimesLevelRestarted = hasFailedAgain ? past.TimesLevelRestarted + 1 : 0;
        past.LastLevelName = level.levelName;

        current = recommended = gameSessionInfo.difficulty;
        if (past.TimesLevelRestarted % FailuresBetweenAdvice == FailuresBetweenAdvice - 1 && current > Difficulty.Easy)
            recommended = current - 1;
        else if (gameSessionInfo.succeeded && IsTooEasy(gameSessionInfo, level))
            recommended = current + 1;
        return recommended != current;
    }

    private static bool IsTooEasy(GameSessionInfo match, LevelData level)
    {
        if (match.difficulty != Difficulty.Easy
            || match.falls > 0
            || level.gameMode == GameManager.GameMode.Collection
            || level == LevelManager.Instance.adventureLevels.levelList.FirstOrDefault())
            return false;
        float damage = 0;
        foreach (var report in match.damageReports)
            damage += report.damagedEntity == typeof(GrapplePlayer) ? report.damage : 0;
        return damage < HardlyHurt;
    }

    private sealed class Attempts
    {
        /// <summary>Failures of one level in a row.</summary>
        public int TimesLevelRestarted;
        public string LastLevelName = "";
    }
}
