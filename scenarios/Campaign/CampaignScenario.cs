using Vorax.Content;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>
/// One save from the first level to the last, played by somebody who has practised. With a level's name it plays that one several times,
/// for whoever tunes it.
/// </summary>
public sealed class CampaignScenario : Scenario
{
    private const int MostTries = 8;

    /// <summary>Seconds after which a match is given up.</summary>
    private const float LongestMatch = 480;
    private const float ShortMatch = 40;

    // What the whole campaign may be like.
    private const int UsualTries = 3;
    private const double LeastHours = 1.5;
    private const double MostHours = 3;
    private const float LongestWait = 5;
    private const double SlowestFrameAllowed = 12;

    /// <summary>Matches of a level that is tried by itself: with fewer, luck would say what one player in four reaches.</summary>
    private const int MatchesToTune = 24;

    /// <summary>Until all lanterns have come down.</summary>
    private const float SecondsToFirstView = 2.2f;

    // Then a look at the start, at the first enemies, and at the idea of the level.
    private const float SecondsBetweenPictures = 9;
    private const int Pictures = 3;

    // The music follows the fight: it rests in each level, and goes wild in most, but never for long.
    private const double MostFrenzy = 0.33;
    private const double LeastCalm = 0.05;
    private const double UsualCalm = 0.1;
    private const double MostLevels = 0.6;

    /// <summary>What always warns warns of nothing.</summary>
    private const double MostWarning = 0.3;

    /// <summary>Times a minute of play that the announcer may say the same, on average: what he says more often nobody wants to hear.</summary>
    private const double MostRepeated = 1;
    private const string SaidByAnnouncer = "Player_UI_Announce_";

    private readonly List<int> tries = [];
    private readonly Dictionary<string, MoodWatch> moods = [];
    private readonly List<string> warnings = [];
    private readonly Dictionary<string, int> said = [];
    private MatchGuest guest = null!;
    private SlowestFrame frames = null!;
    private WordsWatch words = null!;
    private double played;
    private float longestWait;
    private double worstFrame;
    private int won;

    public override string Name => "campaign";

    public override string About => "the whole campaign in its order, played by somebody who has practised";

    public override float Seconds => 100_000;

    public override bool MeasuresSpeed => true;

    public override bool HearsStory => true;

    /// <summary>All levels side by side, each as it looks before anybody has moved.</summary>
    public override string? SheetOf => "first view";

    public override void Build()
    {
        Log.Written += KeepWarning;
        World.Sound.Posted += HearAnnouncer;
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override void Finish() => Log.Written -= KeepWarning;

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        frames = World.Create("Frames").Add<SlowestFrame>();
        frames.Object.KeepAcrossScenes();
        words = new WordsWatch(World);
        yield return Wait.Run(guest.WaitForMenu());
        LevelSettings.difficulty = Difficulty.Normal;
        var levels = LevelManager.Instance.adventureLevels.levelList;
        if (Only is not null)
            levels = levels.FindAll(level => level.levelName.Contains(Only, StringComparison.Ordinal));
        foreach (var level in Measures && Only is null ? SomeOf(levels) : levels)
        {
            if (!Measures)
                yield return Wait.Run(Photograph(level));
            else if (Only is not null)
                yield return Wait.Run(Tune(level));
            else
                yield return Wait.Run(PlayUntilWon(level));
        }
        if (!Measures)
            yield break;
        if (Only is null)
            yield return Wait.Run(HearTheEnd());
        if (Only is null && !IsShort)
        {
            TellCampaign();
            TellAnnouncer();
        }
        if (!IsShort)
            TellMoods();
        TellMatches();
        WordsWatch.Tell(Report, words);
    }

    private MoodWatch MoodOf(LevelData level) =>
        moods.TryGetValue(level.levelName, out var mood) ? mood : moods[level.levelName] = new MoodWatch();

    // The way on from the last level. Each place has its part of the story; the beginning belongs to the first lesson, which he has
    // behind him.
    private IEnumerator<Wait> HearTheEnd()
    {
        LevelManager.Instance.LoadNextLevel(LevelManager.Instance.finalLevel);
        yield return Wait.Run(guest.WaitForMenu());
        int parts = guest.Stories.Distinct().Count();
        int due = SomeOf(LevelManager.Instance.adventureLevels.levelList).Select(static level => level.levelEnvironment).Distinct().Count() + 1;
        Figure("stories", parts, "parts of the story, each seen once");
        Check("stories", parts == due && guest.Stories.Count == parts, $"of {due}: {string.Join(", ", guest.Stories)}");
    }

    private IEnumerator<Wait> Photograph(LevelData level)
    {
        yield return Wait.Run(guest.Enter(level));
        yield return Wait.Run(guest.WaitForPopup());
        yield return Wait.Seconds(0.5f);
        Mark($"{level.levelName} start board");
        yield return Wait.Run(guest.CloseBoard());
        yield return Wait.Seconds(SecondsToFirstView);
        Mark($"{level.levelName} {SheetOf}");
        yield return Wait.Frame;
        if (IsShort)
            yield break;
        var match = new TriedMatch { Number = 1, Longest = SecondsBetweenPictures * (Pictures - 0.5f), SecondsBetweenPictures = SecondsBetweenPictures };
        yield return Wait.Run(Play(match));
    }

