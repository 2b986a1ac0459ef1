namespace Vorax.Scenarios;

/// <summary>Records in which order a match raises its events, because many listeners depend on it.</summary>
public sealed class MatchOrder
{
    private static readonly string[] Start = ["popup closed", "ready", "Ready", "Active", "start"];
    private static readonly string[] End = ["Complete", "complete", "captured"];

    private readonly List<string> told = [];

    /// <summary>Begins to listen; call it before the start popup is closed.</summary>
    public void Follow(GameManager match)
    {
        told.Clear();
        match.OnLevelStartPopupShown += () => told.Add("popup closed");
        match.OnGameReady += _ => told.Add("ready");
        match.OnGameStateSet += state => told.Add($"{state}");
        match.OnGameStart += _ => told.Add("start");
        match.OnGameComplete += (_, _) => told.Add("complete");
        match.OnLevelProgressCaptured += _ => told.Add("progress");
        match.OnEndGameSessionCaptured += _ => told.Add("captured");
    }

    public override string ToString() => string.Join(", ", told);

    /// <summary>Progress is stored just before the record, and only after a success.</summary>
    public bool IsAsPromised(bool succeeded)
    {
        string[] end = succeeded ? [.. End[..^1], "progress", End[^1]] : End;
        return told.SequenceEqual([.. Start, .. end]);
    }
}
