/*
 * Takes each chosen chapter through three visits when it measures: heard out, skipped and left for
 * a while. Otherwise it only photographs the chapters. Every visit begins with Open, which sets
 * the progress back by one part and asks for the level behind it, so that the story comes up on
 * the way. The measured visits end in CheckWhatFollows, which waits until the story is gone and
 * the next scene has loaded. That wait is needed before another Open, since a story scene still
 * standing would be taken for the new one.
 */
using Vorax.Content.Boot;
using Vorax.Content.Story;
using StoryProgress = Vorax.StoryProgress;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody hears the story: each part once to its end, once until he has heard enough, and once with a look at another program in
/// between.
/// </summary>
public sealed class StoryScenario : Scenario
{
    private const float Patience = 20;
    private const float LongestPart = 90;
    private const float ShortestPart = 25;
    private const float TimeAway = 12;
    private const float TimeToSkip = 1.2f;

    /// <summary>Whoever has heard the beginning wants to fly.</summary>
    private const float LongestWay = 10;

    /// <summary>Looks at each picture.</summary>
    private const int Looks = 3;

    private static bool IsTold => StorySceneManager.Instance is not null;

    /// <summary>
    /// A panel that is gone counts as finished, so a wait also ends when the scene has already been
    /// left.
    /// </summary>
    private bool IsOver => World.FindAny<StoryPanel>() is null or { storySequenceCompleted: true };

    public override string Name => "story";

    public override string About => "every part of the story: heard to its end, skipped, and left for a while";

    public override float Seconds => 2000;

    public override bool BeginsAnew => true;

    public override void Build()
    {
        LastingSystems.Ensure();
        PersistentData.data.isTutorialCompleted = true;
        GameSettingsManager.storySubtitles = true;
    }

    public override IEnumerator<Wait> Script()
    {
        var chapters = StoryCatalogue.All.Where(chapter => Only is null || chapter.Scene.Contains(Only, StringComparison.Ordinal)).ToList();
        // Covers the whole catalogue, even if Only has narrowed the chapters to be played.
        if (Measures)
            CheckWords();
        foreach (var chapter in Measures ? SomeOf(chapters) : chapters)
        {
            if (!Measures)
            {
                yield return Wait.Run(Photograph(chapter));
                continue;
            }
            yield return Wait.Run(HearAll(chapter));
            yield return Wait.Run(Skip(chapter));
            yield return Wait.Run(LookAway(chapter));
        }
    }

    private void CheckWords()
    {
        var tooLong = new List<string>();
        // Each language has to be set before its texts are fetched. The query in words is lazy,
        // but AddRange runs it to its end before the next language is set.
        foreach (var language in Enum.GetValues<LocalizationManager.Language>().Where(static language => language != LocalizationManager.Language.Undefined))
        {
            GameSettingsManager.language = language;
            var words = StoryCatalogue.All.SelectMany(static chapter => chapter.Moments).Select(static moment => new LocalizableString(moment.TextId).GetValue());
            // An empty text is as wrong as one that does not fit; in the message it shows only as
            // a gap between semicolons.
            tooLong.AddRange(words.Where(static text => text == "" || !StoryWords.Fits(text)));
        }
        GameSettingsManager.language = LocalizationManager.Language.English;
        Check("words_fit", tooLong.Count == 0, string.Join("; ", tooLong));
    }

    private IEnumerator<Wait> Photograph(StoryChapter chapter)
    {
        // Goes round the languages from chapter to chapter, so the pictures show more than one:
        // section 1 takes language 0, section 2 language 1, and after the last it begins again.
        GameSettingsManager.language = (LocalizationManager.Language)(((int)chapter.Section - 1) % LocalizationManager.CSV_NUMBER_OF_LANGUAGES);
        yield return Wait.Run(Open(chapter));
        var panel = World.FindAny<StoryPanel>()!;
        for (int i = 0; i < panel.storyPanels.Count; i++)
        {
            // A lambda in a for loop shares the loop's variable; the copy ties this one to its own
            // picture.
            int shown = i;
            yield return Wait.Until(() => panel.storyPanels[shown].animator!.GetBool(AnimatorHashes.IsActive));
            for (int look = 1; look <= Looks; look++)
            {
                // The extra 0.4 keeps the last look inside the time the picture is held. With 6.8
                // s of holding, the looks come 2, 4 and 6 s after it became active.
                yield return Wait.Seconds(panel.storyPanels[i].holdDuration / (Looks + 0.4f));
                Mark($"{chapter.Moments[i].TextId} {look}");
            }
        }
        yield return Wait.Until(static () => !IsTold);
    }

