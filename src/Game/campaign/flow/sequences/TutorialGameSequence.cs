namespace Vorax.Campaign;

/// <summary>A lesson presents itself: there is only the music, and the match that begins with the first hook.</summary>
public sealed class TutorialGameSequence(GameManager gameManager) : CampaignGameSequence(gameManager)
{
    protected override bool shouldShowFireGrapplesToStartText => false;

    protected override bool shouldInitializePlayer => false;

    protected override bool shouldEnablePlayerShootingOnActive => false;

    public override IEnumerator<Wait> Start(
        Action onGameReady, Action onLevelStartPopupShown, Action onWaitForPlayerBegin, Action onWaitForPlayerEnd)
    {
        gameManager.droneWithScreen?.Initialize();
        SpawnManager.Instance?.MovePlayerToStartPosition();
        if (!LevelSettings.levelLoadedAsRetry)
            PlayMusic();
        yield return Wait.Run(InitializeGame(onWaitForPlayerBegin, onWaitForPlayerEnd));
    }
}
