namespace Vorax;

// How hands and buttons work.
public static partial class GameSettingsManager
{
    public static event Action<float>? OnGunAngleDegreesChanged
    {
        add => Told.GunAngleDegrees += value;
        remove => Told.GunAngleDegrees -= value;
    }

    public static event Action<bool>? OnAdvanceZipControlsChanged
    {
        add => Told.AdvanceZipControls += value;
        remove => Told.AdvanceZipControls -= value;
    }

    public static event Action<GameSettings.ControlSchemes>? OnControlSchemeChanged
    {
        add => Told.ControlScheme += value;
        remove => Told.ControlScheme -= value;
    }

    public static event Action<float>? OnThumbstickDeadzoneChanged
    {
        add => Told.ThumbstickDeadzone += value;
        remove => Told.ThumbstickDeadzone -= value;
    }

    public static event Action<GameSettings.RocketBoosterDirection>? OnRocketBoosterDirectionChanged
    {
        add => Told.RocketBoosterDirection += value;
        remove => Told.RocketBoosterDirection -= value;
    }

    public static float gunAngleDegrees
    {
        get => Stored.gunAngleDegrees;
        set => Tell(Told.GunAngleDegrees, Stored.gunAngleDegrees = value);
    }

    public static bool advancedZipControlsActive
    {
        get => Stored.advancedZipControlsActive;
        set => Tell(Told.AdvanceZipControls, Stored.advancedZipControlsActive = value);
    }

    public static GameSettings.ControlSchemes controlScheme
    {
        get => Stored.controlScheme;
        set => Tell(Told.ControlScheme, Stored.controlScheme = value);
    }

    public static float thumbstickDeadzone
    {
        get => Stored.thumbstickDeadzone;
        set => Tell(Told.ThumbstickDeadzone, Stored.thumbstickDeadzone = value);
    }

    public static GameSettings.RocketBoosterDirection rocketBoosterDirection
    {
        get => Stored.rocketBoosterDirection;
        set => Tell(Told.RocketBoosterDirection, Stored.rocketBoosterDirection = value);
    }

    private sealed partial class Listeners
    {
        public Action<float>? GunAngleDegrees;
        public Action<bool>? AdvanceZipControls;
        public Action<GameSettings.ControlSchemes>? ControlScheme;
        public Action<float>? ThumbstickDeadzone;
        public Action<GameSettings.RocketBoosterDirection>? RocketBoosterDirection;
    }
}
