namespace Vorax.Places;

/// <summary>A wheel that lies flat: it turns about the upright axis by the time that all share, wherever it stood before.</summary>
public sealed class RotationalMovementYOptimized : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationRate;

    /// <param name="time">Seconds that all count alike.</param>
    public Quaternion GetRotation(double time) => Maths.Euler(0, RotationalMovement.AngleAt(time, rotationRate), 0);

    protected override void OnFrame() => Object.LocalRotation = GetRotation(World.Network?.Time ?? Clock.Time);
}
