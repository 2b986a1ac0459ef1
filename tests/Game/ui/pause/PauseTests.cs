namespace Vorax.Tests;

public class PauseTests : IDisposable
{
    private readonly MenuStand stand = new();

    public PauseTests() => stand.Player.state = GrapplePlayer.PlayerState.Play;

    public void Dispose() => stand.Dispose();

    [Fact]
    public void A_pause_gives_back_what_it_took()
    {
        var told = new List<bool>();
        stand.Pause.OnPaused += told.Add;
        stand.Press(Control.Escape);
        Assert.Equal((true, GrapplePlayer.PlayerState.PauseMenu), (stand.Pause.isPaused, stand.Player.state));
        stand.RunSeconds(0.7f);
        Assert.Equal(0, stand.World.Clock.Scale);
        stand.Press(Control.Escape);
        stand.RunSeconds(0.7f);
        Assert.Equal((GrapplePlayer.PlayerState.Play, 1), (stand.Player.state, stand.World.Clock.Scale));
        Assert.Equal([true, false], told);
    }

    // The wish to go on may come while time is still coming to a halt.
    [Fact]
    public void An_early_resume_is_not_forgotten()
    {
        stand.Pause.Pause();
        stand.RunSeconds(0.15f);
        stand.Pause.Resume();
        stand.RunSeconds(1.2f);
        Assert.False(stand.Pause.isPaused);
    }

    [Fact]
    public void Looking_at_another_program_pauses()
    {
        stand.World.Headset.HasFocus = false;
        stand.Run(1);
        Assert.True(stand.Pause.isPaused);
        stand.World.Headset.HasFocus = true;
        stand.Run(1);
        Assert.True(stand.Pause.isPaused);
    }

    [Fact]
    public void Whoever_is_called_out_of_the_settings_finds_the_next_pause_as_ever()
    {
        var first = OpenWithGamepad();
        stand.Press(Control.PadDown);
        stand.Press(Control.PadSouth);
        stand.RunSeconds(1.5f);
        Assert.True(stand.Pause.fullscreenController!.isVisible);
        stand.Pause.Close();
        stand.RunSeconds(2.5f);
        Assert.False(stand.Pause.isPaused);
        Assert.Equal(first, OpenWithGamepad());

        UIElementBase? OpenWithGamepad()
        {
            stand.Press(Control.PadStart);
            stand.RunSeconds(0.8f);
            return stand.World.Shared<UIElements>().hovered;
        }
    }

    // For half a second after a countdown time still gathers speed, and no other pause can begin.
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void Whoever_wants_to_pause_as_a_pause_ends_need_not_ask_twice(bool pressesKey, bool comesBack)
    {
        stand.BeginMatch();
        stand.Pause.Pause();
        stand.RunSeconds(0.7f);
        stand.Pause.Resume();
        stand.RunSeconds(3.2f);
        Assert.False(stand.Pause.isPaused);
        if (pressesKey)
            stand.Press(Control.Escape);
        stand.World.Headset.HasFocus = pressesKey;
        stand.Run(2);
        stand.World.Headset.HasFocus = pressesKey || comesBack;
        stand.RunSeconds(1);
        Assert.Equal((true, 0), (stand.Pause.isPaused, stand.World.Clock.Scale));
    }

