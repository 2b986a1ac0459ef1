namespace Vorax.Content.Menus;

/// <summary>Keeps menus before the player's eyes, wherever he is carried meanwhile: by a world that goes on, or back to his start.</summary>
internal sealed class HangsBeforeEyes : Component
{
    /// <summary>Seconds in which what is no longer wanted sinks back.</summary>
    private const double SinkTime = 0.5;

    private GrapplePlayer player = null!;
    private GameObject[] menus = [];
    private double lastRead = double.NegativeInfinity;

    public void Keep(GrapplePlayer reader, params GameObject[] before) => (player, menus) = (reader, before);

    protected override void OnLateFrame()
    {
        if (player.state == GrapplePlayer.PlayerState.PauseMenu)
            lastRead = Clock.UnscaledTime;
        if (Clock.UnscaledTime - lastRead > SinkTime)
            return;
        foreach (var menu in menus)
            menu.SetPose(player.hmdTransform.Position, player.hmdTransform.Rotation);
    }
}
