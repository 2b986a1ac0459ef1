using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Lets the body that an enemy shows wobble back to its place after a hit has pushed it.</summary>
public sealed class SpringBack : Component
{
    private const float Stiffness = 180;
    private const float Damping = 9;
    private const float TurnStiffness = 120;
    private const float TurnDamping = 7;

    // So little that nobody sees the end of the wobble.
    private const float RestDistance = 0.02f;
    private const float RestSpeed = 0.3f;

    private Body body = null!;

    protected override void OnCreate() => body = Get<Body>()!;

    protected override void OnPhysicsStep()
    {
        if (body.Kinematic)
            return;
        var offset = Position - Object.Parent!.Position;
        var turn = Object.LocalRotation;
        if (offset.Length() < RestDistance && body.Velocity.Length() < RestSpeed && body.AngularVelocity.Length() < RestSpeed)
        {
            body.Kinematic = true;
            Object.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            return;
        }
        float seconds = Clock.DeltaTime;
        body.Velocity -= (offset * Stiffness + body.Velocity * Damping) * seconds;
        var axis = Object.Parent.TransformDirection(new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0 ? -2 : 2));
        body.AngularVelocity -= (axis * TurnStiffness + body.AngularVelocity * TurnDamping) * seconds;
    }
}
