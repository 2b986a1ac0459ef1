/*
 * Measures whether a fight over a slow and lossy line is fair, or, when nothing is to be measured,
 * shows one. Script goes through the parts that Only lets through: arrival, shots across, then
 * targets and fights at each round trip, the evening and the lies. Each part has a bench of its
 * own and disposes of it. Practise and Fight let a DuelWatch look at every step and turn what it
 * saw into figures and checks, while the fields add up faults, fights and returns for the verdicts
 * at the end of Script.
 */
namespace Vorax.Scenarios;

/// <summary>Everybody against everybody, near and far from the server: is what one hits hit, and does everybody see the same fight?</summary>
public sealed partial class DuelScenario : Scenario
{
    private const float LostShare = 0.02f;
    private const int FewPlayers = 6;
    private const int Shooters = 4;
    private const float ShortFight = 15;
    private const float LongFight = 300;
    private const float LongPractice = 60;
    private const double LongestDown = 4;

    /// <summary>
    /// With fewer returns than this the share says little, and the whole form fails.
    /// </summary>
    private const int LeastReturns = 200;
    private const double MostIntoFire = 0.05;

    /// <summary>At each distance, in the whole form.</summary>
    private const int ManyFights = 7;

    private static readonly float[] RoundTrips = [0, 0.1f, 0.2f];

    private readonly List<string> left = [];
    /// <summary>
    /// Practise, Fight and SpendEvening add to it while their bench still exists; Script wants 0 at
    /// the end.
    /// </summary>
    private int faults;
    private int fights;
    private int goodFights;
    private int returns;
    private int returnsIntoFire;

    public override string Name => "duel";

    public override string About => "players shoot each other at 0, 100 and 200 ms: fair hits, felt hits, deaths and lies";

    public override float Seconds => 120;

    /// <summary>
    /// There is a stage only if Build made one, which it does not when measuring.
    /// </summary>
    public override void Finish() => stage?.Dispose();

