/*
 * Puts the first lesson together from four explanations, the places of its pickups and two fights.
 * The two fights are made first, then handed to the lesson twice: in its list of levels and as the
 * data of the step that uses them. The callback fills the fields of ComprehensiveTutorial, which
 * runs the lesson from there.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Sounds.Voices;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Training;

/// <summary>The first thing that anybody plays. Two minutes for who knows such games, five for who does not.</summary>
internal static class FirstFlight
{
    /// <summary>Wherever the first swings lead; the second lies behind them.</summary>
    public static readonly Vector3[][] HookPickups =
    [
        [new(0, 140, -62)],
        [new(-24, 146, -205)],
        [new(-96, 156, -20), new(96, 156, -20), new(-50, 164, 92), new(50, 164, 92)],
    ];

    /// <summary>Higher each time.</summary>
    public static readonly Vector3[][] PullPickups =
    [
        [new(-46, 226, -104), new(46, 226, -104)],
        [new(-96, 262, 0), new(96, 262, 0), new(0, 262, -60)],
        [new(-56, 302, 40), new(0, 318, 0), new(56, 302, 40)],
    ];

    /// <summary>
    /// Both fights must stay above Level, whose initializer reads them; static fields are set in
    /// the order in which they are written.
    /// </summary>
    private static readonly LevelData UnderFire = Lesson.Fight(
        Timed(0.2f, 8, Group(GruntTemplates.Grunt, 3, Position.Front)),
        Timed(0.2f, 20, Group(GruntTemplates.Grunt, 3, Position.Center)));

    private static readonly LevelData Targets = Lesson.Fight(
        Clear(0.2f, Circle(Lesson.Target, 8, Position.Center, 70, beside: new(0, -20, 0))),
        Clear(0.2f, Circle(Lesson.Target, 10, Position.Center, 60, beside: new(0, 10, 0))));

    public static readonly LevelData Level = Lesson.In<ComprehensiveTutorial>("Lesson_Flight", [UnderFire, Targets], static (lesson, card) =>
    {
        lesson.grappleTutorial = card.Explain("lesson_hook", Films.Grapple, VoiceLines.TutorialGrapple);
        lesson.tensionTutorial = card.Explain("lesson_pull", Films.Tension, VoiceLines.TutorialTension);
        lesson.fastGrapplingTutorial = card.Explain("lesson_move", Films.FastGrappling, VoiceLines.TutorialFastGrappling);
        lesson.swingingAndShootingTutorial = card.Explain("lesson_shoot", Films.Shooting, VoiceLines.TutorialSwingingAndShooting);
        // Each inner array is one set: hooks come as one, one and four, pulls as two, three and
        // three.
        lesson.grapplePickups = HookPickups;
        lesson.tensionPickups = PullPickups;
        lesson.fastGrapplingLevelData = UnderFire;
        lesson.swingingAndShootingLevelData = Targets;
        lesson.firstHookIndicatorAnimator = Pointer.Add(lesson.Object, BayLayout.FirstHook);
        // A function, so that the lantern is looked up when the lesson asks and not while it is
        // being built. It uses the same place as the pointer above, and the two must agree.
        lesson.findFirstHook = static () => Bay.LanternAt(BayLayout.FirstHook);
    });
}
