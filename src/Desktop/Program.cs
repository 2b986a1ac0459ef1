using Vorax;
using Vorax.Content;
using Vorax.Engine;
using Vorax.Engine.Desktop;

const string Help = """
    Vorax: swing, shoot, and never slow down.

      --fullscreen     fill the screen (F11 or Alt+Enter switch while playing)
      --size WxH       size of the window, such as 1920x1080
      --fps N          frames a second at most; without it the display sets the pace
      --data DIR       folder for progress, settings and the log
      --verbose        write more to the log
      --help           this page
    """;

return GameProgram.Run(args, "vorax", Help, flags: ["fullscreen", LaunchDetails.BenchmarkOption],
    settings: ["size", "fps", LaunchDetails.DestinationOption, LaunchDetails.MessageOption], Play);

static void Play(CommandLine line, Storage storage)
{
    var (width, height) = line.Size("size") ?? (1280, 720);
    using var window = new Window(new WindowOptions { Width = width, Height = height, IsFullScreen = line.Has("fullscreen") });
    using var host = new DesktopHost(new World(Environment.TickCount) { Storage = storage }, window)
    {
        FrameCap = line.Number("fps") ?? 0,
    };
    host.World.Actions.Settings.Load(storage);
    GameContent.Register(host.World);
    PersistentData.RunOnStart();
    PlatformManager.launchDetails.Read(line);
    host.World.Scenes.Load(GameContent.FirstScene);
    host.Run();
}
