/*
 * Compares the match's score with the target and formats both through NumberFormatUtility, as the
 * base's Number does.
 */
namespace Vorax.Campaign;

public sealed class ScoreObjective : ComparisonObjectiveBase
{
    public int score;

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) =>
        new(score, NumberFormatUtility.Score(score), gameSessionInfo.score, NumberFormatUtility.Score(gameSessionInfo.score));

    public override LocalizableString GetObjectiveName() => Named("objectives_name_score", NumberFormatUtility.Score(score));
}
