using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>
/// Beginners play the levels of the first zone at every difficulty; then people who have practised and experts try to last in the level that
/// never ends. Whoever chooses a difficulty should feel it, and skill should pay.
/// </summary>
public sealed class DifficultyScenario : Scenario
{
    private const int People = 20;

    /// <summary>Levels that beginners play.</summary>
    private const int FirstZone = 3;

    /// <summary>Matches that somebody has played before.</summary>
    private const int AsBeginner = 1;
    private const int AfterPractice = 4;

    /// <summary>How many times as often people must be shot down for the next difficulty to be felt.</summary>
    private const double Clearly = 1.3;
    private const double RewardOfSkill = 3;

    /// <summary>Half of the experts should be beaten before.</summary>
    private const float LongestNight = 600;

    private readonly Dictionary<Difficulty, List<TriedMatch>> matches = [];
    private MatchGuest guest = null!;
    private int first;

    public override string Name => "difficulty";

    public override string About => "what difficulty and skill change: beginners in the first levels, experts in the endless one";

    public override float Seconds => People * (9 * (TriedMatch.LongestMatch + 40) + 2 * (LongestNight + 40));

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    private int Players => Measures && !IsShort ? People : 1;

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        first = World.Random.Range(0, 1_000_000);
        var levels = LevelManager.Instance.adventureLevels.levelList[..FirstZone];
        foreach (var difficulty in Measures ? Enum.GetValues<Difficulty>() : [Difficulty.Normal])
        {
            matches[difficulty] = [];
            foreach (var level in IsShort ? levels[^1..] : levels)
                yield return Wait.Run(PlayAll(level, difficulty));
        }
        if (Measures && !IsShort)
        {
            CompareDifficulties();
            yield return Wait.Run(CompareSkills(levels.Last(static level => level.gameMode == GameManager.GameMode.Survival)));
        }
    }

    private IEnumerator<Wait> PlayAll(LevelData level, Difficulty difficulty)
    {
        LevelSettings.difficulty = difficulty;
        var played = new List<TriedMatch>();
        for (int who = 0; who < Players; who++)
        {
            played.Add(new TriedMatch { Number = AsBeginner + 1 });
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(played[^1].Play(guest, Player, first + who, AsBeginner, Mark));
            yield return Wait.Run(guest.WaitForReview());
        }
        matches[difficulty].AddRange(played);
        string name = $"{level.levelName.Replace('-', '_')}_{difficulty}".ToLowerInvariant();
        Figure($"{name}_won", 100.0 * played.Count(static match => match.IsWon) / played.Count, "%");
        Figure($"{name}_lasts", Median(played), "s");
        Figure($"{name}_hits", 60.0 * played.Sum(static match => match.Hits) / played.Sum(static match => match.Alive), "a minute");
        Figure($"{name}_enemies", played.Average(static match => match.MeanEnemies), "in the air");
        Figure($"{name}_lost_enemies", 100 * played.Average(static match => match.LostShare), "% of the fight");
    }

    private void CompareDifficulties()
    {
        var (easy, normal, hard) = (DeathsIn(Difficulty.Easy), DeathsIn(Difficulty.Normal), DeathsIn(Difficulty.Hard));
        Check("easy_is_easier", normal > easy * Clearly, $"shot down {easy:0.00} times in ten minutes on Easy, {normal:0.00} on Normal");
        Check("hard_is_harder", hard > normal * Clearly, $"shot down {normal:0.00} times in ten minutes on Normal, {hard:0.00} on Hard");
        int fell = matches.Values.Sum(static played => played.Count(static match => match.End == Condition.PlayerFell));
        Check("lost_to_enemies", fell == 0, $"{fell} matches ended in a fall");
    }

    private double DeathsIn(Difficulty difficulty)
    {
        var played = matches[difficulty];
        double deaths = 600.0 * played.Count(static match => match.End == Condition.PlayerKilled) / played.Sum(static match => match.Alive);
        Figure($"{difficulty}_deaths".ToLowerInvariant(), deaths, "in ten minutes");
        return deaths;
    }

    private IEnumerator<Wait> CompareSkills(LevelData endless)
    {
        LevelSettings.difficulty = Difficulty.Normal;
        var practised = new List<TriedMatch>();
        var experts = new List<TriedMatch>();
        for (int who = 0; who < People; who++)
        {
            practised.Add(new TriedMatch { Number = AfterPractice + 1, Longest = LongestNight });
            yield return Wait.Run(guest.Enter(endless));
            yield return Wait.Run(practised[^1].Play(guest, Player, first + who, AfterPractice, Mark));
            yield return Wait.Run(guest.WaitForReview());
            experts.Add(new TriedMatch { Number = 1, Longest = LongestNight });
            yield return Wait.Run(guest.Enter(endless));
            yield return Wait.Run(experts[^1].Play(guest, Player, () => FightBot.Expert(guest.Rig, Player).Play, Mark));
            yield return Wait.Run(guest.WaitForReview());
        }
        Figure("practised_last", Median(practised), "s");
        Figure("experts_last", Median(experts), "s");
        Figure("experts_hits", 60.0 * experts.Sum(static match => match.Hits) / experts.Sum(static match => match.Alive), "a minute");
        Figure("experts_kills", 60.0 * experts.Sum(static match => match.Kills) / experts.Sum(static match => match.Alive), "a minute");
        Check("skill_pays", Median(experts) > RewardOfSkill * Median(practised), $"experts last {Median(experts):0} s, others {Median(practised):0} s");
        Check("experts_can_die", Median(experts) < LongestNight, "nothing there can beat an expert");
    }

    private static float Median(List<TriedMatch> played)
    {
        float[] sorted = [.. played.Select(static match => match.Alive).Order()];
        return sorted[sorted.Length / 2];
    }
}
