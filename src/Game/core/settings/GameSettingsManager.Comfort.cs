namespace Vorax;

// What keeps a fast game pleasant.
public static partial class GameSettingsManager
{
    public static event Action<bool, float>? OnMotionVignetteChanged
    {
        add => Told.MotionVignette += value;
        remove => Told.MotionVignette -= value;
    }

    public static event Action<Color>? OnVignetteColorChanged
    {
        add => Told.VignetteColor += value;
        remove => Told.VignetteColor -= value;
    }

    public static event Action<GameSettings.TurningModes>? OnTurningModeChanged
    {
        add => Told.TurningMode += value;
        remove => Told.TurningMode -= value;
    }

    public static event Action<bool>? OnTurn180Changed
    {
        add => Told.Turn180 += value;
        remove => Told.Turn180 -= value;
    }

    public static event Action<bool>? OnTurnOnBoundsChanged
    {
        add => Told.TurnOnBounds += value;
        remove => Told.TurnOnBounds -= value;
    }

    public static event Action<bool>? OnPauseOnGuardianChanged
    {
        add => Told.PauseOnGuardian += value;
        remove => Told.PauseOnGuardian -= value;
    }

    public static event Action<bool>? OnPhobiaModeChanged
    {
        add => Told.PhobiaMode += value;
        remove => Told.PhobiaMode -= value;
    }

    public static bool isMotionVignetteEnabled
    {
        get => Stored.isMotionVignetteEnabled;
        set
        {
            Stored.isMotionVignetteEnabled = value;
            Told.MotionVignette?.Invoke(isMotionVignetteEnabled, motionVignetteIntensity);
        }
    }

    public static float motionVignetteIntensity
    {
        get => Stored.motionVignetteIntensity;
        set
        {
            Stored.motionVignetteIntensity = value;
            Told.MotionVignette?.Invoke(isMotionVignetteEnabled, motionVignetteIntensity);
        }
    }

    public static Color motionVignetteColor
    {
        get => Stored.motionVignetteColor;
        set => Tell(Told.VignetteColor, Stored.motionVignetteColor = value);
    }

    public static GameSettings.TurningModes turningMode
    {
        get => Stored.turningMode;
        set => Tell(Told.TurningMode, Stored.turningMode = value);
    }

    public static bool turn180Active
    {
        get => Stored.turn180Active;
        set => Tell(Told.Turn180, Stored.turn180Active = value);
    }

    public static bool turnOnBoundsActive
    {
        get => Stored.turnOnBoundsActive;
        set => Tell(Told.TurnOnBounds, Stored.turnOnBoundsActive = value);
    }

    public static bool pauseOnGuardianActive
    {
        get => Stored.pauseOnGuardianActive;
        set => Tell(Told.PauseOnGuardian, Stored.pauseOnGuardianActive = value);
    }

    public static bool phobiaModeActive
    {
        get => Stored.phobiaModeActive;
        set => Tell(Told.PhobiaMode, Stored.phobiaModeActive = value);
    }

    /// <summary>The view leans and widens with speed, and menus float.</summary>
    public static bool cameraMotionActive
    {
        get => Stored.cameraMotionActive;
        set => Stored.cameraMotionActive = value;
    }

    /// <summary>Off: nothing makes the whole picture bright at once.</summary>
    public static bool flashesActive
    {
        get => Stored.flashesActive;
        set => Stored.flashesActive = value;
    }

    private sealed partial class Listeners
    {
        public Action<bool, float>? MotionVignette;
        public Action<Color>? VignetteColor;
        public Action<GameSettings.TurningModes>? TurningMode;
        public Action<bool>? Turn180;
        public Action<bool>? TurnOnBounds;
        public Action<bool>? PauseOnGuardian;
        public Action<bool>? PhobiaMode;
    }
}
