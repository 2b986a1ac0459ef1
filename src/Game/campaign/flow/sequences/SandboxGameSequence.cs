namespace Vorax.Campaign;

/// <summary>A place to play in: its board is there to be read, but nobody has to close it before he flies.</summary>
public sealed class SandboxGameSequence(GameManager gameManager) : CampaignGameSequence(gameManager)
{
    protected override IEnumerator<Wait> ShowLevelStartPopup(Action onLevelStartPopupShown)
    {
        levelStartPopup?.ShowPopup(levelData);
        onLevelStartPopupShown();
        yield return Wait.Frame;
    }
}
