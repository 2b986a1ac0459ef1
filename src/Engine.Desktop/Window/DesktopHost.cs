using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Runs a world in a window, with whatever stands on the player's desk.</summary>
public sealed class DesktopHost : Host
{
    // Seconds for each frame while the window is minimised: the world goes on, but nobody sees it.
    private const double FrameWhileMinimised = 1 / 20.0;
    private const double BuildingTime = 8;
    private const float NearlyTheSame = 1.1f;

    private readonly DeviceReader reader;
    private readonly Renderer renderer;
    private readonly Rumble rumble = new();
    private readonly FramePacer pacer = new();
    private readonly Loudspeakers loudspeakers;
    private readonly Microphone microphone = new();
    private readonly StickyKeys stickyKeys = new();

    private readonly bool isMeasured;

    /// <param name="world">What to run.</param>
    /// <param name="window">Where to show it.</param>
    /// <param name="isMeasured">Frames wait for nothing and all are drawn equally fine, so that their times can be compared.</param>
    public DesktopHost(World world, Window window, bool isMeasured = false) : base(world)
    {
        Window = window;
        this.isMeasured = isMeasured;
        if (isMeasured)
            window.WaitsForDisplay = false;
        reader = new DeviceReader(window, world.Devices);
        world.Devices.LayoutNames = control => DeviceReader.NameInLayout(control) ?? reader.Gamepads.NameOf(control);
        renderer = new Renderer(window.Gl);
        renderer.Pace = isMeasured ? null : new Pace(renderer.Device.DrawsWithProcessor);
        world.Draw = Draw;
        world.Drawing.Device = window.Gl.GetStringS(StringName.Renderer);
        Log.Info($"Graphics: {world.Drawing.Device}, OpenGL {window.Gl.GetStringS(StringName.Version)}, {window.Width}x{window.Height}");
        world.Drawing.ReadPicture = Picture.Read;
        world.Drawing.WritePicture = Picture.Write;
        world.Drawing.HasLetter = static letter => Typeface.Find(letter) is not null || SystemFonts.Has(letter);
        loudspeakers = new Loudspeakers(world.Sound, OpenAlOutput.Open);
        loudspeakers.Open();
        world.Microphone = microphone;
        world.ShowFolder = SystemWindow.ShowFolder;
        world.Scenes.BuildingTime = BuildingTime;
        var mode = world.Drawing.Mode;
        mode.Sizes = window.SizesOfDisplay();
        mode.Changed += FollowMode;
        reader.FullScreenAsked += () => mode.IsFullScreen = !mode.IsFullScreen;
    }

    public Window Window { get; }

    /// <summary>Frames a second at most; 0 leaves it to the settings and the display.</summary>
    public float FrameCap { get; set; }

    public override void Dispose()
    {
        base.Dispose();
        renderer.Dispose();
        loudspeakers.Dispose();
        microphone.Dispose();
        stickyKeys.Dispose();
        reader.Dispose();
    }

    private void FollowMode() => Window.Fill(World.Drawing.Mode);

    private void Draw()
    {
        if (!Window.IsMinimised)
            renderer.Draw(World, Window.Width, Window.Height);
        Window.Show();
    }

    protected override float WaitForFrame()
    {
        float seconds = Window.IsMinimised ? pacer.Wait(FrameWhileMinimised, refresh: 0) : WaitForDisplay();
        loudspeakers.Follow(seconds);
        ReadDesk(seconds);
        return seconds;
    }

    private float WaitForDisplay()
    {
        if (isMeasured)
            return pacer.Wait(shortest: 0, refresh: 0);
        double refresh = 1 / Window.RefreshRate;
        float cap = FrameCap > 0 ? FrameCap : CapOfSettings;
        double shortest = cap > 0 ? 1 / cap : 0;
        // A driver that does not wait for the display would draw pictures that nobody sees.
        if (!Window.WaitsForDisplay)
            return pacer.Wait(shortest > 0 ? shortest : refresh, refresh: 0);
        return pacer.Wait(shortest, shortest > refresh ? 0 : refresh);
    }

    // A limit just below the display's own rate would make frames uneven.
    private float CapOfSettings => World.Drawing.FrameCap * NearlyTheSame > Window.RefreshRate ? 0 : World.Drawing.FrameCap;

    private void ReadDesk(float seconds)
    {
        var headset = World.Headset;
        if (rumble.Follow(Rumble.StrengthOf(headset.Left), Rumble.StrengthOf(headset.Right), seconds))
            reader.Gamepads.Shake(rumble.Left, rumble.Right);
        reader.CaptureMouse(!World.Devices.IsPointerFree && Window.HasFocus);
        reader.Read();
        // Whoever plays with a gamepad looks at the focus.
        Window.ShowsCursor = World.Devices.LastUsed != InputDevice.Gamepad;
        stickyKeys.Switch(off: Window.HasFocus);
        headset.HasFocus = Window.HasFocus;
        headset.IsWorn = !Window.IsMinimised;
        headset.Left.IsConnected = headset.Right.IsConnected = !reader.Gamepads.IsLost;
        if (reader.IsAskedToQuit)
            World.Quit();
    }
}
