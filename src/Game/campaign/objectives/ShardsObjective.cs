/*
 * Compares the shards of the match with the target, asking by default for at least that many.
 */
namespace Vorax.Campaign;

public sealed class ShardsObjective : ComparisonObjectiveBase
{
    public int shards;

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) => Counted(shards, gameSessionInfo.shards);

    public override LocalizableString GetObjectiveName() => Named("objectives_name_shards", Number(shards));
}
