namespace Vorax.Campaign;

/// <summary>How the levels of a mode are presented and how they end.</summary>
public abstract class GameSequence(GameManager gameManager)
{
    protected readonly GameManager gameManager = gameManager;

    protected LevelData levelData => gameManager.levelData!;

    protected LevelStartPopup? levelStartPopup => gameManager.levelStartPopup;

    protected GrapplePlayer? player => gameManager.player;

    /// <summary>From the level's appearance to the first move of the player. The callbacks move the match on.</summary>
    public abstract IEnumerator<Wait> Start(
        Action onGameReady, Action onLevelStartPopupShown, Action onWaitForPlayerBegin, Action onWaitForPlayerEnd);

    /// <summary>From the end of the fight to the review.</summary>
    public abstract IEnumerator<Wait> End(GameManager.GameCompleteCondition gameCompleteCondition, Action onGameComplete);

    public void ShowLevelReview() => gameManager.levelReviewSequenceController?.Play(gameManager.gameSessionInfo, null);
}
