/*
 * Carries out the buttons of the pause menu and shows or hides the menu itself. The buttons act
 * only while inputEnabled is on; a reload, a quit or an opened screen switches it off, so a second
 * press does nothing until ShowMenu switches it on again. Settings, codex and shop go through
 * LeaveFor, which lets the screen controller's events hide the menu and bring it back.
 */
namespace Vorax.UI;

// What the buttons of the menu do.
public sealed partial class PauseMenuController
{
    private static bool IsShared => HeadlessNetworkManager.singleton is not null;

    private static PlayerAvatar? OwnAvatar => EntityManager.Instance?.localMultiplayerAvatar;

    private static bool CanRetry => IsShared ? OwnAvatar is not null : PlayerInfo.lastGameSessionInfo?.levelData is not null;

    private IShownEvent? Event => player.hudController?.gameEvent;

    /// <summary>What one begins anew: the level; where many play together oneself, unless one is in the middle of an event.</summary>
    public string retryTextId => !IsShared ? "pause_menu_restart" : Event is null ? "pause_menu_respawn" : "pause_menu_quit_event";

    public void Retry()
    {
        if (!inputEnabled || !CanRetry)
            return;
        if (IsShared)
            BeginAnew(OwnAvatar!);
        else
            RetryLevel();
    }

    private void BeginAnew(PlayerAvatar avatar)
    {
        if (Event is { } shared)
            shared.Quit();
        else
            avatar.AskToRespawn();
        // SetTimePause only notes the wish to resume; OnFrame carries it out.
        SetTimePause(false);
    }

    private void RetryLevel()
    {
        inputEnabled = false;
        LevelManager.Instance.ReloadLevel();
    }

    public void QuitToMenu()
    {
        if (!inputEnabled)
            return;
        inputEnabled = false;
        if (HeadlessNetworkManager.singleton is { } session)
            session.ReturnToMainMenu();
        else
            LevelManager.Instance.LoadMainMenu();
    }

    public void ShowSettings() => LeaveFor(fullscreenController is { } fullView ? fullView.ShowSettings : null);

    public void ShowCodex() => LeaveFor(fullscreenController is { } fullView ? fullView.ShowCodex : null);

    public void ShowShop() => LeaveFor(fullscreenController is { } fullView ? fullView.ShowShop : null);

    private void LeaveFor(Func<bool>? show)
    {
        // Testing show opens the screen, so it must come last, after the pause and the input are
        // checked. Null, where there is no screen controller, counts as a refusal and leaves the
        // menu usable.
        if (!isPaused || !inputEnabled || show?.Invoke() is not true)
            return;
        inputEnabled = false;
        // Still in time after the screen was opened, because each show routine waits for a fade or
        // a frame before it raises OnShowReady.
        fullscreenController!.OnShowReady += HidePauseMenu;
        fullscreenController.OnHideReady += ShowPauseMenu;
    }

    private void HidePauseMenu()
    {
        fullscreenController!.OnShowReady -= HidePauseMenu;
        ShowButtons(false);
    }

    private void ShowPauseMenu()
    {
        fullscreenController!.OnHideReady -= ShowPauseMenu;
        // A close asked for while the screen was open keeps the buttons hidden; OnFrame then goes
        // on to resume.
        ShowMenu(isPaused && !wantsToResume);
    }

    private void ShowMenu(bool shown)
    {
        inputEnabled = true;
        retryButton?.SetEnabled(CanRetry);
        ShowButtons(shown);
    }

    // How far the match has come.
    private void ShowObjectives(bool shown)
    {
        if (levelObjectivesMenuController is not { } objectives)
            return;
        var record = shown ? GameManager.Instance?.GetActiveGameSessionInfo() : null;
        objectives.SetObjectiveInfo(record);
        objectives.SetVisible(record?.levelData is { objectives.Count: > 0 }, reloadObjectives: false);
    }

    private void ShowButtons(bool shown)
    {
        foreach (var button in pauseMenuButtons)
            button.SetVisible(shown);
        ShowObjectives(shown);
        onMenuVisible.Raise(shown);
    }
}
