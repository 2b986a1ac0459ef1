namespace Vorax.Campaign;

/// <summary>Plays the review of a made-up match, for whoever works on it.</summary>
public sealed class LevelReviewDebug : Component
{
    public GameSessionInfo debugGameSessionInfo = new();
    public LevelReviewSequenceController? levelReviewSequenceController;

    public void PlayLevelReview() => levelReviewSequenceController?.Play(debugGameSessionInfo, null);
}
