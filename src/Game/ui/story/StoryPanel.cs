namespace Vorax.UI;

/// <summary>
/// Tells one part of the story: one picture after the other, each with its spoken line. Whoever holds any key for a second has
/// heard enough. At the end the progress is noted, and the game goes on to where the player was going.
/// </summary>
public sealed partial class StoryPanel : Component
{
    /// <summary>Seconds at the start in which keys do nothing: they may still be held from the scene before.</summary>
    private const float TimeWithoutSkipping = 2;

    /// <summary>How much faster the bar empties than it fills.</summary>
    private const float DrainRate = 1.5f;

    private const float EmptyHandsDelay = 0.1f;

    /// <summary>What has been told when this is over.</summary>
    public StoryProgress storySection;

    /// <summary>Seconds before the first picture.</summary>
    public float animationDelay = 2;
    public bool loadCreditsOnComplete;
    public bool startWithEmptyHands;
    public bool recenterPlayerOnStart = true;

    /// <summary>The first picture to show; below 0 the very first.</summary>
    public int startIndex = -1;

    /// <summary>Stays on the first picture, for whoever works on it.</summary>
    public bool pauseOnStart;
    public SubtitlesTriggerSoundEvent? subtitlesTrigger;
    public List<StoryPanelElement> storyPanels = [];

    /// <summary>Fills while a key is held.</summary>
    public LoadingBar? continueBar;
    public readonly AuthoredEvent onStoryComplete = new();

    private readonly List<uint> soundEventIds = [];
    private Routine? storyPanelSequenceRoutine;

    public bool storySequenceCompleted { get; private set; }

    private static GrapplePlayer? Player => EntityManager.Instance?.player.OrNone();

    protected override void OnStart()
    {
        World.Headset.FocusChanged += FollowFocus;
        if (!World.Headset.HasFocus)
            Pause();
        continueBar?.Initialize();
        if (startWithEmptyHands)
            StartRoutine(EmptyHands());
        if (recenterPlayerOnStart)
            StartRoutine(Recenter());
        storyPanelSequenceRoutine = StartRoutine(TellStory());
    }

    protected override void OnDestroy()
    {
        World.Headset.FocusChanged -= FollowFocus;
        Unpause();
        foreach (uint line in soundEventIds)
            World.Sound.Stop(line);
    }

    protected override void OnFrame()
    {
        // Until the loader is done it would not take the request for the next scene.
        if (storySequenceCompleted || continueBar is null || SceneLoader.Instance is { loadingScene: true })
            return;
        if (Clock.TimeSinceSceneLoad <= TimeWithoutSkipping || !World.Actions.isAnythingHeld)
        {
            continueBar.Decrement(DrainRate * Clock.UnscaledDeltaTime);
            return;
        }
        continueBar.Increment(Clock.UnscaledDeltaTime);
        if (continueBar.isComplete)
            CompleteStorySequence();
    }

    /// <summary>Holds pictures and voice while the player looks at another program.</summary>
    public void Pause()
    {
        Log.Info("Pausing story panels");
        SetStandstill(true);
    }

    public void Unpause()
    {
        Log.Info("Unpausing story panels");
        SetStandstill(false);
    }

    public void CompleteStorySequence()
    {
        if (storySequenceCompleted)
            return;
        storySequenceCompleted = true;
        subtitlesTrigger.OrNone()?.Stop();
        storyPanelSequenceRoutine?.Stop();
        onStoryComplete.Raise();
        if (ProgressManager.GetStoryProgress() < storySection)
            ProgressManager.SetStoryProgress(storySection);
        GoOn();
    }

    /// <summary>Gives the player his weapons back.</summary>
    public void SetPlayerToPistols() => HoldInHands(PlayerHand.HandObjects.Pistol, silent: false);

    private void FollowFocus(bool isThere)
    {
        if (isThere)
            Unpause();
        else
            Pause();
    }

    private void SetStandstill(bool stands)
    {
        Clock.Scale = stands ? 0 : 1;
        AudioManager.Instance?.SetVoicesPaused(stands);
    }

    private void GoOn()
    {
        var levels = LevelManager.Instance;
        if (loadCreditsOnComplete)
            levels.LoadCredits();
        else if (LevelSettings.activeLevelData is null)
            levels.LoadMainMenu();
        else
            levels.LoadActiveLevel(stopAudio: true, loadAsRetry: false);
    }

    private IEnumerator<Wait> TellStory()
    {
        if (animationDelay > 0)
            yield return Wait.Seconds(animationDelay);
        for (int i = Math.Max(startIndex, 0); i < storyPanels.Count; i++)
        {
            var panel = storyPanels[i];
            Show(panel);
            while (pauseOnStart)
                yield return Wait.Frame;
            yield return Wait.Seconds(panel.holdDuration);
            if (i == storyPanels.Count - 1)
                break;
            panel.animator?.SetBool(AnimatorHashes.IsActive, false);
            if (panel.transitionDuration > 0)
                yield return Wait.Seconds(panel.transitionDuration);
        }
        CompleteStorySequence();
    }

    private void Show(StoryPanelElement panel)
    {
        panel.animator?.SetBool(AnimatorHashes.IsActive, true);
        if (panel.audioData is { } line && AudioManager.Instance is { } audio)
            soundEventIds.Add(audio.PlayAudio(line, Object, subtitlesTrigger));
        panel.onElementActivated.Raise();
    }

    private IEnumerator<Wait> EmptyHands()
    {
        yield return Wait.Seconds(EmptyHandsDelay);
        yield return Wait.Until(static () => Player is not null);
        HoldInHands(PlayerHand.HandObjects.EmptyHand, silent: true);
    }

    private static IEnumerator<Wait> Recenter()
    {
        yield return Wait.Until(static () => Player is not null);
        Player!.RecenterPlayer(resetPosition: true);
    }

    private static void HoldInHands(PlayerHand.HandObjects what, bool silent)
    {
        if (Player is not { } player)
            return;
        foreach (var hand in (ReadOnlySpan<PlayerHand?>)[player.handLeft, player.handRight])
            hand?.StartRoutine(hand.SetActiveHandObject(what, silent));
    }
}
