using Vorax.Content;
using Vorax.Content.Training;
using Difficulty = Vorax.LevelSettings.Difficulty;
using State = Vorax.UI.ComprehensiveTutorial.ComprehensiveTutorialState;

namespace Vorax.Tests;

public class LessonTests : IDisposable
{
    private const float Arrival = 3.6f;
    private const float WayBack = 3.5f;

    private readonly World world = new();
    private readonly ComprehensiveTutorial lesson;

    public LessonTests()
    {
        GameContent.Register(world);
        LevelSettings.activeLevelData = LevelManager.Instance.trainingLevels.levelList[0];
        world.Scenes.Load("Tutorial");
        Run(0.2f);
        lesson = (ComprehensiveTutorial)TutorialBase.Instance!;
    }

    private static GrapplePlayer Player => EntityManager.Instance!.player!;

    private bool IsCardThere
    {
        get
        {
            foreach (ref readonly var form in world.Overlay.Hud.Items)
            {
                if (form.Half == LessonCard.Size / 2)
                    return true;
            }
            return false;
        }
    }

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            world.Frame(1 / 60f);
    }

    private void BeginStepAfter(State state)
    {
        lesson.BeginTutorial();
        lesson.tutorialState = state;
        lesson.ProgressTutorialState();
        Run(Arrival);
    }

    [Fact]
    public void A_death_repeats_the_step_although_its_pickups_are_cleared_away()
    {
        BeginStepAfter(State.Begin);
        Run(0.6f);
        Assert.Single(EntityManager.Instance!.collectionTokens);
        Player.StartPlayerWithVelocity(Vector3.Zero);
        Player.Kill(null, DamageTypes.Other);
        Run(WayBack);
        Assert.Equal((State.Grapple, 2, 1), (lesson.tutorialState, lesson.currentStepAttempts, lesson.numberOfPlayerDeaths));
        Assert.True(Player is { isAlive: true, grapplingEnabled: true, isStarted: false });
        Assert.Single(EntityManager.Instance.collectionTokens);
    }

    [Fact]
    public void The_counter_follows_what_is_fetched()
    {
        BeginStepAfter(State.Begin);
        Run(0.6f);
        var token = Assert.Single(EntityManager.Instance!.collectionTokens);
        Player.StartPlayerWithVelocity(Vector3.Zero);
        Player.Position = token.Position;
        Run(1);
        Assert.Equal("1/6", lesson.wallTexts[0].text!.Text);
    }

    /// <summary>Whoever goes on pressing hooks as soon as he is back.</summary>
    [Fact]
    public void What_is_to_be_done_can_be_read_although_the_player_begins_at_once()
    {
        BeginStepAfter(State.Begin);
        Player.StartPlayerWithVelocity(Vector3.Zero);
        Player.rigidbody!.Kinematic = true;
        Run(3);
        Assert.True(IsCardThere);
        Run(3);
        Assert.False(IsCardThere);

        // Who hangs about is told again, but not what he has just done.
        Run(20);
        Assert.True(IsCardThere);
        Player.StopPlayerImmediate();
        Run(1);
        Player.StartPlayerWithVelocity(Vector3.Zero);
        Player.rigidbody!.Kinematic = true;
        Run(1);
        Assert.False(IsCardThere);
    }

    // Two clocks would run if the first attempt still waited for its hook.
    [Fact]
    public void A_death_before_the_first_hook_leaves_one_step_waiting()
    {
        BeginStepAfter(State.Tension);
        Player.Kill(null, DamageTypes.Other);
        Run(WayBack);
        Assert.Equal(15, GameManager.Instance!.gameTime);
        Player.StartPlayerWithVelocity(new Vector3(0, 5, 0));
        Run(4);
        Assert.Equal(11, GameManager.Instance.gameTime, 0.2f);
    }

    [Theory]
    [InlineData(4, false, Difficulty.Normal)]
    [InlineData(5, false, Difficulty.Easy)]
    [InlineData(5, true, Difficulty.Hard)]
    public void Only_the_first_time_deaths_decide_how_hard_it_goes_on(int deaths, bool isKnown, Difficulty expected)
    {
        PersistentData.data.isTutorialCompleted = isKnown;
        LevelSettings.difficulty = Difficulty.Hard;
        ProgressManager.SetDifficulty(Difficulty.Hard);
        lesson.numberOfPlayerDeaths = deaths;
        lesson.CompleteTutorial();
        Assert.Equal((expected, expected), (LevelSettings.difficulty, ProgressManager.GetDifficulty()));
    }

    [Fact]
    public void Only_a_lesson_that_was_flown_counts()
    {
        int told = 0;
        ProgressManager.OnTutorialComplete += () => told++;
        lesson.SetTutorialComplete();
        Assert.False(ProgressManager.hasFlownLesson);
        Assert.Equal(0, told);
        lesson.CompleteTutorial();
        Assert.True(ProgressManager.hasFlownLesson);
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Whoever_leaves_in_the_middle_has_quit(bool isComplete, int quits)
    {
        var told = new List<(int, int)>();
        lesson.OnTutorialQuit += (step, attempts) => told.Add((step, attempts));
        BeginStepAfter(State.Begin);
        if (isComplete)
            lesson.CompleteTutorial();
        lesson.Object.Destroy();
        Run(0.1f);
        Assert.Equal(Enumerable.Repeat((1, 1), quits), told);
        Assert.False(LevelSettings.mods.modsActive);
    }

    [Fact]
    public void Pickups_flee_to_where_the_player_is_not()
    {
        Player.Position = Vector3.Zero;
        Vector3[] places = [new(50, 0, 0), new(130, 0, 0), new(80, 0, 0)];
        Assert.Equal(new Vector3(130, 10, 0), lesson.GetPickupPositionAwayFromPlayer(places));
        Assert.Equal(new Vector3(80, 10, 0), lesson.GetPickupPositionAwayFromPlayer([places[0], places[2]]));
        Assert.Equal(Vector3.Zero, lesson.GetPickupPositionAwayFromPlayer([]));
    }

    [Fact]
    public void What_has_risen_is_solid()
    {
        BeginStepAfter(State.Begin);
        Assert.True(world.Physics.Raycast(new Vector3(232, 100, 40), Vector3.UnitZ, out var hit, 60, Layers.Mask(Layers.Environment)));
        Assert.InRange(hit.Point.Z, 75, 95);
    }

    [Fact]
    public void A_fall_is_told_once()
    {
        var threshold = world.Create("Sea").Add<TutorialFallingThreshold>();
        int falls = 0;
        threshold.onThresholdEnter.Add(() => falls++);
        foreach (float height in (float[])[5, -1, -5, 0, 5, -1])
        {
            Player.Position = new Vector3(0, height, 0);
            Run(0.05f);
        }
        Assert.Equal(2, falls);
    }

    [Fact]
    public void A_hint_that_was_hidden_does_not_hold_up_the_next()
    {
        var shown = new List<bool>();
        var root = new GameObject("Popup");
        var animator = root.Add<Animator>();
        animator.Base.State("Away").To(animator.Base.State("There", new Clip(0).CallAtEnd(() => shown.Add(true)))).When("isActive");
        var popup = root.Add<TutorialPopup>();
        root.Enter();
        for (int i = 0; i < 2; i++)
        {
            popup.ShowPopup(new TutorialPopup.TutorialPopupInfo("", ""));
            Run(0.1f);
            popup.HidePopup();
        }
        Assert.Equal(2, shown.Count);
    }
}
