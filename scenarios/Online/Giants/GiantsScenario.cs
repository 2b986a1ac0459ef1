/*
 * Runs the giant fights either as one filmed stage or, when measuring, as a series of separate
 * fights whose numbers are reported and checked against the limits below. The script goes through
 * the giants asked for and fights each with companies of different size; each fight builds its own
 * bench, lets bots play, and has watchers look at every step. When the fight ends or its time is
 * up, the watchers' results become figures and checks. The states seen in the fights gather in one
 * shared set, so the report on a giant's states has to follow his fights.
 */
using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

/// <summary>The giants of the hub, fought by one, by few and by many, near and far, to the end.</summary>
public sealed partial class GiantsScenario : Scenario
{
    /// <summary>
    /// The limits for whole fights are in minutes, and the lulls, warnings and delays below in
    /// seconds. Frames are in milliseconds, parts in metres, traffic in kB/s and garbage in bytes a
    /// frame.
    /// </summary>
    private const double LongestAlone = 10;
    private const double ShortestFight = 3;
    private const double LongestFight = 7;
    private const double FarthestPart = 0.8;
    private const double LongestLull = 15;
    private const double LeastFair = 0.98;
    /// <summary>
    /// Share of samples that a measurement has to cover: Within(Most) is the value that only 1 %
    /// exceed, and Within(1 - Most) the one that only 1 % fall below.
    /// </summary>
    private const double Most = 0.99;
    private const double MostApart = 0.65;
    private const double UsualFrame = 1.5;
    private const double LongestFrame = 6;
    private const double MostDown = 100;
    private const double MostServerGarbage = 100;
    private const double MostClientGarbage = 16;
    private const double LeastWarning = 0.5;
    private const double LeastInside = 0.9;
    private const double LongestHeld = 30;
    private const float LateRoundTrip = 0.1f;

    /// <summary>After which somebody who has just come sees everything as it is.</summary>
    private const float SecondsToSettle = 2;

    /// <summary>Seconds that a short form looks at each of them.</summary>
    private const float ShortLook = 25;

    private const string Crowd = "crowd";
    private const string Cuts = "cuts";
    private const string WarpsCut = "warps";

    /// <summary>Whoever fights a giant stays where that one can be reached, also far below, and leaves the enemies of other grounds alone.</summary>
    private static readonly Bounds Bowl = new(Vector3.Zero, new Vector3(330, 100_000, 330));

    /// <summary>How many fight each of them.</summary>
    private static readonly int[] Companies = [4, 16, 1];
    /// <summary>
    /// Has to stay below Companies, since static fields are filled in the order in which they are
    /// written. It holds "4", "16", "1" and the three names above.
    /// </summary>
    private static readonly string[] Parts = [.. Companies.Select(static players => $"{players}"), Crowd, Cuts, WarpsCut];

    /// <summary>All that was done in any fight.</summary>
    private readonly HashSet<Type> seen = [];

    public override string Name => "giants";

    public override string About => "each giant of the hub against 1, 4 and 16 players, near and far: how long he lives, and whether all see the same";

    public override float Seconds => 100_000;

    /// <summary>
    /// "snake-16" gives "snake" and "16": of the giants only the snake is fought, and of the parts
    /// only the company of 16. Without a filter the list is empty, and IsAskedFor then agrees to
    /// everything.
    /// </summary>
    private string[] Asked => Only?.Split('-') ?? [];

    /// <summary>
    /// Evaluated anew at each use. Naming only a part, as in "cuts", leaves all giants in, because
    /// none of their names was asked for.
    /// </summary>
    private IEnumerable<BossKind> Kinds => BossCatalogue.All.Where(kind =>
        IsAskedFor(kind.Name, BossCatalogue.All.Select(static other => other.Name)) && Giants.Of(kind) is not null);

