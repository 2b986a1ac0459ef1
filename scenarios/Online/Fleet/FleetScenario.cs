using System.Text.RegularExpressions;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>
/// Players find places on servers that come and go, all with the real programs: matchmakers, servers and boards. A stand-in speaks as the
/// cluster does. Some programs are killed on the way.
/// </summary>
public sealed partial class FleetScenario : Scenario
{
    private const double LongestPlacing = 2;
    private const double Most = 0.99;
    private const int MatchmakerCopies = 2;
    private const int LeastThreads = 100;
    private const int CoresForAll = 8;

    private string folder = "";

    public override string Name => "fleet";

    public override string About => "players find places on servers that come and go, and boards that all share";

    public override float Seconds => 1200;

    public override bool MeasuresSpeed => true;

    private int Players => IsShort ? 40 : 2000;

    private double SecondsOfArrivals => IsShort ? 6 : 300;

    private double SecondsOfPlay => IsShort ? 12 : 60;

    private int Accidents => IsShort ? 3 : 12;

    private int Forgeries => IsShort ? 300 : 10_000;

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        folder = Directory.CreateTempSubdirectory("vorax-fleet-").FullName;
        try
        {
            if (!Measures)
            {
                yield return Wait.Run(LookAround());
                yield break;
            }
            string[] boards = [.. UsualLevels.Take(RunsPerPlayer).Select(static level => $"{level.levelName}_Normal")];
            var levels = LevelManager.Instance.adventureLevels.levelList.ConvertAll(
                static level => (level.levelName, level.gameMode != GameManager.GameMode.Survival));
            // Many wait for a program to say something, and shall not keep the others from their work.
            ThreadPool.SetMinThreads(LeastThreads, LeastThreads);
            RunAll(
            [
                ("places", TryPlaces), ("pages", TryPages), ("silence", TrySilence), ("runs", () => TryRunsWithoutNetwork(boards)), ("images", TryImages),
                ("slips", TrySlips), ("invented", () => TryInvented(levels)), ("hoard", TryHoarding),
            ]);
        }
        finally
        {
            // The world goes on for a moment, and keeps what it wants to keep.
            (PlatformManager.Instance?.services as IDisposable)?.Dispose();
            World.Storage = new MemoryStorage();
            Directory.Delete(folder, recursive: true);
        }
        yield break;
    }

    /// <summary>What depends on how busy the machine is: the short form only tells the figure.</summary>
    private void Judge(string name, bool holds, string why)
    {
        if (!IsShort)
            Check(name, holds, why);
    }

    // Where nobody counts milliseconds, and there are cores for it, all of it runs at once.
    private void RunAll((string Name, Func<Task> Run)[] parts)
    {
        var running = new List<Task>();
        foreach (var (_, run) in parts.Where(part => Only is null || Only == part.Name))
        {
            running.Add(Task.Run(run));
            if (!IsShort || Environment.ProcessorCount < CoresForAll)
                running[^1].Wait();
        }
        Task.WaitAll(running);
    }

    private async Task TryPlaces()
    {
        using var keys = new ClusterKeys(Path.Combine(folder, "keys"));
        using var cluster = new ClusterStandIn(keys);
        using var fleet = new GameFleet(cluster, keys, Path.Combine(folder, "servers"), Engine.Build.Version, buffer: IsShort ? 3 : 5);
        using var matchmakers = new Matchmakers(cluster, keys, folder, MatchmakerCopies);
        using var crowd = new Crowd();
        var players = new FleetPlayers(cluster, matchmakers, crowd, SecondsOfPlay);
        using var forgers = new Forgers(cluster, keys, crowd, players.Used);
        // Whatever goes wrong, nobody goes on for ever.
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(SecondsOfArrivals + SecondsOfPlay + 60));
        await Until(() => fleet.CountReady >= fleet.Buffer, seconds: 30);
        var accidents = HaveAccidents(fleet, matchmakers, end.Token);
        var forging = forgers.Try(Forgeries, end.Token);
        var visits = new List<Task>();
        for (int i = 0; i < Players; i++)
        {
            visits.Add(players.Play());
            await Task.Delay(TimeSpan.FromSeconds(SecondsOfArrivals / Players));
        }
        await Task.WhenAll(visits);
        await accidents;
        await forging;
        // A promise that nobody took up is kept for a minute, which the short form does not have.
        await Until(() => CountLost(cluster, players) == 0, seconds: IsShort ? 10 : 80);
        int kept = CountLost(cluster, players);
        fleet.Drain();

        var placed = new Samples();
        foreach (double seconds in players.Placed)
            placed.Add(seconds);
        Figure("servers", fleet.Most, "at a time");
        Figure("placed", placed.Within(Most), "s");
        Figure("waited", players.Waited, "players, for a server to come up");
        Figure("unlucky", players.Unlucky, "players, whose server was killed");
        Figure("came_back", players.CameBack, "players");
        Figure("overfull", players.Overfull, "players");
        Figure("lost", kept, "places");
        Figure("forged", forgers.GotIn, $"of {forgers.Tried}");
        Judge("placed", placed.Within(Most) <= LongestPlacing, $"1 % wait for more than {placed.Within(Most):0.00} s");
        Check("all_play", players.Lost == 0, $"{players.Lost} never found a place");
        Check("overfull", players.Overfull == 0, $"{players.Overfull} were sent where no place was");
        Judge("places_come_back", kept == 0, $"{kept} places are taken by nobody");
        Check("players_come_back", players.CameBack > 0 && players.CameBackElsewhere == 0, $"{players.CameBackElsewhere} of {players.CameBack} did not find their own place");
        Check("forged", forgers.GotIn == 0 && forgers.Tried >= Forgeries, $"{forgers.GotIn} of {forgers.Tried} got in");
        CheckCalls(fleet);
    }

    // The matchmaker's copies, and servers on which people play.
    private async Task HaveAccidents(GameFleet fleet, Matchmakers matchmakers, CancellationToken end)
    {
        var pause = TimeSpan.FromSeconds(SecondsOfArrivals / (Accidents + 1));
        for (int i = 0; i < Accidents; i++)
        {
            await Task.Delay(pause, end);
            if (i % 2 == 0)
                matchmakers.ReplaceOne();
            else
                fleet.KillOne();
        }
    }

    private void CheckCalls(GameFleet fleet)
    {
        var wrong = fleet.Ended.Where(static server => server.ExitCode != 0 || !Calls().IsMatch(string.Join('\n', server.Calls))).ToList();
        Figure("calls", fleet.Ended.Count, "servers from start to end");
        Check("calls", !fleet.Ended.IsEmpty && wrong.Count == 0,
            wrong.Count > 0 ? $"{wrong[0].Server} ended with {wrong[0].ExitCode} after {string.Join("; ", wrong[0].Calls)}" : "none came to its end");
    }

    private int CountLost(ClusterStandIn cluster, FleetPlayers players) =>
        IsShort ? players.CountLeftOver() : cluster.Store.All.Sum(static server => server.Players.Count);

    private static async Task Until(Func<bool> condition, double seconds)
    {
        for (double waited = 0; waited < seconds && !condition(); waited += 0.1)
            await Task.Delay(100);
    }

    // Ready once, where it is, then who comes and goes and whether it is open, and its end once.
    [GeneratedRegex("""
        \APOST /ready \{\}
        PUT /metadata/label \{"key":"address","value":"[0-9._]+"\}
        (POST /v1beta1/lists/players:(add|remove)Value \{"value":"[^"]+"\}
        |PUT /metadata/label \{"key":"open","value":"(no|yes)"\}
        )*POST /shutdown \{\}\z
        """)]
    private static partial Regex Calls();
}
