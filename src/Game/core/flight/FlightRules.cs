namespace Vorax.Flight;

/// <summary>Where the two games fly by different rules.</summary>
/// <param name="FlockCountsItsLeader">
/// The leader, or the enemy itself, counts in the flock's mean. Otherwise it is summed in but not counted: that draws a flock
/// together and along.
/// </param>
/// <param name="LooksUpAndDownAlike">
/// The limit of the look holds up and down. Otherwise whoever looks up a little ends at the lower limit: it nods at its prey.
/// </param>
/// <param name="RamTurnRate">
/// Of rams that take aim. None: they turn as they fly, and so miss whomever they have just passed, even when he hangs still.
/// </param>
/// <param name="DashEnds">
/// Metres from its goal at which a dash is over. None: as near as any flight counts as arrived, which for many is long before whom they hunt.
/// </param>
public sealed record FlightRules(bool FlockCountsItsLeader, bool LooksUpAndDownAlike, float? RamTurnRate, float? DashEnds)
{
    public static readonly FlightRules Campaign = new(FlockCountsItsLeader: false, LooksUpAndDownAlike: false, RamTurnRate: null, DashEnds: null);
    public static readonly FlightRules Online = new(FlockCountsItsLeader: true, LooksUpAndDownAlike: true, RamTurnRate: 4.5f, DashEnds: 5);
}
