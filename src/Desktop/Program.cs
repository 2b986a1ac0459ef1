using Vorax;
using Vorax.Content;
using Vorax.Content.Boot;
using Vorax.Desktop;
using Vorax.Engine;
using Vorax.Engine.Desktop;
using Vorax.Multiplayer;

const int BenchmarkSeed = 1;
const float MostFrames = 1000;

const string Help = """
    Vorax: swing, shoot, and never slow down.

      --fullscreen     fill the screen (F11 or Alt+Enter switch while playing)
      --size WxH       size of the window, such as 1920x1080
      --fps N          frames a second at most; without it the display sets the pace
      --bench          play levels by itself and leave; Benchmark.json beside the log says how long frames took
      --link NAME      go straight to a level or place
      --data DIR       folder for progress, settings and the log
      --verbose        write more to the log
      --help           this page
    """;

if (OwnServer.IsWanted(args))
    return OwnServer.Run(args);
SystemLanguage.Adopt();
return GameProgram.Run(args, "vorax", Help, flags: ["fullscreen", LaunchDetails.BenchmarkOption],
    settings: ["size", "fps", LaunchDetails.DestinationOption, LaunchDetails.MessageOption], Play, Yield, Tell);

static void Play(CommandLine line, Storage storage)
{
    PlayInWindow(line, storage);
    // Whoever has made room on his disk loses nothing.
    while (!storage.WriteRefused() && !line.Has(LaunchDetails.BenchmarkOption) && WantsToSaveAgain(storage))
    {
    }
}

static bool WantsToSaveAgain(Storage storage)
{
    var (text, again, leave) = LastWords.ForLostSave(storage);
    return SystemWindow.Ask("Vorax", text, yes: again, no: leave);
}

static void PlayInWindow(CommandLine line, Storage storage)
{
    line.RefuseWords();
    float frameCap = line.Number("fps", 1, MostFrames) ?? 0;
    var size = line.Size("size");
    // The system takes about as long to open a window.
    var content = Task.Run(GameContent.Prepare);
    using var window = new Window(new WindowOptions { Icon = OperatingSystem.IsLinux() ? typeof(Program).Assembly.GetManifestResourceStream("Icon") : null });
    content.GetAwaiter().GetResult();
    // What is measured must be the same on every machine.
    bool isBenchmark = line.Has(LaunchDetails.BenchmarkOption);
    var world = new World(isBenchmark ? BenchmarkSeed : Environment.TickCount) { Storage = storage };
    // The player's settings say how the window opens.
    world.Actions.settings.Load(storage);
    world.Actions.source = new DeviceActions(world.Devices);
    GameContent.Register(world);
    PersistentData.RunOnStart();
    var mode = world.Drawing.Mode;
    mode.BeginWith(mode.IsFullScreen || line.Has("fullscreen"), size ?? mode.Size);
    window.Fill(mode, isBenchmark);
    using var host = new DesktopHost(world, window, isBenchmark) { FrameCap = frameCap };
    PlatformManager.launchDetails.Read(line);
    HomeServers.Instance.start = (isArena, port) => OwnServer.Start(isArena, port, line.Text("data"));
    world.Scenes.Load(GameContent.FirstScene);
    host.Run();
    if (world.Failure is { } failure)
        throw new StartFailure(failure);
}

// Whoever starts the game twice would otherwise see nothing happen.
static void Yield(CommandLine line, Storage storage)
{
    var launch = new LaunchDetails();
    launch.Read(line);
    SystemWindow.Show("Vorax", SecondCopy.Yield(storage, launch));
}

// Whoever starts the game from a menu sees no terminal.
static void Tell(Storage? storage, Exception fault) => SystemWindow.Show("Vorax", LastWords.For(storage, fault, needsGraphics: fault is NoGraphics));
