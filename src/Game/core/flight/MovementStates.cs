namespace Vorax;

/// <summary>The last command that a <see cref="FlightController"/> was given.</summary>
public enum MovementStates
{
    Idle = 0,
    MovingToPosition = 1,
    TeleportingToPosition = 2,
    FollowingTarget = 3,
    MovingBetweenPoints = 4,
    LookingAtTarget = 5,
    LookingAtPosition = 6,
    Orbiting = 7,
}
