using Vorax.Content.Bosses;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// Fights that end in the middle, and what one master is worth among beginners.
public sealed partial class GiantsScenario
{
    private const int CutFights = 60;
    private const int CutFightsWhenShort = 6;
    private const float LongestCutFight = 25;

    /// <summary>Wrecks burn for a while.</summary>
    private const float SecondsToVanish = 12;

    private const int Beginners = 15;
    private const double MostCrowded = 1.1;

    /// <summary>He leaves, or falls at once, whatever he is doing.</summary>
    private void CutShort()
    {
        const int Players = 2;
        using var fight = new GiantFight(World.Random.Range(0, int.MaxValue), Players);
        // Whoever strays from the bowl must wake nobody there.
        fight.CloseOtherBeacons();
        bool isOver = false;
        foreach (var client in fight.Bench.Clients)
            client.Play((player, keys) => Fight(player, keys, () => isOver));
        var kinds = Kinds.ToList();
        // What is made only once exists after the first round.
        foreach (var kind in kinds)
            Cut(fight, kind, seconds: 5, isKilled: false);
        fight.Bench.Run(SecondsToVanish);
        var leftovers = new[] { fight.Server }.Concat(fight.Bench.Clients.Select(static client => client.World)).Select(static world => new Leftovers(world)).ToArray();
        for (int i = 0; i < (IsShort ? CutFightsWhenShort : CutFights); i++)
            Cut(fight, kinds[i % kinds.Count], World.Random.Range(0.5f, IsShort ? 4 : LongestCutFight), isKilled: i / kinds.Count % 2 == 1);
        isOver = true;
        fight.Bench.Run(SecondsToVanish);
        // Arrowheads and ropes come and go with the view.
        var left = leftovers.SelectMany(static world => world.Find())
            .Where(static name => !name.Contains("pointer", StringComparison.Ordinal) && !name.StartsWith("Another's", StringComparison.Ordinal)).ToList();
        Figure("left_behind", left.Count, "things after fights cut short");
        Check("nothing_stays", left.Count == 0, string.Join(", ", left.Take(12)));
        Figure("others_fell", fight.OthersFell, "enemies of other grounds that went with him");
        Check("others_stay", fight.OthersFell == 0, $"{fight.OthersFell}");
        Check("cuts_without_faults", fight.Faults == 0, $"{fight.Faults}");
    }

    private static void Cut(GiantFight fight, BossKind kind, float seconds, bool isKilled)
    {
        fight.Begin(kind);
        fight.Bench.Run(seconds);
        fight.PlaceOthers(GruntTemplates.Grunt);
        if (!isKilled)
        {
            using var turn = fight.Server.Enter();
            fight.Beacon.EndSpawning();
        }
        // Nobody can be killed before he has arrived.
        fight.Bench.RunUntil(() => fight.Giant is null || (isKilled && fight.Kill()), 20);
        fight.Bench.RunUntil(() => fight.Giant is null, 20);
        fight.Bench.Run(0.5);
        fight.CountOthers();
    }

    private static Action Fight(GrapplePlayer player, ScriptedActions keys, Func<bool> isOver)
    {
        var bot = BossPlayer.Practised.Make(player, keys);
        return () =>
        {
            bot.Shoots = !isOver();
            bot.Play();
        };
    }

    /// <summary>How much longer a master needs in a company that hardly hits.</summary>
    private void MeasureCrowd(BossKind kind)
    {
        double alone = SecondsBowl(kind, beginners: 0);
        double crowded = SecondsBowl(kind, Beginners);
        Figure($"{kind.Name}_crowd", crowded / alone, $"times as long among {Beginners} beginners as alone, {alone:0} s");
        // He may also have left, or still stand: that says nothing about either.
        Check($"{kind.Name}_crowd", crowded <= alone * MostCrowded, $"{crowded:0} s in place of {alone:0}; NaN: he did not fall");
    }

    /// <returns>NaN when the giant did not fall.</returns>
    private double SecondsBowl(BossKind kind, int beginners)
    {
        using var fight = new GiantFight(seed: 11, beginners + 1, frameRate: FramesOfVisitors);
        for (int i = 0; i <= beginners; i++)
        {
            Func<GrapplePlayer, ScriptedActions, FightBot> make = i == 0 ? Master : Beginner;
            // Whoever hears that the maw has opened goes in.
            fight.Bench.Clients[i].Play((player, keys) => new MawGuest(player, make(player, keys)).Play);
        }
        fight.Bench.Run(12);
        fight.Bring(kind);
        double start = fight.Bench.Now;
        fight.RunUntilFallen(start + 60 * LongestAlone);
        return fight.HasDied ? fight.Bench.Now - start : double.NaN;
    }

    private static FightBot Master(GrapplePlayer player, ScriptedActions keys) =>
        new(player, keys) { WantedSpeed = 65, Wobble = 0.012f, SecondsBeforeSwitch = 0.2f, IsTarget = IsOfGiantFirst, Home = Bowl };

    /// <summary>He shoots at minions only while nothing of the giant can be hurt.</summary>
    private static bool IsOfGiantFirst(GrappleEnemy enemy) =>
        IsOfBowl(enemy)
        && (BossPlayers.IsOfBoss(enemy) || !EntityManager.Instance!.enemies.Any(static other => BossPlayers.IsOfBoss(other) && BossPlayers.CanBeHurt(other)));

    private static FightBot Beginner(GrapplePlayer player, ScriptedActions keys) =>
        new(player, keys) { WantedSpeed = 45, Wobble = 0.09f, SecondsBeforeSwitch = 1, IsTarget = BossPlayers.CanBeHurt };
}
