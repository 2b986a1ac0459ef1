namespace Vorax.UI;

/// <summary>
/// Everything that somebody at a desk can set, in the order of the pages. What only a headset knows stays in the save and
/// is not asked for.
/// </summary>
public static class SettingsList
{
    /// <summary>The choice that shows colours instead of words.</summary>
    public const string SkinTone = "settings_skin";

    private const float WidestView = 100;
    private const float NarrowestView = 50;
    private const float SmallestRest = 0.05f;
    private const float LargestRest = 0.6f;

    private static readonly float[] volumeValues = [0, 16.6f, 33.3f, 50, 62.5f, 75, 87.5f, 100];
    private static readonly float[] motionVignetteIntensityValues = [0, 0.166f, 0.333f, 0.5f, 0.625f, 0.75f, 0.875f, 1];

    private static readonly GameSettings.DisplayRefreshRate[] FrameCaps =
    [
        GameSettings.DisplayRefreshRate.Display, GameSettings.DisplayRefreshRate.HZ_72,
        GameSettings.DisplayRefreshRate.HZ_90, GameSettings.DisplayRefreshRate.HZ_120,
    ];

    private static readonly GameSettings.MSAALevel[] Antialiasing =
        [GameSettings.MSAALevel.Off, GameSettings.MSAALevel.MSAA2X, GameSettings.MSAALevel.MSAA4X, GameSettings.MSAALevel.MSAA8X];

    private static ControlSettings Desk => World.Current.Actions.settings;

    private static ScreenMode Mode => World.Current.Drawing.Mode;

    public static IReadOnlyList<Setting> gameplay =>
    [
        Setting.Switch("settings_hud", static () => GameSettingsManager.hudActive, static on => GameSettingsManager.hudActive = on),
        Setting.Switch("settings_phobia", static () => GameSettingsManager.phobiaModeActive, static on => GameSettingsManager.phobiaModeActive = on),
        Setting.Choice(SkinTone, static () => GameSettingsManager.skinTone, static tone => GameSettingsManager.skinTone = tone, "1", "2", "3", "4", "5"),
        Setting.Switch("settings_turn_on_bounds", static () => GameSettingsManager.turnOnBoundsActive, static on => GameSettingsManager.turnOnBoundsActive = on),
        Vignette,
        Setting.Switch("settings_camera_motion", static () => GameSettingsManager.cameraMotionActive, static on => GameSettingsManager.cameraMotionActive = on),
        Setting.Switch("settings_flashes", static () => GameSettingsManager.flashesActive, static on => GameSettingsManager.flashesActive = on),
    ];

    public static IReadOnlyList<Setting> controls =>
    [
        Setting.Range("settings_mouse_speed", static () => Desk.mouseSpeed, static speed => Desk.mouseSpeed = speed, 0.1f, 3, "0.00"),
        Setting.Range("settings_stick_speed", static () => Desk.stickSpeed, static speed => Desk.stickSpeed = speed, 0.2f, 2, "0.00"),
        Setting.Range("settings_dead_zone", static () => GameSettingsManager.thumbstickDeadzone, static share => GameSettingsManager.thumbstickDeadzone = share, SmallestRest, LargestRest, "0.00"),
        Setting.Switch("settings_invert_look", static () => Desk.invertLook, static on => Desk.invertLook = on),
    ];

    /// <summary>What matters only where many play together.</summary>
    public static IReadOnlyList<Setting> online =>
    [
        Setting.Choice(
            "settings_booster", static () => (int)GameSettingsManager.rocketBoosterDirection,
            static choice => GameSettingsManager.rocketBoosterDirection = (GameSettings.RocketBoosterDirection)choice,
            "settings_booster_up", "settings_booster_forward"),
    ];