    private IEnumerator<Wait> PlayUntilWon(LevelData level)
    {
        int number = 1;
        for (bool isWon = false; !isWon && number <= (IsShort ? 1 : MostTries); number++)
        {
            var match = new TriedMatch { Number = number, Longest = IsShort ? ShortMatch : LongestMatch, Mood = MoodOf(level) };
            yield return Wait.Run(number == 1 ? guest.Enter(level) : guest.Retry());
            yield return Wait.Run(Play(match));
            isWon = match.IsWon;
            won += isWon ? 1 : 0;
        }
        tries.Add(number - 1);
    }

    private IEnumerator<Wait> Tune(LevelData level)
    {
        var matches = new List<TriedMatch>();
        for (int number = 1; number <= (IsShort ? 1 : MatchesToTune); number++)
        {
            matches.Add(new TriedMatch { Number = number, Longest = LongestMatch, Mood = MoodOf(level) });
            yield return Wait.Run(number == 1 ? guest.Enter(level) : guest.Retry());
            yield return Wait.Run(Play(matches[^1]));
        }
        string name = level.levelName.Replace('-', '_').ToLowerInvariant();
        Figure($"{name}_won", matches.Count(static match => match.IsWon), $"of {matches.Count}");
        Figure($"{name}_lasts", matches.Average(static match => match.Alive), "s");
        Figure($"{name}_score", matches.OrderByDescending(static match => match.Score).ElementAt(matches.Count / 4).Score, "points, reached by one in four");
    }

    private IEnumerator<Wait> Play(TriedMatch match)
    {
        // A boss makes an entrance first.
        yield return Wait.Run(guest.WaitForPopup());
        frames.Reset();
        yield return Wait.Run(match.Play(guest, Player, () => new PractisedPlayer(guest.Rig, Player).Play, Mark));
        worstFrame = Math.Max(worstFrame, frames.CompiledMilliseconds);
        played += match.Alive;
        longestWait = Math.Max(longestWait, match.LongestWait);
        yield return Wait.Run(guest.WaitForReview());
    }

    private void TellCampaign()
    {
        Figure("levels", won, "won, in order");
        int[] sorted = [.. tries.Order()];
        double hours = played / 3600;
        Figure("tries", sorted[sorted.Length / 2], "a level, in the middle");
        Figure("most_tries", sorted[^1], "at most");
        Figure("hours", hours, "of play");
        Check("levels", won == tries.Count, $"{tries.Count - won} were not won in {MostTries} tries");
        Check("tries", sorted[sorted.Length / 2] <= UsualTries, $"{sorted[sorted.Length / 2]} in the middle");
        Check("hours", hours is >= LeastHours and <= MostHours, $"{hours:0.00}");
    }

    private void TellMoods()
    {
        foreach (var (level, mood) in moods)
            Console.WriteLine($"music of {level}: calm {mood.CalmShare:0.00}, frenzy {mood.FrenzyShare:0.00}, "
                + $"warns of missiles {mood.WarningShare:0.00} of the time, {mood.WarningsPerMinute:0.0} times a minute, and of {mood.ForetoldHits} of {mood.MissileHits} that struck");
        double frenzy = moods.Values.Max(static mood => mood.FrenzyShare);
        double calm = moods.Values.Min(static mood => mood.CalmShare);
        Figure("frenzy", frenzy, "of a match at most");
        Figure("calm", calm, "of a match at least");
        double warning = moods.Values.Max(static mood => mood.WarningShare);
        Figure("missile_warning", warning, "of a match at most");
        Check("missile_warning", warning <= MostWarning, $"{warning:0.00} of a match");
        Check("frenzy", frenzy <= MostFrenzy, $"{frenzy:0.00} of a match");
        Check("calm", calm >= LeastCalm, $"{calm:0.00} of a match");
        if (Only is not null)
            return;
        int wild = moods.Values.Count(static mood => mood.FrenzyShare > 0);
        int restful = moods.Values.Count(static mood => mood.CalmShare >= UsualCalm);
        Figure("wild_levels", wild, $"of {moods.Count}");
        Figure("restful_levels", restful, $"of {moods.Count}");
        Check("wild_levels", wild >= MostLevels * moods.Count, $"only {wild}");
        Check("restful_levels", restful >= MostLevels * moods.Count, $"only {restful}");
    }

    private void TellAnnouncer()
    {
        var (line, times) = said.MaxBy(static line => line.Value);
        double perMinute = times / (played / 60);
        Figure("most_repeated", perMinute, $"times a minute: {line}");
        Check("most_repeated", perMinute <= MostRepeated, $"the announcer says {line} {perMinute:0.0} times a minute");
    }

    private void TellMatches()
    {
        Figure("longest_wait", longestWait, "s without anything to shoot at");
        Figure("warnings", warnings.Count, "lines in the log");
        Figure("worst_frame", worstFrame, "ms");
        Check("longest_wait", longestWait <= LongestWait, $"{longestWait:0.0} s");
        Check("warnings", warnings.Count == 0, string.Join("; ", warnings.Distinct()));
        // A few matches tell nothing: most of their frames do something for the first time.
        if (!IsShort)
            Check("worst_frame", worstFrame <= SlowestFrameAllowed, $"{worstFrame:0.0} ms");
    }

    private void HearAnnouncer(string sound, GameObject? on)
    {
        if (sound.StartsWith(SaidByAnnouncer, StringComparison.Ordinal))
            said[sound] = said.GetValueOrDefault(sound) + 1;
    }

    private void KeepWarning(LogLevel level, string text)
    {
        if (level >= LogLevel.Warning)
            warnings.Add(text);
    }
}
