namespace Vorax.UI;

/// <summary>The figures of a match.</summary>
public sealed class GameStatsController : Component
{
    private const string Grouped = "n0";

    public ITextElement? gameDurationText;
    public ITextElement? waveText;
    public ITextElement? shardsText;
    public ITextElement? pistolShotsLeftText;
    public ITextElement? pistolShotsRightText;
    public ITextElement? voraxKillsText;
    public ITextElement? completeKillsText;
    public ITextElement? averageSpeedText;
    public GameObject? textContainer;

    public void SetActive(bool active) => textContainer?.SetActive(active);

    public void SetStats(LeaderboardExtraData data)
    {
        var duration = TimeSpan.FromSeconds(data.gameDuration);
        Set(gameDurationText, $"{duration.Minutes:00}:{duration.Seconds:00}");
        Set(waveText, data.waves.ToString(Grouped));
        Set(shardsText, data.shards.ToString(Grouped));
        Set(pistolShotsLeftText, data.pistolShotsLeft.ToString(Grouped));
        Set(pistolShotsRightText, data.pistolShotsRight.ToString(Grouped));
        Set(voraxKillsText, data.voraxKills.ToString(Grouped));
        Set(completeKillsText, data.completeKills.ToString(Grouped));
        Set(averageSpeedText, data.averageSpeed.ToString(Grouped));
    }

    private static void Set(ITextElement? element, string text)
    {
        if (element is not null)
            element.Text = text;
    }
}
