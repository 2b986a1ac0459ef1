namespace Vorax;

/// <summary>
/// What the player has chosen, as it is saved; a new record holds the defaults. Read and change it through
/// <see cref="GameSettingsManager"/>.
/// </summary>
public sealed class GameSettings
{
    public bool isMotionVignetteEnabled;
    public float motionVignetteIntensity = 0.5f;
    public Color motionVignetteColor = Color.Black;

    /// <summary>Volumes run from 0 to 100.</summary>
    public float musicVolume = 100;
    public float sfxVolume = 100;
    public float dialogueVolume = 100;
    public TalkModes talkMode = TalkModes.Off;

    /// <summary>Other players' voices.</summary>
    public bool hearsPlayers = true;
    public bool storySubtitles = true;
    public bool gameplaySubtitles = true;
    public bool hudActive = true;

    /// <summary>-30 to 30.</summary>
    public float gunAngleDegrees;
    public int skinTone;
    public bool turnOnBoundsActive;
    public DisplayRefreshRate displayRefreshRate = DisplayRefreshRate.Display;
    public MSAALevel msaa = MSAALevel.MSAA4X;
    public bool lods = true;
    public bool limitParticles = true;
    public bool spectatorCamera;
    public bool showDifficultyAdjustmentsUI = true;
    public string lastSelectedLevel = "Level_1-1";

    /// <summary>The online server that the player chose last; empty at first.</summary>
    public string serverAddress = "";
    public bool phobiaModeActive;
    public float thumbstickDeadzone = 0.2f;
    public LocalizationManager.Language language = LocalizationManager.Language.Undefined;
    public RocketBoosterDirection rocketBoosterDirection = RocketBoosterDirection.Up;
    public bool fullBodyAvatarActive;

    /// <summary>Degrees from the lower to the upper edge of the picture.</summary>
    public float fieldOfView = 68;

    /// <summary>The view leans and widens with speed.</summary>
    public bool cameraMotionActive = true;
    public bool flashesActive = true;
    public bool fullScreenActive;

    /// <summary>Reports of use and of crashes may be sent.</summary>
    public bool usageReportsActive;

    /// <summary>0 leaves both sides to the display.</summary>
    public int screenWidth;
    public int screenHeight;

    /// <summary>When other players hear this one.</summary>
    public enum TalkModes
    {
        Off = 0,
        WhileHeld = 1,
        Always = 2,
    }

    public enum DisplayRefreshRate
    {
        HZ_72 = 0,
        HZ_90 = 1,
        HZ_120 = 2,

        /// <summary>As many pictures as the display can show.</summary>
        Display = 3,
    }

    /// <summary>The value is the number of samples.</summary>
    public enum MSAALevel
    {
        Off = 0,
        MSAA2X = 2,
        MSAA4X = 4,
        MSAA8X = 8,
    }

    public enum RocketBoosterDirection
    {
        Up = 0,
        Forward = 1,
    }
}
