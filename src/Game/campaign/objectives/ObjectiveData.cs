namespace Vorax.Campaign;

/// <summary>A side objective of a level. Reaching it earns a star.</summary>
public abstract class ObjectiveData
{
    /// <summary>Show how far one came when the match is over.</summary>
    public bool displayProgress = true;

    /// <summary>Whether that match has reached it.</summary>
    public abstract bool Validate(GameSessionInfo? gameSessionInfo);

    public abstract ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo);

    /// <summary>What is asked, in the player's language. Empty where no text fits what the authors ask.</summary>
    public abstract LocalizableString GetObjectiveName();

    /// <summary>How far a match has come, as numbers and as the player reads them.</summary>
    public sealed record ObjectiveProgress(int target, string targetFormatted, long progress, string progressFormatted);
}
