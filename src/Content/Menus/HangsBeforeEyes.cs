namespace Vorax.Content.Menus;

/// <summary>Where the world goes on behind a menu, that stays before the player's eyes, wherever he is carried meanwhile.</summary>
internal sealed class HangsBeforeEyes : Component
{
    /// <summary>Seconds in which what is no longer wanted sinks back.</summary>
    private const double SinkTime = 0.5;

    private double lastRead = double.NegativeInfinity;

    public GrapplePlayer player = null!;

    protected override void OnLateFrame()
    {
        if (player.canModifyTime)
            return;
        if (player.state == GrapplePlayer.PlayerState.PauseMenu)
            lastRead = Clock.UnscaledTime;
        if (Clock.UnscaledTime - lastRead < SinkTime)
            Object.SetPose(player.hmdTransform.Position, player.hmdTransform.Rotation);
    }
}
