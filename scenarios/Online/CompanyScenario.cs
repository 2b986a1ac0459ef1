/*
 * Measures how alike a full server of bots looks on all machines, for two round trip times. Script
 * runs Meet for several seeds, which adds body and rope errors to shared samples, then judges
 * these and runs ComeAndGo; without measuring it only takes pictures. Within Meet the order
 * matters: settle, watch and reset the expenses, play, judge the expenses, stay quiet, and then
 * compare the records.
 */
namespace Vorax.Scenarios;

/// <summary>Sixteen players come, swing, boost, change hands and leave. Does everybody see the same of everybody?</summary>
public sealed partial class CompanyScenario : Scenario
{
    private const float LostShare = 0.02f;
    private const double BetweenLooks = 0.1;

    /// <summary>Until all pools and lists have the room that they need.</summary>
    private const double SecondsToSettle = 10;
    private const double Most = 0.99;

    /// <summary>The farthest bodies of one evening are a matter of chance: its seed moves them by a third.</summary>
    private const int Evenings = 4;
    private const double FarthestBody = 0.4;
    private const double FarthestRope = 0.5;
    private const double MostBytes = 2000;
    private const double MostServerGarbage = 100;
    private const double MostClientGarbage = 16;

    private static readonly float[] RoundTrips = [0.1f, 0.2f];

    /// <summary>What must have changed at least once in such an evening.</summary>
    private static readonly string[] Told =
    [
        "NetworkedHandData.activeHandObjectIndex", "NetworkedHandData.isHooked", "NetworkedHandData.isRocketBoostActive", "NetworkedHandData.hookPosition",
        "NetworkedPlayerData.velocity", "NetworkedPlayerData.slowmoTime", "NetworkedPlayerData.zips", "NetworkedPlayerData.networkPing",
        "NetworkedPlayerData.uniqueColorID", "RemoteRope.hookPointIdentity",
    ];

    public override string Name => "company";

    public override string About => "sixteen players on one server: how true their records, bodies, hands and ropes are on all screens";

