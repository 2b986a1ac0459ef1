using static Vorax.UI.ColorFilter;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Campaign;

/// <summary>
/// What is seen between the end of a fight and its review: the player comes to rest, the arena empties, shards come in.
/// Whatever it waits for has a limit, so the review always comes.
/// </summary>
public sealed partial class EndGameSequenceController : Component
{
    private const string EndSound = "UI_Level_Complete";
    private const float PauseAfterBoss = 2;
    private const float PauseAfterFall = 1;

    /// <summary>Without one a fall ends like any other death.</summary>
    public FallingSequenceControllerBase? fallingSequenceController;

    private Routine? sequence;

    private static GrapplePlayer? player => EntityManager.Instance?.player.OrNone();

    private static GameManager? Match => GameManager.Instance;

    public void Play(Condition gameCompleteCondition, Action? onComplete)
    {
        if (sequence is { IsRunning: true })
        {
            Log.Warning("There is already an end game sequence playing! Unable to play new end game sequence.");
            return;
        }
        sequence = StartRoutine(DoSequence(gameCompleteCondition, onComplete));
    }

    private IEnumerator<Wait> DoSequence(Condition condition, Action? onComplete)
    {
        player?.DisableAbilities();
        player?.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.OverlayOnly);
        yield return Wait.Run(SequenceOf(condition));
        onComplete?.Invoke();
    }

    private IEnumerator<Wait> SequenceOf(Condition condition) => condition switch
    {
        Condition.PlayerFell when fallingSequenceController is { } falling => DoPlayerFellSequence(falling),
        Condition.PlayerFell => DoPlayerKilledSequence(isDown: true),
        Condition.Incomplete or Condition.PlayerKilled => DoPlayerKilledSequence(isDown: false),
        Condition.BossKilled => DoBossKilledSequence(),
        Condition.ObjectiveDestroyed => DoWonSequence(condition, ColorFilterChannel.LevelReviewFail),
        Condition.MultiplayerWins => DoWonSequence(condition, ColorFilterChannel.LevelReviewSuccess),
        Condition.MultiplayerLoses => DoWonSequence(condition, ColorFilterChannel.LevelReviewFail),
        Condition.MultiplayerTeamRedWins => DoWonSequence(condition, ColorFilterChannel.MultiplayerRedTeamWins),
        Condition.MultiplayerTeamBlueWins => DoWonSequence(condition, ColorFilterChannel.MultiplayerBlueTeamWins),
        Condition.MultiplayerTeamDraw => DoWonSequence(condition, ColorFilterChannel.MultiplayerDraw),
        _ => DoWonSequence(Condition.LevelComplete, ColorFilterChannel.LevelReviewSuccess),
    };

    private IEnumerator<Wait> DoWonSequence(Condition shown, ColorFilterChannel channel)
    {
        Tell(shown);
        BringToRest();
        yield return Wait.Run(DoDespawnFromCenter());
        yield return Wait.Run(GatherShards());
        yield return Wait.Run(WaitForEnemiesToGo());
        yield return Wait.Run(ResetWithFilter(channel));
    }

    private IEnumerator<Wait> DoBossKilledSequence()
    {
        BringToRest();
        yield return Wait.Run(GatherShards());
        yield return Wait.Run(WaitForEnemiesToGo());
        Tell(Condition.BossKilled);
        yield return Wait.Seconds(PauseAfterBoss);
        yield return Wait.Run(ResetWithFilter(ColorFilterChannel.LevelReviewSuccess));
    }

    private IEnumerator<Wait> DoPlayerKilledSequence(bool isDown)
    {
        Tell(Condition.PlayerKilled);
        BringToRest();
        // There is nothing to see below the ground.
        if (isDown)
            player?.StopPlayerImmediate();
        yield return Wait.Run(DoDespawnFromCenter());
        DestroyShards();
        yield return Wait.Run(WaitForRest());
        yield return Wait.Run(ResetWithFilter(ChannelOfResult));
    }

    private IEnumerator<Wait> DoPlayerFellSequence(FallingSequenceControllerBase falling)
    {
        if (player is { } rig)
            rig.invulnerable = true;
        StartRoutine(DoDespawnFromCenter());
        DestroyShards();
        Tell(Condition.PlayerKilled);
        yield return Wait.Run(Bounded(falling.DoSequence()));
        yield return Wait.Seconds(PauseAfterFall);
        HoldView();
        Match?.ResetPlayerImmediate();
        player?.DisableAbilities();
        ColorFilter.Instance?.SetActiveColorFilter(ChannelOfResult, 1);
        yield return ScreenFade.Instance.FadeIn(ScreenFade.defaultFadeTime);
    }

    // Who survives long enough has won although he died.
    private static ColorFilterChannel ChannelOfResult =>
        Match is { succeeded: true } ? ColorFilterChannel.LevelReviewSuccess : ColorFilterChannel.LevelReviewFail;

    private void Tell(Condition condition)
    {
        player?.hudController?.SetGameCompleteOverlayActive(condition);
        World.Sound.Post(EndSound, Object);
    }

    private static void BringToRest()
    {
        if (player is not { } rig)
            return;
        rig.invulnerable = true;
        // On his way to rest he may still glide below the level.
        rig.immuneToFallThreshold = true;
        rig.StopPlayer();
    }

    // The review is about to appear straight ahead, and whoever turned away from it now could never turn back.
    private static void HoldView() => player?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);

    private static void DestroyShards()
    {
        EntityManager.Instance?.KillAllShards();
        EntityManager.Instance?.KillAllCollectionTokens();
    }

    private IEnumerator<Wait> ResetWithFilter(ColorFilterChannel channel)
    {
        if (Match is not { } match)
            yield break;
        bool playerReset = false;
        match.ResetPlayer(
            onFadeOutComplete: () =>
            {
                HoldView();
                ColorFilter.Instance?.SetActiveColorFilter(channel, 1);
            },
            onComplete: () => playerReset = true);
        yield return Wait.Run(WaitWhile(() => !playerReset, LongestReset));
    }
}
