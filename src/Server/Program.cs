using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;
using Vorax.Server;

const string Help = """
    Vorax, dedicated server. Ctrl+C or a signal to end lets players finish; a second one ends it at once.

      --port N         where it listens; without it 7777
      --scene NAME     hub: free flight, arena: everybody against everybody
      --hosting NAME   who runs it: none, local (a stand-in that checks nothing), agones
      --drain N        seconds that players get to finish; without it 60
      --per-address N  players that may come from one address; without it as many as there are places
      --data DIR       folder for the log
      --verbose        write more to the log
      --debug          let players with a developer's build add bots, give experience and fly through walls
      --help           this page
    """;

return GameProgram.Run(args, ServerOptions.ProgramName(args), Help, flags: [ServerOptions.Debug], settings: ServerOptions.Names, Serve, Yield);

// Each port has a claim of its own on the folder.
static void Yield(CommandLine line, Storage storage) => throw new StartFailure($"Port {new ServerOptions(line).Port} is in use by another server.");

static void Serve(CommandLine line, Storage storage)
{
    var options = new ServerOptions(line);
    using var signals = new EndSignals(options.DrainSeconds);
    var hosting = options.IsHosted ? HostingChoice.Make(options) : null;
    using (var server = new ServerRun(options.Port, options.Scene == ServerOptions.Arena, hosting))
    {
        server.Session.MostPerAddress = options.MostPerAddress;
        server.Session.allowsDebugCommands = line.Has(ServerOptions.Debug);
        server.Run(() => signals.IsAskedToEnd, options.DrainSeconds);
    }
    if (hosting is not AgonesHosting service)
        return;
    service.Dispose();
    // A program that ends before its pod does would be started anew.
    signals.Wait(TimeSpan.FromSeconds(30));
}
