namespace Vorax.Campaign;

// What the buttons of the menu do.
public sealed partial class PauseMenuController
{
    /// <summary>Online there is no match of one's own to begin anew: the player himself does.</summary>
    public static bool RetryIsRespawn => HeadlessNetworkManager.singleton is not null;

    private static PlayerAvatar? OwnAvatar => EntityManager.Instance?.localMultiplayerAvatar;

    private static bool CanRetry => RetryIsRespawn ? OwnAvatar is not null : PlayerInfo.lastGameSessionInfo?.levelData is not null;

    public void Retry()
    {
        if (!inputEnabled || !CanRetry)
            return;
        if (RetryIsRespawn)
            Respawn();
        else
            RetryLevel();
    }

    private void Respawn()
    {
        OwnAvatar!.AskToRespawn();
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

    private void LeaveFor(Func<bool>? show)
    {
        if (!inputEnabled || show?.Invoke() is not true)
            return;
        inputEnabled = false;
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
        ShowMenu(isPaused);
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
