/*
 * Runs either a show of pictures or a row of trials, depending on Measures. Build prepares a stage
 * only for the pictures; Script then plays Show, or calls the trials one after another and ends
 * with a single check of the faults. Open gives a trial a bench with its players already joined,
 * and CountFaults adds that bench's faults to the shared sum, so it has to be called before Script
 * reaches the check.
 */
namespace Vorax.Scenarios;

/// <summary>Pairs of players, near and far, against everybody who is protected, and against what breaks protection. Do all see the same?</summary>
public sealed partial class BreakersScenario : Scenario
{
    private const float LostShare = 0.02f;
    private const float UsualFrameRate = 72;

    private static readonly float[] RoundTrips = [0.02f, 0.2f];

    private int faults;

    public override string Name => "breakers";

    public override string About => "shields, weak points, beams, missiles and pickups, for players at 20 and 200 ms";

    public override float Seconds => 120;

    public override void Build()
    {
        if (!Measures)
            BuildStage();
    }

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
        {
            yield return Wait.Run(Show());
            yield break;
        }
        (string Name, Action Try)[] trials =
        [
            ("guards near", () => FightGuards(RoundTrips[0])), ("guards far", () => FightGuards(RoundTrips[1])),
            ("beams", CompareBeams), ("charged", TryChargedGuns), ("missiles", HuntPlayers), ("pickups", ReachForPickups), ("cut", CutFightsShort),
        ];
        foreach (var (name, attempt) in trials)
        {
            // Only is the beginning of a name: "guards" runs both guard trials, "guards far" just
            // one.
            if (Only is not null && !name.StartsWith(Only, StringComparison.Ordinal))
                continue;
            attempt();
            yield return Wait.Frame;
        }
        Check("faults", faults == 0, $"{faults} on all machines");
    }

    private Bench Open(int players, float roundTrip) => Open([.. Enumerable.Repeat((roundTrip, UsualFrameRate), players)]);

    private Bench Open(IReadOnlyList<(float RoundTrip, float FrameRate)> players)
    {
        var bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Open();
        bench.Quieten();
        foreach (var (roundTrip, frameRate) in players)
            bench.Join(bench.Add(roundTrip, LostShare, frameRate));
        // Somebody missing is noted as a failed check, but the bench is still handed out.
        if (!bench.AwaitAll())
            Check("all_play", false, "somebody did not get in");
        return bench;
    }

    /// <summary>
    /// Adds to the sum, so call it once for each bench.
    /// </summary>
    private void CountFaults(Bench bench) => faults += bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
}
