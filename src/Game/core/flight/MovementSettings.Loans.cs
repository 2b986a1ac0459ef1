namespace Vorax.Flight;

/// <summary>What a state changes for a while.</summary>
[Flags]
public enum FlightValues
{
    Speed = 1,
    Acceleration = 2,
    Deceleration = 4,
    Turning = 8,
    TurningNoise = 16,
    Wobble = 32,
    Flocking = 64,
    LookAtPrey = 128,
    AlongNose = 256,
}

/// <summary>Settings as they were when somebody borrowed them. An empty one changes nothing.</summary>
public readonly record struct Loan
{
    internal FlightValues Which { get; init; }

    internal float Speed { get; init; }

    internal float Acceleration { get; init; }

    internal float Deceleration { get; init; }

    internal float Turning { get; init; }

    internal float TurningNoise { get; init; }

    internal float Wobble { get; init; }

    internal bool Flocking { get; init; }

    internal bool LookAtPrey { get; init; }

    internal bool AlongNose { get; init; }
}

// A state that changes how somebody flies gives back just that: others may have changed the rest meanwhile.
public sealed partial class MovementSettings
{
    public Loan Borrow(FlightValues which) => new()
    {
        Which = which,
        Speed = moveSpeed,
        Acceleration = acceleration,
        Deceleration = decelerationRange,
        Turning = rotationSpeed,
        TurningNoise = rotationSpeedVariationAmplitude,
        Wobble = randomRotationAmplitude,
        Flocking = flockWithNeighbors,
        LookAtPrey = lookAtEnemyDirection,
        AlongNose = moveTowardsForward,
    };

    public void GiveBack(in Loan loan)
    {
        var which = loan.Which;
        if (which.HasFlag(FlightValues.Speed))
            moveSpeed = loan.Speed;
        if (which.HasFlag(FlightValues.Acceleration))
            acceleration = loan.Acceleration;
        if (which.HasFlag(FlightValues.Deceleration))
            decelerationRange = loan.Deceleration;
        if (which.HasFlag(FlightValues.Turning))
            rotationSpeed = loan.Turning;
        if (which.HasFlag(FlightValues.TurningNoise))
            rotationSpeedVariationAmplitude = loan.TurningNoise;
        if (which.HasFlag(FlightValues.Wobble))
            randomRotationAmplitude = loan.Wobble;
        if (which.HasFlag(FlightValues.Flocking))
            flockWithNeighbors = loan.Flocking;
        if (which.HasFlag(FlightValues.LookAtPrey))
            lookAtEnemyDirection = loan.LookAtPrey;
        if (which.HasFlag(FlightValues.AlongNose))
            moveTowardsForward = loan.AlongNose;
    }
}
