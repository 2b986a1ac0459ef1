/*
 * Plays the start of the game as a row of simulated newcomers, one after the other, and judges
 * whether it is easy enough to get into. Script gives each one a fresh start and an Evening to
 * fill; Play takes him through story, settings, lesson and levels, and Tell turns the collected
 * evenings into figures and checks. The guest and the mouse are shared by all of them and are set
 * at the start of Script, before any other step uses them. A short run has one person and ends
 * after his lesson.
 */
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>People who have never played start the program for the first time and try to get to the end of the second level.</summary>
public sealed class FirstEveningScenario : Scenario
{
    private const int People = 10;
    private const int Levels = 2;

    /// <summary>After so many tries at one level they have had enough for the evening.</summary>
    private const int MostTries = 8;
    /// <summary>
    /// In seconds of the game clock, so a quarter of an hour. Whoever reaches it goes on to the
    /// levels with an unfinished lesson.
    /// </summary>
    private const float LongestLesson = 900;
    private const float LongestWay = 30;
    private const float LongestFirstHook = 20;
    private const float TimeToRead = 2;

    private readonly List<Evening> evenings = [];
    private MatchGuest guest = null!;
    private Clicker mouse = null!;

    /// <summary>How it went for one of them.</summary>
    private sealed class Evening
    {
        public double LessonAfterStory;
        public double FirstHook;
        public double LessonMinutes;
        public int LessonDeaths;
        public int DeathsBeforeWin;
        public int LevelsPassed;
        public required WordsWatch Words;
    }

    public override string Name => "first-evening";

    public override string About => "people who have never played, from the first start of the program to the end of the second level";

    /// <summary>
    /// An hour for each of the ten, 36,000 seconds in all.
    /// </summary>
    public override float Seconds => People * 3600;

