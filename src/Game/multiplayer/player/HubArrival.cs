namespace Vorax.Multiplayer;

/// <summary>A player comes into a hub: he stands here and may fly at once.</summary>
public sealed class HubArrival : Component
{
    private PauseMenuController? shut;

    protected override void OnStart()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Object.SetPose(Position, Rotation);
        player.ResetAbilities();
        // Everybody's time is the same.
        player.slowmoAllowed = false;
        player.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: false);
        player.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Enabled);
        if (World.Network is HeadlessNetworkManager { isFading: true } session && player.pauseMenuController is { } menu)
            KeepShut(menu, session);
    }

    protected override void OnDestroy() => OpenMenu();

    // Nobody opens a menu before he sees where he is.
    private void KeepShut(PauseMenuController menu, HeadlessNetworkManager session)
    {
        shut = menu;
        menu.pauseEnabled = false;
        session.OnSceneTransitionComplete += OpenMenu;
    }

    private void OpenMenu()
    {
        if (shut.Exists())
            shut.pauseEnabled = true;
        shut = null;
    }
}
