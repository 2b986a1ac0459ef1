namespace Vorax.Places;

/// <summary>Drifts about the middle of the world like a leaf in a slow whirl.</summary>
public sealed class VectorFieldMovement : Component
{
    /// <summary>Radians a second.</summary>
    private const float Spin = 0.2f;

    private Body? body;

    public static Vector3 GetVelocity(Vector3 position) => new(-Spin * position.Z, 0, Spin * position.X);

    protected override void OnCreate() => body = Get<Body>();

    protected override void OnPhysicsStep()
    {
        var place = Position + GetVelocity(Position) * Clock.PhysicsDelta;
        if (body is not null)
            body.MovePosition(place);
        else
            Position = place;
    }
}
