namespace Vorax.Content.Online;

/// <summary>Puts a player's body where his rig is, on his own client, and spares him the sight of it.</summary>
internal sealed class FollowsOwnRig : Component
{
    private static readonly Vector3 Middle = new(0, GrapplePlayer.BodyHeight / 2, 0);

    /// <summary>Metres from his middle to an eye that would look at him from within.</summary>
    private const float Within = 1.2f;

    public PlayerAvatar avatar = null!;
    public GameObject look = null!;

    private bool hasBegun;

    protected override void OnLateFrame()
    {
        look.SetActive(avatar is { IsClient: true, IsOwned: false } && avatar.body is not { isDown: true } && !HoldsOwnEye);
        if (!avatar.IsOwned || EntityManager.Instance is not { player: { } rig })
            return;
        if (!hasBegun)
            Begin(rig);
        // One pose says where he is and where he looks. All else follows from it.
        Object.SetPose(rig.Position + Middle, rig.hmdTransform.Rotation);
    }

    private bool HoldsOwnEye =>
        EntityManager.Instance?.player.OrNone() is { } own && Vector3.DistanceSquared(own.hmdTransform.Position, Position) < Within * Within;

    // The server has chosen a place where nobody else stands.
    private void Begin(GrapplePlayer rig)
    {
        hasBegun = true;
        rig.ReturnTo(new Pose(Position, Rotation));
    }
}
