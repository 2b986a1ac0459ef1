using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody who presses Escape, leaves the window or comes back to it at any moment of what he plays: in fights, lessons, countdowns,
/// fades and stories. Whatever he does, the game waits while he looks away, shows its menu, and goes on.
/// </summary>
internal sealed class RestlessPlayer(World world, ScriptedActions keys)
{
    /// <summary>Until he is back in the fight after a pause: the countdown, and time that gathers speed.</summary>
    private const float LongestReturn = 5;

    /// <summary>Until time stands still, also if it was just gathering speed.</summary>
    private const float LongestHalt = 1.2f;

    /// <summary>Until a fade that was under way has ended.</summary>
    private const float LongestCover = 1.4f;

    /// <summary>Without anything to play, to use or to watch.</summary>
    private const float Patience = 10;

    /// <summary>After the end of a match, until he tries again.</summary>
    private const float TimeToRead = 12;

    private const float ChanceOfDeath = 0.15f;

    /// <summary>Every so many interruptions he wants to play on.</summary>
    private const int Returns = 8;

    private readonly Clicker mouse = new(world, keys);
    private readonly Rng chance = new(world.Random.Range(0, int.MaxValue));
    private FightBot? bot;
    private float runsAlone;
    private float hidden;
    private float idle;
    private float sinceEnd;

    private enum Place
    {
        Match,
        Lesson,
        Story,
    }

    public int Interruptions { get; private set; }

    /// <summary>Frames that were played while nobody looked.</summary>
    public int Unpaused { get; private set; }

    /// <summary>Pause menus that could not be seen.</summary>
    public int Covered { get; private set; }

    /// <summary>Moments from which nothing led on.</summary>
    public int Stuck { get; private set; }

    public List<string> Findings { get; } = [];

    private bool IsThere
    {
        get => world.Headset.HasFocus;
        set => world.Headset.HasFocus = value;
    }

    private GrapplePlayer Rig => world.FindAny<GrapplePlayer>()!;

    private PauseMenuController Pause => Rig.pauseMenuController!;

    private static bool IsLoading => SceneLoader.Instance is { loadingScene: true };

    private static bool IsTold => StorySceneManager.Instance is not null;

    private static bool IsRunning => GameManager.Instance is { state: GameManager.GameState.Ready or GameManager.GameState.Active };

    private bool IsCovered => world.Drawing.Screen.Fade.A > 0.02f;

    private bool IsFlying => Rig.state == GrapplePlayer.PlayerState.Play;

    /// <summary>From one place to the next, each with so many interruptions.</summary>
    public IEnumerator<Wait> Play(int visits, int interruptions)
    {
        for (int visit = 0; visit < visits; visit++)
        {
            var place = (Place)(visit % 3);
            for (int i = 1; i <= interruptions; i++)
            {
                yield return Wait.Run(Play(place, visit, NextMoment()));
                Interrupt();
                if (i % Returns == 0)
                    yield return Wait.Run(ComeBack(place, visit));
            }
            yield return Wait.Run(ComeBack(place, visit));
            yield return Wait.Run(Leave());
        }
    }

    // Half of them fall into the moments that the one before has caused.
    private float NextMoment() => chance.Chance(0.5f) ? chance.Range(0, 0.7f) : chance.Range(0.7f, 4);

    private void Interrupt()
    {
        Interruptions++;
        if (IsThere && chance.Chance(0.5f))
            keys.Tap(PlayerAction.Pause);
        else
            IsThere = !IsThere;
    }

    private IEnumerator<Wait> Play(Place place, int visit, float seconds)
    {
        for (double end = world.Clock.UnscaledTime + seconds; world.Clock.UnscaledTime < end;)
        {
            keys.ReleaseAll();
            if (IsThere && !IsLoading && !IsTold)
                GoOn(place, visit);
            yield return Wait.Frame;
            Watch();
        }
        keys.ReleaseAll();
    }

    private void GoOn(Place place, int visit)
    {
        if (MainMenuManager.Instance is not null)
            Enter(place, visit);
        else if (GameManager.Instance is not { } match)
            return;
        else if (match.isComplete)
            TryAgain();
        else if (TutorialBase.Instance is { tutorialStarted: false } lesson && !Pause.fullscreenController!.isOpen)
            lesson.BeginTutorial();
        else if (match.levelStartPopup is { isVisible: true })
            keys.Hold(PlayerAction.HookLeft);
        else if (IsFlying)
            Fly(place);
    }

