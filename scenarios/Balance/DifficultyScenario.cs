using Vorax.Content;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>
/// Each level at each difficulty: how many beginners and practised players win it, and masters where it is hard. In the first levels so many
/// beginners play that the difficulties can be compared; at the end people who have practised and experts try to last in a level that never
/// ends. Whoever chooses a difficulty should feel it, and skill should pay.
/// </summary>
public sealed class DifficultyScenario : Scenario
{
    private const int People = 20;

    /// <summary>With fewer, luck alone would decide whether a level holds its bounds.</summary>
    private const int PeopleWhoAreMeant = 12;

    /// <summary>How many times as many play where the first of them miss the bounds.</summary>
    private const int TimesInDoubt = 3;
    private const int OtherPeople = 4;

    /// <summary>
    /// Levels whose beginners are compared. Who plays them on Easy may always win: what would shoot down such a beginner in the third one
    /// before its minute is over makes the night too short for those who can fly.
    /// </summary>
    private const int FirstZone = 3;

    /// <summary>
    /// Levels in which people who have just learned to fly play on Normal, as the game offers it. In a match they are hit three to four times
    /// as often as those who have practised: where these could lose, nobody would get through his first evening. So there Normal is meant
    /// for beginners, and everybody may win who has practised.
    /// </summary>
    private const int FirstEvening = 2;

    /// <summary>Name under which the last part can be run by itself.</summary>
    private const string Skill = "skill";

    /// <summary>Matches that somebody has played before.</summary>
    private const int AsBeginner = 1;
    private const int AfterPractice = 4;

    /// <summary>How many times as often people must be shot down for the next difficulty to be felt.</summary>
    private const double Clearly = 1.3;
    private const double RewardOfSkill = 3;

    // Of those for whom a difficulty is meant.
    private const double LeastWon = 0.3;
    private const double MostUnbeaten = 0.95;

    /// <summary>Half of the experts should be beaten before.</summary>
    private const float LongestNight = 600;

    private readonly Dictionary<Difficulty, List<TriedMatch>> matches = [];
    private MatchGuest guest = null!;
    private int first;

    public override string Name => "difficulty";

    public override string About => "what difficulty and skill change in each level";

