using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>
/// Holds the game when the player asks for it or looks at another program, and lets it go on. Who listens hears of it when
/// the rig's state has changed.
/// </summary>
public partial class PauseMenuController : Component
{
    private const float BarWidth = 26;
    private const float BarHeight = 96;

    private static readonly TextStyle KeyStyle = new(34, Color.White.WithAlpha(0.7f)) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };

    private GrapplePlayer player = null!;
    private GrapplePlayer.PlayerState stateBefore;
    private bool isPaused;
    private bool isLeaving;

    public event Action<bool>? OnPaused;

    protected override void OnCreate() => player = Object.GetInParents<GrapplePlayer>(includeInactive: true)!;

    protected override void OnStart() => World.Headset.FocusChanged += PauseWhenLeft;

    protected override void OnDestroy() => World.Headset.FocusChanged -= PauseWhenLeft;

    protected override void OnFrame()
    {
        if (World.Headset.MenuButton.Pressed)
        {
            if (isPaused)
                isLeaving = true;
            else
                Pause();
        }
        // The game must have come to a standstill before it can go on.
        if (isLeaving && TimeManager.readyToUnpause)
            Resume();
    }

    protected override void OnLateFrame()
    {
        if (!isPaused)
            return;
        var canvas = World.Overlay.Menu;
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Color.Black.WithAlpha(0.45f));
        for (int side = -1; side <= 1; side += 2)
            canvas.Box(Rect.Around(canvas.Center + new Vector2(side * BarWidth, 0), BarWidth, BarHeight), Color.White, 4);
        canvas.Text(World.Actions.NameOf(PlayerAction.Pause), canvas.Center + new Vector2(0, BarHeight), KeyStyle);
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

    public void Resume()
    {
        if (!TimeManager.readyToUnpause)
            return;
        isPaused = false;
        isLeaving = false;
        TimeManager.Unpause();
        player.state = stateBefore;
        OnPaused?.Invoke(false);
    }
}
