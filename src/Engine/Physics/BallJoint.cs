using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Vorax.Engine;

/// <summary>
/// Holds a point of its body to a point of another one, about which both turn freely: chains, pendulums, lamps. It lets go while
/// one of them is switched off.
/// </summary>
public sealed class BallJoint : Component
{
    private BallSocket? socket;
    private Body? own;

    public Body? ConnectedBody
    {
        get;
        set
        {
            field = value;
            Release();
        }
    }

    /// <summary>In the space of the joint's own object.</summary>
    public Vector3 Anchor
    {
        get;
        set
        {
            field = value;
            Release();
        }
    }

    /// <summary>In the space of the other body's object.</summary>
    public Vector3 ConnectedAnchor
    {
        get;
        set
        {
            field = value;
            Release();
        }
    }

    protected override void OnPhysicsStep()
    {
        own ??= Get<Body>();
        bool canHold = own is { IsLive: true } && ConnectedBody is { IsLive: true };
        if (canHold == (socket is not null))
            return;
        if (canHold)
            Hold();
        else
            Release();
    }

    protected override void OnDisable() => Release();

    private void Hold()
    {
        own!.ComeBack();
        ConnectedBody!.ComeBack();
        socket = World.Physics.Simulation.CreateConstraint<BallSocket>(own.Frame!, ConnectedBody.Frame!);
        socket.Initialize((JVector)Object.TransformPoint(Anchor));
        socket.Anchor2 = (JVector)ConnectedBody.Object.TransformPoint(ConnectedAnchor);
    }

    // The simulation itself takes away what held a body that is gone.
    private void Release()
    {
        if (socket is { IsValid: true })
            World.Physics.Simulation.Remove(socket);
        socket = null;
    }
}
