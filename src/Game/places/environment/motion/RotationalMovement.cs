namespace Vorax.Places;

/// <summary>Turns its object about its own axes, evenly and for ever.</summary>
public sealed class RotationalMovement : Component
{
    /// <summary>Degrees a second.</summary>
    public Vector3 rotationRate;

    // By frames, not by steps of the physics: the end of a long beam would be seen to stutter.
    protected override void OnFrame() =>
        Object.LocalRotation = Maths.NormalizeSafely(Object.LocalRotation * Maths.Euler(rotationRate * Clock.DeltaTime));
}
