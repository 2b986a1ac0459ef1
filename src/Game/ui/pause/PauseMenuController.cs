using System.Globalization;

namespace Vorax.UI;

/// <summary>
/// Holds the game when the player asks for it, looks at another program or loses his gamepad. A wish that comes too early is
/// kept until it can be done. A running match goes on after a short countdown, anything else at once. Who listens hears of it
/// when the rig's state has changed.
/// </summary>
public sealed partial class PauseMenuController : Component
{
    private const double repauseDelay = 0.1;
    private const float unpauseDelay = 3;

    /// <summary>Off: nothing pauses.</summary>
    public bool pauseEnabled = true;

    // Parts of the menu; each may be missing.
    public List<UIButton> pauseMenuButtons = [];
    public UIButton? retryButton;
    public ITextElement? pauseWarningText;
    public ITextElement? unpauseCountdownText;
    public PauseMenuFullscreenController? fullscreenController;
    public LevelObjectivesMenuController? levelObjectivesMenuController;

    /// <summary>For whatever else belongs to the menu.</summary>
    public readonly AuthoredEvent<bool> onMenuVisible = new();

    private GrapplePlayer player = null!;
    private GrapplePlayer.PlayerState unpausedPlayerState;
    private double lastPauseTime = double.NegativeInfinity;
    private Routine? countdown;
    private bool wantsToPause;
    private bool wantsToResume;

    public event Action<bool>? OnPaused;

    public bool isPaused { get; private set; }

    /// <summary>The player reads what is to be done, and flies when he has read it. The board goes away for as long as he pauses.</summary>
    public bool isBriefed { get; set; }

    /// <summary>The player reads a menu. Time stands still for that only where he plays alone.</summary>
    public static bool holdsView => TimeManager.isPaused || EntityManager.Instance?.player.OrNone()?.pauseMenuController is { isPaused: true };

    /// <summary>The buttons act only while this is on.</summary>
    public bool inputEnabled { get; private set; } = true;

    private bool IsAllowed => pauseEnabled && BenchmarkManager.Instance is not { running: true };

    // Where no level is played there is no match that a pause could disturb.
    private bool isPauseValid =>
        IsAllowed
        && UnlockManager.Instance is not { isPlayingExperience: true }
        && (isBriefed || IsFlying);

    private bool IsFlying =>
        player.state is GrapplePlayer.PlayerState.Play or GrapplePlayer.PlayerState.PauseMenu
        && GameManager.Instance is null or { levelData: null } or { state: GameManager.GameState.Ready or GameManager.GameState.Active };

    // The last pause is still being blended out, or the match is about to begin.
    private bool CanPauseSoon =>
        IsAllowed
        && (isBriefed || (player.state == GrapplePlayer.PlayerState.Play && GameManager.Instance is not { state: GameManager.GameState.Complete }));

    /// <summary>Where many play together, or somebody flies through everything to look around, time goes on.</summary>
    private bool StopsTime => player is { canModifyTime: true, noClipActive: false };

    private bool IsJustDone => Clock.UnscaledTime - lastPauseTime < repauseDelay;

    private bool IsCountingDown => countdown is { IsRunning: true };

    // Where nobody waits for him, a menu would not help who looks away.
    private bool IsLeft => player.canModifyTime && World.Headset is not { HasFocus: true, IsWorn: true };

    private bool LacksGamepad => World.Actions.device == InputDevice.Gamepad && !World.Headset.Left.IsConnected;

    protected override void OnCreate() => player = Object.GetInParents<GrapplePlayer>(includeInactive: true)!;

    protected override void OnStart()
    {
        player.OnSceneBegun += Forget;
        ShowMenu(false);
    }

    protected override void OnDestroy() => player.OnSceneBegun -= Forget;

