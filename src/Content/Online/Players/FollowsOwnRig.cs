namespace Vorax.Content.Online;

/// <summary>Puts a player's body where his rig is, on his own client, and spares him the sight of it.</summary>
internal sealed class FollowsOwnRig : Component
{
    private const float UprightSpeed = 4;
    private const float FlyingSpeed = 18;
    private const float ShareTurnedPerSecond = 7;

    private static readonly Vector3 Middle = new(0, GrapplePlayer.BodyHeight / 2, 0);

    public PlayerAvatar avatar = null!;
    public GameObject look = null!;

    private bool hasBegun;

    protected override void OnLateFrame()
    {
        look.SetActive(!avatar.IsOwned && avatar.body is not { isDown: true });
        if (!avatar.IsOwned || EntityManager.Instance is not { player: { } rig })
            return;
        if (!hasBegun)
            Begin(rig);
        var middle = rig.Position + Middle;
        float share = 1 - MathF.Exp(-ShareTurnedPerSecond * Clock.DeltaTime);
        Object.SetPose(middle, Quaternion.Slerp(Rotation, Attitude(rig), share));
    }

    // The server has chosen a place where nobody else stands.
    private void Begin(GrapplePlayer rig)
    {
        hasBegun = true;
        rig.StopPlayerImmediate(unhookGrapples: true);
        rig.Object.SetPose(Position, Rotation);
    }

    // Who stands still stands up; who flies lies in the wind.
    private static Quaternion Attitude(GrapplePlayer rig)
    {
        var view = Vector3.Transform(Vector3.UnitZ, rig.hmdTransform.Rotation);
        var ahead = new Vector3(view.X, 0, view.Z);
        var velocity = rig.rigidbody?.Velocity ?? Vector3.Zero;
        float flying = Math.Clamp((velocity.Length() - UprightSpeed) / (FlyingSpeed - UprightSpeed), 0, 1);
        var along = Vector3.Lerp(Vector3.UnitY, velocity / Math.Max(velocity.Length(), UprightSpeed), flying);
        return Maths.LookRotation(along + ahead * 0.15f, -ahead + Vector3.UnitY * flying);
    }
}
