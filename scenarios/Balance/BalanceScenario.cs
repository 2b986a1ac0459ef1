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

    private MatchGuest guest = null!;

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
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        foreach (var level in Only is null ? SomeOf(UsualLevels) : [.. UsualLevels.Where(level => level.levelName.Contains(Only, StringComparison.Ordinal))])
            yield return Wait.Run(Play(level));
    }

    private IEnumerator<Wait> Play(LevelData level)
    {
        float learned = 1 - MathF.Pow(LeftByLevel, LevelManager.Instance.adventureLevels.levelList.IndexOf(level));
        var matches = new List<TriedMatch>();
        while (matches.Count < LeastMatches || (matches.Count < MostMatches && WonAtSecondTry(matches) <= LeastWon))
        {
            float speed = Speeds[matches.Count % Speeds.Length] + learned * SpeedToLearn;
            matches.Add(new TriedMatch { Number = matches.Count + 1, Longest = TriedMatch.LongestIn(level) });
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.WaitForPopup());
            yield return Wait.Run(matches[^1].Play(guest, Player, () => new PractisedPlayer(guest.Rig, TakeGuns(speed, learned)).Play, Mark));
            yield return Wait.Run(guest.WaitForReview());
        }
        Tell(level.levelName.Replace('-', '_').ToLowerInvariant(), matches);
    }

    private FightBot TakeGuns(float speed, float learned) =>
        new(guest.Rig, Player) { WantedSpeed = speed, Wobble = FirstWobble - learned * SteadinessToLearn };

    private static double WonAtSecondTry(List<TriedMatch> matches)
    {
        double lost = matches.Count(static match => !match.IsWon) / (double)matches.Count;
        return 1 - lost * lost;
    }

    private void Tell(string level, List<TriedMatch> matches)
    {
        double won = WonAtSecondTry(matches);
        float longestWait = matches.Max(static match => match.LongestWait);
        Figure($"{level}_won", 100 * won, "percent by the second try");
        Figure($"{level}_time", matches.Average(static match => match.Alive), "s");
        Figure($"{level}_hits", 60 * matches.Sum(static match => match.Hits) / matches.Sum(static match => match.Alive), "a minute");
        Figure($"{level}_wait", longestWait, "s without anything to shoot at or to fetch");
        Check($"{level}_can_be_won", won > LeastWon, $"only {100 * won:0} percent win by the second try");
        Check($"{level}_never_empty", longestWait < LongestWait, $"nothing to shoot at or to fetch for {longestWait:0.0} s");
    }
}
