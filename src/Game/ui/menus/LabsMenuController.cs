namespace Vorax.UI;

/// <summary>The ways to other players: a server by its address, or one that the matchmaker finds.</summary>
public sealed class LabsMenuController : MenuControllerBase
{
    public List<UIButton> navigationButtons = [];

    /// <summary>By address, against each other, together: in this order.</summary>
    public UIButtonGroup levelButtonGroup = null!;

    public static int lastSelectedLevelButtonIndex
    {
        get => World.Current.Shared<Memory>().LastSelected;
        set => World.Current.Shared<Memory>().LastSelected = value;
    }

    protected override void OnStart()
    {
        for (int i = 0; i < levelButtonGroup.buttons.Count; i++)
        {
            int index = i;
            levelButtonGroup.buttons[i].onToggled.Add(active => Remember(index, active));
        }
        StartRoutine(DoHideAnimation());
    }

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        navigationButtons.ForEach(button => button.SetVisible(visible));
        levelButtonGroup.SetVisible(visible);
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        SetVisible(true);
        levelButtonGroup.SetToggled(lastSelectedLevelButtonIndex);
        yield return Wait.Frame;
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        SetVisible(false);
        yield return Wait.Frame;
    }

    public void PlaySelectedLevel()
    {
        var levels = LevelManager.Instance;
        switch (levelButtonGroup.buttons.FindIndex(static button => button.toggled))
        {
            case 0:
                levels.LoadMultiplayerStaticIP();
                break;
            case 1:
                levels.LoadMultiplayerWithMatchmaking(MatchmakingManager.MatchmakingConfigurations.PVP);
                break;
            case 2:
                levels.LoadMultiplayerWithMatchmaking(MatchmakingManager.MatchmakingConfigurations.Freeroam);
                break;
        }
    }

    private void Remember(int index, bool active)
    {
        if (isVisible && active)
            lastSelectedLevelButtonIndex = index;
    }

    private sealed class Memory
    {
        /// <summary>Together: whoever has no address gets there by one button.</summary>
        public int LastSelected = 2;
    }
}
