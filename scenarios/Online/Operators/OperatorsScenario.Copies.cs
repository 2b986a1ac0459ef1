/*
 * Tries backup and restore of the boards' database while a service writes to it, and again after
 * that service was killed. TryCopies fills a folder and lets several SendRuns tasks post runs,
 * with UntilRuns pacing the steps by the shared count of accepted runs. After the kill it restores
 * over what was left, then starts another service on the same folder and compares what that serves
 * with the copy.
 */
using System.Net.Http.Json;
using System.Security.Cryptography;
using Vorax.Scenarios.Cluster;
using Vorax.Services.Boards;

namespace Vorax.Scenarios;

// The boards are copied and put back while players write, and after their machine has lost its power.
public sealed partial class OperatorsScenario
{
    private const int EntriesToCopy = 30_000;
    private const int Writers = 4;
    private const int RunsAround = 50;

    /// <summary>
    /// Runs that the service has accepted; several writers raise it at once, hence Interlocked.
    /// </summary>
    private int runs;

    private async Task TryCopies()
    {
        string data = MakeFolder("copies");
        string copy = Path.Combine(folder, "copy.db");
        await Fill(data, EntriesToCopy);
        var boards = new BoardsBeside(data);
        using (var end = new CancellationTokenSource())
        {
            var writing = Enumerable.Range(0, Writers).Select(_ => Task.Run(() => SendRuns(boards, end.Token))).ToList();
            await UntilRuns(RunsAround);
            // These runs were answered before the copy began, each from a new player, so the copy
            // needs an entry for each: with 50 of them, at least 30,050.
            int before = runs;
            var (code, said) = Run(data, $"backup {copy}");
            int during = runs - before;
            await UntilRuns(runs + RunsAround);
            long copied = await Number(copy, "SELECT count(*) FROM entries");
            Figure("copied", copied, "entries");
            Figure("came_meanwhile", during, "runs");
            Check("copied_while_runs_come_in", code == 0 && during > 0 && copied >= EntriesToCopy + before, $"{string.Join('|', said)}; {copied} entries, {before} runs before");
            await CheckRestored("while_it_runs", data, copy);
            int restored = runs;
            // Shows that the service still takes runs after its tables were replaced under it; if
            // not, the wait runs out.
            await UntilRuns(restored + RunsAround);
            // The kill comes before the writers are told to stop, so that it strikes while runs
            // are coming in.
            boards.Kill();
            await end.CancelAsync();
            await Task.WhenAll(writing);
        }
        boards.Dispose();
        await CheckRestored("after_a_crash", data, copy);
        using var again = new BoardsBeside(data);
        var page = await again.Client.GetFromJsonAsync<LeaderboardPage>($"/boards/{Board}?count=1", BoardsBeside.Json);
        // No writer is left, so the numbers must be equal. The copy is counted over all boards and
        // the page over one, so entries on a second board would break this.
        Check("serves_what_was_restored", page!.TotalCount == (ulong)await Number(copy, "SELECT count(*) FROM entries"), $"it shows {page.TotalCount} entries");
    }

    private async Task CheckRestored(string when, string data, string copy)
    {
        var (code, said) = Run(data, $"restore {copy}");
        using var tables = new Database(Path.Combine(data, SharedBoards.FileName), $"ATTACH '{copy}' AS copy");
        bool isWhole = await tables.Ask(static open => BoardTables.Command(open, "PRAGMA main.integrity_check").ExecuteScalar() is "ok");
        // Asks in one direction only, since newer runs may already stand beside the restored ones.
        // A changed entry counts as lost too: a score of 1000 in the copy and 900 in main makes
        // one.
        long lost = await tables.Ask(static open => BoardTables.Number(
            open, "SELECT count(*) FROM (SELECT board, player, score, extra FROM copy.entries EXCEPT SELECT board, player, score, extra FROM main.entries)"));
        Figure($"lost_{when}", lost, "entries of the copy");
        Check($"restored_{when}", code == 0 && isWhole && lost == 0, $"{string.Join('|', said)}; {(isWhole ? "whole" : "damaged")}, {lost} entries are lost");
    }

    private static async Task<long> Number(string file, string question)
    {
        using var tables = new Database(file, "");
        return await tables.Ask(open => BoardTables.Number(open, question));
    }

    // Each from a player and an address of its own, until the service is gone.
    private async Task SendRuns(BoardsBeside boards, CancellationToken end)
    {
        string extra = Convert.ToBase64String(LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = 100, shards = 10 }));
        while (!end.IsCancellationRequested)
        {
            using var player = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            var run = new SignedRun { run = $"{Guid.NewGuid()}", board = Board, name = "ANN", score = 1000, extraData = extra };
            run.Sign(player);
            using var request = new HttpRequestMessage(HttpMethod.Post, "/runs") { Content = JsonContent.Create(run, options: BoardsBeside.Json) };
            request.Headers.Add("X-Forwarded-For", $"10.{Random.Shared.Next(256)}.{Random.Shared.Next(256)}.{Random.Shared.Next(256)}");
            try
            {
                // Does not get the token, so a stop lets a request under way finish and is noticed
                // by the loop.
                using var answer = await boards.Client.SendAsync(request, CancellationToken.None);
                if (answer.IsSuccessStatusCode)
                    Interlocked.Increment(ref runs);
            }
            catch (HttpRequestException)
            {
                // The killed service ends the writer quietly, so that waiting for all of them does
                // not throw.
                return;
            }
        }
    }

    private async Task UntilRuns(int count)
    {
        // Once 30 s are over, Task.Delay throws, which ends the trial instead of letting it wait
        // forever.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(30));
        while (runs < count)
            await Task.Delay(10, patience.Token);
    }
}
