using Vorax.Content;
using Vorax.Engine;

const float StepsPerSecond = 80;

const string Help = """
    Vorax, dedicated server: the same world without a window. Ctrl+C or a signal to end brings it down cleanly.

      --data DIR       folder for settings and the log
      --verbose        write more to the log
      --help           this page
    """;

return GameProgram.Run(args, "vorax-server", Help, flags: [], settings: [], Serve);

static void Serve(CommandLine line, Storage storage)
{
    using var host = new HeadlessHost(new World(Environment.TickCount) { Storage = storage }, StepsPerSecond)
    {
        KeepsRealTime = true,
    };
    host.World.Clock.PhysicsRate = StepsPerSecond;
    GameContent.Register(host.World);
    host.World.Scenes.Load(GameContent.FirstScene);
    Log.Info("The server runs.");
    host.Run();
    Log.Info("The server has ended.");
}
