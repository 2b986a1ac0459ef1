/*
 * Builds the course as one template: gates of light, a start menu, lanterns for each stage, and a
 * sea that sends the player back. AddStage makes the gates of a stage and chains them, so that
 * flying through one puts it out and lights the next. The last gate of a stage leads to the next
 * stage by way of a reset, and that of the fifth ends the tutorial. The stages live in the
 * TutorialManager, which CourseLanterns and AddStage both fill.
 */
namespace Vorax.Content.Training;

/// <summary>Five stages along the straits, each through gates of light: there, higher, round and back.</summary>
internal static class ChallengeCourse
{
    private const float SeaLevel = 4;

    private static readonly Color Gold = MenuColors.Gold;
    private static readonly Color Purple = Color.Hex("#B267FF");
    private static readonly Color Green = Color.Hex("#5CFF8A");

    // As wide as the arches, for a swing from one lantern to the next leads low through them.
    private static readonly Opening FirstArch = new(new(0, 122, 112), 74);
    private static readonly Opening SecondArch = new(new(0, 136, 240), 82);
    private static readonly Opening ThirdArch = new(new(0, 150, 378), 88);
    private static readonly Opening HighGate = new(new(0, 250, 176), 44);
    private static readonly Opening GreatRing = new(StraitsLayout.Ring, StraitsLayout.RingRadius - 12);
    private static readonly Opening Home = new(new(0, 150, 46), 62);

    // As far as one flies through the last gate of a stage before one has turned round.
    private const float BehindArches = 470;
    private const float BehindTowers = 560;
    private const float BehindRing = 980;

    private readonly record struct Opening(Vector3 Place, float Radius);

    public static readonly LevelData Level = Lesson.LevelOf("Lesson_Course", new Template("Course", Build));

    private static void Build(GameObject root)
    {
        // Has to be added before the TutorialManager, for only its OnStart puts the lanterns into
        // the hookPoints of each stage.
        var lanterns = root.Add<CourseLanterns>();
        var course = root.Add<TutorialManager>();
        var card = LessonCard.Add(root);
        course.tutorialPopup = card.AsPopup();
        course.startState.startMenuAnimator = StartMenu.Add(
            root, StraitsLayout.Start, "lesson_course", course.ProgressTutorialState, course.SkipTutorial, course.startState.startMenuButtons);
        // Must be set before the first AddStage, which copies this transform into its stage.
        course.startState.playerStartTransform = new GameObject("Start", root) { LocalPosition = StraitsLayout.Start };
        AddStage(course, course.challengeState1, (FirstArch, Gold), (SecondArch, Gold), (ThirdArch, Gold));
        AddStage(course, course.challengeState2, (ThirdArch, Gold));
        AddStage(course, course.challengeState3, (HighGate, Gold));
        AddStage(course, course.challengeState4, (ThirdArch, Purple), (Home, Green));
        AddStage(course, course.challengeState5, (GreatRing, Purple), (Home, Green));
        // The reach is compared with a lantern's Z. The third arch stands at 378, so 470 also
        // lights lanterns up to 92 behind it.
        lanterns.Add(course.challengeState1, BehindArches);
        lanterns.Add(course.challengeState2, BehindArches);
        lanterns.Add(course.challengeState3, BehindArches);
        lanterns.Add(course.challengeState4, BehindTowers);
        lanterns.Add(course.challengeState5, BehindRing);

        var sea = new GameObject("Sea level", root) { LocalPosition = new Vector3(0, SeaLevel, 0) }.Add<TutorialFallingThreshold>();
        sea.fallingSound = "Player_UI_Play_Water_Fall";
        // Repeats the current stage after the fade, where a finished stage moves on instead.
        sea.onThresholdEnter.Add(() => GameManager.Instance!.ResetPlayer(onFadeOutComplete: course.ResetCurrentTutorialState));
    }

    // Each gate brings the next, and the last one the next stage.
    private static void AddStage(TutorialManager course, TutorialChallengeState stage, params (Opening Opening, Color Color)[] gates)
    {
        stage.playerStartTransform = course.startState.playerStartTransform;
        foreach (var (opening, color) in gates)
            stage.boundaryAnimators.Add(Gate.Add(course.Object, opening.Place, opening.Radius, color));
        // A second loop, since each gate needs the animator of its successor, which must exist by
        // then. The first gate's flag is not set here.
        for (int i = 0; i < gates.Length; i++)
        {
            var gate = stage.boundaryAnimators[i];
            var next = i + 1 < gates.Length ? stage.boundaryAnimators[i + 1] : null;
            gate.Get<TriggerObject>()!.onTriggerEnter.Add(() =>
            {
                gate.SetBool(AnimatorHashes.IsActive, false);
                gate.World.Sound.Post("Player_UI_Play_Tutorial_Complete_Section", gate.Object);
                // In stage 4 the third arch lights Home, and Home, having no next, resets the
                // player and progresses. Stage 5 ends without a reset.
                if (next is not null)
                    next.SetBool(AnimatorHashes.IsActive, true);
                else if (stage == course.challengeState5)
                    course.EndTutorial();
                else
                    GameManager.Instance!.ResetPlayer(onFadeOutComplete: course.ProgressTutorialState);
            });
        }
    }
}
