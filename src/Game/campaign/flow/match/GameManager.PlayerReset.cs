namespace Vorax.Campaign;

// Bringing the player back to the start point.
public sealed partial class GameManager
{
    private const float ShortestStop = 1;

    /// <summary>A rig that cannot come to rest is moved all the same.</summary>
    private const float LongestStop = 4;

    private Routine? playerReset;

    /// <summary>The view is dark and the player stands at the start point.</summary>
    public event Action? OnResetPlayerFadedOut;

    public event Action? OnResetPlayerComplete;

    /// <summary>Stops the player, and moves him behind a fade. Ignored while that is already under way.</summary>
    public void ResetPlayer(Action? onFadeOutComplete = null, Action? onComplete = null)
    {
        if (playerReset is not { IsRunning: true })
            playerReset = StartRoutine(MovePlayerBack(onFadeOutComplete, onComplete));
    }

    /// <summary>The same at once, without a fade.</summary>
    public void ResetPlayerImmediate()
    {
        SpawnManager.Instance?.MovePlayerToStartPosition();
        if (player is not { } rig)
            return;
        rig.RecenterPlayer(resetPosition: false);
        GiveBackHands(rig);
    }

    private IEnumerator<Wait> MovePlayerBack(Action? onFadeOutComplete, Action? onComplete)
    {
        double start = Clock.Time;
        if (player is { } stopping)
        {
            stopping.grapplingAllowed = false;
            stopping.StopPlayer();
        }
        while (player is { isStopping: true } && Clock.Time - start < LongestStop)
            yield return Wait.Frame;
        float left = ShortestStop - (float)(Clock.Time - start);
        if (left > 0)
            yield return Wait.Seconds(left);

        // A pause that comes later finds him where he is going, and never in the settings' place.
        while (TimeManager.isPaused)
            yield return Wait.Frame;
        yield return ScreenFade.Instance.FadeOut(ScreenFade.defaultFadeTime);
        SpawnManager.Instance?.MovePlayerToStartPosition();
        onFadeOutComplete?.Invoke();
        OnResetPlayerFadedOut?.Invoke();
        player?.RecenterPlayer(resetPosition: false);
        yield return ScreenFade.Instance.FadeIn(ScreenFade.defaultFadeTime);

        if (player is { } rig)
            GiveBackHands(rig);
        onComplete?.Invoke();
        OnResetPlayerComplete?.Invoke();
    }

    private static void GiveBackHands(GrapplePlayer rig)
    {
        rig.grapplingAllowed = true;
        rig.ResetToDefaultHandObjects(silent: true);
    }
}