    [Fact]
    public void A_match_that_begins_while_nobody_looks_waits_for_him()
    {
        stand.Player.state = GrapplePlayer.PlayerState.Menu;
        stand.World.Headset.HasFocus = false;
        stand.RunSeconds(1);
        Assert.False(stand.Pause.isPaused);
        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.RunSeconds(1);
        Assert.Equal((true, 0), (stand.Pause.isPaused, stand.World.Clock.Scale));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    [InlineData(0.7f)]
    public void On_the_way_back_to_a_start_the_menu_is_seen(float fadedFor)
    {
        stand.BeginMatch();
        SpawnManager.Instance!.playerSpawnFallbackTransform = stand.World.Create("Start");
        stand.Desk.ReportMotion(new Vector2(0, -1000));
        stand.Run(2);
        Assert.True(stand.Player.hmdTransform.Forward.Y > 0.7f);
        GameManager.Instance!.ResetPlayer();
        for (int i = 0; i < 300 && stand.World.Drawing.Screen.Fade.A == 0; i++)
            stand.Run(1);
        stand.RunSeconds(fadedFor);
        stand.Pause.Pause();
        stand.RunSeconds(1.5f);
        var resume = stand.Player.hmdCamera.WorldToViewport(stand.Pause.pauseMenuButtons[0].Position);
        Assert.True(stand.Pause.isPaused);
        Assert.Equal(0, stand.World.Drawing.Screen.Fade.A);
        Assert.True(resume is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"{resume}");
    }

    [Fact]
    public void A_running_match_goes_on_after_a_countdown_that_can_be_stopped()
    {
        stand.BeginMatch();
        stand.Pause.Pause();
        stand.RunSeconds(0.7f);
        stand.Pause.Resume();
        stand.RunSeconds(1.1f);
        stand.World.Headset.HasFocus = false;
        stand.RunSeconds(4);
        Assert.True(stand.Pause.isPaused);
        stand.World.Headset.HasFocus = true;
        stand.Pause.Resume();
        stand.RunSeconds(2.8f);
        Assert.True(stand.Pause.isPaused);
        stand.RunSeconds(0.4f);
        Assert.False(stand.Pause.isPaused);
        Assert.Equal(2 + 3, stand.Sounds.Count(static sound => sound == "UI_Countdown_Beep"));
    }

    [Fact]
    public void Whoever_leaves_from_a_pause_hears_no_countdown()
    {
        stand.BeginMatch();
        stand.Pause.Pause();
        stand.RunSeconds(0.7f);
        stand.Pause.QuitToMenu();
        stand.RunSeconds(0.4f);
        Assert.True(SceneLoader.Instance!.loadingScene);
        Assert.True(stand.Pause.isPaused);
        Assert.DoesNotContain("UI_Countdown_Beep", stand.Sounds);
    }

    [Fact]
    public void Settings_in_a_pause_leave_the_player_where_he_was()
    {
        stand.Player.Object.SetPose(new Vector3(10, 60, -20), Maths.Euler(0, 130, 0));
        stand.Pause.Pause();
        stand.RunSeconds(0.7f);
        stand.Pause.ShowSettings();
        stand.RunSeconds(1.3f);
        Assert.True(Vector3.Distance(stand.Player.Position, new Vector3(10, 60, -20)) > 1000);
        Assert.Equal(0, Maths.ToEuler(stand.Player.hmdTransform.Rotation).Y, 0.1f);
        Assert.False(stand.Pause.fullscreenController!.ShowCodex());
        stand.World.Headset.HasFocus = false;
        stand.World.Headset.HasFocus = true;
        Assert.False(stand.Player.handRight.activeGrappleGun!.isVisible, "a gun floats before the settings");
        stand.Press(Control.Escape);
        stand.RunSeconds(1.3f);
        Assert.True(stand.Pause.isPaused);
        Assert.Equal(0, Vector3.Distance(stand.Player.Position, new Vector3(10, 60, -20)), 0.001f);
        Assert.True(stand.Player.handRight.activeGrappleGun!.isVisible);
        Assert.Equal(130, Maths.ToEuler(stand.Player.Rotation).Y, 0.1f);
    }

    [Fact]
    public void Out_of_the_settings_play_goes_on_where_it_was()
    {
        stand.Player.Object.SetPose(new Vector3(10, 60, -20), Quaternion.Identity);
        stand.Pause.Pause();
        stand.RunSeconds(0.7f);
        stand.Pause.ShowSettings();
        stand.RunSeconds(1.3f);
        stand.Pause.SetTimePause(false);
        stand.RunSeconds(0.6f);
        Assert.True(stand.Pause.isPaused);
        stand.RunSeconds(0.7f);
        Assert.False(stand.Pause.isPaused);
        Assert.True(Vector3.Distance(stand.Player.Position, new Vector3(10, 60, -20)) < 20);
    }

    // In a menu the mouse moves the pointer: who does not see the screen could never turn to it.
    [Fact]
    public void What_a_player_last_looked_at_hides_no_menu()
    {
        stand.BeginMatch();
        GameManager.Instance!.endGameSequenceController = stand.World.Create("Ending").Add<EndGameSequenceController>();
        SpawnManager.Instance!.playerSpawnFallbackTransform = stand.World.Create("Start");
        stand.Player.Kill(null, DamageTypes.Projectile);
        for (int i = 0; i < 600; i++)
        {
            stand.Desk.ReportMotion(new Vector2(40, -15));
            stand.Run(1);
        }
        Assert.Equal(GrapplePlayer.PlayerState.Menu, stand.Player.state);
        Assert.Equal(1, stand.Player.hmdTransform.Forward.Z, 0.001f);

        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.Run(2);
        stand.Desk.ReportMotion(new Vector2(0, -1400));
        stand.Run(2);
        Assert.True(stand.Player.hmdTransform.Forward.Y > 0.9f);
        stand.World.Scenes.Register("Next", static () => { });
        stand.World.Scenes.Load("Next");
        stand.Run(4);
        Assert.Equal(0, stand.Player.hmdTransform.Forward.Y, 0.001f);
    }
}
