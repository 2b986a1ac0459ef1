/*
 * Moves its object towards the target camera on each physics step, or straight onto it when
 * smoothing is off. Without a target it stays where it is.
 */
namespace Vorax.Toolbox;

/// <summary>Follows a camera without its jerks.</summary>
public sealed class SmoothCamera : Component
{
    public Camera? cameraTarget;
    public bool enableSmooth = true;

    /// <summary>Shares of the way made up in a second.</summary>
    public float lerpPositionRate = 8;
    public float lerpRotationRate = 4;

    protected override void OnPhysicsStep()
    {
        if (cameraTarget.OrNone() is not { } target)
            return;
        if (enableSmooth)
        {
            // The share applies to the distance still left: at rate 8 and a step of 0.02 s it
            // covers 0.16 of it, so the motion slows as it nears.
            float step = Clock.PhysicsDelta;
            Object.SetPose(
                Maths.Lerp(Position, target.Position, lerpPositionRate * step),
                Maths.Slerp(Rotation, target.Rotation, lerpRotationRate * step));
        }
        else
        {
            Object.SetPose(target.Position, target.Rotation);
        }
    }
}
