namespace Vorax.Scenarios;

/// <summary>
/// Eight hours of one hub whose clock has run for thirty days: a quiet night, an evening with sixteen players, and nobody looks after it.
/// </summary>
public sealed partial class DayScenario : Scenario
{
    private const double Age = 30 * 86400;
    private const double Hour = 3600;

    /// <summary>In this hour whole players play; in the one before the last one of them watches.</summary>
    private const int FullHour = 4;
    private const int LastEvening = 6;

    private const float Stay = 1500;
    private const float ShortStay = 90;

    private const double Most = 0.99;
    private const double MostClockError = 0.005;
    private const double MostPoseError = 0.3;
    private const double MostGrowth = 5;
    private const double MostLines = 500;
    private const double MostOfCore = 0.03;
    private const double MostSlower = 1.1;
    private const float LongestDrain = 10;
    private const float ServerRate = 80;

    /// <summary>How many there are in each hour. The first and the last belong to nobody.</summary>
    private static readonly int[] Visitors = [0, 2, 6, 16, 16, 16, 16, 0];

    /// <summary>Seconds of each hour in the short form. Whoever is left behind goes after a minute.</summary>
    private static readonly double[] ShortHours = [15, 20, 25, 35, 40, 35, 35, 95];

    private readonly Samples clockErrors = new();
    private readonly Samples poseErrors = new();
    private readonly double[] frames = new double[Visitors.Length];
    private DayCrowd crowd = null!;

    public override string Name => "day";

    public override string About => "eight hours of a hub that nobody looks after: giants, events, arrivals, lost connections, and what is left of them";

    public override float Seconds => 100_000;

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        using var log = new DayLog();
        using var bench = new Bench(World.Random.Range(0, int.MaxValue), isArena: false, Age);
        bench.RunUntil(() => bench.Server.Session.IsServer && bench.Server.World.Scenes.ActiveName != "", 20);
        using (bench.Server.World.Enter())
            GiantsBeacon.isOff = false;
        crowd = new DayCrowd(bench, World.Random, IsShort ? ShortStay : Stay);
        var life = new DayLife(bench);
        (double Memory, Leftovers Things)? before = null;
        for (int hour = 0; hour < Visitors.Length; hour++)
        {
            SpendHour(bench, hour);
            before ??= (MeasureMemory(), new Leftovers(bench.Server.World));
            yield return Wait.Frame;
        }
        TellLife(life);
        TellGrowth(bench, before!.Value.Memory, before.Value.Things);
        TellLog(log, bench.Now / Hour);
        Drain(bench);
        Check("faults", bench.Server.World.Faults == 0, $"{bench.Server.World.Faults} on the server");
    }

    private void SpendHour(Bench bench, int hour)
    {
        crowd.Want(Visitors[hour], full: hour == FullHour ? (IsShort ? 2 : Visitors[hour]) : hour == LastEvening ? 1 : 0);
        var cost = bench.Server.Expense;
        cost.Reset();
        double end = bench.Now + (IsShort ? ShortHours[hour] : Hour);
        while (bench.Now < end)
        {
            bench.Run(0.25);
            crowd.Change();
            if (hour == LastEvening)
                crowd.Compare(clockErrors, poseErrors);
        }
        frames[hour] = cost.Milliseconds.Within(Most);
        Figure($"hour_{hour + 1}", frames[hour], $"ms of a server's frame, 99 %, with {Visitors[hour]} players; usually {cost.Milliseconds.Within(0.5):0.00}");
        if (hour == Visitors.Length - 1)
            TellEmpty(cost);
    }

    private void TellEmpty(Expense cost)
    {
        double share = cost.Milliseconds.Within(0.5) * ServerRate / 1000;
        Figure("empty", share, "of a core without players");
        Check("empty", IsShort || share <= MostOfCore, $"{share:0.000} of a core");
        double slower = frames[LastEvening] / frames[3];
        Figure("server_frame", slower, "times as long in the last hour of the evening as in the first");
        Check("server_frame", IsShort || slower <= MostSlower, $"{slower:0.00}");
    }

    private void TellLife(DayLife life)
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
        double growth = MeasureMemory() - memory;
        var left = things.Find();
        Figure("memory_growth", growth, "MB, both times without players");
        Figure("objects_growth", left.Count, "things");
        // Pools fill for the first time.
        Check("memory_growth", IsShort || growth <= MostGrowth, $"{growth:0.0} MB");
        Check("objects_growth", left.Count == 0, string.Join(", ", left.Take(12)));
    }

    private void TellLog(DayLog log, double hours)
    {
        Figure("warnings", log.Warnings.Count, "different ones");
        Figure("log", log.Lines / hours, "lines an hour");
        Check("warnings", log.Warnings.Count == 0, string.Join("; ", log.Warnings.Take(5)));
        Check("log", IsShort || log.Lines / hours <= MostLines, $"{log.Lines / hours:0} lines an hour");
    }

    /// <summary>Asked to end while all play.</summary>
    private void Drain(Bench bench)
    {
        crowd.Want(6, full: 1);
        for (int i = 0; i < 60; i++)
        {
            bench.Run(0.25);
            crowd.Change();
        }
        int there = bench.Server.Session.PlayerCount;
        using (bench.Server.World.Enter())
            bench.Server.Session.CloseWithin(LongestDrain);
        double began = bench.Now;
        bool ends = bench.RunUntil(() => !bench.Server.Session.IsServer && crowd.AreAllGone, LongestDrain + 3);
        Figure("drained", bench.Now - began, $"s until {there} players were gone");
        Check("drained", ends && there > 0, $"{there} players, {(ends ? "all gone" : "somebody still waits")}");
    }

    private static double MeasureMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }
}
