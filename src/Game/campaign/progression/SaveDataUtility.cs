namespace Vorax.Campaign;

/// <summary>Fills or empties the player's progress in one go.</summary>
public static class SaveDataUtility
{
    /// <summary>As if everything had been played. Scores and stars stay to be earned.</summary>
    public static void CompleteAll(bool includingStory)
    {
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
            PersistentData.data.SetLevelProgress(new() { levelName = level.levelName, pass = true }, save: false);
        PersistentData.data.isTutorialCompleted = PersistentData.data.hasFlownLesson = true;
        SetUnlocks(true);
        CodexProgressManager.CompleteProgress();
        if (includingStory)
            ProgressManager.SetStoryProgress(StoryProgress.CreditsPlayed);
        PersistentData.Save();
    }

    /// <summary>Back to a new player, in the language that was chosen.</summary>
    public static void ClearAll()
    {
        // Whoever does so in a pause may end the program there: nothing of that match comes back.
        GameManager.Instance?.trackPlayerScore = false;
        PersistentData.data.isTutorialCompleted = PersistentData.data.hasFlownLesson = false;
        PersistentData.data.understoodHints.Clear();
        SetUnlocks(false);
        CodexProgressManager.ClearProgress();
        ProgressManager.SetStoryProgress(StoryProgress.NotStarted);
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        ProgressManager.SetDifficulty(LevelSettings.Difficulty.Normal);
        DebugSequenceProcessor.Reset();
        GameSettingsManager.ResetToDefault();
        World.Current.Actions.settings.Reset();
        PersistentData.data.ClearCosmeticData();
        PersistentData.data.ClearAllLevelProgress();
    }

    private static void SetUnlocks(bool isUnlocked)
    {
        foreach (var unlock in PersistentData.data.unlocks)
            unlock.isUnlocked = isUnlocked;
        UnlockManager.Instance?.levelEndUnlocks.Clear();
    }
}
