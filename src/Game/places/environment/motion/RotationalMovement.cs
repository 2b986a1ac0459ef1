namespace Vorax.Places;

/// <summary>Turns its object about its own axes, evenly and for ever. Where many share a world, it stands alike for all of them.</summary>
public sealed class RotationalMovement : Component
{
    /// <summary>Degrees a second.</summary>
    public Vector3 rotationRate;

    private Vector3 startRotation;

    /// <param name="time">Seconds that all count alike.</param>
    public Quaternion GetRotation(double time) => Maths.Euler(startRotation + new Vector3(
        AngleAt(time, rotationRate.X), AngleAt(time, rotationRate.Y), AngleAt(time, rotationRate.Z)));

    /// <summary>The remainder is taken in double: after a week a float knows only every sixteenth of a second, and wheels would jerk.</summary>
    internal static float AngleAt(double time, float rate) => (float)(time * rate % 360);

    protected override void OnStart() => startRotation = Maths.ToEuler(Object.LocalRotation);

    // By frames, not by steps of the physics: the end of a long beam would be seen to stutter.
    protected override void OnFrame() => Object.LocalRotation = World.Network is { } session
        ? GetRotation(session.Time)
        : Maths.NormalizeSafely(Object.LocalRotation * Maths.Euler(rotationRate * Clock.DeltaTime));
}
