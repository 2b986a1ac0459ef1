namespace Vorax.Player;

// What others do with the player.
public sealed partial class GrapplePlayer
{
    private BoolMask<HeldBy> holders;

    /// <summary>What he hangs in the air for.</summary>
    public enum HeldBy
    {
        Death = 0,
        Event = 1,
    }

    public bool IsHeld => !holders.IsTrue();

    public override Vector3 Velocity => rigidbody?.Velocity ?? Vector3.Zero;

    public override GameObject eyes => hmdTransform;

    public override void Push(Vector3 push, PushKind kind) => rigidbody?.Push(push, kind);

    public override void ReleaseGrapplesOn(GameObject? whole)
    {
        foreach (var hand in playerHands)
        {
            if (whole is null || hand.activeGrappleGun?.hook is { } hook && hook.HoldsOn(whole))
                hand.ReleaseGrapple();
        }
    }

    /// <summary>Held he hangs in the air and can do nothing. Nobody frees him whom somebody else still holds.</summary>
    public void Hold(HeldBy holder, bool isHeld)
    {
        holders.Set(holder, isHeld);
        if (isHeld)
        {
            Halt();
            DisableAbilities();
            // Burning on until the next frame it would set him free.
            isBoosting = false;
        }
        else if (!IsHeld)
        {
            ResetAbilities();
            StartPlayerWithVelocity(Vector3.Zero);
        }
    }

    public override void Warp(Pose place, Vector3 velocity)
    {
        Put(place);
        if (!IsHeld)
            StartPlayerWithVelocity(velocity);
    }

    private void Put(Pose place)
    {
        Halt();
        Object.SetPose(place.Position, place.Rotation);
        RecenterPlayer(resetPosition: false);
    }

    private void Halt()
    {
        StopBlink();
        EndBlinkAfterglow();
        StopPlayerImmediate(unhookGrapples: true);
    }

    public override void Blind()
    {
        World.Sound.Post("Player_UI_Ink_Splat", Object);
        onPlayerBlinded.Raise();
    }
}
