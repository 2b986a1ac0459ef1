namespace Vorax.Multiplayer;

/// <summary>
/// Where others see a player's head and hands. His one pose tells his middle and his gaze; the rest follows as his desk moves it: a free
/// hand keeps to its side of the view, one on a rope stays where it was and points at its hook.
/// </summary>
public sealed class AvatarLimbs : Component
{
    private static readonly Vector3 EyesAboveMiddle = new(0, SetCorrectCameraHeight.UsualHeight - GrapplePlayer.BodyHeight / 2, 0);

    /// <summary>How far he looked down when he threw the hook of each hand, in degrees.</summary>
    private readonly float?[] nods = new float?[2];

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
        var rope = record?.GetRope(side) is { isActive.Value: true } thrown ? thrown : null;
        ref float? nod = ref nods[(int)side];
        if (rope is null)
            nod = null;
        else
            // He looked at his hook when he threw it, and what he has looked at since is shown later than his rope.
            nod ??= rope.hand.isHooked ? Maths.ToEuler(Maths.LookRotation(rope.hookPosition - eyes)).X : gaze.X;
        // His body turns with his gaze, but does not nod.
        var place = eyes + Vector3.Transform(DeskHands.BesideEye(side), Maths.Euler(nod ?? gaze.X, gaze.Y, 0));
        hand.SetPose(place, rope is null ? Rotation : Maths.LookRotation(rope.hookPosition - place, Vector3.Transform(Vector3.UnitY, Rotation)));
    }
}
