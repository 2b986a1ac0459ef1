namespace Vorax.Player;

/// <summary>
/// Brings a body that was pushed out of its place back there, swinging a little. One that was kinematic before the push is
/// so again when it has come to rest.
/// </summary>
public sealed class SpringBack : Component
{
    // So little that nobody sees the end of the swing.
    private const float RestDistance = 0.02f;
    private const float RestSpeed = 0.3f;

    /// <summary>Pull back in metres a second squared for each metre.</summary>
    public float strength = 90;

    /// <summary>Pull back in radians a second squared for each radian; 0 lets it turn freely.</summary>
    public float turnStrength;

    /// <summary>Share of the speed that is lost in a second.</summary>
    public float damping = 5;

    private Body? body;
    private Vector3 rest;
    private Quaternion restTurn;
    private bool restsKinematic;
    private bool isIdle;

    protected override void OnCreate()
    {
        body = Get<Body>();
        if (body is not null)
            body.Roused += () => isIdle = false;
        restsKinematic = body is { Kinematic: true };
        rest = Object.LocalPosition;
        restTurn = Object.LocalRotation;
    }

    protected override void OnPhysicsStep()
    {
        if (isIdle || body is null)
            return;
        if (body.Kinematic)
        {
            isIdle = body.IsResting;
            return;
        }
        var offset = Object.LocalPosition - rest;
        if (IsAtRest(body, offset))
        {
            if (!restsKinematic)
            {
                isIdle = body.IsResting;
                return;
            }
            body.Kinematic = true;
            Object.SetLocalPose(rest, restTurn);
            return;
        }
        float seconds = Clock.PhysicsDelta;
        var inWorld = Object.Parent?.TransformVector(offset) ?? offset;
        body.Push((-inWorld * strength - body.Velocity * damping) * seconds, PushKind.Velocity);
        if (turnStrength > 0)
            body.AngularVelocity -= (Turned() * turnStrength + body.AngularVelocity * damping) * seconds;
    }

    private static bool IsAtRest(Body body, Vector3 offset) =>
        offset.Length() < RestDistance && body.Velocity.Length() < RestSpeed && body.AngularVelocity.Length() < RestSpeed;

    /// <summary>Axis in the world of the turn away from rest, as long as its angle while that is small.</summary>
    private Vector3 Turned()
    {
        var turn = Object.LocalRotation * Quaternion.Inverse(restTurn);
        var axis = new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0 ? -2 : 2);
        return Object.Parent?.TransformDirection(axis) ?? axis;
    }
}