    public override float Seconds => 1_000_000;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    private List<LevelData> Campaign => LevelManager.Instance.adventureLevels.levelList;

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        first = World.Random.Range(0, 1_000_000);
        foreach (var difficulty in Enum.GetValues<Difficulty>())
            matches[difficulty] = [];
        var levels = Only is null ? Campaign : Campaign.FindAll(level => level.levelName.Contains(Only, StringComparison.Ordinal));
        foreach (var level in IsShort || !Measures ? [Campaign[FirstZone - 1]] : levels)
        {
            foreach (var difficulty in Measures ? Enum.GetValues<Difficulty>() : [Difficulty.Normal])
                yield return Wait.Run(PlayAll(level, difficulty));
        }
        if (!Measures || IsShort)
            yield break;
        if (Only is null)
            CompareDifficulties();
        if (Only is null or Skill)
            yield return Wait.Run(CompareSkills(Campaign[..FirstZone].Last(static level => level.gameMode == GameManager.GameMode.Survival)));
    }

    private IEnumerator<Wait> PlayAll(LevelData level, Difficulty difficulty)
    {
        int place = Campaign.IndexOf(level);
        string name = $"{level.levelName.Replace('-', '_')}_{difficulty}".ToLowerInvariant();
        bool isEasy = difficulty == Difficulty.Easy;
        bool isNormal = difficulty == Difficulty.Normal;
        bool isFirstEvening = place < FirstEvening;
        // Whoever gets that far has learned something on the way.
        int learned = Math.Max(AsBeginner, place - FirstZone);
        var beginners = new List<TriedMatch>();
        yield return Wait.Run(Try(level, difficulty, $"{name}_beginners", beginners, place < FirstZone ? People : PeopleFor(isEasy),
            isMeant: isEasy || (isFirstEvening && isNormal), mayAllWin: isEasy && place < FirstZone,
            match => match.Play(guest, Player, first + match.Number - 1, learned, Mark)));
        if (place < FirstZone)
            matches[difficulty].AddRange(beginners);
        Figure($"{name}_lasts", Median(beginners), "s");
        Figure($"{name}_hits", 60.0 * beginners.Sum(static match => match.Hits) / beginners.Sum(static match => match.Alive), "a minute");
        Figure($"{name}_enemies", beginners.Average(static match => match.MeanEnemies), "in the air");
        Figure($"{name}_lost_enemies", 100 * beginners.Average(static match => match.LostShare), "% of the fight");
        if (!Measures || IsShort)
            yield break;
        // Nearly everybody who has practised lasts in the long night until it counts as unbeaten: the end of this run asks whether it can beat experts.
        yield return Wait.Run(Try(level, difficulty, $"{name}_practised", [], PeopleFor(isNormal), isNormal, mayAllWin: place < FirstZone,
            match => match.Play(guest, Player, () => new PractisedPlayer(guest.Rig, Player).Play, Mark)));
        if (difficulty == Difficulty.Hard)
        {
            yield return Wait.Run(Try(level, difficulty, $"{name}_masters", [], PeopleWhoAreMeant, isMeant: true, mayAllWin: false,
                match => match.Play(guest, Player, () => PractisedPlayer.Master(guest.Rig, Player).Play, Mark)));
        }
    }

    private static int PeopleFor(bool isMeant) => isMeant ? PeopleWhoAreMeant : OtherPeople;

    /// <summary>Many play a level, one after the other, and more where those for whom it is meant might have missed its bounds by luck.</summary>
    private IEnumerator<Wait> Try(
        LevelData level, Difficulty difficulty, string name, List<TriedMatch> played, int people, bool isMeant, bool mayAllWin, Func<TriedMatch, IEnumerator<Wait>> play)
    {
        bool isJudged = isMeant && Measures && !IsShort;
        int enough = Measures && !IsShort ? people : 1;
        while (played.Count < enough)
        {
            yield return Wait.Run(Play(level, difficulty, played, play));
            if (played.Count == people && isJudged && !Holds(played, mayAllWin))
                enough = people * TimesInDoubt;
        }
        Figure($"{name}_win", Won(played), "of 1");
        Figure($"{name}_unbeaten", Unbeaten(played), "of 1");
        if (isJudged)
            Check(name, Holds(played, mayAllWin), $"{Won(played):0.00} of {played.Count} win, {Unbeaten(played):0.00} are not beaten");
    }

    private IEnumerator<Wait> Play(LevelData level, Difficulty difficulty, List<TriedMatch> played, Func<TriedMatch, IEnumerator<Wait>> play)
    {
        LevelSettings.difficulty = difficulty;
        played.Add(new TriedMatch { Number = played.Count + 1, Longest = TriedMatch.LongestIn(level) });
        yield return Wait.Run(guest.Enter(level));
        yield return Wait.Run(guest.WaitForPopup());
        yield return Wait.Run(play(played[^1]));
        yield return Wait.Run(guest.WaitForReview());
    }

    private static double Won(List<TriedMatch> played) => played.Count(static match => match.IsWon) / (double)played.Count;

    private static double Unbeaten(List<TriedMatch> played) => played.Count(static match => match.IsUnbeaten) / (double)played.Count;

    private static bool Holds(List<TriedMatch> played, bool mayAllWin) => Won(played) >= LeastWon && (mayAllWin || Unbeaten(played) <= MostUnbeaten);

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
        bool SkillPays() => Median(experts) > RewardOfSkill * Median(practised);
        bool CanDie() => Median(experts) < LongestNight;
        foreach (int enough in (int[])[People, People * TimesInDoubt])
        {
            if (experts.Count > 0 && SkillPays() && CanDie())
                break;
            for (int who = experts.Count; who < enough; who++)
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
        }
        Figure("practised_last", Median(practised), "s");
        Figure("experts_last", Median(experts), "s");
        Figure("experts_hits", 60.0 * experts.Sum(static match => match.Hits) / experts.Sum(static match => match.Alive), "a minute");
        Figure("experts_kills", 60.0 * experts.Sum(static match => match.Kills) / experts.Sum(static match => match.Alive), "a minute");
        Check("skill_pays", SkillPays(), $"experts last {Median(experts):0} s, others {Median(practised):0} s");
        Check("experts_can_die", CanDie(), "nothing there can beat an expert");
    }

    private static float Median(List<TriedMatch> played)
    {
        float[] sorted = [.. played.Select(static match => match.Alive).Order()];
        return sorted[sorted.Length / 2];
    }
}