    private int Players => IsShort ? FewPlayers : Bench.MostClients;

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
        if (Tries("arrival"))
            Arrive();
        if (Tries("across"))
            ShootAcross();
        foreach (float roundTrip in RoundTrips)
        {
            if (Tries("targets"))
                Practise(roundTrip);
            // Each part runs to its end in one go, so these waits are where the program gets a
            // frame in between.
            yield return Wait.Frame;
            // One fight at each distance in the short form, seven in the whole one. Only the first
            // is told in figures of its own; the others count just for the totals.
            for (int i = 0; TriesFights(roundTrip) && i < (IsShort ? 1 : ManyFights); i++)
            {
                Fight(roundTrip, isTold: i == 0);
                yield return Wait.Frame;
            }
        }
        // With Only set to another part there are no fights, and judging none would fail for want
        // of returns.
        if (fights > 0)
        {
            Figure("fights", goodFights, $"of {fights} in which nobody waited and all counted alike");
            // Max keeps the division sound with no returns: 0 / 1 is 0. Of 200 returns, 10 into
            // fire give 0.05 and pass, 11 give 0.055 and fail.
            double intoFire = returnsIntoFire / (double)Math.Max(1, returns);
            Figure("returned_into_fire", intoFire, $"of {returns} returns: hit again at once by whoever had killed him");
            // The short form passes whatever the share, as it has too few returns to judge by.
            Check("returned_into_fire", IsShort || (returns >= LeastReturns && intoFire <= MostIntoFire), $"{intoFire:0.000} of {returns}");
            Check("fights_are_good", goodFights == fights, $"{goodFights} of {fights}");
        }
        if (Tries("evening"))
            SpendEvening();
        yield return Wait.Frame;
        if (Tries("lies"))
            TryLies();
        Check("faults", faults == 0, $"{faults} on all machines");
        Figure("left_behind", left.Count, "things");
        Check("nothing_stays", left.Count == 0, string.Join(", ", left.Take(10)));
    }

    private bool Tries(string part) => Only is null || Only == part;

    // They take long: each distance can have a process of its own.
    private bool TriesFights(float roundTrip) => Tries("fights") || Only == $"fights_{roundTrip * 1000:0}";

    /// <summary>
    /// The caller owns the bench and must dispose of it. If somebody does not get in, a check fails
    /// but the bench is given back all the same, so the part still runs.
    /// </summary>
    private Bench Open(bool isArena, int players, float roundTrip)
    {
        var bench = new Bench(World.Random.Range(0, int.MaxValue), isArena);
        bench.Open();
        for (int i = 0; i < players; i++)
            bench.Join(bench.Add(roundTrip, LostShare));
        if (!bench.AwaitAll())
            Check("all_play", false, "somebody did not get in");
        return bench;
    }

    // Where players hurt nobody: at targets as fast as they are.
    private void Practise(float roundTrip)
    {
        // Ends the names of figures and checks, so that distances stay apart: 0.1 s gives "_100".
        string at = $"_{roundTrip * 1000:0}";
        using var bench = Open(isArena: false, Shooters, roundTrip);
        bench.Server.World.Create("Range").Add<TargetRange>();
        for (int i = 0; i < Shooters; i++)
        {
            // Needs a variable of its own in each turn: lambdas share the i of a for loop, and one
            // that runs later would read its last value.
            float start = i * 1.7f;
            bench.Clients[i].Play((player, keys) => new DuelBot(player, keys, start) { ShootsTargets = true }.Play);
        }
        var watch = new DuelWatch(bench);
        bench.Stepped += watch.Look;
        bench.Run(IsShort ? ShortFight : LongPractice);
        Figure("targets_hit" + at, watch.Seen, "on shooters' screens");
        Figure("fair_targets" + at, watch.Fair, "of those on whoever stood there");
        JudgeFeeling(watch, "_on_targets" + at);
        // More than 10 hits are asked for, or a run in which nobody shot would pass as fair.
        Check("targets_are_fair" + at, watch.Seen > 10 && watch.IsFair && watch.Ghosts == 0, $"{watch.Fair:0.000} of {watch.Seen}, {watch.Ghosts} ghosts");
        faults += bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
    }

    private void Fight(float roundTrip, bool isTold)
    {
        bool isOver = false;
        string at = $"_{roundTrip * 1000:0}";
        using var bench = Open(isArena: true, Players, roundTrip);
        for (int i = 0; i < Players; i++)
        {
            float start = i * 1.7f;
            bench.Clients[i].Play((player, keys) =>
            {
                var bot = new DuelBot(player, keys, start);
                return () =>
                {
                    // Asked in each frame, so that setting isOver stops the shooting in whatever
                    // the bench still runs, while the bots fly on.
                    bot.Shoots = !isOver;
                    bot.Play();
                };
            });
        }
        // From the first shot on: it would take a hit that it has not seen for a ghost.
        var watch = new DuelWatch(bench);
        bench.Stepped += watch.Look;
        bench.Run(3);
        // The first three seconds are left out of the returns and, by the Reset, out of the
        // server's expense, so that the start does not colour them. Only the DuelWatch has seen
        // them.
        var peace = new ReturnWatch(bench);
        bench.Server.Expense.Reset();
        float seconds = IsShort ? ShortFight : LongFight;
        bench.Run(seconds);
        double frame = bench.Server.Expense.Milliseconds.Within(0.99);
        double garbage = bench.Server.Expense.Garbage;
        // Bytes to kB/s for one player: with 6 players and 15 s, the 60 allowed below are
        // 5,400,000 bytes sent.
        double down = bench.Server.Expense.Sent / seconds / Players / 1000;
        isOver = true;
        returns += peace.Returns;
        returnsIntoFire += peace.IntoFire;
        fights++;
        // Good only if nobody was down for more than 4 s and the counts agree. The counts are not
        // even compared when the first fails.
        goodFights += watch.LongestDown <= LongestDown && watch.CountsAgree() ? 1 : 0;
        if (isTold)
        {
            Tell(watch, at, roundTrip);
            Figure("server_frame" + at, frame, "ms");
            Figure("down" + at, down, "kB/s to each player");
            Figure("garbage" + at, garbage, "bytes a frame of the server");
            Check("little_garbage" + at, garbage <= 100, $"{garbage:0} bytes a frame");
            Check("line_is_enough" + at, down <= 60, $"{down:0} kB/s");
        }
        faults += bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
    }

    private void Tell(DuelWatch watch, string at, float roundTrip)
    {
        Figure("hits" + at, watch.Seen, "on shooters' screens");
        Figure("fair_hits" + at, watch.Fair, "of those on who stood there, alive and unprotected");
        Figure("ghost_hits" + at, watch.Ghosts, "hurt whom nobody hit");
        Figure("damage_delay" + at, watch.Delays.Within(0.99), "s until all see the lost health");
        JudgeFeeling(watch, at);
        Figure("kills" + at, watch.Kills, "players");
        Figure("longest_down" + at, watch.LongestDown, "s out of play");
        Check("hits_are_fair" + at, watch.Seen > 20 && watch.IsFair, $"{watch.Fair:0.000} of {watch.Seen}");
        Check("no_ghosts" + at, watch.Ghosts == 0, $"{watch.Ghosts}");
        // With 100 ms there and back, 99 of 100 losses must show within 0.45 s, with 200 ms within
        // 0.75 s. Without delay there is no such check.
        if (roundTrip > 0)
            Check("damage_shows_soon" + at, watch.Delays.Within(0.99) <= (roundTrip > 0.15 ? 0.75 : 0.45), $"{watch.Delays.Within(0.99):0.00} s");
    }

    private void JudgeFeeling(DuelWatch watch, string at)
    {
        // Within(1) takes in all hits, so a single one felt more than a frame late fails the
        // check, where the delays above forgive one in a hundred.
        Figure("hit_felt" + at, watch.Felt.Within(1), $"frames at most from the bullet's arrival to flash and sound, of {watch.Felt.Count} hits");
        Check("hits_are_felt" + at, watch.Felt.Count > 10 && watch.Felt.Within(1) <= 1, $"{watch.Felt.Within(1):0.00} frames");
    }
}
