using PlayerState = Vorax.Player.GrapplePlayer.PlayerState;

namespace Vorax.Tests;

public sealed class InkTests : IDisposable
{
    /// <summary>Far more than the rest of the HUD.</summary>
    private const int FormsOfInk = 200;

    private readonly TestStage stage = new();

    private bool IsInked
    {
        get
        {
            stage.Run(0.1f);
            return stage.World.Overlay.Hud.Items.Length > FormsOfInk;
        }
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Ink_covers_the_fight_but_nothing_that_is_to_be_read_and_is_gone_in_the_next_life()
    {
        Assert.False(IsInked);
        stage.Player.Blind();
        Assert.True(IsInked);
        stage.Player.SetPlayerState(PlayerState.PauseMenu, releaseGrapples: false);
        Assert.False(IsInked);
        stage.Player.SetPlayerState(PlayerState.Play, releaseGrapples: false);
        Assert.True(IsInked);
        stage.Player.Reset();
        Assert.False(IsInked);
    }
}
