/*
 * Compares the match's length in whole seconds with the target and names that target in minutes.
 */
namespace Vorax.Campaign;

/// <summary>Its text knows whole minutes only.</summary>
public sealed class GameDurationObjective : ComparisonObjectiveBase
{
    private const float SecondsOfMinute = 60;

    /// <summary>Seconds.</summary>
    public float gameDuration;

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo)
    {
        int seconds = (int)gameSessionInfo.gameDuration;
        // Both casts drop the fraction: 90.9 seconds count as 90 and read as 01:30. The target
        // gets no text here.
        return new((int)gameDuration, "", seconds, TimeSpan.FromSeconds(seconds).ToString("mm\\:ss"));
    }

    /// <summary>
    /// MathF.Round takes halves to the even number, so 150 seconds, or 2.5 minutes, read as 2.
    /// </summary>
    public override LocalizableString GetObjectiveName() => Named(
        comparisonType switch
        {
            ComparisonTypes.LessThanOrEqual => "objectives_name_game_duration_less_equal_minutes",
            ComparisonTypes.Equal => "objectives_name_game_duration_equal_minutes",
            ComparisonTypes.GreaterThanOrEqual => "objectives_name_game_duration_greater_equal_minutes",
            _ => null,
        },
        Number((long)MathF.Round(gameDuration / SecondsOfMinute)));
}
