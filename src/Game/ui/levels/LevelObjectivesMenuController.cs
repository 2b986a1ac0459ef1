using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.UI;

/// <summary>
/// The side objectives of one level with their stars: from what is stored, or from a match, where a star that was earned before
/// stays.
/// </summary>
public sealed class LevelObjectivesMenuController : LevelPanel
{
    // Each may be missing.
    public TextLocalizationController? titleText;
    public ITextElement? userScoreText;
    public TextLocalizationController? levelCompleteText;
    public TextLocalizationController? difficultyText;
    public GameModeLabel? gameModeLabel;

    /// <summary>Star i shows objective i.</summary>
    public List<UIObjectiveStar> objectiveStars = [];

    /// <summary>For whatever else belongs to the panel.</summary>
    public readonly AuthoredEvent<bool> onVisible = new();

    /// <summary>Whether the shown level was ever passed.</summary>
    public readonly AuthoredEvent<bool> onPassed = new();

    private bool isPassed;

    public LevelData? selectedLevel { get; private set; }

    public LevelProgress selectedLevelProgress { get; private set; } = new();

    public List<ObjectiveInfo> selectedObjectivesInfo { get; private set; } = [];

    public bool visible { get; private set; } = true;

    protected override void OnStart() => LevelSettings.OnDifficultyChanged += LevelSettings_OnDifficultyChanged;

    protected override void OnDestroy() => LevelSettings.OnDifficultyChanged -= LevelSettings_OnDifficultyChanged;

    private void LevelSettings_OnDifficultyChanged(Difficulty difficulty) => SetObjectiveInfo(selectedLevel);

    public override void SetVisible(bool visible) => SetVisible(visible, reloadObjectives: true);

    /// <param name="reloadObjectives">Off: it shows again what it showed.</param>
    public void SetVisible(bool visible, bool reloadObjectives)
    {
        this.visible = visible;
        base.SetVisible(visible);
        animator?.Advance(0);
        gameModeLabel?.SetVisible(visible);
        onVisible.Raise(visible);
        if (!visible)
            objectiveStars.ForEach(static star => star.SetVisible(false));
        else if (reloadObjectives)
            SetObjectiveInfo(selectedLevel);
        else if (selectedLevel is { } level)
            Show(level);
    }

    /// <summary>What is stored.</summary>
    public void SetObjectiveInfo(LevelData? level)
    {
        if (level is null)
            return;
        selectedLevelProgress = ProgressManager.GetLevelProgress(level.levelName);
        isPassed = selectedLevelProgress.pass;
        selectedObjectivesInfo = GenerateObjectiveInfoList(level.objectives, LevelSettings.difficulty, null);
        Show(level);
    }

    /// <summary>What a match has brought.</summary>
    public void SetObjectiveInfo(GameSessionInfo? record)
    {
        if (record?.levelData is not { } level)
            return;
        selectedLevelProgress = ProgressManager.GetLevelProgress(level.levelName);
        // A survival that has lasted long enough is won, also for whoever leaves it: it has no end but his own.
        isPassed = selectedLevelProgress.pass || record is { levelData.gameMode: GameManager.GameMode.Survival, succeeded: true };
        selectedObjectivesInfo = GenerateObjectiveInfoList(level.objectives, record.difficulty, record.objectives)
            .ConvertAll(row => level.objectives[row.index] is { displayProgress: true } objective
                ? row with { objectiveProgress = objective.GetProgress(record) }
                : row);
        Show(level);
    }

    private List<ObjectiveInfo> GenerateObjectiveInfoList(List<ObjectiveData> objectives, Difficulty difficulty, List<bool>? gameAchieved)
    {
        var stored = difficulty.Choose(
            selectedLevelProgress.objectiveStarUnlocksEasy,
            selectedLevelProgress.objectiveStarUnlocksNormal,
            selectedLevelProgress.objectiveStarUnlocksHard);
        var rows = new List<ObjectiveInfo>();
        for (int i = 0; i < objectives.Count; i++)
        {
            // Authors may leave a place empty: the others keep their stars.
            if (objectives[i] is { } objective)
                rows.Add(new ObjectiveInfo(i, objective.GetObjectiveName(), stored.ElementAtOrDefault(i) || gameAchieved?.ElementAtOrDefault(i) is true));
        }
        return rows;
    }

    private void Show(LevelData level)
    {
        selectedLevel = level;
        if (userScoreText is not null)
            userScoreText.Text = NumberFormatUtility.Score(BestScore);
        levelCompleteText?.SetStringId(isPassed ? "objectives_level_complete_label" : "objectives_level_incomplete_label");
        onPassed.Raise(isPassed);
        gameModeLabel?.SetGameMode(level.gameMode);
        difficultyText?.SetStringId(LocalizationManager.GetDifficultySettingsId(LevelSettings.difficulty));
        titleText?.SetStringId(selectedObjectivesInfo.Count == 0 ? "objectives_no_side_objectives_label" : "objectives_side_objectives_label");
        for (int i = 0; i < objectiveStars.Count; i++)
            ShowStar(objectiveStars[i], selectedObjectivesInfo.Find(row => row.index == i));
    }

    private long BestScore =>
        LevelSettings.difficulty.Choose(selectedLevelProgress.scoreEasy, selectedLevelProgress.scoreNormal, selectedLevelProgress.scoreHard);

    private void ShowStar(UIObjectiveStar star, ObjectiveInfo? row)
    {
        star.SetVisible(visible && row is not null);
        if (row is null)
            return;
        var text = row.title.Clone();
        text.append = row.objectiveProgress switch
        {
            null => "",
            { targetFormatted: "" } progress => $" ({progress.progressFormatted})",
            var progress => $" ({progress.progressFormatted}/{progress.targetFormatted})",
        };
        star.SetObjectiveText(text);
        star.SetAchieved(row.achieved);
    }

    /// <param name="index">The place of the objective in the level's list.</param>
    public sealed record ObjectiveInfo(int index, LocalizableString title, bool achieved)
    {
        /// <summary>How far the match has come; none where that is not told.</summary>
        public ObjectiveData.ObjectiveProgress? objectiveProgress { get; init; }
    }
}
