namespace Vorax.Multiplayer;

/// <summary>A player comes into a hub: he stands here and may fly at once.</summary>
public sealed class HubArrival : Component
{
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
    }
}
