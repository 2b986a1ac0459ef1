using Vorax.Content.Online;
using Vorax.Scenarios;
using State = Vorax.Player.GrapplePlayer.PlayerState;

namespace Vorax.Tests;

/// <summary>Menus where many play together: nobody waits for who reads.</summary>
public sealed class SharedMenuTests : IDisposable
{
    private readonly MenuStand stand = new();

    public SharedMenuTests()
    {
        stand.World.Scenes.Register("Hub", static () => Hub.Build(CompanyYard.Arena, LevelManager.Instance.freeroamLevel));
        stand.World.Scenes.Load("Hub");
        stand.RunSeconds(1);
    }

    public void Dispose() => stand.Dispose();

    [Fact]
    public void Screens_come_to_the_reader_and_his_body_stays_where_others_see_it()
    {
        var place = stand.Player.Position;
        stand.Press(Control.Escape);
        stand.RunSeconds(0.3f);
        stand.Pause.ShowSettings();
        stand.RunSeconds(0.4f);
        var fullView = stand.Pause.fullscreenController!;
        Assert.Equal((State.PauseMenu, 1f, true), (stand.Player.state, stand.World.Clock.Scale, fullView.isVisible));
        Assert.Equal(place, stand.Player.Position);
        Assert.Equal(stand.Player.hmdTransform.Position, fullView.Position);

        stand.Player.Warp(new Pose(new Vector3(50, 90, 7), Quaternion.Identity), Vector3.Zero);
        stand.Run(2);
        Assert.Equal(stand.Player.hmdTransform.Position, fullView.Position);

        stand.Press(Control.Escape);
        stand.RunSeconds(0.4f);
        Assert.True(stand.Pause.isPaused);
        stand.Press(Control.Escape);
        stand.RunSeconds(0.2f);
        Assert.Equal(State.Play, stand.Player.state);
    }

    [Fact]
    public void Whoever_looks_at_another_program_finds_no_menu()
    {
        stand.World.Headset.HasFocus = false;
        stand.RunSeconds(0.2f);
        Assert.False(stand.Pause.isPaused);
    }

    [Fact]
    public void A_start_takes_the_reader_out_of_any_screen_and_keeps_the_menu_shut()
    {
        stand.Pause.Pause();
        stand.RunSeconds(0.2f);
        stand.Pause.ShowShop();
        stand.RunSeconds(0.3f);
        stand.Pause.pauseEnabled = false;
        stand.RunSeconds(0.6f);
        Assert.Equal((State.Play, false), (stand.Player.state, stand.Pause.fullscreenController!.isOpen));
        stand.Press(Control.Escape);
        Assert.False(stand.Pause.isPaused);
    }

    [Fact]
    public void The_edges_redden_when_health_is_lost_and_not_when_the_shield_holds()
    {
        var screen = stand.World.Drawing.Screen;
        stand.Player.FeelHurt(null, DamageTypes.Projectile, 25, Vector3.Zero);
        stand.Run(3);
        Assert.Equal(0, screen.Edge.A);
        stand.Pause.Pause();
        stand.Player.health -= 1;
        stand.Run(3);
        Assert.True(screen.Edge is { R: > 0.4f, A: > 0.3f }, $"{screen.Edge}");
    }
}
