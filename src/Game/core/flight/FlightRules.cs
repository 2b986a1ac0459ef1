namespace Vorax;

/// <summary>Where the two games fly by different rules.</summary>
/// <param name="FlockCountsItsLeader">
/// The leader, or the enemy itself, counts in the flock's mean. Otherwise it is summed in but not counted: that draws a flock
/// together and along.
/// </param>
/// <param name="LooksUpAndDownAlike">
/// The limit of the look holds up and down. Otherwise whoever looks up a little ends at the lower limit: it nods at its prey.
/// </param>
public sealed record FlightRules(bool FlockCountsItsLeader, bool LooksUpAndDownAlike)
{
    public static readonly FlightRules Campaign = new(FlockCountsItsLeader: false, LooksUpAndDownAlike: false);
    public static readonly FlightRules Online = new(FlockCountsItsLeader: true, LooksUpAndDownAlike: true);
}
