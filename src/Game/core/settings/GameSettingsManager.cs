namespace Vorax;

/// <summary>
/// The player's settings. A change takes effect at once and tells whoever listens; it reaches the disk with the next save
/// of <see cref="PersistentData"/>.
/// </summary>
public static partial class GameSettingsManager
{
    /// <summary>Which levels and unlocks this run of the program offers. Never saved.</summary>
    public enum GameModes
    {
        Standard = 0,
        Demo = 1,

        /// <summary>Everything counts as unlocked.</summary>
        Debug = 2,
    }

    public static event Action<GameModes>? OnGameModeChanged
    {
        add => Told.GameMode += value;
        remove => Told.GameMode -= value;
    }

    /// <summary>The one that keeps quiet unless the language really changes.</summary>
    public static event Action<LocalizationManager.Language>? OnLanguageChanged
    {
        add => Told.Language += value;
        remove => Told.Language -= value;
    }

    public static GameModes gameMode
    {
        get => Told.Mode;
        set => Tell(Told.GameMode, Told.Mode = value);
    }

    public static LocalizationManager.Language language
    {
        get => Stored.language;
        set
        {
            if (value != language)
                Tell(Told.Language, Stored.language = value);
        }
    }

    public static string lastSelectedLevel
    {
        get => Stored.lastSelectedLevel;
        set => Stored.lastSelectedLevel = value;
    }

    public static ServerAddress serverAddress
    {
        get => ServerAddress.Parse(Stored.serverAddress) ?? ServerAddress.ThisMachine;
        set => Stored.serverAddress = value.ToString();
    }

    private static GameSettings Stored => PersistentData.data.gameSettings;

    private static Listeners Told => World.Current.Shared<Listeners>();

    /// <summary>Brings sound, display and clock into line with what was stored.</summary>
    public static void ApplyAll()
    {
        ApplyVolumes();
        ApplyGraphics();
    }

    /// <summary>Back to the defaults, except for the language and the colour of the vignette.</summary>
    public static void ResetToDefault()
    {
        var fresh = new GameSettings();
        isMotionVignetteEnabled = fresh.isMotionVignetteEnabled;
        motionVignetteIntensity = fresh.motionVignetteIntensity;
        pauseOnGuardianActive = fresh.pauseOnGuardianActive;
        gunAngleDegrees = fresh.gunAngleDegrees;
        skinTone = fresh.skinTone;
        hudActive = fresh.hudActive;
        turningMode = fresh.turningMode;
        turn180Active = fresh.turn180Active;
        turnOnBoundsActive = fresh.turnOnBoundsActive;
        advancedZipControlsActive = fresh.advancedZipControlsActive;
        controlScheme = fresh.controlScheme;
        displayRefreshRate = fresh.displayRefreshRate;
        msaa = fresh.msaa;
        lods = fresh.lods;
        limitParticles = fresh.limitParticles;
        spectatorCamera = fresh.spectatorCamera;
        musicVolume = fresh.musicVolume;
        sfxVolume = fresh.sfxVolume;
        dialogueVolume = fresh.dialogueVolume;
        storySubtitles = fresh.storySubtitles;
        gameplaySubtitles = fresh.gameplaySubtitles;
        showDifficultyAdjustmentsUI = fresh.showDifficultyAdjustmentsUI;
        lastSelectedLevel = fresh.lastSelectedLevel;
        phobiaModeActive = fresh.phobiaModeActive;
        thumbstickDeadzone = fresh.thumbstickDeadzone;
        rocketBoosterDirection = fresh.rocketBoosterDirection;
        fullBodyAvatarActive = fresh.fullBodyAvatarActive;
        fieldOfView = fresh.fieldOfView;
        fullScreenActive = fresh.fullScreenActive;
        screenSize = (fresh.screenWidth, fresh.screenHeight);
        cameraMotionActive = fresh.cameraMotionActive;
        flashesActive = fresh.flashesActive;
        usageReportsActive = fresh.usageReportsActive;
    }

    private static void Tell<T>(Action<T>? listeners, T value) => listeners?.Invoke(value);

    private sealed partial class Listeners
    {
        public GameModes Mode;
        public Action<GameModes>? GameMode;
        public Action<LocalizationManager.Language>? Language;
    }
}