    public override bool BeginsAnew => true;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    /// <summary>
    /// Only a full measuring run needs the whole group; in any other a single person walks the way.
    /// </summary>
    private int Players => Measures && !IsShort ? People : 1;

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        mouse = new Clicker(World, Player);
        // Each person gets a number of his own by counting on from here: with 5000 the third one
        // gets 5002.
        int first = World.Random.Range(0, 1_000_000);
        for (int who = 0; who < Players; who++)
        {
            // Build has loaded the first scene for the first person. For the others the saved data
            // has to go before the scene loads again, or they would not begin as new players.
            if (who > 0)
            {
                SaveDataUtility.ClearAll();
                World.Scenes.Load(GameContent.FirstScene);
            }
            var evening = new Evening { Words = new WordsWatch(World) };
            evenings.Add(evening);
            yield return Wait.Run(Play(evening, new Newcomer(World, Player, first + who)));
            evening.Words.Leave();
            Log.Info($"person {who + 1}: hook after {evening.FirstHook:0.0} s, lesson {evening.LessonMinutes:0.0} min with {evening.LessonDeaths} deaths, "
                + $"{evening.DeathsBeforeWin} deaths before the first win, {evening.LevelsPassed} levels");
        }
        Tell();
        WordsWatch.Tell(Report, [.. evenings.Select(static evening => evening.Words)]);
    }

    private IEnumerator<Wait> Play(Evening evening, Newcomer person)
    {
        yield return Wait.Run(Learn(evening, person));
        Check("understood_hints_are_kept", Hints.Knows(Hints.Hint.Hook) && Hints.Knows(Hints.Hint.Shoot), "he would be told everything again");
        if (IsShort)
            yield break;
        yield return Wait.Run(Answer("settings_reset_continue"));
        yield return Wait.Run(Answer("questions_no"));
        // Flights count on across the levels, while tries begin anew at each. They start at 1
        // because the lesson was flown with 0: whoever wins the first level at his third try
        // begins the second with flight 4.
        for (int level = 0, flights = 1; level < Levels; level++)
        {
            bool isWon = false;
            for (int tries = 0; !isWon && tries < MostTries; tries++, flights++)
            {
                yield return Wait.Run(SkipChapter());
                yield return Wait.Run(guest.WaitForPopup());
                var match = new TriedMatch { Number = tries + 1, SecondsBetweenPictures = 20 };
                // A copy for the lambda, which would otherwise share the variable that the loop
                // counts up.
                int experience = flights;
                yield return Wait.Run(match.Play(guest, Player, () => Seat(person, experience), Mark));
                yield return Wait.Run(guest.WaitForReview());
                isWon = match.IsWon;
                // Counts each try that is not won until the first level is passed, so it ends at 8
                // for someone who never wins.
                evening.DeathsBeforeWin += !isWon && evening.LevelsPassed == 0 ? 1 : 0;
                // The evening ends with a win at the last level or with the eighth lost try at any
                // level. Only then does he click the way to the menu, which the wait at the end of
                // this method relies on.
                bool isOver = isWon ? level + 1 == Levels : tries + 1 == MostTries;
                yield return Wait.Run(mouse.Click(isOver ? "level_review_menu" : isWon ? "level_review_next" : "level_review_retry"));
            }
            if (!isWon)
                break;
            evening.LevelsPassed++;
        }
        yield return Wait.Run(guest.WaitForMenu());
    }

    // Each place begins with its part of the story.
    private IEnumerator<Wait> SkipChapter()
    {
        // Ends when the popup of the level is visible or after 30 unscaled seconds, and at once on
        // a retry that shows it already. A missing manager or popup counts as not visible. The key
        // is held only in the scene of the story and let go afterwards, so that it does not fire
        // in the flight.
        for (double end = World.Clock.UnscaledTime + LongestWay; GameManager.Instance?.levelStartPopup is not { isVisible: true } && World.Clock.UnscaledTime < end;)
        {
            Player.Hold(PlayerAction.Fire, World.Scenes.ActiveName == LevelManager.Instance.storyZone1Scene.scenePath ? 1 : 0);
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
    }

    /// <summary>
    /// Waits for the button without a limit of its own, then takes the time to read before the
    /// click.
    /// </summary>
    private IEnumerator<Wait> Answer(string button)
    {
        while (mouse.Find(button) is null)
            yield return Wait.Frame;
        yield return Wait.RealSeconds(TimeToRead);
        Mark(button);
        yield return Wait.Run(mouse.Click(button));
    }

    /// <summary>
    /// Runs when the lambda given to the match is called, so the rig is the one that the guest has
    /// at that moment.
    /// </summary>
    private Action Seat(Newcomer person, int flights)
    {
        person.Sit(guest.Rig, flights);
        return person.Play;
    }

    private IEnumerator<Wait> Learn(Evening evening, Newcomer person)
    {
        yield return Wait.Run(WatchStory(evening));
        yield return Wait.RealSeconds(1);
        Mark("start menu");
        var lesson = TutorialBase.Instance!;
        yield return Wait.Run(LookAtSettings());
        yield return Wait.Run(mouse.Click("lesson_begin"));
        double start = World.Clock.Time;
        // Pictures are due 4, 12, 20 seconds into the lesson and so on.
        double nextPicture = start + 4;
        person.Sit(guest.Rig, 0);
        while (lesson.Exists() && !lesson.tutorialCompleted && World.Clock.Time < start + LongestLesson)
        {
            person.Play();
            // Zero stands for not yet, so only the first frame with a started rig sets the time.
            if (evening.FirstHook == 0 && guest.Rig.isStarted)
                evening.FirstHook = World.Clock.Time - start;
            if (World.Clock.Time > nextPicture)
            {
                Mark($"lesson step {lesson.currentStep}");
                nextPicture += 8;
            }
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
        evening.LessonMinutes = (World.Clock.Time - start) / 60;
        evening.LessonDeaths = lesson.numberOfPlayerDeaths;
    }

    // One key must not cost him his first lesson.
    private IEnumerator<Wait> LookAtSettings()
    {
        var view = World.FindAny<PauseMenuFullscreenController>(includeInactive: true)!;
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(TimeToRead);
        Mark("pause before the lesson");
        yield return Wait.Run(mouse.Click("menu_settings"));
        yield return Wait.RealSeconds(TimeToRead);
        Mark("settings");
        yield return Wait.Frame;
        // Noted before the keys are tapped, as they close what it looks at. The first tap should
        // lead out of the settings and the second out of the menu, back to the button that begins
        // the lesson.
        bool wasThere = view is { isVisible: true, visibleMenu: PauseMenuFullscreenController.Menu.Settings };
        for (int i = 0; i < 2; i++)
        {
            Player.Tap(PlayerAction.Pause);
            yield return Wait.RealSeconds(TimeToRead);
        }
        Check("escape_leads_to_settings_and_back", wasThere && !view.isOpen && mouse.Find("lesson_begin") is not null, "not there and back to the lesson");
    }

    // Whoever wants to fly holds any key until the story is over.
    private IEnumerator<Wait> WatchStory(Evening evening)
    {
        // Moves along with every frame in which the story is on and nothing loads, so in the end
        // it holds the last such moment. If that was at 12 s and the lesson button turns up at 15
        // s, the lesson came 3 s after the story; time spent loading in between counts.
        double over = World.Clock.UnscaledTime;
        for (double end = over + LongestWay; mouse.Find("lesson_begin") is null && World.Clock.UnscaledTime < end;)
        {
            bool isTold = World.Scenes.ActiveName == LevelManager.Instance.storyGameStartScene.scenePath;
            Player.Hold(PlayerAction.Fire, isTold ? 1 : 0);
            if (isTold && SceneLoader.Instance is { loadingScene: false })
                over = World.Clock.UnscaledTime;
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
        evening.LessonAfterStory = World.Clock.UnscaledTime - over;
        // The button can be there while the loader is still at work, so the caller goes on only
        // when that is done.
        while (SceneLoader.Instance is { loadingScene: true })
            yield return Wait.Frame;
    }

    private void Tell()
    {
        // Script adds at least one evening before it calls this, so the division has a divisor.
        // With ten people, the 90 % asked for below means nine of them.
        double arrived = 100.0 * evenings.Count(static evening => evening.LevelsPassed == Levels) / evenings.Count;
        double firstHook = evenings.Max(static evening => evening.FirstHook);
        double minutes = Median(static evening => evening.LessonMinutes);
        double deaths = Median(static evening => evening.DeathsBeforeWin);
        double afterStory = evenings.Max(static evening => evening.LessonAfterStory);
        Figure("lesson_after_story", afterStory, "s");
        Figure("first_hook", firstHook, "s");
        Figure("lesson_minutes", minutes, "min");
        Figure("longest_lesson", evenings.Max(static evening => evening.LessonMinutes), "min");
        Figure("lesson_deaths", Median(static evening => evening.LessonDeaths), "");
        Figure("deaths_before_first_win", deaths, "");
        Figure("arrived", arrived, "%");
        Check("lesson_after_story", afterStory <= 10, $"{afterStory:0} s after the end of the story");
        Check("first_hook", firstHook <= LongestFirstHook, $"{firstHook:0} s after the start button");
        Check("lesson_minutes", minutes is > 1 and <= 5, $"{minutes:0.0} minutes");
        // A short run never reaches the levels, so the two checks below would judge flights that
        // nobody made.
        if (IsShort)
            return;
        Check("deaths_before_first_win", deaths <= 3, $"{deaths} in the middle");
        Check("arrived", arrived >= 90, $"only {arrived:0} % get to the end of the second level");
    }

    /// <summary>
    /// For an even number this takes the upper of the two in the middle: with ten evenings index 5,
    /// the sixth smallest. A single evening gives its own value.
    /// </summary>
    private double Median(Func<Evening, double> figure) => evenings.Select(figure).Order().ElementAt(evenings.Count / 2);
}
