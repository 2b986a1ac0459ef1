namespace Vorax.Multiplayer;

/// <summary>The course of a race.</summary>
public sealed class RaceGameEventDefinition
{
    /// <summary>In the order in which they are flown; the last is the finish.</summary>
    public required IReadOnlyList<EventRing> waypoints { get; init; }

    /// <summary>Where racers hang before the start, all equally far from the first ring.</summary>
    public required IReadOnlyList<Pose> startPlaces { get; init; }

    /// <summary>Seconds that each ring costs that somebody leaves out. No short cut is worth it.</summary>
    public double missedWaypointPenalty { get; init; } = 15;
}
