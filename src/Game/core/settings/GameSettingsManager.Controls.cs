/*
 * Keeps the settings for aim and sticks in the stored GameSettings and tells listeners by property
 * name. Gun angle and booster direction only pass through Set, for others to read or hear. The
 * deadzone is also pushed to the devices, at a change and from ApplyAll.
 */
namespace Vorax;

// How hands and buttons work.
public static partial class GameSettingsManager
{
    public static event Action<float>? OnGunAngleDegreesChanged { add => Hear(nameof(gunAngleDegrees), value); remove => Forget(nameof(gunAngleDegrees), value); }

    public static float gunAngleDegrees { get => Stored.gunAngleDegrees; set => Set(ref Stored.gunAngleDegrees, value); }

    public static event Action<float>? OnThumbstickDeadzoneChanged { add => Hear(nameof(thumbstickDeadzone), value); remove => Forget(nameof(thumbstickDeadzone), value); }

    public static float thumbstickDeadzone
    {
        get => Stored.thumbstickDeadzone;
        set
        {
            // Stored first, because ApplyControls reads the property back; told last, so that a
            // listener finds StickRest already changed.
            Stored.thumbstickDeadzone = value;
            ApplyControls();
            Tell(nameof(thumbstickDeadzone), value);
        }
    }

    public static event Action<GameSettings.RocketBoosterDirection>? OnRocketBoosterDirectionChanged { add => Hear(nameof(rocketBoosterDirection), value); remove => Forget(nameof(rocketBoosterDirection), value); }

    public static GameSettings.RocketBoosterDirection rocketBoosterDirection { get => Stored.rocketBoosterDirection; set => Set(ref Stored.rocketBoosterDirection, value); }

    private static void ApplyControls() => World.Current.Devices.StickRest = thumbstickDeadzone;
}
