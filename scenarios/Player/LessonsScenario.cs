using Vorax.Content.Training;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Every step of every lesson is failed and repeated, passed, left and taken up again.</summary>
public sealed class LessonsScenario : Scenario
{
    private const float LongestStep = 150;
    private const float LongestWay = 30;
    private const float TimeToRead = 1.5f;
    private const float TimeToFail = 3;
    private const float WarmUp = 4;

    private MatchGuest guest = null!;
    private Clicker mouse = null!;

    public override string Name => "lessons";

    public override string About => "every step of every lesson is passed, failed and repeated, left and taken up again";

    public override float Seconds => 3600;

    private GrapplePlayer Rig => guest.Rig;

    public override void Build()
    {
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
            PersistentData.data.SetLevelProgress(new() { levelName = level.levelName, pass = true }, save: false);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        mouse = new Clicker(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.Run(mouse.Click("training_ground"));
        yield return Wait.RealSeconds(1);
        Mark("training screen");
        yield return Wait.Run(mouse.Click("game_mode_sandbox"));
        yield return Wait.RealSeconds(0.5f);
        Mark("sandbox");
        foreach (var (lesson, _) in TrainingLevels.All)
        {
            if (Only is { } wanted && !lesson.levelName.Contains(wanted, StringComparison.OrdinalIgnoreCase))
                continue;
            if (lesson == ChallengeCourse.Level)
                yield return Wait.Run(new CourseTrial(this, Player).Take(() => Enter(lesson)));
            else
                yield return Wait.Run(Take(lesson));
            Check($"{lesson.levelName}_leads_back", MainMenuManager.Instance?.trainingMenuController is { isVisible: true }, "it does not end at the screen where it began");
            if (IsShort)
                yield break;
        }
    }

    /// <summary>From the screen for training to the start menu of a lesson.</summary>
    private IEnumerator<Wait> Enter(LevelData lesson)
    {
        yield return Wait.Run(mouse.Click(lesson.levelDisplayName));
        yield return Wait.RealSeconds(0.3f);
        Mark($"chosen {lesson.levelName}");
        yield return Wait.Run(mouse.Click("menu_fly"));
        yield return Wait.Run(Await(() => mouse.Find("lesson_begin") is not null && SceneLoader.Instance is { loadingScene: false }, LongestWay));
        yield return Wait.RealSeconds(0.5f);
        Mark($"{lesson.levelName} menu");
        yield return Wait.Run(mouse.Click("lesson_begin"));
    }

    private IEnumerator<Wait> Take(LevelData level)
    {
        yield return Wait.Run(Enter(level));
        var lesson = TutorialBase.Instance!;
        var steps = StepsOf(lesson);
        if (IsShort)
            steps = steps[^2..];
        yield return Wait.Run(SkipTo(lesson, steps[0]));
        foreach (int step in steps)
        {
            string name = $"{level.levelName}_{NameOf(lesson, step)}";
            yield return Wait.Run(Await(() => StateOf(lesson) == step && Rig.grapplingEnabled, LongestWay));
            yield return Wait.Seconds(TimeToRead);
            Mark(name);
            yield return Wait.Run(Fail(lesson, step, name));
            yield return Wait.Run(Pass(lesson, step, name));
        }
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(0.5f);
        foreach (int step in IsShort ? steps.Take(1) : Measures ? steps : [])
            yield return Wait.Run(Leave(level, step));
    }

    private IEnumerator<Wait> Fail(TutorialBase lesson, int step, string name)
    {
        int attempts = lesson.currentStepAttempts;
        var bot = new PractisedPlayer(Rig, Player);
        for (double end = World.Clock.Time + TimeToFail; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
        Rig.Kill(null, DamageTypes.Other);
        yield return Wait.Run(Await(() => lesson.currentStepAttempts > attempts && Rig.grapplingEnabled, LongestWay));
        yield return Wait.Seconds(0.6f);
        Check($"{name}_repeated", StateOf(lesson) == step && lesson.currentStepAttempts == attempts + 1 && !Rig.isStarted && Rig.isAlive, $"{StateOf(lesson)} at attempt {lesson.currentStepAttempts}");
    }

    private IEnumerator<Wait> Pass(TutorialBase lesson, int step, string name)
    {
        double start = World.Clock.Time;
        double nextPicture = start + 4;
        var bot = new LessonPlayer(Rig, Player);
        Meter? meter = null;
        while (lesson.Exists() && !lesson.tutorialCompleted && StateOf(lesson) == step && World.Clock.Time < start + LongestStep)
        {
            bot.Play();
            if (meter is null && World.Clock.Time > start + WarmUp)
                meter = Measure();
            if (World.Clock.Time > nextPicture && nextPicture < start + 16)
            {
                Mark($"{name} played");
                nextPicture += 5;
            }
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
        double time = World.Clock.Time - start;
        Figure(name, time, "s");
        if (meter?.Read() is { } cost)
            Log.Info($"{name}: {cost.Milliseconds:0.00} ms, {cost.Bytes:0} bytes a frame");
        Check($"{name}_passed", time < LongestStep, "nobody gets through it");
    }

    /// <summary>Goes back to the menu in the middle of a step, and takes the lesson up again.</summary>
    private IEnumerator<Wait> Leave(LevelData level, int step)
    {
        yield return Wait.Run(Enter(level));
        var lesson = TutorialBase.Instance!;
        string name = $"{level.levelName}_{NameOf(lesson, step)}";
        int quits = 0;
        lesson.OnTutorialQuit += (_, _) => quits++;
        yield return Wait.Run(SkipTo(lesson, step));
        yield return Wait.Run(Await(() => Rig.grapplingEnabled, LongestWay));
        yield return Wait.Seconds(0.5f);
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(mouse.Click("pause_menu_quit"));
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(0.5f);
        Check($"{name}_left", quits == 1 && !LevelSettings.mods.modsActive && TutorialBase.Instance is null, $"{quits} times told, or something of it stayed");
    }

    private IEnumerator<Wait> SkipTo(TutorialBase lesson, int step)
    {
        while (StateOf(lesson) != step)
        {
            yield return Wait.Run(Await(() => Rig.grapplingEnabled, LongestWay));
            lesson.ProgressTutorialState();
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> Await(Func<bool> condition, float patience)
    {
        for (double end = World.Clock.UnscaledTime + patience; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }

    private static int StateOf(TutorialBase lesson) => lesson switch
    {
        ComprehensiveTutorial first => (int)first.tutorialState,
        BasicCombatTutorial combat => (int)combat.tutorialState,
        BasicMovementTutorial movement => (int)movement.tutorialState,
        _ => (int)((AdvancedTutorial)lesson).tutorialState,
    };

    private static string NameOf(TutorialBase lesson, int step) => lesson switch
    {
        ComprehensiveTutorial => $"{(ComprehensiveTutorial.ComprehensiveTutorialState)step}",
        BasicCombatTutorial => $"{(BasicCombatTutorial.BasicCombatTutorialState)step}",
        BasicMovementTutorial => $"{(BasicMovementTutorial.BasicMovementTutorialState)step}",
        _ => $"{(AdvancedTutorial.AdvancedTutorialState)step}",
    };

    /// <summary>In the order in which they come.</summary>
    private static int[] StepsOf(TutorialBase lesson) => lesson switch
    {
        ComprehensiveTutorial => [1, 2, 4, 3],
        AdvancedTutorial => [2, 1],
        _ => [1, 2, 3, 4],
    };

    /// <summary>The stages of the course, each with a fall into the sea.</summary>
    private sealed class CourseTrial(LessonsScenario owner, ScriptedActions keys)
    {
        private const int Stages = 5;

        /// <summary>Who aims at the gate itself turns before it.</summary>
        private const float BeyondGate = 60;

        public IEnumerator<Wait> Take(Func<IEnumerator<Wait>> enter)
        {
            yield return Wait.Run(enter());
            var course = TutorialManager.Instance!;
            var rig = owner.Rig;
            for (int stage = 1; stage <= Stages; stage++)
            {
                yield return Wait.Run(owner.Await(() => course.currentState == stage && rig is { grapplingEnabled: true, isStarted: false }, LongestWay));
                yield return Wait.Seconds(TimeToRead);
                owner.Mark($"course {stage}");
                rig.StartPlayerWithVelocity(new(0, 0, 30));
                yield return Wait.Run(owner.Await(() => rig.Position.Y < 10, LongestWay));
                yield return Wait.Run(owner.Await(() => rig is { grapplingEnabled: true, isStarted: false } && rig.Position.Y > 100, LongestWay));
                owner.Check($"course_{stage}_repeated", course.currentState == stage && rig.isAlive, $"stage {course.currentState}");
                yield return Wait.Run(Fly(course, rig, stage));
            }
            yield return Wait.Run(owner.guest.WaitForMenu());
            yield return Wait.RealSeconds(0.5f);
        }

        private IEnumerator<Wait> Fly(TutorialManager course, GrapplePlayer rig, int stage)
        {
            double start = owner.World.Clock.Time;
            var bot = new SwingBot(rig, keys) { WantedSpeed = 60 };
            var gates = new List<TriggerObject>();
            double nextPicture = start + 3;
            while (course.Exists() && course.currentState == stage && owner.World.Clock.Time < start + LongestStep && !owner.IsLeaving)
            {
                owner.World.FindAll(gates);
                if (gates.Find(static gate => gate.Get<Animator>()!.GetBool("isActive")) is { } next)
                    bot.Goal = next.Position + Maths.NormalizeSafely((next.Position - rig.Position) with { Y = 0 }) * BeyondGate;
                bot.Play();
                if (owner.World.Clock.Time > nextPicture && nextPicture < start + 12)
                {
                    owner.Mark($"course {stage} flown");
                    nextPicture += 4;
                }
                yield return Wait.Frame;
            }
            keys.ReleaseAll();
            double time = owner.World.Clock.Time - start;
            owner.Figure($"course_{stage}", time, "s");
            owner.Check($"course_{stage}_passed", time < LongestStep, "nobody gets through it");
        }
    }

    private bool IsLeaving => SceneLoader.Instance is { loadingScene: true };
}
