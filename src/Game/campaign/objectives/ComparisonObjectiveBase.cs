/*
 * Decides objectives that come down to one number against a target. A subclass supplies both
 * through GetProgress; Validate passes progress first and target second to Compare, and Holds
 * tests the resulting order against comparisonType. Counted, Number and Named build the texts for
 * subclasses.
 */
namespace Vorax.Campaign;

/// <summary>An objective that compares one number of the match with its target.</summary>
public abstract class ComparisonObjectiveBase : ObjectiveData
{
    public enum ComparisonTypes
    {
        LessThan = 0,
        LessThanOrEqual = 1,
        NotEqual = 2,
        Equal = 3,
        GreaterThanOrEqual = 4,
        GreaterThan = 5,
    }

    public ComparisonTypes comparisonType = ComparisonTypes.GreaterThanOrEqual;

    public override bool Validate(GameSessionInfo? gameSessionInfo)
    {
        // Comes before GetProgress, so a missing match or one without a valid score reaches
        // nothing, not even an objective that asks for few.
        if (gameSessionInfo is not { scoreIsValid: true })
            return false;
        var progress = GetProgress(gameSessionInfo);
        return Compare(progress.progress, progress.target);
    }

    public bool Compare(int a, int b) => Holds(a.CompareTo(b));

    /// <summary>
    /// Validate lands here: its progress is a long, which converts implicitly to float but not to
    /// int.
    /// </summary>
    public bool Compare(float a, float b) => Holds(a.CompareTo(b));

    /// <summary>
    /// Progress 3 against target 5 gives a negative order, so LessThan holds and GreaterThanOrEqual
    /// does not.
    /// </summary>
    private bool Holds(int order) => comparisonType switch
    {
        ComparisonTypes.LessThan => order < 0,
        ComparisonTypes.LessThanOrEqual => order <= 0,
        ComparisonTypes.NotEqual => order != 0,
        ComparisonTypes.Equal => order == 0,
        ComparisonTypes.GreaterThanOrEqual => order >= 0,
        ComparisonTypes.GreaterThan => order > 0,
        _ => false,
    };

    /// <summary>How far, where both numbers are read with separators.</summary>
    protected static ObjectiveProgress Counted(int target, long progress) => new(target, Number(target), progress, Number(progress));

    protected static string Number(long number) => NumberFormatUtility.Score(number);

    /// <summary>The text of that id with the number in it.</summary>
    protected static LocalizableString Named(string? id, string number) => new(id ?? "")
    {
        variables = [new LocalizableString.Variable("number", number)],
    };
}
