namespace Vorax;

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
        if ((which & FlightValues.Speed) != 0)
            moveSpeed = loan.Speed;
        if ((which & FlightValues.Acceleration) != 0)
            acceleration = loan.Acceleration;
        if ((which & FlightValues.Deceleration) != 0)
            decelerationRange = loan.Deceleration;
        if ((which & FlightValues.Turning) != 0)
            rotationSpeed = loan.Turning;
        if ((which & FlightValues.TurningNoise) != 0)
            rotationSpeedVariationAmplitude = loan.TurningNoise;
        if ((which & FlightValues.Wobble) != 0)
            randomRotationAmplitude = loan.Wobble;
        if ((which & FlightValues.Flocking) != 0)
            flockWithNeighbors = loan.Flocking;
        if ((which & FlightValues.LookAtPrey) != 0)
            lookAtEnemyDirection = loan.LookAtPrey;
        if ((which & FlightValues.AlongNose) != 0)
            moveTowardsForward = loan.AlongNose;
    }
}
