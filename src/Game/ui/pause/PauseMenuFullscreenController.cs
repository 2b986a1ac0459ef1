namespace Vorax.UI;

/// <summary>
/// Shows a whole screen during a pause: behind a fade the player is taken to a place of its own and brought back
/// afterwards, without having moved.
/// </summary>
public sealed partial class PauseMenuFullscreenController : Component
{
    public enum Menu
    {
        None = 0,
        Settings = 1,
        Codex = 2,
        Shop = 3,
    }

    public GameObject goBackgroundSphere = null!;
    public MenuControllerBase settingsController = null!;
    public MenuControllerBase? codexController;

    private GrapplePlayer player = null!;
    private Routine? animationRoutine;
    private bool changedPlayersPosition;
    private Vector3 originalPlayerPosition;
    private Quaternion originalPlayerRotation;
    private bool originalPlayerRigidbodyInterpolation;
    private Vector3 home;

    /// <summary>The view is covered; the pause menu can go.</summary>
    public event Action? OnShowReady;

    public event Action? OnShowComplete;

    /// <summary>The view is covered and the player back in place; the pause menu can come again.</summary>
    public event Action? OnHideReady;

    public event Action? OnHideComplete;

    public bool isVisible { get; private set; }

    public Menu visibleMenu { get; private set; }

    /// <summary>A screen is there, or on its way in or out.</summary>
    public bool isOpen => isVisible || visibleMenu != Menu.None;

    private bool IsBusy => animationRoutine is { IsRunning: true };

    protected override void OnCreate() => player = World.FindAny<GrapplePlayer>(includeInactive: true)!;

    protected override void OnStart()
    {
        home = Position;
        player.OnSceneBegun += Forget;
        Forget();
    }

    protected override void OnDestroy() => player.OnSceneBegun -= Forget;

    /// <returns>False while another screen is there, comes or goes.</returns>
    public bool ShowSettings() => Show(Menu.Settings);

    /// <inheritdoc cref="ShowSettings"/>
    public bool ShowCodex() => Show(Menu.Codex);

    public void Hide()
    {
        if (IsBusy || ScreenOf(visibleMenu) is not { } screen)
            return;
        visibleMenu = Menu.None;
        animationRoutine = StartRoutine(player.canModifyTime ? HideAnim(screen) : TakeDown(screen));
    }

    private bool Show(Menu menu)
    {
        if (IsBusy || isOpen || ScreenOf(menu) is not { } screen)
            return false;
        visibleMenu = menu;
        SetLayerOpen(screen, true);
        animationRoutine = StartRoutine(player.canModifyTime ? ShowAnim(screen) : HangUp(screen));
        return true;
    }

    /// <summary>Nothing below the screen can be used, whoever opened it; afterwards the focus is where it was.</summary>
    private static void SetLayerOpen(MenuControllerBase screen, bool open) =>
        screen.Object.GetInParents<UILayer>(includeInactive: true)?.SetOpen(open);

    private MenuControllerBase? ScreenOf(Menu menu) => menu switch
    {
        Menu.Settings => settingsController,
        Menu.Codex => codexController,
        Menu.Shop => shopController,
        _ => null,
    };

    private IEnumerator<Wait> ShowAnim(MenuControllerBase screen)
    {
        yield return ScreenFade.Instance.FadeOut(-1);
        OnShowReady?.Invoke();
        goBackgroundSphere.SetActive(true);
        TranslatePlayer();
        // Whoever looked up or down goes on doing so; the screen comes to where he looks.
        Object.Rotation = player.hmdTransform.Rotation;
        yield return Wait.EndOfFrame;
        ScreenFade.Instance.FadeIn(-1);
        yield return Wait.EndOfFrame;
        screen.Object.SetActive(true);
        // New controls have their first step before they are shown.
        yield return Wait.Frame;
        screen.StartRoutine(screen.DoShowAnimation());
        yield return Wait.RealSeconds(ScreenFade.defaultFadeTime);
        OnShowComplete?.Invoke();
        isVisible = true;
    }

    private IEnumerator<Wait> HideAnim(MenuControllerBase screen)
    {
        yield return ScreenFade.Instance.FadeOut(-1);
        screen.StartRoutine(screen.DoHideAnimation());
        RestorePlayer();
        yield return Wait.EndOfFrame;
        goBackgroundSphere.SetActive(false);
        yield return Wait.EndOfFrame;
        SetLayerOpen(screen, false);
        OnHideReady?.Invoke();
        yield return Wait.EndOfFrame;
        yield return ScreenFade.Instance.FadeIn(-1);
        OnHideComplete?.Invoke();
        screen.Object.SetActive(false);
        isVisible = false;
    }

    /// <summary>Puts the eyes where this object is, looking along the z axis. The first place is the one to come back to.</summary>
    public void TranslatePlayer()
    {
        var rig = player.Object;
        if (!changedPlayersPosition)
        {
            (originalPlayerPosition, originalPlayerRotation) = (rig.Position, rig.Rotation);
            originalPlayerRigidbodyInterpolation = player.rigidbody!.Interpolate;
        }
        changedPlayersPosition = true;
        player.rigidbody!.Interpolate = false;
        ShowHands(false);
        float yawOfHead = Maths.ToEuler(player.hmdTransform.Rotation).Y;
        rig.Rotation = Maths.Euler(0, -yawOfHead, 0) * rig.Rotation;
        rig.Position += Position - player.hmdTransform.Position;
    }

    public void RestorePlayer()
    {
        if (!changedPlayersPosition)
            return;
        changedPlayersPosition = false;
        ShowHands(true);
        player.Object.SetPose(originalPlayerPosition, originalPlayerRotation);
        player.rigidbody!.Interpolate = originalPlayerRigidbodyInterpolation;
    }

    private void ShowHands(bool shown)
    {
        foreach (var hand in player.playerHands)
            hand.isVisible = shown;
    }

    // Another scene has its own place for the player.
    private void Forget()
    {
        animationRoutine?.Stop();
        if (changedPlayersPosition)
            ShowHands(true);
        changedPlayersPosition = false;
        visibleMenu = Menu.None;
        isVisible = false;
        SetLayerOpen(settingsController, false);
        // Before the eyes of who looks at it, it may have been carried anywhere.
        Position = home;
        goBackgroundSphere.SetActive(false);
        settingsController.Object.SetActive(false);
        codexController?.Object.SetActive(false);
    }
}
