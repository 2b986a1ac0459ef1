namespace Vorax.UI;

/// <summary>The first screen of the main menu.</summary>
public sealed class MainMenuController : MenuControllerBase
{
    public List<UIButton> buttons = [];

    public void QuitGame() => SceneLoader.Instance?.QuitGame();

    /// <summary>In the player's own browser.</summary>
    public void OpenMutliplayerBetaURL()
    {
        ServiceAddresses.Instance.OpenBetaPage();
        AnalyticsManager.Instance?.MultiplayerBetaURLOpened();
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        foreach (var button in buttons)
            button.SetVisible(true);
        yield return Wait.Run(base.DoShowAnimation());
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        foreach (var button in buttons)
            button.SetVisible(false);
        yield return Wait.Run(base.DoHideAnimation());
    }
}
