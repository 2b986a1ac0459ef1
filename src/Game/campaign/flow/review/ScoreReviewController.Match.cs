namespace Vorax.Campaign;

// What was played, and how it compares.
public sealed partial class ScoreReviewController
{
    public TextLocalizationController? levelNameText;
    public TextLocalizationController? difficultyText;
    public TextLocalizationController? causeOfDeathText;
    public ITextElement? killsText;

    /// <summary>The best score so far, or that this one beats it.</summary>
    public TextLocalizationController? bestScoreText;

    private void ShowMatch(GameSessionInfo match)
    {
        SetText(killsText, NumberFormatUtility.Score(match.kills));
        levelNameText?.SetIdOrName(match.levelData?.levelDisplayName ?? "");
        if (match.levelData is { } level && ScoreManager.HasDifficulties(level))
            difficultyText?.SetStringId(LocalizationManager.GetDifficultySettingsId(match.difficulty));
        else
            difficultyText?.ClearValue();
        if (CauseOfDeath.Of(match) is { } cause)
            causeOfDeathText?.SetString(cause);
        else
            causeOfDeathText?.ClearValue();
        bestScoreText?.ClearValue();
    }

    // Told when the score has been counted, so that it comes as news. The weekly challenge has words of its own for it.
    private void CompareScore(GameSessionInfo match)
    {
        if (match.levelData is not { trackPlayerScore: true, gameMode: not GameManager.GameMode.Endless })
            return;
        if (match.score > match.priorHighscore)
            bestScoreText?.SetString(new LocalizableString("endless_new_high_score"));
        else
            bestScoreText?.SetString(new LocalizableString("menu_best_score") { append = " " + NumberFormatUtility.Score(match.priorHighscore) });
    }
}