    public override float Seconds => 900;

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
        {
            yield return Wait.Run(TakePictures());
            yield break;
        }
        // So many come and go that nobody would read of each.
        var loudness = Log.Least;
        // Put back after the last round trip.
        Log.Least = LogLevel.Warning;
        foreach (float roundTrip in RoundTrips)
        {
            // Shared by all evenings of one round trip, so the bars below judge them together and
            // not one by one.
            var (bodies, ropes) = (new Samples(), new Samples());
            for (int seed = 1; seed <= (IsShort ? 1 : Evenings); seed++)
                Meet(roundTrip, seed, bodies, ropes);
            Bar("body_error", roundTrip, bodies.Within(Most), FarthestBody, "m");
            Bar("rope_error", roundTrip, ropes.Within(Most), FarthestRope, "m");
            ComeAndGo(roundTrip);
            yield return Wait.Frame;
        }
        Log.Least = loudness;
    }

    private void Meet(float roundTrip, int seed, Samples seenBodies, Samples seenRopes)
    {
        using var bench = OpenYard(seed);
        // Clients alternate between 60 and 72 frames per second, so they do not all step in time
        // with each other.
        for (int i = 0; i < Bench.MostClients; i++)
            bench.Join(bench.Add(roundTrip, LostShare, i % 2 == 0 ? 60 : 72));
        bool isFull = bench.AwaitAll();
        Check(Named("all_play", roundTrip), isFull, $"{bench.Server.Session.PlayerCount} players");
        // The moment when all bots stop: 55 s from now, or 18 s in a short run, the first 10 of
        // which are not measured.
        double restsFrom = bench.Now + SecondsToSettle + (IsShort ? 8 : 45);
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            int number = i;
            bench.Clients[i].Play((rig, keys) => new CompanyBot(rig, keys, number, () => bench.Now > restsFrom).Play);
        }
        bench.Run(SecondsToSettle);
        // Created after settling, so the errors of joining and of the first seconds stay out of
        // the samples.
        var bodies = new BodyWatch(bench, seenBodies, seenRopes);
        var records = new RecordWatch([bench.Server.World, .. bench.Clients.Select(static client => client.World)]);
        double nextLook = 0;
        int steps = 0;
        bench.Stepped += () =>
        {
            // Bodies are looked at in every second step and only while the bots play. The records
            // below are looked at every 0.1 s, also during the quiet time.
            if (bench.Now < restsFrom && ++steps % 2 == 0)
                bodies.Look(bench.Now);
            if (bench.Now < nextLook)
                return;
            nextLook = bench.Now + BetweenLooks;
            records.Look(bench.Now);
        };
        double begun = bench.Now;
        // Reset together with the start time, so that bytes and seconds cover the same span.
        foreach (var machine in bench.Clients.Append(bench.Server))
            machine.Expense.Reset();
        bench.Run(restsFrom - bench.Now);
        // Later evenings only add to the samples; expenses and records are judged for the first
        // seed.
        if (seed > 1)
            return;
        // Must come before the quiet run, whose seconds with little to tell would lower the rate.
        JudgeExpense(bench, bench.Now - begun, roundTrip);
        // Some time after the last change all must agree.
        bench.Run(6);
        Judge(records, roundTrip);
        Figure(Named("fastest", roundTrip), bodies.FastestSpeed, "m/s");
    }

    private void JudgeExpense(Bench bench, double seconds, float roundTrip)
    {
        // Bytes per second that one client hears about one other player. With 16 clients,
        // 1,350,000 bytes in 45 s are 30,000 per second, and shared by 15 others that is 2,000,
        // just within the limit.
        double bytes = bench.Clients.Average(static client => client.Expense.Heard) / seconds / (bench.Clients.Count - 1);
        // Pools that grow once, and what the first players of a program make for all later ones, outweigh all else.
        double garbage = bench.Clients.Average(static client => client.Expense.UsualGarbage);
        Bar("player_bytes", roundTrip, bytes, MostBytes, "bytes/s");
        Bar("server_garbage", roundTrip, bench.Server.Expense.Garbage, MostServerGarbage, "bytes");
        Bar("client_garbage", roundTrip, garbage, MostClientGarbage, "bytes");
    }

    private void Judge(RecordWatch records, float roundTrip)
    {
        Figure(Named("records_apart", roundTrip), records.Differences.Count, "values");
        Check(Named("records_agree", roundTrip), records.Differences.Count == 0, string.Join("; ", records.Differences.Take(12)));
        // Names that were expected to change but that the watch never saw filled. Without this,
        // records that nobody sends would agree and pass.
        string[] silent = [.. Told.Except(records.Filled)];
        Check(Named("all_is_told", roundTrip), silent.Length == 0, $"nobody heard of {string.Join(", ", silent)}");
    }

    private void Bar(string name, float roundTrip, double value, double most, string unit)
    {
        // Reports the value whether or not it holds; a value equal to the limit passes.
        Figure(Named(name, roundTrip), value, unit);
        Check(Named($"{name}_holds", roundTrip), value <= most, $"{value:0.00} {unit} instead of {most} at most");
    }

    /// <summary>
    /// A round trip of 0.1 turns "body_error" into "body_error_100ms", which keeps the results of
    /// both round trips apart.
    /// </summary>
    private static string Named(string name, float roundTrip) => $"{name}_{roundTrip * 1000:0}ms";

    private static Bench OpenYard(int seed = 1)
    {
        var bench = new Bench(seed, CompanyYard.Register, CompanyYard.Ferry);
        // The ferries are sent into the server's scene, so it has to be active first. The caller
        // disposes the bench.
        bench.RunUntil(() => bench.Server.World.Scenes.ActiveName != "", 5);
        CompanyYard.SendFerries(bench.Server.World);
        return bench;
    }
}
