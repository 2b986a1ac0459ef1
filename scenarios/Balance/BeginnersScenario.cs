/*
 * Has simulated beginners play the first adventure level at each difficulty and turns their
 * matches into figures and checks. Script waits for the menu, then runs Learn for one person after
 * the other and calls Tell once they are through. Learn adds each match to the shared list of
 * tries and Tell reads it, so the list is emptied before each difficulty and needs at least one
 * match when Tell runs.
 */
using Vorax.Content;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>People who have never played try the first level up to three times each: how long they last, and what ends it.</summary>
public sealed class BeginnersScenario : Scenario
{
    private const int People = 5;
    private const int MostTries = 3;
    private const float FirstMinute = 60;
    private const float LongestWait = 5;

    /// <summary>Percent of a fight in which nothing may tell where the enemies are.</summary>
    private const float MostLost = 2;

    private readonly List<TriedMatch> tries = [];
    private MatchGuest guest = null!;

    public override string Name => "beginners";

    public override string About => "people who have never played try the first level";

    public override float Seconds => People * MostTries * 3 * TriedMatch.LongestMatch;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    /// <summary>
    /// Also what the wins are divided by in Tell, so it must match the number of people Script
    /// sends.
    /// </summary>
    private int Players => Measures && !IsShort ? People : 1;

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // Drawn once, before the loop: the same numbers play at each difficulty, which keeps the
        // results comparable.
        int first = World.Random.Range(0, 1_000_000);
        foreach (var difficulty in Enum.GetValues<Difficulty>())
        {
            LevelSettings.difficulty = difficulty;
            tries.Clear();
            for (int who = 0; who < Players; who++)
                yield return Wait.Run(Learn(first + who));
            Tell($"{difficulty}".ToLowerInvariant(), isForBeginners: difficulty != Difficulty.Hard);
        }
    }

    private IEnumerator<Wait> Learn(int who)
    {
        for (int played = 0; played < MostTries; played++)
        {
            yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
            // Number counts from 1, while Play is told how many matches this person has behind
            // him, from 0.
            var match = new TriedMatch { Number = played + 1 };
            tries.Add(match);
            yield return Wait.Run(match.Play(guest, Player, who, played, Mark));
            yield return Wait.Run(guest.WaitForReview());
            // Whoever has won stops, so nobody adds more than one win; without measuring, one
            // match is enough.
            if (tries[^1].IsWon || !Measures)
                yield break;
        }
    }

    private void Tell(string difficulty, bool isForBeginners)
    {
        Figure($"{difficulty}_alive", Median(tries.Select(static t => t.Alive)), "s");
        // A match without a kill counts as the longest possible one, so it raises the median
        // instead of dropping out.
        Figure($"{difficulty}_first_kill", Median(tries.Select(static t => t.Kills > 0 ? t.FirstKill : TriedMatch.LongestMatch)), "s");
        Figure($"{difficulty}_fell", Share(tries.Count(static t => t.End == Condition.PlayerFell), tries.Count), "%");
        Figure($"{difficulty}_killed", Share(tries.Count(static t => t.End == Condition.PlayerKilled), tries.Count), "%");
        float longestWait = tries.Max(static t => t.LongestWait);
        // A win within the minute counts as having lasted it.
        double firstMinute = Share(tries.Count(static t => t.Alive >= FirstMinute || t.IsWon), tries.Count);
        Figure($"{difficulty}_longest_wait", longestWait, "s");
        Figure($"{difficulty}_first_minute", firstMinute, "%");
        // Weighted by time alive: 10 % of 30 s and 1 % of 300 s make 6 s of 330 s, or 1.8 %, where
        // a plain mean would say 5.5 %.
        double lost = 100 * tries.Sum(static t => t.LostShare * t.Alive) / tries.Sum(static t => t.Alive);
        Figure($"{difficulty}_lost_enemies", lost, "% of the fight");
        Figure($"{difficulty}_without_kill", Median(tries.Select(static t => t.LongestWithoutKill)), "s");
        double won = 0;
        for (int number = 1; number <= MostTries; number++)
        {
            // Wins up to this try, as a share of people and not of matches: with five people, one
            // win at the first try and two at the second give 20, 60 and 60 %. The last value
            // stays in won for the check below.
            won = Share(tries.Count(t => t.IsWon && t.Number <= number), Players);
            Figure($"{difficulty}_won_by_try_{number}", won, "%");
        }
        Check($"{difficulty}_never_waits", longestWait < LongestWait, $"nothing to shoot at for {longestWait:0.0} s");
        Check($"{difficulty}_finds_enemies", lost < MostLost, $"neither an enemy nor a pointer in view for {lost:0} % of the fight");
        Check($"{difficulty}_first_minute", firstMinute > 50, $"only {firstMinute:0} % live that long");
        // Hard is made for masters: whether they can win there, the scenario "difficulty" tells.
        if (isForBeginners)
            Check($"{difficulty}_can_be_won", won > 50, $"only {won:0} % win within {MostTries} matches");
    }

    private static double Share(int part, int all) => 100.0 * part / all;

    private static float Median(IEnumerable<float> values)
    {
        float[] sorted = [.. values.Order()];
        // For an even count this is the upper of the two middle values; an empty sequence would
        // throw.
        return sorted[sorted.Length / 2];
    }
}
