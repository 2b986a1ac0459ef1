/*
 * Compares the match's number of complete kills with completeKills, asking for at least that many
 * unless comparisonType is changed.
 */
namespace Vorax.Campaign;

/// <summary>Streams of which nobody got away.</summary>
public sealed class CompleteKillObjective : ComparisonObjectiveBase
{
    public int completeKills;

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) => Counted(completeKills, gameSessionInfo.completeKills);

    public override LocalizableString GetObjectiveName() => Named("objectives_name_complete_kill", Number(completeKills));
}
