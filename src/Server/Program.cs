using Vorax.Campaign;
using Vorax.Content.Online;
using Vorax.Content;
using Vorax.Engine;
using Vorax.Multiplayer;
using Vorax.Server;
using Vorax;

const float StepsPerSecond = 80;

const string Help = """
    Vorax, dedicated server. Ctrl+C or a signal to end lets players finish; a second one ends it at once.

      --port N         where it listens; without it 7777
      --scene NAME     hub: free flight, arena: everybody against everybody
      --hosting NAME   who runs it: none, local (a stand-in that checks nothing), agones
      --drain N        seconds that players get to finish; without it 60
      --per-address N  players that may come from one address; without it as many as there are places
      --data DIR       folder for the log
      --verbose        write more to the log
      --help           this page
    """;

return GameProgram.Run(args, ServerOptions.ProgramName(args), Help, flags: [], settings: ServerOptions.Names, Serve, Yield);

// Each port has a claim of its own on the folder.
static void Yield(CommandLine line, Storage storage) => throw new StartFailure($"Port {new ServerOptions(line).Port} is in use by another server.");

static void Serve(CommandLine line, Storage storage)
{
    var options = new ServerOptions(line);
    using var signals = new EndSignals(options.DrainSeconds);
    // Whoever plays on this machine has his progress in the same folder: a server keeps nothing.
    using var host = new HeadlessHost(new World(Environment.TickCount) { Storage = new MemoryStorage() }, StepsPerSecond) { KeepsRealTime = true };
    var world = host.World;
    world.Clock.PhysicsRate = StepsPerSecond;
    GameContent.Register(world);
    PlatformManager.launchDetails.arguments = [$"-port={options.Port}", .. options.IsHosted ? ["-hosted"] : Array.Empty<string>()];
    var hosting = options.IsHosted ? HostingChoice.Make(options) : null;
    if (hosting is not null)
        HostedSessionServer.Instance.service = hosting;
    var levels = LevelManager.Instance;
    var session = Lobby.AddServer(options.Scene == ServerOptions.Arena ? levels.multiplayerGameScene : levels.plateauScene);
    session.MostPerAddress = options.MostPerAddress;
    var status = new StatusLine(session);
    while (!world.IsQuitting)
    {
        if (signals.IsAskedToEnd)
            session.CloseWithin(options.DrainSeconds);
        host.Run(1 / StepsPerSecond);
        status.Update();
    }
    if (world.Failure is { } failure)
        throw new StartFailure(failure);
    Log.Info("The server has ended.");
    if (hosting is not AgonesHosting service)
        return;
    service.Dispose();
    // A program that ends before its pod does would be started anew.
    signals.Wait(TimeSpan.FromSeconds(30));
}
