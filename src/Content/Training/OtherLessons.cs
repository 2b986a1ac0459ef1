using Vorax.Content.Enemies;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Training;

/// <summary>What one may practise later: fighting, moving with every ability, and fighting with nothing but them.</summary>
internal static class OtherLessons
{
    /// <summary>Through the great ring.</summary>
    private static readonly Vector3 WayOut = BayLayout.Ring - new Vector3(0, 20, 0);

    /// <summary>Far from each other, and each near a lantern.</summary>
    private static readonly Vector3[] Hideouts =
        [new(0, 150, -128), new(-112, 156, -64), new(112, 156, -64), new(-112, 152, 64), new(112, 152, 64), new(0, 158, 132), new(0, 178, 0)];

    private static readonly LevelData Targets = Lesson.Fight(
        Clear(0.2f, Circle(Lesson.Target, 8, Position.Center, 70)),
        Clear(0.2f, Circle(Lesson.Target, 12, Position.Center, 50, beside: new(0, 20, 0))));

    private static readonly LevelData Shooters = Lesson.Fight(
        Clear(0.5f, Group(GruntTemplates.Grunt, 6, Position.Center)),
        Clear(0.5f, Group(GruntTemplates.Grunt, 8, Position.RandomReduced)));

    private static readonly LevelData Streams = Lesson.Fight(
        Clear(0.5f, Stream(StreamTemplates.First), Group(GruntTemplates.Grunt, 6, Position.Center)),
        Clear(0.5f, Stream(StreamTemplates.First, turn: 180), Circle(Lesson.Target, 12, Position.Center, 50)));

    private static readonly LevelData Everything = Lesson.Fight(
        Timed(1, 20, Stream(StreamTemplates.First), Group(GruntTemplates.Grunt, 5, Position.Center)),
        Timed(1, 20, Circle(Lesson.Target, 12, Position.Center, 60), Group(GruntTemplates.Grunt, 5, Position.RandomReduced)));

    public static readonly LevelData Combat = Lesson.In<BasicCombatTutorial>("Lesson_Combat", [Targets, Shooters, Streams], static (lesson, card) =>
    {
        lesson.swingingAndShootingTutorial = card.Remark("lesson_shoot", Films.Shooting);
        lesson.healthTutorial = card.Remark("lesson_health", Films.FastGrappling);
        lesson.multipliersTutorial = card.Remark("lesson_shards", Films.Shooting);
        lesson.freePlayTutorial = card.Remark("lesson_free", Films.Grapple);
        lesson.swingingAndShootingLevelData = Targets;
        lesson.healthLevelData = Shooters;
        lesson.multipliersLevelData = Streams;
        lesson.freePlayLevelData = Everything;
        (lesson.pickupComplete, lesson.pickupCompletePlace) = (Lesson.WayOut, WayOut);
    });

    public static readonly LevelData Movement = Lesson.In<BasicMovementTutorial>("Lesson_Movement", [Everything], static (lesson, card) =>
    {
        lesson.grappleTutorial = card.Remark("lesson_hook", Films.Grapple);
        lesson.tensionTutorial = card.Remark("lesson_pull", Films.Tension);
        lesson.zipTutorial = card.Remark("lesson_zip", Films.Zip);
        lesson.freePlayTutorial = card.Remark("lesson_free", Films.Grapple);
        lesson.grapplePickups = FirstFlight.HookPickups;
        lesson.tensionPickups = FirstFlight.PullPickups;
        lesson.zipPickups = Hideouts;
        lesson.freePlayLevelData = Everything;
        (lesson.pickupComplete, lesson.pickupCompletePlace) = (Lesson.WayOut, WayOut);
        lesson.firstHookIndicatorAnimator = Pointer.Add(lesson.Object, BayLayout.FirstHook);
    }).After(FirstZone.TheLongNight);

    public static readonly LevelData Advanced = Lesson.In<AdvancedTutorial>("Lesson_Advanced", [Targets], static (lesson, card) =>
    {
        lesson.welcome = VoiceLines.TutorialWelcome;
        lesson.zipTutorial = card.Explain("lesson_zip", Films.Zip, VoiceLines.TutorialZip);
        lesson.blinkTutorial = card.Explain("lesson_blink", Films.Blink, VoiceLines.TutorialBlink);
        lesson.zipPickups = Hideouts;
        lesson.blinkLevelData = Targets;
    }).After(FirstZone.TheLongNight);

    /// <summary>Opens with what it practises.</summary>
    private static LevelData After(this LevelData lesson, LevelData before)
    {
        lesson.opensAfter = before;
        return lesson;
    }
}
