/*
 * Compares the player's health, as the match recorded it, with healthRemaining.
 */
namespace Vorax.Campaign;

public sealed class HealthRemainingObjective : ComparisonObjectiveBase
{
    private const int FullHealth = 10;

    public int healthRemaining;

    /// <summary>
    /// The cast drops the fraction before the comparison, so a health of 9.6 does not reach a
    /// target of 10.
    /// </summary>
    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) => new(
        healthRemaining, Number(healthRemaining), (long)gameSessionInfo.playerHealth, Number((long)MathF.Round(gameSessionInfo.playerHealth)));

    /// <summary>
    /// A target of 10 takes the text for full health whatever the comparison is.
    /// </summary>
    public override LocalizableString GetObjectiveName() => Named(
        healthRemaining == FullHealth ? "objectives_name_health_remaining_full" : comparisonType switch
        {
            ComparisonTypes.Equal => "objectives_name_health_remaining_equal",
            ComparisonTypes.GreaterThanOrEqual => "objectives_name_health_remaining_greater_equal",
            _ => null,
        },
        Number(healthRemaining));
}