    private void Fly(Place place)
    {
        (bot ??= new FightBot(Rig, keys)).Play();
        // Each death in a lesson leads back through a fade.
        if (place == Place.Lesson && Rig is { isAlive: true, grapplingEnabled: true } && chance.Chance(ChanceOfDeath * world.Clock.UnscaledDeltaTime))
            Rig.Kill(null, DamageTypes.Other);
    }

    private void TryAgain()
    {
        sinceEnd += world.Clock.UnscaledDeltaTime;
        if (sinceEnd < TimeToRead)
            return;
        sinceEnd = 0;
        LevelManager.Instance.ReloadLevel();
    }

    private void Enter(Place place, int visit)
    {
        bot = null;
        var levels = LevelManager.Instance;
        if (place == Place.Lesson)
        {
            levels.LoadTutorial(TrainingLevels.All[visit / 3 * 2 % TrainingLevels.All.Length].Level);
            return;
        }
        int zone = visit / 3 % levels.zones.Count;
        if (place == Place.Story)
            ProgressManager.SetStoryProgress(StoryProgress.Zone1 + zone - 1);
        levels.LoadLevel(levels.zones[zone].levelList[0]);
    }

    // Back at the window he ends the pause, and finds himself where he was.
    private IEnumerator<Wait> ComeBack(Place place, int visit)
    {
        IsThere = true;
        yield return Wait.Run(Play(place, visit, LongestHalt));
        if (!Pause.isPaused)
            yield break;
        // Out of the settings first.
        for (int i = 0; i < 2 && mouse.Find("pause_menu_resume") is null; i++)
        {
            keys.Tap(PlayerAction.Pause);
            yield return Wait.RealSeconds(LongestReturn);
        }
        yield return Wait.Run(mouse.Click("pause_menu_resume"));
        yield return Wait.RealSeconds(LongestReturn);
        if (Pause.isPaused || world.Clock.Scale == 0)
            Note("no way out of a pause", () => Stuck++);
    }

    private IEnumerator<Wait> Leave()
    {
        keys.ReleaseAll();
        while (IsLoading)
            yield return Wait.Frame;
        LevelManager.Instance.LoadMainMenu();
        while (IsLoading)
            yield return Wait.Frame;
        yield return Wait.RealSeconds(1);
    }

    private void Watch()
    {
        float seconds = world.Clock.UnscaledDeltaTime;
        bool isSeen = IsThere || IsLoading || !(IsTold || IsRunning && Rig.state is GrapplePlayer.PlayerState.Play or GrapplePlayer.PlayerState.PauseMenu);
        runsAlone = isSeen || world.Clock.Scale == 0 ? 0 : runsAlone + seconds;
        if (runsAlone > LongestHalt)
            Note("played while nobody looked", () => Unpaused++);

        var resume = Pause.pauseMenuButtons[0];
        bool isWanted = Pause is { isPaused: true, fullscreenController.isOpen: false } && resume.isVisible;
        bool wasSeen = hidden <= LongestCover;
        hidden = isWanted && (IsCovered || !IsInView(resume)) ? hidden + seconds : 0;
        if (wasSeen && hidden > LongestCover)
            Note("a menu that cannot be seen", () => Covered++);

        idle = IsThere && !CanGoOn() ? idle + seconds : 0;
        if (idle <= Patience)
            return;
        idle = 0;
        Note("nothing leads on", () => Stuck++);
    }

    private bool CanGoOn() =>
        IsLoading || IsTold || GameManager.Instance is { isComplete: true }
        || !IsCovered && (IsFlying && world.Clock.Scale > 0 || world.Shared<UIElements>().All.Any(element => element.canBeHovered && IsInView(element)));

    private bool IsInView(UIElementBase element) =>
        world.Drawing.MainCamera?.WorldToViewport(element.Position) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    private void Note(string what, Action count)
    {
        count();
        string where = $"{what} in {world.Scenes.ActiveName} after {Interruptions}: {GameManager.Instance?.state}, {Rig.state}, time at {world.Clock.Scale:0.0}, cover {world.Drawing.Screen.Fade.A:0.0}";
        if (!Findings.Contains(where))
            Findings.Add(where);
    }
}
