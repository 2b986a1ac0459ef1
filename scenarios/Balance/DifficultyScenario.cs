using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>
/// People who have practised play every level at every difficulty. They are few, so one run says little about who wins:
/// compare several seeds.
/// </summary>
public sealed class DifficultyScenario : Scenario
{
    private const int People = 2;

    /// <summary>Matches that each of them has played before.</summary>
    private const int Practice = 4;

    private readonly List<(Difficulty Difficulty, TriedMatch Match)> matches = [];
    private MatchGuest guest = null!;

    public override string Name => "difficulty";

    public override string About => "people who have practised play every level at every difficulty";

    public override float Seconds => 3 * 3 * People * (TriedMatch.LongestMatch + 40);

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        int first = World.Random.Range(0, 1_000_000);
        foreach (var level in SomeOf(LevelManager.Instance.adventureLevels.levelList))
        {
            foreach (var difficulty in Measures ? Enum.GetValues<Difficulty>() : [Difficulty.Normal])
            {
                LevelSettings.difficulty = difficulty;
                int before = matches.Count;
                for (int who = 0; who < (Measures ? People : 1); who++)
                    yield return Wait.Run(Play(level, first + who));
                Tell($"{level.levelName.Replace('-', '_')}_{difficulty}".ToLowerInvariant(), matches[before..].ConvertAll(static played => played.Match));
            }
        }
        if (!Measures)
            yield break;
        var (easy, hard) = (HitsInLastLevel(Difficulty.Easy), HitsInLastLevel(Difficulty.Hard));
        Check("difficulty_is_felt", hard > easy, $"{easy:0.0} hits a minute on Easy, {hard:0.0} on Hard");
        int fell = matches.Count(static played => played.Match.End == Condition.PlayerFell);
        Check("lost_to_enemies", fell == 0, $"{fell} of {matches.Count} matches ended in a fall");
    }

    private IEnumerator<Wait> Play(LevelData level, int who)
    {
        var match = new TriedMatch { Number = Practice + 1 };
        matches.Add((LevelSettings.difficulty, match));
        yield return Wait.Run(guest.Enter(level));
        yield return Wait.Run(match.Play(guest, Player, who, Practice, Mark));
        yield return Wait.Run(guest.WaitForReview());
    }

    private double HitsInLastLevel(Difficulty difficulty) =>
        HitsInMinute(matches[^(3 * People)..].FindAll(played => played.Difficulty == difficulty).ConvertAll(static played => played.Match));

    private static double HitsInMinute(List<TriedMatch> played) =>
        60.0 * played.Sum(static match => match.Hits) / played.Sum(static match => match.Alive);

    private void Tell(string name, List<TriedMatch> played)
    {
        Figure($"{name}_won", 100.0 * played.Count(static match => match.IsWon) / played.Count, "%");
        Figure($"{name}_lasts", played.Average(static match => match.Alive), "s");
        Figure($"{name}_hits", HitsInMinute(played), "a minute");
        Figure($"{name}_falls", 60 * played.Sum(static match => match.Falls) / played.Sum(static match => match.Alive), "a minute");
        Figure($"{name}_enemies", played.Average(static match => match.MeanEnemies), "in the air");
        Figure($"{name}_most_enemies", played.Max(static match => match.MostEnemies), "at once");
    }
}
