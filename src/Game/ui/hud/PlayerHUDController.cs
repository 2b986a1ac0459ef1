using System.Globalization;

namespace Vorax.UI;

/// <summary>
/// What the player reads while he plays. It rides on the rig through all scenes and turns to the managers of each new one.
/// Animations bring it to life: this class sets their parameters.
/// </summary>
public sealed partial class PlayerHUDController : Component
{
    public enum HUDStates
    {
        Disabled = 0,
        Enabled = 1,

        /// <summary>Only the line in the middle.</summary>
        OverlayOnly = 2,
    }

    private static readonly int OverlayNotify = Animator.Hash("Overlay Notify");
    private static readonly int OverlayActive = Animator.Hash("Overlay Active");
    private static readonly int SlowmoIncreased = Animator.Hash("Slowmo Increased");
    private static readonly int SlowmoLevel = Animator.Hash("Slowmo Level Normalized");
    private static readonly int SlowmoAllowed = Animator.Hash("Slowmo Allowed");
    private static readonly int ZipIncreased = Animator.Hash("Zip Increased");
    private static readonly int ZipLevel = Animator.Hash("Zip Level Normalized");
    private static readonly int ZipAllowed = Animator.Hash("Zip Allowed");
    private static readonly int MissileActive = Animator.Hash("Missile Active");
    private static readonly int Pulse = Animator.Hash("Pulse");
    private static readonly int PulseCritical = Animator.Hash("Pulse Critical");

    // Each may be missing.
    public TextLocalizationController? gameModeText;
    public ITextElement? timerText;
    public ITextElement? speedText;
    public TextLocalizationController? textOverlayText;
    public HealthBarController? healthBarController;
    public HUDContinuousBar? slowmoBar;
    public ZipEnergyController? zipEnergyController;
    public HUDTimeCountdown? countdown;
    public MissileWarnings? missileWarnings;

    // Speed changes in every frame; its texts are made once.
    private static readonly string[] SpeedTexts =
        [.. Enumerable.Range(0, 200).Select(static speed => speed.ToString(CultureInfo.InvariantCulture))];

    private GrapplePlayer player = null!;
    private Animator? animator;
    private int lastSeconds;

    /// <summary>What was asked for. A pause and the player's settings may hide it all the same.</summary>
    public HUDStates hudState { get; private set; }

    private static bool IsPaused => EntityManager.Instance?.player.OrNone()?.pauseMenuController is { isPaused: true };

    protected override void OnCreate()
    {
        player = Object.GetInParents<GrapplePlayer>(includeInactive: true)!;
        animator = Get<Animator>();
    }

    protected override void OnFrame()
    {
        if (hudState != HUDStates.Enabled)
            return;
        if (gameEvent is { remainingTime: >= 0 } shared)
            SetGameTime(shared.remainingTime, countdownPulse: true);
        else if (GameManager.Instance is { } match)
            SetGameTime(match.gameTime, match.gameMode == GameManager.GameMode.Timed);
        ShowShield();
        if (speedText is not null)
            speedText.Text = SpeedTexts[Math.Min((int)MathF.Round(player.speed), SpeedTexts.Length - 1)];
        bool hasEnergy = player.hasBooster || UnlockManager.hasSlowmo;
        animator?.SetBool(SlowmoAllowed, hasEnergy);
        animator?.SetBool(ZipAllowed, UnlockManager.hasZip);
        slowmoBar?.SetEnabled(hasEnergy);
        if (!IsPaused)
            missileWarnings?.Show(player.Position, player.Velocity);
    }

    public void SetGameHUDState(HUDStates state)
    {
        hudState = state;
        Log.Info($"SetGameHUDState: {state}");
        ShowState();
    }

    /// <summary>Shows a text in the line in the middle.</summary>
    public void PlayOverlayNotification(LocalizableString text)
    {
        if (!GameSettingsManager.hudActive)
            return;
        textOverlayText?.SetString(text);
        animator?.SetTrigger(OverlayNotify);
    }

    /// <summary>Shows words as they are.</summary>
    public void PlayOverlayNotification(string text)
    {
        if (!GameSettingsManager.hudActive)
            return;
        SetOverlayText(text);
        animator?.SetTrigger(OverlayNotify);
    }

    public void CreateHUDNotification(LocalizableString text) => PlayOverlayNotification(text);

    public void SetOverlayText(string text) => textOverlayText?.SetString(text);

    /// <summary>Keeps the line on show.</summary>
    public void SetOverlayActive(bool active) => animator?.SetBool(OverlayActive, active);

    /// <summary>Counts whole seconds down below a title.</summary>
    public void PlayCountdown(string title, int seconds, Action? onComplete = null)
    {
        countdown?.Enable();
        countdown?.UpdateValue(new HUDTimeCountdown.CountdownData(title, seconds, onComplete));
    }

    public void StopCountdown() => countdown?.Disable();

    /// <summary>Says how the match ended.</summary>
    public void SetGameCompleteOverlayActive(GameManager.GameCompleteCondition condition)
    {
        string? ending = condition switch
        {
            <= GameManager.GameCompleteCondition.PlayerKilled => "player_killed",
            GameManager.GameCompleteCondition.TimeOut => "time_out",
            GameManager.GameCompleteCondition.ObjectiveDestroyed => "objective_destroyed",
            GameManager.GameCompleteCondition.BossKilled => "boss_destroyed",
            GameManager.GameCompleteCondition.MultiplayerWins or GameManager.GameCompleteCondition.MultiplayerLoses => null,
            _ => "level_complete",
        };
        if (condition <= GameManager.GameCompleteCondition.PlayerKilled)
            AudioManager.Instance?.Play(
                AudioManager.Announcement.GameOver, AudioManager.Priority.Immediate, AudioManager.Condition.None);
        if (ending is not null)
            PlayOverlayNotification(new LocalizableString("hud_overlay_notification_game_complete_" + ending));
    }

    private void ShowState()
    {
        bool isHidden = !GameSettingsManager.hudActive || IsPaused;
        animator?.SetInteger(AnimatorHashes.State, (int)(isHidden ? HUDStates.Disabled : hudState));
        BossHealthBarHUD.Instance?.SetVisible(!isHidden && hudState == HUDStates.Enabled);
        if (IsPaused || hudState != HUDStates.Enabled)
            missileWarnings?.Hide();
    }

    private void SetGameTime(float time, bool countdownPulse)
    {
        int seconds = (int)MathF.Ceiling(time);
        if (timerText is null || seconds == lastSeconds)
            return;
        HUDTimer.Write(timerText, seconds % 3600);
        if (countdownPulse && seconds < lastSeconds)
        {
            if (seconds is 30 or (>= 6 and <= 10))
                animator?.SetTrigger(Pulse);
            else if (seconds <= 5)
                animator?.SetTrigger(PulseCritical);
        }
        lastSeconds = seconds;
    }
}
