using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Average players play every level many times: how many win, how often they are hit, how long there is nothing to shoot at.</summary>
public sealed class BalanceScenario : Scenario
{
    private const int MatchesEach = 10;

    /// <summary>Played as long as too few are won: a level that most players win is lost three times in a row now and then.</summary>
    private const int MostMatches = 15;

    private const float LongestWait = 5;

    /// <summary>Share of the players who win by the second try.</summary>
    private const double LeastWon = 0.5;

    // What the players can learn: metres a second, and how much steadier they aim. Each level teaches them a tenth of what is left.
    private const float SpeedToLearn = 45;
    private const float SteadinessToLearn = 0.014f;
    private const float LeftByLevel = 0.9f;
    private const float FirstWobble = 0.03f;

    /// <summary>Speeds that the players try to keep in the first level: every second one is slow.</summary>
    private static readonly float[] Speeds = [45, 28];

    private int hits;

    private int LeastMatches => IsShort ? 1 : MatchesEach;

    public override string Name => "balance";

    public override string About => "how hard the levels are for average players";

    /// <summary>For each level of the campaign.</summary>
    public override float Seconds => 25 * MostMatches * (TriedMatch.LongestMatch + 30);

    /// <summary>Half the frames tell as much about a level.</summary>
    public override float FrameRate => IsShort ? 30 : base.FrameRate;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        foreach (var level in Only is null ? SomeOf(UsualLevels) : [.. UsualLevels.Where(level => level.levelName.Contains(Only, StringComparison.Ordinal))])
        {
            float learned = 1 - MathF.Pow(LeftByLevel, LevelManager.Instance.adventureLevels.levelList.IndexOf(level));
            int won = 0;
            int tried = 0;
            double played = 0;
            double longestWait = 0;
            hits = 0;
            while (tried < LeastMatches || (tried < MostMatches && !CanBeWon(won, tried)))
            {
                yield return Wait.Run(guest.Enter(level));
                yield return Wait.Run(guest.GetReady());
                var bot = new FightBot(guest.Rig, Player)
                {
                    WantedSpeed = Speeds[tried % Speeds.Length] + learned * SpeedToLearn,
                    Wobble = FirstWobble - learned * SteadinessToLearn,
                };
                var player = new PractisedPlayer(guest.Rig, bot);
                yield return Wait.Run(guest.Begin(bot));
                guest.Rig.OnDamageReported += CountHit;
                double start = World.Clock.Time;
                for (double lastTarget = start; guest.Match.isActive && World.Clock.Time - start < TriedMatch.LongestIn(level);)
                {
                    player.Play();
                    if (HasGoal())
                        lastTarget = World.Clock.Time;
                    longestWait = Math.Max(longestWait, World.Clock.Time - lastTarget);
                    yield return Wait.Frame;
                }
                bot.Stop();
                guest.Rig.OnDamageReported -= CountHit;
                played += World.Clock.Time - start;
                if (guest.Match.isActive)
                    guest.Match.EndGame(GameManager.GameCompleteCondition.PlayerKilled);
                yield return Wait.Run(guest.WaitForReview());
                won += guest.Match.succeeded ? 1 : 0;
                tried++;
            }
            Tell(level.levelName.Replace('-', '_').ToLowerInvariant(), won, tried, played, longestWait);
        }
    }

    private static bool CanBeWon(int won, int tried) => WonAtSecondTry(won, tried) > LeastWon;

    private static double WonAtSecondTry(int won, int tried)
    {
        double lost = 1 - won / (double)tried;
        return 1 - lost * lost;
    }

    private void Tell(string level, int won, int tried, double played, double longestWait)
    {
        double wonAtSecondTry = WonAtSecondTry(won, tried);
        Figure($"{level}_won", 100 * wonAtSecondTry, "percent by the second try");
        Figure($"{level}_time", played / tried, "s");
        Figure($"{level}_hits", hits / played * 60, "a minute");
        Figure($"{level}_wait", longestWait, "s without anything to shoot at or to fetch");
        Check($"{level}_can_be_won", CanBeWon(won, tried), $"only {100 * wonAtSecondTry:0} percent win by the second try");
        Check($"{level}_never_empty", longestWait < LongestWait, $"nothing to shoot at or to fetch for {longestWait:0.0} s");
    }

    private static bool HasGoal()
    {
        if (EntityManager.Instance!.collectionTokens.Count > 0)
            return true;
        foreach (var enemy in EntityManager.Instance.enemies)
        {
            if (enemy.isAlive)
                return true;
        }
        return false;
    }

    private void CountHit(PlayerEntity? by, PlayerEntity player, DamageTypes kind, float damage) => hits++;
}