    private IEnumerator<Wait> HearAll(StoryChapter chapter)
    {
        yield return Wait.Run(Open(chapter));
        double start = World.Clock.UnscaledTime;
        yield return Wait.Run(WaitForEnd(LongestPart));
        double lasted = World.Clock.UnscaledTime - start;
        string name = NameOf(chapter);
        Figure($"{name}_lasts", lasted, "s");
        // WaitForEnd returns both at the end and when time is up, so IsOver has to be asked again.
        // The lower bound catches a part that breaks off early or has no panel at all.
        Check($"{name}_ends", IsOver && lasted >= ShortestPart, $"after {lasted:0} s");
        yield return Wait.Run(CheckWhatFollows(chapter, name));
    }

    private IEnumerator<Wait> Skip(StoryChapter chapter)
    {
        yield return Wait.Run(Open(chapter));
        yield return Wait.Seconds(4);
        double start = World.Clock.UnscaledTime;
        Player.Hold(PlayerAction.Fire);
        // Waits far longer than a skip may take, so a skip that is too slow is reported with its
        // time.
        yield return Wait.Run(WaitForEnd(Patience));
        // Has to come before the next scene is awaited, or the button would still be held down
        // there.
        Player.ReleaseAll();
        double held = World.Clock.UnscaledTime - start;
        string name = $"{NameOf(chapter)}_skipped";
        Check(name, held <= TimeToSkip, $"took {held:0.0} s");
        yield return Wait.Run(CheckWhatFollows(chapter, name));
    }

    private IEnumerator<Wait> LookAway(StoryChapter chapter)
    {
        yield return Wait.Run(Open(chapter));
        yield return Wait.Seconds(5);
        // This is the game's own clock, which should stand still while nobody looks. The wait
        // below is therefore in real seconds, and less than 0.1 s of story may pass during its 12.
        double told = World.Clock.Time;
        World.Headset.HasFocus = false;
        yield return Wait.RealSeconds(TimeAway);
        double passed = World.Clock.Time - told;
        World.Headset.HasFocus = true;
        string name = $"{NameOf(chapter)}_left";
        Check(name, passed < 0.1, $"{passed:0.0} s were told to nobody");
        yield return Wait.Run(WaitForEnd(LongestPart));
        yield return Wait.Run(CheckWhatFollows(chapter, name));
    }

    /// <summary>The way to a part of the story is always somebody's way to somewhere else.</summary>
    private IEnumerator<Wait> Open(StoryChapter chapter)
    {
        yield return Wait.Run(Settle());
        // As if the part before had been the last one heard. CheckWhatFollows later expects the
        // progress to have moved on to this chapter's section.
        ProgressManager.SetStoryProgress(chapter.Section - 1);
        var levels = LevelManager.Instance;
        if (chapter.Section == StoryProgress.GameStart)
            levels.LoadTutorial();
        else if (chapter.IsLast)
            levels.LoadNextLevel(levels.finalLevel);
        else
            levels.LoadLevel(levels.zones[(int)chapter.Section - (int)StoryProgress.Zone1].levelList[0]);
        yield return Wait.Until(static () => IsTold);
        Check($"{NameOf(chapter)}_opens", World.Scenes.ActiveName == chapter.Scene, $"the scene is {World.Scenes.ActiveName}");
    }

    private IEnumerator<Wait> CheckWhatFollows(StoryChapter chapter, string name)
    {
        // Call this as soon as the story has ended, for the way is measured from here until the
        // next scene has loaded.
        double end = World.Clock.UnscaledTime;
        yield return Wait.Until(static () => !IsTold);
        yield return Wait.Run(Settle());
        double way = World.Clock.UnscaledTime - end;
        Check($"{name}_leads_on_soon", way <= LongestWay, $"{way:0.0} s");
        Check($"{name}_progress", ProgressManager.GetStoryProgress() == chapter.Section, $"{ProgressManager.GetStoryProgress()}");
        bool isRight = chapter.IsLast ? CreditsManager.Instance is not null
            : chapter.Section == StoryProgress.GameStart ? TutorialBase.Instance is not null
            : GameManager.Instance is not null;
        // The scale shows whether time, once slowed or stopped for the story, runs normally again.
        Check($"{name}_goes_on", isRight && World.Clock.Scale == 1, $"to {World.Scenes.ActiveName}, time runs at {World.Clock.Scale}");
    }

    private IEnumerator<Wait> WaitForEnd(float seconds)
    {
        // Goes by unscaled time, so it still gives up when the game's clock stands. It does not
        // tell which of the two ended it.
        for (double end = World.Clock.UnscaledTime + seconds; !IsOver && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }

    private static IEnumerator<Wait> Settle()
    {
        // The pattern also fails while there is no loader yet, so this waits for one to appear as
        // well.
        yield return Wait.Until(static () => SceneLoader.Instance is { loadingScene: false });
    }

    private static string NameOf(StoryChapter chapter) => chapter.Scene.Replace(' ', '_').ToLowerInvariant();
}
