/*
 * Keeps the picture settings in step in two places, the stored GameSettings and the live
 * GraphicsManager or screen mode. Their setters write both at once, while ApplyGraphics carries
 * the stored values over to the live side when ApplyAll runs. Spectator camera and field of view
 * have no live side here and only pass through Set.
 */
namespace Vorax;

// How much the machine has to draw.
public static partial class GameSettingsManager
{
    public static event Action<GameSettings.DisplayRefreshRate>? OnDisplayRefreshRateChanged { add => Hear(nameof(displayRefreshRate), value); remove => Forget(nameof(displayRefreshRate), value); }

    public static GameSettings.DisplayRefreshRate displayRefreshRate
    {
        get => Stored.displayRefreshRate;
        set
        {
            // Must come before the store: what is kept and told is the rate read back from
            // GraphicsManager, which need not be the one asked for.
            GraphicsManager.displayRefreshRate = value;
            Set(ref Stored.displayRefreshRate, GraphicsManager.displayRefreshRate);
        }
    }

    public static GameSettings.MSAALevel msaa
    {
        get => Stored.msaa;
        set => GraphicsManager.msaa = Stored.msaa = value;
    }

    public static bool lods
    {
        get => Stored.lods;
        set => GraphicsManager.lods = Stored.lods = value;
    }

    public static bool limitParticles
    {
        get => Stored.limitParticles;
        set => GraphicsManager.limitParticles = Stored.limitParticles = value;
    }

    public static event Action<bool>? OnSpectatorCameraChanged { add => Hear(nameof(spectatorCamera), value); remove => Forget(nameof(spectatorCamera), value); }

    public static bool spectatorCamera { get => Stored.spectatorCamera; set => Set(ref Stored.spectatorCamera, value); }

    public static float fieldOfView { get => Stored.fieldOfView; set => Set(ref Stored.fieldOfView, value); }

    public static bool fullScreenActive
    {
        get => Mode.IsFullScreen;
        set => Mode.IsFullScreen = Stored.fullScreenActive = value;
    }

    /// <summary>Pixels of the picture; (0, 0) leaves them to the display.</summary>
    public static (int Width, int Height) screenSize
    {
        get => Mode.Size;
        // Fills both stored fields, then the mode. As two fields stand behind one property,
        // ResetToDefault sets it separately after its loop over matching names.
        set => Mode.Size = (Stored.screenWidth, Stored.screenHeight) = value;
    }

    private static ScreenMode Mode => World.Current.Drawing.Mode;

    private static void ApplyGraphics()
    {
        Mode.IsFullScreen = Stored.fullScreenActive;
        Mode.Size = (Stored.screenWidth, Stored.screenHeight);
        // There are keys for it as well.
        Mode.FullScreenSwitched += static isFull => Stored.fullScreenActive = isFull;
        // Goes to GraphicsManager and not through the properties' setters, so nothing is stored
        // again and no listener is told.
        GraphicsManager.displayRefreshRate = displayRefreshRate;
        GraphicsManager.msaa = msaa;
        GraphicsManager.lods = lods;
        GraphicsManager.limitParticles = limitParticles;
    }
}
