namespace Vorax.Enemies;

/// <summary>Whether a shooter looks at what it is going to shoot.</summary>
public static class Facing
{
    private const float fireWhenFacingAngle = 15;
    private const float TooShort = 1e-15f;

    /// <param name="isLevel">For a shooter that cannot look up and down far enough: its height does not count.</param>
    public static bool IsReadyToFire(GameObject shooter, Vector3 aim, bool isLevel)
    {
        var line = aim - shooter.Position;
        var forward = shooter.Forward;
        if (isLevel)
            line.Y = forward.Y = 0;
        return line.Length() < TooShort || forward.Length() < TooShort || Maths.Angle(line, forward) <= fireWhenFacingAngle;
    }
}
