namespace Vorax.Campaign;

/// <summary>Picks the sequence that suits the level's mode. Without a level there is none, and nothing happens.</summary>
public sealed class GameSequenceController(GameManager gameManager)
{
    private readonly GameSequence? gameSequence = gameManager.levelData is { } level ? SequenceOf(level.gameMode, gameManager) : null;

    /// <summary>Every mode with a course of its own has a line here.</summary>
    private static GameSequence SequenceOf(GameManager.GameMode mode, GameManager gameManager) => mode switch
    {
        GameManager.GameMode.Boss => new BossGameSequence(gameManager),
        GameManager.GameMode.Sandbox => new SandboxGameSequence(gameManager),
        GameManager.GameMode.Tutorial => new TutorialGameSequence(gameManager),
        _ when GameManager.IsHub(mode) => new HubGameSequence(gameManager),
        _ => new CampaignGameSequence(gameManager),
    };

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
