namespace Vorax.Places;

/// <summary>Drifts about the middle of the world like a leaf in a slow whirl.</summary>
public sealed class VectorFieldMovement : Component
{
    /// <summary>Radians a second.</summary>
    private const float Spin = 0.2f;

    public static Vector3 GetVelocity(Vector3 position) => new(-Spin * position.Z, 0, Spin * position.X);

    protected override void OnPhysicsStep() => Position += GetVelocity(Position) * Clock.PhysicsDelta;
}