    public static IReadOnlyList<Setting> sound =>
    [
        Setting.Scale("settings_music", static () => GameSettingsManager.musicVolume, static volume => GameSettingsManager.musicVolume = volume, volumeValues),
        Setting.Scale("settings_sfx", static () => GameSettingsManager.sfxVolume, static volume => GameSettingsManager.sfxVolume = volume, volumeValues),
        Setting.Scale("settings_dialogue", static () => GameSettingsManager.dialogueVolume, static volume => GameSettingsManager.dialogueVolume = volume, volumeValues),
        Setting.Choice("settings_talk", static () => (int)GameSettingsManager.talkMode, static mode => GameSettingsManager.talkMode = (GameSettings.TalkModes)mode, "settings_off", "settings_talk_held", "settings_talk_always"),
        Setting.Switch("settings_hears_players", static () => GameSettingsManager.hearsPlayers, static on => GameSettingsManager.hearsPlayers = on),
        Setting.Switch("settings_story_subtitles", static () => GameSettingsManager.storySubtitles, static on => GameSettingsManager.storySubtitles = on),
        Setting.Switch("settings_gameplay_subtitles", static () => GameSettingsManager.gameplaySubtitles, static on => GameSettingsManager.gameplaySubtitles = on),
    ];

    public static IReadOnlyList<Setting> graphics =>
    [
        Setting.Range("settings_field_of_view", static () => GameSettingsManager.fieldOfView, static degrees => GameSettingsManager.fieldOfView = MathF.Round(degrees), NarrowestView, WidestView, "0°"),
        Setting.Switch("settings_full_screen", static () => GameSettingsManager.fullScreenActive, static on => GameSettingsManager.fullScreenActive = on),
        Resolution(Mode.Sizes),
        Setting.Choice("settings_frame_cap", static () => Array.IndexOf(FrameCaps, GameSettingsManager.displayRefreshRate), static choice => GameSettingsManager.displayRefreshRate = FrameCaps[choice], "settings_frame_cap_display", "72", "90", "120"),
        Setting.Choice("settings_msaa", static () => Array.IndexOf(Antialiasing, GameSettingsManager.msaa), static choice => GameSettingsManager.msaa = Antialiasing[choice], "settings_off", "2x", "4x", "8x"),
        Setting.Switch("settings_lods", static () => GameSettingsManager.lods, static on => GameSettingsManager.lods = on),
        Setting.Switch("settings_full_bodies", static () => GameSettingsManager.fullBodyAvatarActive, static on => GameSettingsManager.fullBodyAvatarActive = on),
        Setting.Switch("settings_limit_particles", static () => GameSettingsManager.limitParticles, static on => GameSettingsManager.limitParticles = on),
    ];

    /// <summary>What may leave the machine. Empty where there is nobody to send it to.</summary>
    public static IReadOnlyList<Setting> reports => ServiceAddresses.Instance.takesReports
        ? [Setting.Switch("settings_usage_reports", static () => GameSettingsManager.usageReportsActive, static on => GameSettingsManager.usageReportsActive = on)]
        : [];

    /// <summary>Each language in its own words.</summary>
    public static Setting language => Setting.Choice(
        "settings_language", static () => (int)GameSettingsManager.language, ChooseLanguage,
        "English", "Français", "Deutsch", "日本語 (Japanese)", "한국어 (Korean)", "Español");

    // The first step is off.
    private static Setting Vignette => Setting.Scale(
        "settings_vignette",
        static () => GameSettingsManager.isMotionVignetteEnabled ? GameSettingsManager.motionVignetteIntensity : 0,
        static intensity =>
        {
            GameSettingsManager.isMotionVignetteEnabled = intensity > 0;
            GameSettingsManager.motionVignetteIntensity = intensity;
        },
        motionVignetteIntensityValues);

    private static Setting Resolution(IReadOnlyList<(int Width, int Height)> sizes) => Setting.Choice(
        "settings_resolution",
        () => Math.Max(0, sizes.ToList().IndexOf(GameSettingsManager.screenSize is (0, 0) ? sizes[^1] : GameSettingsManager.screenSize)),
        choice => GameSettingsManager.screenSize = sizes[choice],
        [.. sizes.Select(static size => $"{size.Width}×{size.Height}")]) with
    { startles = true };

    // Whoever reads another language than the one that is spoken wants to read along.
    private static void ChooseLanguage(int language)
    {
        GameSettingsManager.language = (LocalizationManager.Language)language;
        if (GameSettingsManager.language == LocalizationManager.Language.English)
            return;
        GameSettingsManager.storySubtitles = true;
        GameSettingsManager.gameplaySubtitles = true;
    }
}
