namespace Vorax.Campaign;

/// <summary>Presents something that the player has just earned. It stands before his eyes, and Escape leads on from it.</summary>
public abstract class UnlockExperience : Component, IPoolable
{
    /// <summary>Whoever pulls on his rope by taps goes on for so long after time has stopped, and the key of it also uses buttons.</summary>
    private const float ReactionTime = 1.5f;

    public UIButton? continueButton;

    /// <summary>Spoken where the voice speaks the player's language.</summary>
    public AudioData? audioData;

    /// <summary>For its looks: they come, and they go.</summary>
    public readonly AuthoredEvent<bool> onVisible = new();

    private Routine? offer;

    protected bool pressedContinue { get; set; }

    /// <summary>Whether it fits the moment. What cannot be shown is earned all the same.</summary>
    public virtual bool canPlay => GameManager.Instance is { isActive: true };

    /// <summary>Seconds of this frame that somebody was there to see.</summary>
    protected float watchedTime => World.Headset.HasFocus ? Clock.UnscaledDeltaTime : 0;

    protected static GrapplePlayer player => EntityManager.Instance!.player!;

    protected static UnlockManager registry => UnlockManager.Instance!;

    /// <summary>Run it on this component: it ends there when the object goes back to its pool.</summary>
    public abstract IEnumerator<Wait> DoUnlock();

    protected override void OnCreate() => continueButton?.onPressed.Add(Continue);

    public virtual void Initialize()
    {
        pressedContinue = false;
        continueButton?.SetVisible(false);
        if (EntityManager.Instance?.player.OrNone() is { } rig)
            Object.SetParent(rig.hmdTransform, keepWorldPose: false);
        if (GameManager.Instance is { } match)
            match.OnGameStateSet += CancelWhenOver;
        World.Headset.FocusChanged += LetSpeak;
        LetSpeak(World.Headset.HasFocus);
    }

    public virtual void Cleanup()
    {
        if (GameManager.Instance is { } match)
            match.OnGameStateSet -= CancelWhenOver;
        World.Headset.FocusChanged -= LetSpeak;
        LetSpeak(true);
        onVisible.Raise(false);
    }

    public void Unload() { }

    // Whoever looks at another program hears the rest when he is back.
    private static void LetSpeak(bool isThere) => AudioManager.Instance?.SetVoicesPaused(!isThere);

    private void CancelWhenOver(GameManager.GameState state)
    {
        if (!canPlay)
            SimplePool.Despawn(Object);
    }

    protected override void OnFrame()
    {
        if (World.Headset.MenuButton.Pressed)
            Continue();
    }

    public void Continue() => pressedContinue = true;

    /// <summary>The button comes as soon as a press can be meant for it.</summary>
    protected void OfferToContinue()
    {
        pressedContinue = false;
        continueButton?.SetVisible(false);
        offer?.Stop();
        offer = StartRoutine(ShowButton());
    }

    private IEnumerator<Wait> ShowButton()
    {
        yield return Wait.RealSeconds(ReactionTime);
        continueButton?.SetVisible(true);
    }

    protected void Speak()
    {
        if (audioData is not null && GameSettingsManager.language == LocalizationManager.Language.English)
            StartRoutine(SpeakInTurn(audioData));
    }

    // The announcer may be in the middle of a line.
    private IEnumerator<Wait> SpeakInTurn(AudioData line)
    {
        while (AudioManager.Instance is { isPlaying: true })
            yield return Wait.Frame;
        AudioManager.Instance?.PlayAudio(line, Object, AudioManager.Instance.announcerSubtitles);
    }

    /// <summary>Holds the player in full flight and gives him a pointer. As in any pause he lets go of his ropes.</summary>
    protected void HoldPlayer()
    {
        registry.HoldTime();
        player.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: false);
        player.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Disabled);
    }

    protected static void LetPlayerGo()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } rig || GameManager.Instance is not { isActive: true })
            return;
        rig.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: false);
        rig.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Enabled);
    }
}
