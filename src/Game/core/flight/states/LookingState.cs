namespace Vorax;

/// <summary>Turns in place, once it has come to a stop there.</summary>
public abstract class LookingState : BaseMovementState
{
    private float noiseOffset;

    /// <summary>None: it keeps looking where it looks.</summary>
    protected abstract Vector3? AimPoint { get; }

    public override void Enter() => noiseOffset = owner.World.Random.Value;

    public override void Execute()
    {
        Brake(TimeManager.deltaTime);
        if (AimPoint is not { } point)
            return;
        var goal = Maths.LookRotation(point - Object.Position);
        Object.Rotation = Turning.Towards(Object.Rotation, goal, owner, noiseOffset);
    }

    private void Brake(float deltaTime)
    {
        if (owner.Velocity == Vector3.Zero)
            return;
        owner.Velocity = Maths.Ease(owner.Velocity, Vector3.Zero, FlightController.SpeedLeft, deltaTime);
        if (owner.Velocity.LengthSquared() < 0.01f)
            owner.Velocity = Vector3.Zero;
        Object.Position += owner.Velocity * deltaTime;
    }
}