    public override void Build()
    {
        // Measured fights each make and dispose of a GiantFight of their own, so the shared stage
        // is needed for the film only.
        if (!Measures)
            stage = new GiantFight(World, Asked.Contains("maw") ? OthersInMaw : OthersFilmed);
    }

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
        {
            yield return Wait.Run(Film());
            yield break;
        }
        foreach (var kind in Kinds)
        {
            // A short run fights once with three, whatever part is asked for.
            foreach (int players in IsShort ? [3] : Companies.Where(players => IsAskedFor($"{players}", Parts)))
            {
                Fight(kind, players);
                yield return Wait.Frame;
            }
            // With only some parts asked for, the fights show too little of him to say which
            // states are missing.
            if (!Parts.Any(Asked.Contains))
                TellStates(kind);
            if (!IsShort && IsAskedFor(Crowd, Parts))
                MeasureCrowd(kind);
        }
        if (IsAskedFor(Cuts, Parts))
            CutShort();
        if (IsAskedFor(WarpsCut, Parts) && Kinds.Any(static kind => kind.Name == "maw"))
            CutWarps();
    }

    /// <summary>Somebody may ask for giants, for parts, or for both, as in "snake-16" or "cuts".</summary>
    private bool IsAskedFor(string name, IEnumerable<string> others) => Asked.Contains(name) || !others.Any(Asked.Contains);

    private void Fight(BossKind kind, int players)
    {
        // Whoever fights alone has nobody to come and go.
        bool isCompany = players > 1;
        // One place stays free for the late comer: a company of 4 starts with 3 and is complete
        // once he has joined.
        using var fight = new GiantFight(World.Random.Range(0, int.MaxValue), isCompany ? players - 1 : players);
        foreach (var client in fight.Bench.Clients)
            client.Play(Practised);
        // They swing in from the landing.
        fight.Bench.Run(IsShort ? 4 : 12);
        var sounds = new SoundWatch(fight.Bench);
        var states = new BossWatch(fight.Server);
        fight.Bring(kind, states);
        var watch = new GiantWatch(fight, states);
        fight.Bench.Stepped += watch.Look;
        var maw = new MawWatch(fight);
        fight.Bench.Stepped += maw.Look;
        // Leaves the landing and the giant's arrival out of the cost; TellCost divides by the
        // seconds that start here.
        fight.Bench.Server.Expense.Reset();
        double start = fight.Bench.Now;
        // One minute more than the limit, so that a fight that is too long still shows by how
        // much: 660 s alone, 480 s in company.
        double end = start + (IsShort ? ShortLook : 60 * (players == 1 ? LongestAlone : LongestFight) + 60);
        if (isCompany)
        {
            fight.RunUntilFallen(start + (IsShort ? ShortLook / 3 : 45));
            var late = fight.Join(LateRoundTrip);
            fight.Bench.RunUntil(() => Bench.IsPlaying(late.World), 10);
            // At the maw the late comer does not shoot: he follows the others in and stays for as
            // long as he may.
            late.Play(kind.Name == "maw" ? Idle : Practised);
            watch.Follow(late);
            sounds.Follow(late.World);
            // Comparing at once would count as errors what is still on its way to him.
            fight.RunUntilFallen(fight.Bench.Now + SecondsToSettle);
            watch.Compare(late);
        }
        fight.RunUntilFallen(end);
        double seconds = fight.Bench.Now - start;
        // The watchers stop before the bench runs on, or the quiet time after the fight would
        // count as a lull.
        fight.Bench.Stepped -= watch.Look;
        fight.Bench.Stepped -= maw.Look;
        if (kind.Name == "maw")
            TellVisits($"{kind.Name}_{players}", maw);
        seen.UnionWith(watch.States);
        Tell($"{kind.Name}_{players}", fight, watch, seconds / 60);
        TellCost($"{kind.Name}_{players}", fight, seconds);
        fight.Bench.Run(SecondsToVanish);
        sounds.Tell(Report, $"{kind.Name}_{players}_unheard");
    }

    private static Action Practised(GrapplePlayer player, ScriptedActions keys) => Guest(player, keys, shoots: true);

    /// <summary>Goes into the maw with the others, and stays there for as long as he may.</summary>
    private static Action Idle(GrapplePlayer player, ScriptedActions keys) => Guest(player, keys, shoots: false);

    private static Action Guest(GrapplePlayer player, ScriptedActions keys, bool shoots)
    {
        // Set these before MawGuest is made: it keeps IsTarget and the speed as the usual ones,
        // and goes back to those targets whenever the maw comes or goes.
        var bot = BossPlayer.Practised.Make(player, keys);
        (bot.Home, bot.IsTarget, bot.Shoots) = (Bowl, IsOfBowl, shoots);
        return new MawGuest(player, bot).Play;
    }

    private static bool IsOfBowl(GrappleEnemy enemy) => BossPlayers.CanBeHurt(enemy) && Bowl.Contains(enemy.Position);

    private void Tell(string with, GiantFight fight, GiantWatch watch, double minutes)
    {
        var warnings = watch.Warnings;
        Figure($"{with}_minutes", minutes, "until he falls");
        Figure($"{with}_phases_apart", watch.Apart.Within(Most), $"s until the last client shows what he does; {watch.Different} times it was something else a second later");
        Figure($"{with}_part_error", watch.PartErrors.Within(Most), "m");
        Figure($"{with}_fair_hits", watch.FairHits, $"of {watch.Hits} on him");
        Figure($"{with}_bystander", watch.LongestLull, $"s without anything to hurt or to dodge: {watch.LullDuring}");
        Figure($"{with}_warned", warnings.Seen.Within(1 - Most), $"s before {warnings.Seen.Count} blows; least: {warnings.Shortest}");
        Figure($"{with}_hurt", warnings.Blows.Values.Sum() / watch.MinutesHunted,
            $"blows a minute for each whom he may hunt: {string.Join(", ", warnings.Blows.Select(static blow => $"{blow.Value} {blow.Key}"))}");
        Check($"{with}_all_play", fight.AllPlay, "somebody did not get in");
        Check($"{with}_faults", fight.Faults == 0, $"{fight.Faults}");
        Check($"{with}_phases_apart", watch.Apart.Within(Most) <= MostApart && watch.Different == 0, $"{watch.Apart.Within(Most):0.00} s, {watch.Different} different");
        // He unfolds for a moment, which is much of a short look.
        double error = watch.PartErrors.Within(IsShort ? 0.95 : Most);
        // Written as a negation so that NaN passes, since every comparison with it is false. The
        // same holds for the fair hits and the warnings below.
        Check($"{with}_part_error", !(error > FarthestPart), $"{error:0.00} m");
        Check($"{with}_fair_hits", !(watch.FairHits < LeastFair), $"{watch.FairHits:0.000}");
        Check($"{with}_bystander", watch.LongestLull <= LongestLull, $"{watch.LongestLull:0.0} s");
        Check($"{with}_warned", !(warnings.Seen.Within(1 - Most) < LeastWarning), $"{warnings.Shortest}");
        Check($"{with}_late", watch.Late.Count == 0, string.Join("; ", watch.Late.Take(5)));
        // A short look ends long before he can fall, so how and when he falls is judged in full
        // runs only.
        if (IsShort)
            return;
        Check($"{with}_falls", fight.HasDied, "he still stands, or has left");
        // The late comer counts among the clients here, so only a fight begun alone has one, and
        // that has no shortest time.
        Check($"{with}_minutes", fight.Bench.Clients.Count == 1 ? minutes <= LongestAlone : minutes is >= ShortestFight and <= LongestFight, $"{minutes:0.0} minutes");
    }

    private void TellVisits(string with, MawWatch maw)
    {
        Figure($"{with}_inside", maw.Inside, $"of those in the bowl, in {maw.Openings} visits");
        Figure($"{with}_held", maw.LongestHeld, "s without anything that could be won");
        // Inside is NaN as long as no visit has been counted, and that passes.
        Check($"{with}_inside", !(maw.Inside < LeastInside), $"{maw.Inside:0.00}");
        Check($"{with}_held", maw.LongestHeld <= LongestHeld, $"{maw.LongestHeld:0} s");
    }

    private void TellCost(string with, GiantFight fight, double seconds)
    {
        var cost = fight.Bench.Server.Expense;
        double usual = cost.Milliseconds.Within(0.5);
        double longest = cost.Milliseconds.Within(Most);
        // Bytes to kB/s for each: 76,800,000 bytes in 480 s to 16 players are 10 kB/s.
        double down = cost.Sent / seconds / fight.Bench.Clients.Count / 1000;
        double litter = fight.Bench.Clients[0].Expense.UsualGarbage;
        Figure($"{with}_server_frame_usual", usual, "ms");
        Figure($"{with}_server_frame", longest, "ms");
        Figure($"{with}_down", down, "kB/s to each player");
        Figure($"{with}_garbage", cost.UsualGarbage, "bytes a frame of the server");
        Figure($"{with}_garbage_client", litter, "bytes");
        // A short look ends while pools still grow, and beside others on the same machine frames say nothing.
        Check($"{with}_server_keeps_up", IsShort || (usual <= UsualFrame && longest <= LongestFrame && down <= MostDown), $"{usual:0.0} ms, 1 % more than {longest:0.0} ms, {down:0} kB/s");
        Check($"{with}_little_garbage", IsShort || (cost.UsualGarbage <= MostServerGarbage && litter <= MostClientGarbage), $"{cost.UsualGarbage:0} and {litter:0} bytes");
    }

    private void TellStates(BossKind kind)
    {
        // Seen holds the states of all fights so far, of every company, so a state missed by 4
        // players may still have been shown to 16.
        var unseen = kind.States.Where(state => !seen.Contains(state)).Select(static state => state.Name).ToList();
        Figure($"{kind.Name}_states", 1 - (double)unseen.Count / kind.States.Count, "of all that he can do");
        Check($"{kind.Name}_states", IsShort || unseen.Count == 0, $"never seen: {string.Join(", ", unseen)}");
    }
}
