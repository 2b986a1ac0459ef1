using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Picks the sequence that suits the level's mode. Without a level there is none, and nothing happens.</summary>
public sealed class GameSequenceController(GameManager gameManager)
{
    private readonly GameSequence? gameSequence = gameManager.levelData is null ? null : new CampaignGameSequence(gameManager);

    public IEnumerator<Wait> Start(
        Action onGameReady, Action onLevelStartPopupShown, Action onWaitForPlayerBegin, Action onWaitForPlayerEnd)
    {
        if (gameSequence is not null)
            yield return Wait.Run(gameSequence.Start(onGameReady, onLevelStartPopupShown, onWaitForPlayerBegin, onWaitForPlayerEnd));
    }

    public IEnumerator<Wait> End(GameManager.GameCompleteCondition gameCompleteCondition, Action onGameComplete)
    {
        if (gameSequence is not null)
            yield return Wait.Run(gameSequence.End(gameCompleteCondition, onGameComplete));
    }
}
