using Vorax.Content.Bosses;
using Vorax.Content;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>Every boss, fought by people who are good at it, who only dodge, and who shoot minions alone.</summary>
public sealed class BossesScenario : Scenario
{
    // Fewer, and luck decides which share is won.
    private const int FightsEach = 12;
    private const int FightsWhenAlone = 24;

    /// <summary>How many times as many fights decide where the first of them miss the bounds, which luck does now and then.</summary>
    private const int TimesInDoubt = 3;
    private const float LongestFight = 600;
    private const float LongTime = 150;
    private const float LongestLull = 10;

    public override string Name => "bosses";

    public override string About => "every boss at every difficulty: how long the fights last, who wins, and what the boss does";

    public override float Seconds => 100_000;

    private IEnumerable<BossKind> Kinds => BossCatalogue.All.Where(kind => Only is null || kind.Name == Only);

    /// <summary>At each difficulty. Whoever looks at one boss alone has the time to know it more exactly.</summary>
    private int Fights => Only is null ? FightsEach : FightsWhenAlone;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        if (!Measures)
        {
            foreach (var kind in Kinds)
                yield return Wait.Run(new BossFilm(guest, Player, kind, Mark).Shoot());
            yield break;
        }
        // What is made only once exists after the first round.
        yield return Wait.Run(Finish(guest, Kinds, isFirst: true));
        var before = Remains.In(World);
        if (!IsShort)
        {
            foreach (var kind in Kinds)
                yield return Wait.Run(Fight(guest, kind));
        }
        yield return Wait.Run(Finish(guest, IsShort ? Kinds.Take(1) : Kinds, isFirst: false));
        var left = Remains.In(World).Since(before);
        int leftBehind = Math.Abs(left.Objects) + Math.Abs(left.Listeners) + Math.Abs(left.Entries);
        Figure("left_behind", leftBehind, "things");
        Check("left_behind", leftBehind == 0, $"{left}");
    }

    // A gun is made ready when a hand draws it for the first time, and chance says which hand that is.
    private static IEnumerator<Wait> DrawFoundGuns(GrapplePlayer rig)
    {
        foreach (var hand in (PlayerHand[])[rig.handLeft, rig.handRight])
        {
            yield return Wait.Run(hand.SetActiveHandObject(PlayerHand.HandObjects.MissileLauncher, silent: true));
            yield return Wait.Frame;
            yield return Wait.Run(hand.SetActiveHandObject(PlayerHand.HandObjects.Pistol, silent: true));
        }
    }

    /// <summary>Each boss once, shot down as fast as its rules allow: the whole way from its entrance to the review.</summary>
    private IEnumerator<Wait> Finish(MatchGuest guest, IEnumerable<BossKind> kinds, bool isFirst)
    {
        LevelSettings.difficulty = Difficulty.Normal;
        foreach (var kind in kinds)
        {
            yield return Wait.Run(guest.Enter(kind.Level));
            var watch = new BossWatch(World);
            if (isFirst && IsShort)
            {
                yield return Wait.Run(LookOn(guest, watch));
                yield return Wait.Run(guest.Retry());
            }
            var fight = new BossFight(guest, Player, watch) { HitsEverything = true };
            yield return Wait.Run(fight.GetReady());
            if (isFirst)
                yield return Wait.Run(DrawFoundGuns(guest.Rig));
            yield return Wait.Run(fight.Run(BossPlayer.Practised, LongestFight));
            if (isFirst)
                Check($"{kind.Name}_can_be_beaten", fight.IsWon, "its match did not end with its death");
            yield return Wait.Run(guest.WaitForReview());
            if (isFirst)
                Check($"{kind.Name}_music_falls", World.Sound.State(BossPhase.Group) == BossPhase.Fall, "the music goes on as if he lived");
            if (isFirst && IsShort)
            {
                // Chance draws its attacks, and may pass over some for a while.
                if (Unseen(kind, watch).Length > 0)
                {
                    yield return Wait.Run(guest.Retry());
                    yield return Wait.Run(LookOn(guest, watch));
                }
                ShowStates(kind, watch);
            }
            yield return Wait.Run(guest.BackToMenu());
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>Whoever is shot down at once has no time to show all that he can do.</summary>
    private IEnumerator<Wait> LookOn(MatchGuest guest, BossWatch watch)
    {
        var fight = new BossFight(guest, Player, watch) { IsImmortal = true };
        yield return Wait.Run(fight.GetReady());
        yield return Wait.Run(fight.Run(BossPlayer.Dodger, LongTime));
        yield return Wait.Run(guest.WaitForReview());
    }

    private IEnumerator<Wait> Fight(MatchGuest guest, BossKind kind)
    {
        var watch = new BossWatch(World);
        var minutes = new List<double>();
        double garbage = 0;
        foreach (var difficulty in (Difficulty[])[Difficulty.Normal, Difficulty.Hard, Difficulty.Easy])
        {
            LevelSettings.difficulty = difficulty;
            int fights = 0;
            int wins = 0;
            foreach (int enough in (int[])[Fights, Fights * TimesInDoubt])
            {
                if (fights > 0 && IsFair(difficulty, (double)wins / fights))
                    break;
                for (; fights < enough; fights++)
                {
                    var fight = new BossFight(guest, Player, watch) { MeasuresGarbage = difficulty == Difficulty.Normal && fights == 0 };
                    yield return Wait.Run(fights == 0 ? guest.Enter(kind.Level) : guest.Retry());
                    yield return Wait.Run(fight.GetReady());
                    yield return Wait.Run(fight.Run(BossPlayer.Practised, LongestFight));
                    wins += fight.IsWon ? 1 : 0;
                    if (fight.IsWon && difficulty == Difficulty.Normal)
                        minutes.Add(fight.Seconds / 60);
                    garbage = Math.Max(garbage, fight.Garbage);
                    yield return Wait.Run(guest.WaitForReview());
                }
            }
            string name = $"{kind.Name}_wins_{difficulty}".ToLowerInvariant();
            double share = (double)wins / fights;
            Figure(name, share, "of the fights");
            Check(name, IsFair(difficulty, share), $"{share:0.00} of {fights} is not within {BarOf(difficulty)}");
        }
        LevelSettings.difficulty = Difficulty.Normal;
        foreach (var who in (BossPlayer[])[BossPlayer.Dodger, BossPlayer.MinionHunter])
        {
            var fight = new BossFight(guest, Player, watch) { IsImmortal = true };
            yield return Wait.Run(guest.Retry());
            yield return Wait.Run(fight.GetReady());
            yield return Wait.Run(fight.Run(who, LongTime));
            yield return Wait.Run(guest.WaitForReview());
        }
        yield return Wait.Run(guest.BackToMenu());
        double mean = minutes.DefaultIfEmpty().Average();
        Figure($"{kind.Name}_minutes", mean, "minutes until it is dead, on Normal");
        Check($"{kind.Name}_minutes", mean is >= 3 and <= 7, $"{mean:0.0} minutes");
        Figure($"{kind.Name}_longest_lull", watch.LongestLull, "s without anything to hurt or to dodge");
        Check($"{kind.Name}_longest_lull", watch.LongestLull <= LongestLull, $"{watch.LongestLull:0.0} s");
        Figure("frame_garbage", garbage, "bytes");
        Check($"{kind.Name}_frame_garbage", garbage <= 16, $"{garbage:0} bytes");
        ShowStates(kind, watch);
    }

    private void ShowStates(BossKind kind, BossWatch watch)
    {
        var unseen = Unseen(kind, watch);
        Figure($"{kind.Name}_states", 1 - (double)unseen.Length / ExpectedOf(kind).Count(), "of all that it can do");
        Check($"{kind.Name}_states", unseen.Length == 0, "never seen: " + string.Join(", ", unseen.Select(static state => state.Name)));
    }

    private IEnumerable<Type> ExpectedOf(BossKind kind) => IsShort ? kind.States.Except(kind.LateStates) : kind.States;

    private Type[] Unseen(BossKind kind, BossWatch watch) => [.. ExpectedOf(kind).Where(state => !watch.States.Contains(state))];

    private static bool IsFair(Difficulty difficulty, double share) => share >= BarOf(difficulty).Least && share <= BarOf(difficulty).Most;

    private static (double Least, double Most) BarOf(Difficulty difficulty) => difficulty switch
    {
        Difficulty.Easy => (0.9, 1),
        Difficulty.Hard => (0.15, 0.6),
        _ => (0.5, 0.85),
    };
}
