using Vorax.Engine;

namespace Vorax;

// How much the machine has to draw.
public static partial class GameSettingsManager
{
    public static event Action<GameSettings.DisplayRefreshRate>? OnDisplayRefreshRateChanged
    {
        add => Told.DisplayRefreshRate += value;
        remove => Told.DisplayRefreshRate -= value;
    }

    public static event Action<bool>? OnSpectatorCameraChanged
    {
        add => Told.SpectatorCamera += value;
        remove => Told.SpectatorCamera -= value;
    }

    public static GameSettings.DisplayRefreshRate displayRefreshRate
    {
        get => Stored.displayRefreshRate;
        set
        {
            GraphicsManager.displayRefreshRate = value;
            Tell(Told.DisplayRefreshRate, Stored.displayRefreshRate = GraphicsManager.displayRefreshRate);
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

    public static bool spectatorCamera
    {
        get => Stored.spectatorCamera;
        set => Tell(Told.SpectatorCamera, Stored.spectatorCamera = value);
    }

    public static float fieldOfView
    {
        get => Stored.fieldOfView;
        set => Stored.fieldOfView = value;
    }

    public static bool fullScreenActive
    {
        get => Stored.fullScreenActive;
        set
        {
            World.Current.Drawing.Mode.IsFullScreen = value;
            KeepScreenMode();
        }
    }

    /// <summary>Pixels of the picture; (0, 0) leaves them to the display.</summary>
    public static (int Width, int Height) screenSize
    {
        get => (Stored.screenWidth, Stored.screenHeight);
        set
        {
            World.Current.Drawing.Mode.Size = value;
            KeepScreenMode();
        }
    }

    private static void ApplyGraphics()
    {
        var mode = World.Current.Drawing.Mode;
        (mode.IsFullScreen, mode.Size) = (fullScreenActive, screenSize);
        // There are keys for it as well.
        mode.Changed += KeepScreenMode;
        GraphicsManager.displayRefreshRate = displayRefreshRate;
        GraphicsManager.msaa = msaa;
        GraphicsManager.lods = lods;
        GraphicsManager.limitParticles = limitParticles;
    }

    private static void KeepScreenMode()
    {
        var mode = World.Current.Drawing.Mode;
        (Stored.fullScreenActive, (Stored.screenWidth, Stored.screenHeight)) = (mode.IsFullScreen, mode.Size);
    }

    private sealed partial class Listeners
    {
        public Action<GameSettings.DisplayRefreshRate>? DisplayRefreshRate;
        public Action<bool>? SpectatorCamera;
    }
}
