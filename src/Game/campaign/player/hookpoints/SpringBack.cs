using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Brings a body that was pushed out of its place back there, swinging a little.</summary>
public sealed class SpringBack : Component
{
    /// <summary>Pull back in metres a second squared for each metre.</summary>
    public float strength = 90;

    /// <summary>Share of the speed that is lost in a second.</summary>
    public float damping = 5;

    private Vector3 rest;

    protected override void OnCreate() => rest = Object.LocalPosition;

    protected override void OnPhysicsStep()
    {
        if (Get<Body>() is not { } body)
            return;
        var offset = Object.LocalPosition - rest;
        if (offset == Vector3.Zero && body.Velocity == Vector3.Zero)
            return;
        body.Push((-offset * strength - body.Velocity * damping) * Clock.PhysicsDelta, PushKind.Velocity);
    }
}
