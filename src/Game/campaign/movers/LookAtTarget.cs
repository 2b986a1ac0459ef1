using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.Movers;

/// <summary>Turns to something, whatever else turns its object.</summary>
public class LookAtTarget : Component
{
    /// <summary>Share of the way to the wanted facing that it turns in a second.</summary>
    public float rotationSpeed = 30;
    public GameObject? target;

    private Quaternion lastRotation;

    protected override void OnEnable() => lastRotation = Rotation;

    protected override void OnPhysicsStep()
    {
        if (!target.Exists())
            return;
        var goal = Maths.LookRotation(target.Position - Position);
        Rotation = lastRotation = Maths.Slerp(lastRotation, goal, rotationSpeed * Clock.PhysicsDelta);
    }
}
