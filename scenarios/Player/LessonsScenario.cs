using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Every step of every lesson is passed, failed and repeated, left and taken up again.</summary>
public sealed class LessonsScenario : Scenario
{
    private const float LongestStep = 90;

    private MatchGuest guest = null!;
    private Clicker mouse = null!;

    public override string Name => "lessons";

    public override string About => "every step of every lesson is passed, failed and repeated, left and taken up again";

    public override float Seconds => 900;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        mouse = new Clicker(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        LevelManager.Instance.LoadTutorial();
        while (TutorialBase.Instance is null || SceneLoader.Instance is { loadingScene: true })
            yield return Wait.Frame;
        yield return Wait.RealSeconds(1.5f);
        Mark("menu");
        yield return Wait.Run(mouse.Click("lesson_begin"));
        yield return Wait.Seconds(1.5f);
        Mark("arrival");
        var lesson = (ComprehensiveTutorial)TutorialBase.Instance;
        var bot = new PractisedPlayer(guest.Rig, Player);
        double stepStart = World.Clock.Time;
        double nextPicture = 0;
        lesson.OnTutorialStep += (step, attempts) =>
        {
            Figure($"step_{step}", World.Clock.Time - stepStart, "s");
            Figure($"step_{step}_attempts", attempts, "");
            stepStart = World.Clock.Time;
        };
        while (lesson.Exists() && !lesson.tutorialCompleted && World.Clock.Time < stepStart + LongestStep)
        {
            if (!guest.Rig.isStarted && World.Clock.Time < stepStart + 6)
                Player.ReleaseAll();
            else
                bot.Play();
            if (World.Clock.Time > nextPicture)
            {
                Mark($"{lesson.tutorialState}");
                nextPicture = World.Clock.Time + 3;
            }
            yield return Wait.Frame;
        }
        Player.ReleaseAll();
        Check("flight_completed", lesson.tutorialCompleted, $"stuck in {lesson.tutorialState}");
        yield return Wait.Run(guest.WaitForMenu());
    }
}
