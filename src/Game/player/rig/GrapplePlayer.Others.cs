namespace Vorax.Player;

// What others do with the player.
public sealed partial class GrapplePlayer
{
    public override Vector3 Velocity => rigidbody?.Velocity ?? Vector3.Zero;

    public override GameObject Eyes => hmdTransform;

    public override void Push(Vector3 push, PushKind kind) => rigidbody?.Push(push, kind);

    public override void ReleaseGrapplesOn(GameObject? whole)
    {
        foreach (var hand in playerHands)
        {
            if (whole is null || hand.activeGrappleGun?.hook is { } hook && hook.HoldsOn(whole))
                hand.ReleaseGrapple();
        }
    }

    public override void Hold(bool isHeld)
    {
        if (isHeld)
        {
            StopPlayerImmediate(unhookGrapples: true);
            DisableAbilities();
        }
        else
        {
            ResetAbilities();
            StartPlayerWithVelocity(Vector3.Zero);
        }
    }

    public override void Warp(Pose place, Vector3 velocity)
    {
        StopBlink();
        EndBlinkAfterglow();
        StopPlayerImmediate(unhookGrapples: true);
        Object.SetPose(place.Position, place.Rotation);
        RecenterPlayer(resetPosition: false);
        StartPlayerWithVelocity(velocity);
    }

    public override void Blind()
    {
        World.Sound.Post("Player_UI_Ink_Splat", Object);
        onPlayerBlinded.Raise();
    }
}
