using System.Diagnostics;

namespace Vorax.Scenarios;

/// <summary>
/// Eight hours of one hub whose clock has run for thirty days: a quiet night, an evening with sixteen players, and nobody looks after it.
/// </summary>
public sealed partial class DayScenario : Scenario
{
    private const double Age = 30 * 86400;
    private const double Hour = 3600;

    /// <summary>In this hour whole players play; in the first and the last one of the evening one of them watches.</summary>
    private const int FullHour = 4;
    private const int FirstEvening = 3;
    private const int LastEvening = 6;

    /// <summary>Each of them is a world of its own: an hour with one takes minutes, with sixteen longer than an hour.</summary>
    private const int MostPlayers = 4;

    private const double MostSecondsOfAllGiants = 10_000;
    private const double SecondsOfAllWaves = 3600;

    private const int LinesOfHour = 6;
    private const double BetweenChanges = 0.25;

    private const float Stay = 1500;
    private const float ShortStay = 90;

    private const double Most = 0.99;
    private const double MostClockError = 0.005;
    private const double MostPoseError = 0.3;

    /// <summary>
    /// Megabytes that pools may still grow by as enemies come in greater numbers than ever before. Of three equal evenings with 170 visits each
    /// the first left 3.6, the second 0.6 and the third nothing: it is no leak.
    /// </summary>
    private const double MostGrowth = 5;

    /// <summary>An hour. The program itself adds one each minute.</summary>
    private const double MostLines = 500 - 60;

    private const double MostOfCore = 0.03;
    private const double MostSlower = 1.1;
    private const float ServerRate = 80;

    /// <summary>How many there are in each hour. The first and the last belong to nobody.</summary>
    private static readonly int[] Visitors = [0, 2, 6, 16, 16, 16, 16, 0];

    /// <summary>Seconds of each hour in the short form. Whoever is left behind goes after a minute.</summary>
    private static readonly double[] ShortHours = [15, 20, 25, 35, 40, 35, 35, 95];

    private Samples clockErrors = new();
    private Samples poseErrors = new();
    private readonly double[] frames = new double[Visitors.Length];
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private DayCrowd crowd = null!;
    private DayLife life = null!;
    private DayLog log = null!;
    private double mostLines;

    public override string Name => "day";

    public override string About => "eight hours of a hub that nobody looks after: giants, events, arrivals, lost connections, and what is left of them";

