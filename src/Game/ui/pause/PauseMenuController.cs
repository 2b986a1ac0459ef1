using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>
/// Holds the game when the player asks for it or looks at another program, and lets it go on. Who listens hears of it when
/// the rig's state has changed.
/// </summary>
public partial class PauseMenuController : Component
{
    private GrapplePlayer player = null!;
    private GrapplePlayer.PlayerState stateBefore;
    private bool isPaused;
    private bool isLeaving;

    public event Action<bool>? OnPaused;

    protected override void OnCreate() => player = Object.GetInParents<GrapplePlayer>(includeInactive: true)!;

    protected override void OnStart()
    {
        World.Headset.FocusChanged += PauseWhenLeft;
        player.OnSceneBegun += Forget;
    }

    protected override void OnDestroy()
    {
        World.Headset.FocusChanged -= PauseWhenLeft;
        player.OnSceneBegun -= Forget;
    }

    protected override void OnFrame()
    {
        if (World.Headset.MenuButton.Pressed)
        {
            if (isPaused)
                Resume();
            else
                Pause();
        }
        if (isLeaving && TimeManager.readyToUnpause)
            GoOn();
    }

    private void PauseWhenLeft(bool hasFocus)
    {
        if (!hasFocus)
            Pause();
    }

    public void Pause()
    {
        if (isPaused || player.state != GrapplePlayer.PlayerState.Play || TimeManager.isPaused)
            return;
        isPaused = true;
        TimeManager.Pause();
        stateBefore = player.state;
        player.state = GrapplePlayer.PlayerState.PauseMenu;
        OnPaused?.Invoke(true);
    }

    /// <summary>A pause ends with the scene that it began in: time runs again by itself.</summary>
    private void Forget()
    {
        if (!isPaused)
            return;
        isPaused = false;
        isLeaving = false;
        OnPaused?.Invoke(false);
    }

    /// <summary>Lets the game go on as soon as it has come to a standstill.</summary>
    public void Resume() => isLeaving = isPaused;

    private void GoOn()
    {
        isPaused = false;
        isLeaving = false;
        TimeManager.Unpause();
        player.state = stateBefore;
        OnPaused?.Invoke(false);
    }
}
