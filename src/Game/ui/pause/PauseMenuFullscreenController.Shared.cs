namespace Vorax.UI;

// Where many play together nobody is taken out of the world: the screen comes before his eyes, and his body stays where others see it.
public sealed partial class PauseMenuFullscreenController
{
    /// <summary>Seconds that a screen takes to sink back.</summary>
    private const float SinkTime = 0.25f;

    /// <summary>A place that has a shop brings it along, and takes it away again.</summary>
    public MenuControllerBase? shopController;

    /// <inheritdoc cref="ShowSettings"/>
    public bool ShowShop() => Show(Menu.Shop);

    private IEnumerator<Wait> HangUp(MenuControllerBase screen)
    {
        yield return Wait.Frame;
        OnShowReady?.Invoke();
        screen.Object.SetActive(true);
        // New controls have their first step before they are shown.
        yield return Wait.Frame;
        screen.StartRoutine(screen.DoShowAnimation());
        yield return Wait.Frame;
        OnShowComplete?.Invoke();
        isVisible = true;
    }

    private IEnumerator<Wait> TakeDown(MenuControllerBase screen)
    {
        screen.StartRoutine(screen.DoHideAnimation());
        SetLayerOpen(screen, false);
        OnHideReady?.Invoke();
        yield return Wait.RealSeconds(SinkTime);
        OnHideComplete?.Invoke();
        screen.Object.SetActive(false);
        isVisible = false;
    }
}
