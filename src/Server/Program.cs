using System.Runtime.InteropServices;
using Vorax.Content;
using Vorax.Engine;

const float StepsPerSecond = 80;

const string Help = """
    Vorax, dedicated server: the same world without a window. Ctrl+C or a signal to end brings it down cleanly.

      --data DIR       folder for settings and the log
      --verbose        write more to the log
      --help           this page
    """;

LogConsole.Connect();
try
{
    var line = new CommandLine(args, flags: ["verbose", "help"], settings: ["data"]);
    if (line.Has("help"))
        Console.WriteLine(Help);
    else
        Serve(line);
    return 0;
}
catch (StartFailure failure)
{
    Log.Error(failure.Message);
    return 1;
}

static void Serve(CommandLine line)
{
    if (line.Has("verbose"))
        Log.Least = LogLevel.Debug;
    var storage = FolderStorage.Open(line.Text("data"));
    using var log = new LogFile(Path.Combine(storage.Folder, "vorax-server.log"));
    using var host = new HeadlessHost(new World(Environment.TickCount) { Storage = storage }, StepsPerSecond)
    {
        KeepsRealTime = true,
    };
    host.World.Clock.PhysicsRate = StepsPerSecond;
    GameContent.Register(host.World);
    host.World.Scenes.Load(GameContent.FirstScene);

    // A signal arrives on a thread of its own; the world may only end between two frames.
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    Log.Info("The server runs.");
    host.Run();
    Log.Info("The server has ended.");

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        host.AskToQuit();
    }
}
