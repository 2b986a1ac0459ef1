/*
 * Each physics step turns the object part of the way to a random rotation, then moves it along its
 * new forward axis.
 */
namespace Vorax.Places;

/// <summary>Drifts ahead and turns towards one chance direction after another.</summary>
public sealed class RandomLocalMovement : Component
{
    private const float NearEnoughDegrees = 10;

    /// <summary>
    /// Share of the remaining angle per second, not degrees. Turning slows as the target nears,
    /// hence the new target within ten degrees.
    /// </summary>
    public float rotationSpeed = 0.1f;
    public float moveSpeed = 1;

    private readonly Rng chance = new(0);

    public Quaternion targetRotation { get; private set; }

    protected override void OnStart()
    {
        chance.Seed(Object.Id);
        targetRotation = chance.Rotation;
    }

    protected override void OnPhysicsStep()
    {
        if (Maths.Angle(Rotation, targetRotation) <= NearEnoughDegrees)
            targetRotation = chance.Rotation;
        var turned = Maths.Slerp(Rotation, targetRotation, rotationSpeed * Clock.PhysicsDelta);
        var ahead = Vector3.Transform(Vector3.UnitZ, turned);
        Object.SetPose(Position + ahead * (moveSpeed * Clock.PhysicsDelta), turned);
    }
}