    public override float Seconds => 100_000;

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        using var bench = new Bench(World.Random.Range(0, int.MaxValue), isArena: false, Age);
        using var written = log = new DayLog(bench.Server.World);
        bench.RunUntil(() => bench.Server.Session.IsServer && bench.Server.World.Scenes.ActiveName != "", 20);
        using (bench.Server.World.Enter())
            GiantsBeacon.isOff = false;
        crowd = new DayCrowd(bench, World.Random, IsShort ? ShortStay : Stay);
        life = new DayLife(bench);
        if (!Measures)
        {
            yield return Wait.Run(Film(bench));
            yield break;
        }
        if (!IsShort)
            SpendEveningBefore(bench);
        (double Memory, Leftovers Things)? before = null;
        for (int hour = 0; hour < Visitors.Length; hour++)
        {
            SpendHour(bench, hour);
            before ??= (MeasureMemory(bench), new Leftovers(bench.Server.World));
            yield return Wait.Frame;
        }
        TellLife();
        TellGrowth(bench, before!.Value.Memory, before.Value.Things);
        TellLog();
        Close(bench);
        Check("faults", bench.Server.World.Faults == 0, $"{bench.Server.World.Faults} on the server");
    }

    // A server that has run for a month has had every giant and every wave already, and keeps what they are made of for the next time.
    private void SpendEveningBefore(Bench bench)
    {
        crowd.Want(Bench.MostClients, full: 0);
        Live(bench, () => life.HadAllGiants, MostSecondsOfAllGiants);
        crowd.Want(Bench.MostClients, MostPlayers);
        Live(bench, static () => false, SecondsOfAllWaves);
        TellSoFar(bench);
    }

    private void SpendHour(Bench bench, int hour)
    {
        crowd.Want(Visitors[hour], full: hour == FullHour ? (IsShort ? 2 : MostPlayers) : hour is FirstEvening or LastEvening ? 1 : 0);
        var cost = bench.Server.Expense;
        cost.Reset();
        double length = IsShort ? ShortHours[hour] : Hour;
        double end = bench.Now + length;
        double nextLine = bench.Now + length / LinesOfHour;
        int linesBefore = log.Lines;
        while (bench.Now < end)
        {
            if (!IsShort && bench.Now >= nextLine)
            {
                nextLine += length / LinesOfHour;
                TellSoFar(bench);
            }
            bench.Run(BetweenChanges);
            crowd.Change();
            if (hour == LastEvening)
                crowd.Compare(clockErrors, poseErrors);
        }
        mostLines = Math.Max(mostLines, (log.Lines - linesBefore) / length * Hour);
        // The longest frames tell which giants came in that hour, the usual ones whether the server grows slow with age.
        frames[hour] = cost.Milliseconds.Within(0.5);
        Figure($"hour_{hour + 1}", frames[hour], $"ms of a server's usual frame with {Visitors[hour]} players; 99 % take at most {cost.Milliseconds.Within(Most):0.00}");
        if (hour == Visitors.Length - 1)
            TellEmpty(cost);
    }

    // A whole run takes long: what is wrong shall be seen at once.
    private void TellSoFar(Bench bench) => Figure(
        "so_far", bench.Now / Hour, $"hours after {watch.Elapsed.TotalMinutes:0.0} minutes: {bench.Server.Session.PlayerCount} players of {crowd.Arrivals}, {life.Giants} giants, {life.Fallen} fell, "
        + $"{life.Events} events, {log.Lines} lines, {log.Warnings.Count} warnings, {bench.Server.World.Faults} faults, {GC.GetTotalMemory(forceFullCollection: false) / 1e6:0} MB");

    private void TellEmpty(Expense cost)
    {
        double share = cost.Milliseconds.Mean * ServerRate / 1000;
        Figure("empty", share, "of a core without players");
        Check("empty", IsShort || share <= MostOfCore, $"{share:0.000} of a core");
        double slower = frames[LastEvening] / frames[FirstEvening];
        Figure("server_frame", slower, "times as long in the last hour of the evening as in the first");
        Check("server_frame", IsShort || slower <= MostSlower, $"{slower:0.00}");
    }

    private void TellLife()
    {
        Figure("giants", life.Giants, $"came, {life.Fallen} of them fell");
        Figure("events", life.Events, "were held");
        var stuck = life.FindStuck();
        Check("nothing_is_stuck", stuck.Count == 0, string.Join(", ", stuck));
        Check("somebody_came", life.Giants > 0 && crowd.Arrivals >= Visitors.Max(), $"{life.Giants} giants, {crowd.Arrivals} players");
        Figure("clock_error", clockErrors.Within(Most), "s");
        Figure("pose_error", poseErrors.Within(Most), $"m, in {poseErrors.Count} looks");
        Check("clock_error", clockErrors.Within(Most) <= MostClockError, $"{clockErrors.Within(Most) * 1000:0.0} ms");
        Check("pose_error", poseErrors.Within(Most) <= MostPoseError, $"{poseErrors.Within(Most):0.00} m");
    }

    private void TellGrowth(Bench bench, double memory, Leftovers things)
    {
        double growth = MeasureMemory(bench) - memory;
        var left = things.Find();
        Figure("memory_growth", growth, "MB, both times without players");
        Figure("objects_growth", left.Count, "things");
        Check("memory_growth", IsShort || growth <= MostGrowth, $"{growth:0.0} MB");
        Check("objects_growth", left.Count == 0, string.Join(", ", left.Take(12)));
    }

    private void TellLog()
    {
        Figure("warnings", log.Warnings.Count, "different ones");
        Figure("log", mostLines, $"lines in the fullest hour; in all {log.Commonest}");
        Check("warnings", log.Warnings.Count == 0, string.Join("; ", log.Warnings.Take(5)));
        Check("log", IsShort || mostLines <= MostLines, $"{mostLines:0} lines in an hour");
    }

    // Without what has been measured.
    private double MeasureMemory(Bench bench)
    {
        bench.Server.Expense.Reset();
        (clockErrors, poseErrors) = (new Samples(), new Samples());
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }
}
