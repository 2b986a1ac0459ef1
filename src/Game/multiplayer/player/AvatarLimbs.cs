namespace Vorax.Multiplayer;

/// <summary>
/// Where others see a player's head and hands. His one pose tells his middle and his gaze; the rest follows as his desk moves it: a free
/// hand keeps to its side of the view, one on a rope stays where it was and points at its hook.
/// </summary>
public sealed class AvatarLimbs : Component
{
    private static readonly Vector3 EyesAboveMiddle = new(0, SetCorrectCameraHeight.UsualHeight - GrapplePlayer.BodyHeight / 2, 0);

    private readonly Vector3[] besideEyes = new Vector3[2];

    public PlayerAvatar avatar = null!;
    public GameObject headTransform = null!;
    public GameObject leftHandTransform = null!;
    public GameObject rightHandTransform = null!;

    /// <summary>Puts them where they are seen in this frame.</summary>
    public void Follow()
    {
        var eyes = Position + EyesAboveMiddle;
        headTransform.SetPose(eyes, Rotation);
        var record = avatar.player.OrNone()?.networkedPlayerData;
        Place(InputManager.Hand.LeftHand, leftHandTransform, eyes, record);
        Place(InputManager.Hand.RightHand, rightHandTransform, eyes, record);
    }

    private void Place(InputManager.Hand side, GameObject hand, Vector3 eyes, NetworkedPlayerData? record)
    {
        var gaze = Maths.ToEuler(Rotation);
        var rope = record?.GetRope(side) is { isActive: true } thrown ? thrown : null;
        ref var offset = ref besideEyes[(int)side];
        if (rope is null || offset == default)
            offset = Vector3.Transform(DeskHands.BesideEye(side), Maths.Euler(gaze.X, 0, 0));
        // His body turns with his gaze, but does not nod.
        var place = eyes + Vector3.Transform(offset, Maths.Euler(0, gaze.Y, 0));
        hand.SetPose(place, rope is null ? Rotation : Maths.LookRotation(rope.hookPosition - place, Vector3.Transform(Vector3.UnitY, Rotation)));
    }
}
