namespace Vorax;

// What keeps a fast game pleasant.
public static partial class GameSettingsManager
{
    public static event Action<bool, float>? OnMotionVignetteChanged { add => Hear(nameof(isMotionVignetteEnabled), value); remove => Forget(nameof(isMotionVignetteEnabled), value); }

    public static bool isMotionVignetteEnabled
    {
        get => Stored.isMotionVignetteEnabled;
        set
        {
            Stored.isMotionVignetteEnabled = value;
            TellOfVignette();
        }
    }

    public static float motionVignetteIntensity
    {
        get => Stored.motionVignetteIntensity;
        set
        {
            Stored.motionVignetteIntensity = value;
            TellOfVignette();
        }
    }

    public static event Action<Color>? OnVignetteColorChanged { add => Hear(nameof(motionVignetteColor), value); remove => Forget(nameof(motionVignetteColor), value); }

    public static Color motionVignetteColor { get => Stored.motionVignetteColor; set => Set(ref Stored.motionVignetteColor, value); }

    public static event Action<bool>? OnTurnOnBoundsChanged { add => Hear(nameof(turnOnBoundsActive), value); remove => Forget(nameof(turnOnBoundsActive), value); }

    public static bool turnOnBoundsActive { get => Stored.turnOnBoundsActive; set => Set(ref Stored.turnOnBoundsActive, value); }

    public static event Action<bool>? OnPhobiaModeChanged { add => Hear(nameof(phobiaModeActive), value); remove => Forget(nameof(phobiaModeActive), value); }

    public static bool phobiaModeActive { get => Stored.phobiaModeActive; set => Set(ref Stored.phobiaModeActive, value); }

    /// <summary>The view leans and widens with speed, and menus float.</summary>
    public static bool cameraMotionActive { get => Stored.cameraMotionActive; set => Set(ref Stored.cameraMotionActive, value); }

    /// <summary>Off: nothing makes the whole picture bright at once.</summary>
    public static bool flashesActive { get => Stored.flashesActive; set => Set(ref Stored.flashesActive, value); }

    private static void TellOfVignette() =>
        (Told[nameof(isMotionVignetteEnabled)] as Action<bool, float>)?.Invoke(isMotionVignetteEnabled, motionVignetteIntensity);
}
