using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text.Json;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

// A key of one's own is quickly made, and what it signs may say anything.
public sealed partial class FleetScenario
{
    /// <summary>What the service takes from one address in a minute.</summary>
    private const int RunsPerAddress = 30;

    private const float Day = 24 * 3600;

    /// <summary>Claims that no board may believe: much in a day, a thousand times the best night of any scripted player, and much at once.</summary>
    private static readonly (long Score, float Seconds, int Shards)[] Inventions =
        [(700_000_000_000_000, Day, 1_700_000), (long.MaxValue, Day - 1, int.MaxValue), (21_000_000_000, 3600, 20_000), (1_000_000_000, 20, 40)];

    /// <summary>What the best of them have really flown, in a level that ends and in one that does not.</summary>
    private static readonly (long Score, float Seconds, int Shards) BestFight = (1_830_000, 133, 92);
    private static readonly (long Score, float Seconds, int Shards) BestNight = (21_314_732, 582, 261);

    /// <summary>Times the best: a score that is refused, and one that is taken, as somebody may be better than any script.</summary>
    private const int TooMuch = 11;
    private const int Possible = 9;

    /// <summary>Whoever earns so much more has more shards, too.</summary>
    private const int TimesShards = 3;

    /// <param name="levels">With a board for each difficulty.</param>
    private async Task TryInvented(IReadOnlyList<(string Name, bool Ends)> levels)
    {
        using var boards = new BoardsBeside(Path.Combine(folder, "invented"));
        using var crowd = new Crowd();
        var week = await boards.Client.GetFromJsonAsync<JsonElement>("/configuration");
        var all = levels.SelectMany(static level => Enum.GetValues<LevelSettings.Difficulty>().Select(difficulty => (Board: $"{level.Name}_{difficulty}", level.Ends)))
            .Append((Board: BoardsBeside.NameOfWeek(week.GetProperty("Weekly Level").GetRawText()), Ends: false)).ToList();
        var runs = all.SelectMany(static board => ClaimsOn(board.Ends ? BestFight : BestNight).Select(claim => (board.Board, claim.Claim, claim.IsTrue))).ToList();
        int invented = 0;
        int refused = 0;
        foreach (var part in runs.Chunk(RunsPerAddress))
        {
            using var line = new Relay(crowd.NewAddress(), boards.Client.BaseAddress!.Port);
            using var client = new HttpClient { BaseAddress = line.Address };
            foreach (var (board, claim, isTrue) in part)
            {
                using var answer = await client.PostAsJsonAsync("/runs", Claim(board, claim), BoardsBeside.Json);
                invented += !isTrue && answer.StatusCode != HttpStatusCode.BadRequest ? 1 : 0;
                refused += isTrue && answer.StatusCode != HttpStatusCode.OK ? 1 : 0;
            }
        }
        Figure("invented", invented, $"of {runs.Count(static run => !run.IsTrue)} scores that nobody can fly are on a board");
        Figure("refused", refused, $"of {runs.Count(static run => run.IsTrue)} that the best have flown, or somebody {Possible} times as good");
        Check("invented", invented == 0 && refused == 0 && levels.Count > 0, $"{invented} got in, {refused} true ones did not");
    }

    private static IEnumerable<((long Score, float Seconds, int Shards) Claim, bool IsTrue)> ClaimsOn((long Score, float Seconds, int Shards) best) =>
        Inventions.Select(static invention => (invention, false)).Append((best, true))
            .Append(((best.Score * Possible, best.Seconds, best.Shards * TimesShards), true))
            .Append(((best.Score * TooMuch, best.Seconds, best.Shards * TimesShards), false));

    private static SignedRun Claim(string board, (long Score, float Seconds, int Shards) claim)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        byte[] extraData = LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = claim.Seconds, shards = claim.Shards });
        var run = new SignedRun { run = $"{Guid.NewGuid()}", board = board, name = "ANN", score = claim.Score, extraData = Convert.ToBase64String(extraData) };
        run.Sign(key);
        return run;
    }
}
