namespace Vorax.Places;

/// <summary>Turns slowly to and fro about its upright axis, as cranes do at work.</summary>
public sealed class Slewing : Component
{
    /// <summary>To either side of where it began.</summary>
    public float degrees = 16;

    /// <summary>There and back.</summary>
    public float seconds = 70;

    private Quaternion middle;

    protected override void OnStart() => middle = Object.LocalRotation;

    protected override void OnPhysicsStep()
    {
        float angle = degrees * MathF.Sin((float)(Clock.Time / seconds % 1) * MathF.Tau);
        Object.LocalRotation = middle * Maths.Euler(0, angle, 0);
    }
}
