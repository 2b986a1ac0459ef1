/*
 * Tests the service for shared boards, run as a program of its own, in two ways. TryPages fills
 * one board through the database and times requests for its top and for the places around a
 * player. TryRunsWithoutNetwork lets players write runs while their relays are down, opens the
 * relays, kills the service midway and counts what has arrived. Both work in folders of their own
 * below the scenario's folder, and both look into the database only while no service is running on
 * it.
 */
using System.Diagnostics;
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Security.Cryptography;
using Vorax.Scenarios.Cluster;
using Vorax.Services.Boards;

namespace Vorax.Scenarios;

// The boards that all share: how fast a page comes, and whether what was flown without a network arrives.
public sealed partial class FleetScenario
{
    private const string FullBoard = "Level_1-1_Normal";
    private const int Pages = 300;
    private const int MostRuns = 5;
    private const double LongestTop = 5;
    private const double LongestAround = 100;
    private const int RunsPerPlayer = 10;

    /// <summary>Seconds after which all that waited has arrived.</summary>
    private const double LongestArrival = 60;

    private int Entries => IsShort ? 50_000 : 1_000_000;

    private int PlayersWithoutNetwork => IsShort ? 20 : 100;

    private async Task TryPages()
    {
        string data = Path.Combine(folder, "pages");
        Directory.CreateDirectory(data);
        // Disposed before the service opens the same folder. Players are numbered from 1 to
        // Entries, so that the question for a place around somebody can draw his number; scores
        // lie between 0 and 999,999.
        using (var tables = Database.Beside(new FolderStorage(data), SharedBoards.FileName, SharedBoards.Schema))
            await tables.Ask(open => BoardTables.Run(open, $"""
                WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {Entries})
                INSERT INTO entries (board, player, score, extra) SELECT '{FullBoard}', i, abs(random()) % 1000000, zeroblob(230) FROM n
                """));
        using var boards = new BoardsBeside(data);
        var chance = new Rng(5);
        double top = await Measure(boards, () => "", LongestTop);
        double around = await Measure(boards, () => $"&player={chance.Range(1, Entries + 1)}", LongestAround);
        Figure("board_page_top", top, $"ms, of {Entries}");
        Figure("board_page_around", around, $"ms, of {Entries}");
        Judge("board_page", top <= LongestTop && around <= LongestAround, $"1 % take more than {top:0.0} and {around:0.0} ms");
    }

    // Another program that takes the processor for a moment spoils a run: then it is made again.
    private async Task<double> Measure(BoardsBeside boards, Func<string> whom, double longest)
    {
        double best = double.PositiveInfinity;
        // Infinity lets the first run happen, and a run within the limit ends the loop. A wrong
        // page gives NaN, which Math.Min passes on: NaN > longest is false, so nothing is tried
        // again, and NaN <= limit is false too, so the judgement fails.
        for (int run = 0; run < (IsShort ? 1 : MostRuns) && best > longest; run++)
            best = Math.Min(best, await MeasureOnce(boards, whom));
        return best;
    }

    private static async Task<double> MeasureOnce(BoardsBeside boards, Func<string> whom)
    {
        var samples = new Samples();
        // The first ones wait for the program to warm up.
        for (int i = -Pages; i < Pages; i++)
        {
            long begun = Stopwatch.GetTimestamp();
            var page = await boards.Client.GetFromJsonAsync<LeaderboardPage>($"/boards/{FullBoard}?count=10{whom()}", BoardsBeside.Json);
            if (page!.Entries.Count != 10)
                return double.NaN;
            // Of 600 requests, those with i from -300 to -1 are made and checked but not timed.
            if (i >= 0)
                samples.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        return samples.Within(Most);
    }

    private async Task TryRunsWithoutNetwork(string[] boardNames)
    {
        string data = Path.Combine(folder, "boards");
        // Chosen before anything listens there, as the relays need it now and the service takes it
        // later, both times it starts.
        int port = FreePort.Find(SocketType.Stream);
        using var crowd = new Crowd();
        var networks = Enumerable.Range(0, PlayersWithoutNetwork).Select(_ => new Relay(crowd.NewAddress(), port) { LosesOneIn = 7, IsDown = true }).ToList();
        var platforms = networks.Select((network, player) => Open(network, player)).ToList();
        await Task.WhenAll(platforms.Select(async (platform, player) =>
        {
            byte[] extra = LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = 100, shards = 10 });
            // With ten board names or more, the ten runs of a player all go to different boards;
            // with fewer, some board gets several of his.
            for (int run = 0; run < RunsPerPlayer; run++)
                await platform.WriteEntry(boardNames[run % boardNames.Length], 1000 + player, extra);
        }));
        networks.ForEach(static network => network.IsDown = false);
        int expected = PlayersWithoutNetwork * RunsPerPlayer;
        var boards = new BoardsBeside(data, port);
        // In the middle of it all, its machine loses its power.
        await Until(() => Count(boards, boardNames).Result > expected / 4, LongestArrival);
        // With 100 players 1000 runs are expected, so this comes once more than 250 entries are
        // counted, or when the wait is over. The second service gets the same folder and port: it
        // has to find what the first one stored, and the relays still point to it.
        boards.Kill();
        boards.Dispose();
        boards = new BoardsBeside(data, port);
        await Until(() => Count(boards, boardNames).Result >= expected, LongestArrival);
        int arrived = await Count(boards, boardNames);
        platforms.ForEach(static platform => platform.Dispose());
        networks.ForEach(static network => network.Dispose());
        boards.Dispose();
        using var tables = Database.Beside(new FolderStorage(data), SharedBoards.FileName, SharedBoards.Schema);
        long counted = await tables.Ask(static open => BoardTables.Number(open, "SELECT count(*) FROM runs"));
        Figure("sent_once", arrived, $"of {expected}");
        // A lost run makes the numbers too small, and one stored twice makes the count of runs too
        // large, so both must match exactly.
        Check("sent_once", arrived == expected && counted == expected, $"{arrived} entries of {counted} runs, not {expected}");
    }

    private SharedPlatform Open(Relay network, int player)
    {
        string own = Path.Combine(folder, "players", $"{player}");
        Directory.CreateDirectory(own);
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The id follows from the public key, so the platform below must get the private key of
        // the same pair.
        ulong id = PlayerKey.IdOf(key.ExportSubjectPublicKeyInfo());
        string name = $"Player {player}";
        return new SharedPlatform(new LocalPlatform(new FolderStorage(own), id, name, []), network.Address, id, name, Convert.ToBase64String(key.ExportPkcs8PrivateKey())).Begin();
    }

    private static async Task<int> Count(BoardsBeside boards, string[] boardNames)
    {
        int count = 0;
        // A single entry is asked for, since TotalCount is all that matters here.
        foreach (string board in boardNames)
            count += (int)(await boards.Client.GetFromJsonAsync<LeaderboardPage>($"/boards/{board}?count=1", BoardsBeside.Json))!.TotalCount;
        return count;
    }
}
