namespace Vorax.Player;

/// <summary>
/// What the player sees of a gun. The hand itself jumps from one aim to the next; the eye sees it swing there, kick with
/// each shot, and stay in view while it draws a rope back.
/// </summary>
public sealed class DrawnGun : Component
{
    // Shares of the way that are left after a second.
    public const float TurnLeft = 1e-12f;
    public const float PlaceLeft = 1e-11f;
    private const float KickLeft = 1e-8f;

    /// <summary>How much of a pull shows.</summary>
    private const float ShownPull = 0.22f;
    private const float KickBack = 0.07f;
    private const float KickUp = 9;

    /// <summary>A hand on its rope leaves so much of each half of the picture free, counted from the middle.</summary>
    private const float FreeView = 0.42f;

    /// <summary>An arm is gone when its wrist is so far beside the picture, in heights or widths of that.</summary>
    private const float FarBeside = 0.15f;

    /// <summary>Nearer to the eye, in metres ahead, it is out of the picture anyway.</summary>
    private const float Ahead = 0.05f;

    public GrappleGunBase gun = null!;

    /// <summary>The frame in which the hands move; the gun glides within it and never lags behind the player.</summary>
    public GameObject playSpace = null!;

    /// <summary>One metre long from the wrist along its z axis; it is stretched to the elbow.</summary>
    public GameObject? forearm;

    /// <summary>In the frame of <see cref="playSpace"/>.</summary>
    public Vector3 elbow;

    private Vector3 place;
    private Quaternion turn = Quaternion.Identity;
    private float kick;

    protected override void OnStart()
    {
        gun.onFire.Add(Kick);
        place = playSpace.InverseTransformPoint(gun.Position);
        turn = TurnOfGun;
    }

    private void Kick() => kick = 1;

    private Quaternion TurnOfGun => Quaternion.Inverse(playSpace.Rotation) * gun.Rotation;

    // Late, when the hand has found its place.
    protected override void OnLateFrame()
    {
        float seconds = Clock.UnscaledDeltaTime;
        var goal = playSpace.InverseTransformPoint(AsideOnRope(gun.Position - gun.drawnBack * (1 - ShownPull)));
        place = Maths.Ease(place, goal, PlaceLeft, seconds);
        turn = Maths.Ease(turn, TurnOfGun, TurnLeft, seconds);
        kick = Maths.Ease(kick, 0, KickLeft, seconds);
        var kicked = turn * Maths.Euler(-KickUp * kick, 0, 0);
        var back = Vector3.Transform(new Vector3(0, 0, -KickBack * kick), turn);
        Object.SetPose(playSpace.TransformPoint(place + back), playSpace.Rotation * kicked);
        if (forearm is null)
            return;
        var arm = playSpace.TransformPoint(elbow) - forearm.Position;
        forearm.Rotation = Maths.LookRotation(arm);
        float thickness = ShareOfArm;
        forearm.LocalScale = new Vector3(thickness, thickness, arm.Length());
    }

    /// <summary>Who looks down past his raised hand sees none of it: the bare arm would be a bar across the picture.</summary>
    private float ShareOfArm
    {
        get
        {
            if (gun.ownerAsPlayer is not { hmdCamera: var eye })
                return 1;
            var wrist = eye.WorldToViewport(forearm!.Position);
            float beside = Math.Max(Math.Abs(wrist.X - 0.5f), Math.Abs(wrist.Y - 0.5f)) - 0.5f;
            return wrist.Z > 0 ? Math.Clamp(1 - beside / FarBeside, 0, 1) : 0;
        }
    }

    private Vector3 AsideOnRope(Vector3 goal)
    {
        if (!gun.isHooked || gun.ownerAsPlayer is not { hmdCamera: var eye })
            return goal;
        var seen = eye.Object.InverseTransformPoint(goal);
        if (seen.Z < Ahead)
            return goal;
        float side = gun.hand == InputManager.Hand.LeftHand ? -1 : 1;
        float least = seen.Z * FreeView * eye.Aspect * MathF.Tan(eye.FieldOfView / 2 * Maths.DegreesToRadians);
        seen.X = side * Math.Max(side * seen.X, least);
        return eye.Object.TransformPoint(seen);
    }
}