    protected override void OnFrame()
    {
        // A whole screen has its own way back.
        if (World.Headset.MenuButton.Pressed && !World.Shared<UIElements>().isListening && fullscreenController is not { isOpen: true })
            SetTimePause(!isPaused);
        if (IsLeft)
            HoldForReturn();
        else if (LacksGamepad)
            Pause();
        if (wantsToPause)
            PauseOncePossible();
        if (isPaused && pauseWarningText is not null)
            pauseWarningText.Text = LacksGamepad ? new LocalizableString("pause_menu_gamepad_not_connected").GetValue() : "";
        // A match that ended in the same moment must go on to its end; one that the player leaves must not.
        wantsToResume |= isPaused && !isPauseValid && !IsCountingDown && SceneLoader.Instance is not { loadingScene: true };
        if (!wantsToResume || (TimeManager.isPaused && !TimeManager.readyToUnpause))
            return;
        // Out of a whole screen the player has to come back first.
        if (fullscreenController is { isOpen: true })
            fullscreenController.Hide();
        else
            BeginResume();
    }

    private void HoldForReturn()
    {
        wantsToResume = false;
        if (IsCountingDown)
            CancelCountdown();
        else if (!isBriefed)
            Pause();
    }

    public void Pause()
    {
        if (!isPaused)
            SetTimePause(true);
    }

    /// <summary>He is needed elsewhere: whatever he reads goes away, out of a screen that just comes or goes a moment later.</summary>
    public void Close() => wantsToResume |= isPaused;

    public void Resume()
    {
        if (inputEnabled)
            SetTimePause(false);
    }

    /// <summary>Every pause and every resume comes through here. Called during the countdown it leads back to the menu.</summary>
    public void SetTimePause(bool paused)
    {
        if (paused && !isPaused)
            PauseOncePossible();
        else if (!IsJustDone && IsCountingDown)
            CancelCountdown();
        else if (!IsJustDone && !paused)
            wantsToResume = isPaused;
    }

    private void PauseOncePossible()
    {
        wantsToPause = CanPauseSoon;
        if (wantsToPause && isPauseValid && !TimeManager.isPaused && !IsJustDone)
            BeginPause();
    }

    private void BeginPause()
    {
        wantsToPause = false;
        unpausedPlayerState = player.state;
        player.SetPlayerState(GrapplePlayer.PlayerState.PauseMenu, releaseGrapples: false);
        lastPauseTime = Clock.UnscaledTime;
        isPaused = true;
        ShowMenu(true);
        OnPaused?.Invoke(true);
        if (StopsTime)
            TimeManager.Pause();
    }

    // A wish that comes while time is still coming to a halt waits for it.
    private void BeginResume()
    {
        wantsToResume = false;
        if (!isBriefed && GameManager.Instance is { isActive: true, isMultiplayer: false })
            countdown = StartRoutine(CountDown());
        else
            EndPause();
    }

    private IEnumerator<Wait> CountDown()
    {
        ShowMenu(false);
        int shown = 0;
        for (float left = unpauseDelay; left > 0; left -= Clock.UnscaledDeltaTime)
        {
            int seconds = (int)MathF.Ceiling(left);
            if (seconds != shown)
            {
                shown = seconds;
                ShowCountdown(seconds.ToString(CultureInfo.InvariantCulture));
                World.Sound.Post("UI_Countdown_Beep", Object);
            }
            yield return Wait.Frame;
        }
        ShowCountdown("");
        EndPause();
    }

    private void CancelCountdown()
    {
        countdown?.Stop();
        ShowCountdown("");
        lastPauseTime = Clock.UnscaledTime;
        ShowMenu(true);
    }

    private void ShowCountdown(string text)
    {
        if (unpauseCountdownText is not null)
            unpauseCountdownText.Text = text;
    }

    private void EndPause()
    {
        ShowMenu(false);
        if (player.state == GrapplePlayer.PlayerState.PauseMenu)
            player.SetPlayerState(unpausedPlayerState, releaseGrapples: false);
        isPaused = false;
        lastPauseTime = Clock.UnscaledTime;
        OnPaused?.Invoke(false);
        if (TimeManager.isPaused)
            TimeManager.Unpause();
    }

    /// <summary>A pause ends with the scene that it began in: time runs again by itself.</summary>
    private void Forget()
    {
        countdown?.Stop();
        ShowCountdown("");
        wantsToPause = wantsToResume = isBriefed = false;
        ShowMenu(false);
        if (!isPaused)
            return;
        isPaused = false;
        OnPaused?.Invoke(false);
    }
}
