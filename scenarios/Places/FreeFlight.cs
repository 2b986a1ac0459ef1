namespace Vorax.Scenarios;

/// <summary>No match, no clock: the player begins here and flies as long as he likes.</summary>
internal sealed class FreeFlight : Component
{
    protected override void OnStart()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Object.SetPose(Position, Rotation);
        player.ResetAbilities();
        player.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: false);
        player.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Enabled);
    }
}
