/*
 * Compares the loops a match completed with levelLoops and words a single loop differently from
 * several.
 */
namespace Vorax.Campaign;

/// <summary>How often all waves of the level were played through.</summary>
public sealed class LevelLoopObjective : ComparisonObjectiveBase
{
    public int levelLoops;

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) => Counted(levelLoops, gameSessionInfo.levelLoops);

    public override LocalizableString GetObjectiveName()
    {
        string? id = levelLoops == 1 ? "objectives_name_level_loop_one" : "objectives_name_level_loop";
        // Only GreaterThanOrEqual has a text; another comparison hands null to Named, which makes
        // an empty id.
        return Named(comparisonType == ComparisonTypes.GreaterThanOrEqual ? id : null, Number(levelLoops));
    }
}
