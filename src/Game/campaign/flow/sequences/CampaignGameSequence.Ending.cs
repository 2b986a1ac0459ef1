namespace Vorax.Campaign;

public partial class CampaignGameSequence
{
    public override IEnumerator<Wait> End(GameManager.GameCompleteCondition gameCompleteCondition, Action onGameComplete)
    {
        while (TimeManager.isPaused)
            yield return Wait.Frame;
        gameManager.UpdateGameSessionInfo(gameCompleteCondition, saveScore: false);
        onGameComplete();
        AudioManager.Instance?.StopTips();
        Spawner?.StopSpawning();
        Registry?.KillAllGunPickups();
        TellMusic();
        yield return Wait.Run(DoEndGameSequence(gameCompleteCondition));
        gameManager.UpdateGameSessionInfo(gameCompleteCondition, saveScore: true);
        if (Stunts is { } stunts)
            stunts.stuntsEnabled = false;
        ShowLevelReview();
    }

    // A boss who fought his last and lost takes his music with him.
    private void TellMusic()
    {
        var sound = gameManager.World.Sound;
        if (gameManager.succeeded && sound.State(BossPhase.Group) == BossPhase.Last)
            sound.SetState(BossPhase.Group, BossPhase.Fall);
    }

    protected virtual IEnumerator<Wait> DoEndGameSequence(GameManager.GameCompleteCondition gameCompleteCondition)
    {
        if (gameManager.endGameSequenceController is not { } ending)
            yield break;
        bool isOver = false;
        ending.Play(gameCompleteCondition, () => isOver = true);
        while (!isOver)
            yield return Wait.Frame;
    }
}
