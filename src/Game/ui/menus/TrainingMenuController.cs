namespace Vorax.UI;

/// <summary>Lessons, and the sandbox with its places. Both open with levels of the campaign.</summary>
public sealed class TrainingMenuController : MenuControllerBase
{
    /// <summary>The first two buttons; those behind them are single lessons.</summary>
    public enum SelectedLevel
    {
        Tutorial = 0,
        Sandbox = 1,
    }

    public List<UIButton> navigationButtons = [];
    public UIButtonGroup levelButtonGroup = null!;

    /// <summary>Behind the buttons after the first two.</summary>
    public IReadOnlyList<LevelData> lessons = [];
    public UIButtonGroup environmentButtonGroup = null!;

    /// <summary>One for each button of a place.</summary>
    public IReadOnlyList<LevelData> environments = [];
    public LevelModsMenuController? levelModsMenuController;
    public LevelDifficultyMenuController? levelDifficultyMenuController;

    private static Memory Last => World.Current.Shared<Memory>();

    private bool isSandbox => SelectedIndex(levelButtonGroup) == (int)SelectedLevel.Sandbox;

    protected override void OnStart()
    {
        Remember(levelButtonGroup, static index => Last.Level = index);
        Remember(environmentButtonGroup, static index => Last.Environment = index);
        foreach (var button in levelButtonGroup.buttons)
            button.onToggled.Add(_ => ShowSandbox(isVisible && isSandbox));
        SetVisible(false);
    }

    private void Remember(UIButtonGroup group, Action<int> write)
    {
        for (int i = 0; i < group.buttons.Count; i++)
        {
            int index = i;
            group.buttons[i].onPressed.Add(() =>
            {
                if (isVisible)
                    write(index);
            });
        }
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        SetVisible(true);
        Last.Level = Choose(levelButtonGroup, Last.Level);
        Last.Environment = Choose(environmentButtonGroup, Last.Environment);
        yield break;
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        SetVisible(false);
        yield break;
    }

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        foreach (var button in navigationButtons)
            button.SetVisible(visible);
        levelButtonGroup.SetVisible(visible);
        if (visible)
            UpdateUnlocks();
        ShowSandbox(visible && isSandbox);
    }

    private void ShowSandbox(bool shown)
    {
        environmentButtonGroup.SetVisible(shown);
        levelModsMenuController?.SetVisible(shown);
        levelDifficultyMenuController?.SetVisible(shown);
    }

    /// <summary>Plays what is switched on.</summary>
    public void PlaySelectedLevel()
    {
        int level = SelectedIndex(levelButtonGroup);
        if (level == (int)SelectedLevel.Tutorial)
            LevelManager.Instance.LoadTutorial();
        else if (level == (int)SelectedLevel.Sandbox)
            LevelManager.Instance.LoadSandbox(environments[SelectedIndex(environmentButtonGroup)]);
        else
            LevelManager.Instance.LoadTutorial(lessons[level - (int)SelectedLevel.Sandbox - 1]);
    }

    private void UpdateUnlocks()
    {
        for (int i = 0; i < environments.Count; i++)
            SetOpen(environmentButtonGroup.buttons[i], environments[i]);
        for (int i = 0; i < lessons.Count; i++)
            SetOpen(levelButtonGroup.buttons[i + (int)SelectedLevel.Sandbox + 1], lessons[i]);
    }

    private static void SetOpen(UIButton button, LevelData level)
    {
        bool isOpen = ProgressManager.HasUnlockedLevel(level);
        button.SetEnabled(isOpen);
        if (button is UILevelSelectButton select)
            select.locked = !isOpen;
    }

    // What was chosen last may have closed since.
    private static int Choose(UIButtonGroup group, int index)
    {
        int chosen = group.buttons[index].isEnabled ? index : 0;
        group.SetToggled(chosen);
        return chosen;
    }

    private static int SelectedIndex(UIButtonGroup group) => group.buttons.FindIndex(static button => button.toggled);

    private sealed class Memory
    {
        public int Level;
        public int Environment;
    }
}
