/*
 * Lets two bots fight guarded enemies on the server and checks that shields and weak points look
 * and act the same on all machines. GuardWatch looks after each step of the bench and gathers the
 * findings, which FightGuards reports at the end. A third client joins halfway, so that what a
 * newcomer is told is compared too. The names of figures and checks end in the round trip, which
 * keeps several runs apart.
 */
namespace Vorax.Scenarios;

// Those who are protected: shields, barriers and weak points.
public sealed partial class BreakersScenario
{
    private const float ShortFight = 20;
    private const float LongFight = 600;
    /// <summary>
    /// Share of the hits: one unfair hit in 50 passes, one in 49 does not.
    /// </summary>
    private const double LeastFair = 0.98;
    /// <summary>
    /// Seconds between the first machine and the last on which a shield is whole again.
    /// </summary>
    private const double MostSpread = 0.4;

    /// <summary>Of a frame of the server.</summary>
    private const double Rounding = 0.05;

    private void FightGuards(float roundTrip)
    {
        // A round trip of 0.2 s gives "_200".
        string at = $"_{roundTrip * 1000:0}";
        using var bench = Open(players: 2, roundTrip);
        bench.Server.World.Create("Range").Add<GuardRange>();
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            float start = i * 1.7f;
            bench.Clients[i].Play((player, keys) => new DuelBot(player, keys, start) { ShootsTargets = true }.Play);
        }
        var watch = new GuardWatch(bench);
        bench.Stepped += watch.Look;
        float seconds = IsShort ? ShortFight : LongFight;
        bench.Run(seconds / 2);
        // Whoever comes late sees the same.
        var late = bench.Add(roundTrip, LostShare);
        bench.Join(late);
        // He is watched only from when he plays. If that takes more than 20 s, the second half
        // goes on with the others alone.
        if (bench.RunUntil(() => Bench.IsPlaying(late.World), 20))
            watch.Add(late);
        bench.Run(seconds / 2);

        Figure("protection_apart" + at, watch.Apart.Count, "things that look otherwise somewhere a second after their change");
        Figure("hits" + at, watch.Seen, "on shields and weak points");
        Figure("fair_hits" + at, watch.Fair, "of those");
        Figure("through" + at, watch.Through.Count, $"of {watch.Hurts} blows came past a shield or weak points");
        Figure("regrown" + at, watch.Spread.Count, "shields");
        Figure("rebuilt" + at, watch.Spread.Within(0.99), "s from the first machine to the last");
        Check("protection_is_shared" + at, watch.Apart.Count == 0, string.Join("; ", watch.Apart.Take(5)));
        // More than 10 hits are asked for, so that a fight in which hardly anything was hit does
        // not pass.
        Check("hits_are_fair" + at, watch.Seen > 10 && watch.Fair >= LeastFair, $"{watch.Fair:0.000} of {watch.Seen}");
        Check("nothing_comes_through" + at, watch.Through.Count == 0, string.Join("; ", watch.Through.Take(5)));
        // A short fight of 20 s only reports these times and does not judge them.
        if (!IsShort)
            Check("shields_grow_back" + at, watch.Spread.Within(0.99) <= MostSpread && watch.Lateness.Within(0.99) <= Rounding,
                $"{watch.Spread.Within(0.99):0.00} s apart, {watch.Lateness.Within(0.99):0.00} s beside their time");
        CountFaults(bench);
    }
}
