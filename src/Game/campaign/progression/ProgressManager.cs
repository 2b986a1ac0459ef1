namespace Vorax.Campaign;

/// <summary>How far the player has come.</summary>
public static class ProgressManager
{
    /// <summary>The player has flown a lesson to its end.</summary>
    public static event Action? OnTutorialComplete
    {
        add => World.Current.Shared<Listeners>().TutorialComplete += value;
        remove => World.Current.Shared<Listeners>().TutorialComplete -= value;
    }

    private static List<LevelData> ActiveLevels => LevelManager.Instance.GetActiveGameModeLevels();

    private static List<LevelData> AdventureLevels => LevelManager.Instance.adventureLevels.levelList;

    /// <summary>The difficulty that the player chose last.</summary>
    public static LevelSettings.Difficulty GetDifficulty() => PersistentData.data.difficulty;

    public static void SetDifficulty(LevelSettings.Difficulty difficulty) => PersistentData.data.difficulty = difficulty;

    public static bool GetTutorialProgress() => PersistentData.data.isTutorialCompleted;

    /// <summary>No lesson stands between the player and the game any more, whether he has flown it or not. Also saves.</summary>
    public static void SetTutorialProgress(bool completed)
    {
        PersistentData.data.isTutorialCompleted = completed;
        PersistentData.Save();
    }

    public static bool hasFlownLesson => PersistentData.data.hasFlownLesson;

    /// <summary>Also saves.</summary>
    public static void SetLessonFlown()
    {
        PersistentData.data.hasFlownLesson = true;
        PersistentData.Save();
        World.Current.Shared<Listeners>().TutorialComplete?.Invoke();
    }

    public static StoryProgress GetStoryProgress() => PersistentData.data.storyProgress;

    public static void SetStoryProgress(StoryProgress completedSection) => PersistentData.data.storyProgress = completedSection;

    public static LevelProgress? GetLevelProgress(LevelData? level) => level is null ? null : GetLevelProgress(level.levelName);

    /// <summary>What is stored, or an empty record that is not.</summary>
    public static LevelProgress GetLevelProgress(string levelName) => PersistentData.data.GetLevelProgress(levelName);

    /// <summary>Adds a result to what is stored, and saves.</summary>
    public static void SetLevelProgress(LevelProgress progress) => PersistentData.data.SetLevelProgress(progress, save: true);

    public static bool HasPassedLevel(LevelData? level) => GetLevelProgress(level) is { pass: true };

    /// <summary>All stars of all levels; an objective reached at several difficulties counts once.</summary>
    public static int GetTotalLevelStars()
    {
        int stars = 0;
        foreach (var level in ActiveLevels)
        {
            var progress = GetLevelProgress(level.levelName);
            for (int i = 0; i < level.objectives.Count; i++)
                stars += progress.HasStar(i) ? 1 : 0;
        }
        return stars;
    }

    public static bool GetObjectiveStatus(ObjectiveData objectiveData) =>
        ActiveLevels.Find(level => level.objectives.Contains(objectiveData)) is { } level
        && GetLevelProgress(level.levelName).HasStar(level.objectives.IndexOf(objectiveData));

    /// <summary>A level opens with enough stars and once the one before it was passed.</summary>
    public static bool HasUnlockedLevel(LevelData? level)
    {
        if (level is null || GetTotalLevelStars() < level.starRequirement)
            return false;
        if (level.opensAfter is { } before)
            return HasPassedLevel(before);
        int index = ActiveLevels.IndexOf(level);
        return index < 1 || HasPassedLevel(ActiveLevels[index - 1]);
    }

    public static LevelData? GetLastUnlockedLevel() => AdventureLevels.FindLast(HasUnlockedLevel);

    /// <summary>The place after the last level that was passed; 0 when none was.</summary>
    public static int GetLastCompletedLevelIndex() => AdventureLevels.FindLastIndex(HasPassedLevel) + 1;

    private sealed class Listeners
    {
        public Action? TutorialComplete;
    }
}
