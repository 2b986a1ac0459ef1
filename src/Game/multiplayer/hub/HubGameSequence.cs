namespace Vorax.Multiplayer;

/// <summary>A hub is open as soon as it stands: nothing is presented, and there is neither an end nor a review.</summary>
public sealed class HubGameSequence(GameManager gameManager) : GameSequence(gameManager)
{
    private bool IsServer => gameManager.World.Network is { IsServer: true };

    public override IEnumerator<Wait> Start(
        Action onGameReady, Action onLevelStartPopupShown, Action onWaitForPlayerBegin, Action onWaitForPlayerEnd)
    {
        // Whoever listens to the match does so from its first frame.
        yield return Wait.Frame;
        onGameReady();
        onLevelStartPopupShown();
        onWaitForPlayerBegin();
        while (!IsServer && player is null)
            yield return Wait.Frame;
        onWaitForPlayerEnd();
        gameManager.BeginGame();
    }

    public override IEnumerator<Wait> End(GameManager.GameCompleteCondition gameCompleteCondition, Action onGameComplete)
    {
        yield break;
    }
}
