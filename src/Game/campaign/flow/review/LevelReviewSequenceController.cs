using static Vorax.UI.ColorFilter;

namespace Vorax.Campaign;

/// <summary>After a match: perhaps the offer of another difficulty, then the result, what it earned, and the way on.</summary>
public sealed partial class LevelReviewSequenceController : Component
{
    public ScoreReviewController scoreReviewController = null!;
    public DifficultyAdjustmentController? difficultyAdjustmentController;

    /// <summary>Celebrates a success.</summary>
    public FireworksLauncher? fireworksLauncher;

    private Routine? sequence;

    private static GrapplePlayer? player => EntityManager.Instance?.player.OrNone();

    /// <param name="gameSessionInfo">The match to review.</param>
    /// <param name="onComplete">Called when the buttons are there.</param>
    public void Play(GameSessionInfo gameSessionInfo, Action? onComplete)
    {
        if (sequence is { IsRunning: true })
        {
            Log.Warning("There is already a level review sequence playing! Unable to play new level review sequence.");
            return;
        }
        ShowDifficultyAdjustment(gameSessionInfo, () => sequence = StartRoutine(DoSequence(gameSessionInfo, onComplete)));
    }

    /// <summary>Takes the review down.</summary>
    public void Hide()
    {
        ColorFilter.Instance?.SetActiveColorFilter(ColorFilterChannel.Slowmo, 0);
        scoreReviewController.SetActive(null, false);
        fireworksLauncher?.Stop();
    }

    private IEnumerator<Wait> DoSequence(GameSessionInfo record, Action? onComplete)
    {
        FreePlayerForMenu();
        scoreReviewController.SetActive(record, true);
        scoreReviewController.SetButtonsActive(false);
        if (record.succeeded)
            fireworksLauncher?.Play();
        yield return Wait.Frame;
        yield return Wait.Run(scoreReviewController.DoScoreAnimation(record));
        if (record.succeeded && UnlockManager.Instance is { levelEndUnlocks.Count: > 0 } unlocks)
            yield return Wait.Run(PresentUnlocks(record, unlocks.levelEndUnlocks));
        yield return Wait.Frame;
        scoreReviewController.SetButtonsActive(true);
        scoreReviewController.SetButtonStates(record);
        onComplete?.Invoke();
    }

    private static void FreePlayerForMenu()
    {
        player?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
        player?.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.OverlayOnly);
    }

    // The review steps aside; presentations play by the usual rules.
    private IEnumerator<Wait> PresentUnlocks(GameSessionInfo record, List<UnlockBase> unlocks)
    {
        scoreReviewController.SetActive(record, false);
        fireworksLauncher?.Stop();
        var filter = ColorFilter.Instance;
        var (channel, amount) = (filter?.activeColorFilter ?? default, filter?.amount ?? 0);
        filter?.SetActiveColorFilter(ColorFilterChannel.Slowmo, 0);
        var mods = new LevelSettings.Mods();
        mods.CopyFrom(LevelSettings.mods);
        LevelSettings.mods.Reset();

        while (unlocks.Count > 0)
        {
            var next = unlocks[0];
            yield return Wait.Run(next.DoUnlock());
            unlocks.Remove(next);
        }

        LevelSettings.mods.CopyFrom(mods);
        filter?.SetActiveColorFilter(channel, amount);
        scoreReviewController.SetActive(record, true);
        fireworksLauncher?.Play();
        FreePlayerForMenu();
    }
}
