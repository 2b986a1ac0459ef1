using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Training;
using Vorax.Engine;
using Lesson = Vorax.Campaign.Lessons.Lesson;

namespace Vorax.Scenarios;

/// <summary>Somebody does in the training ground what the lessons on the screen say, and nothing else.</summary>
public sealed class LessonsScenario : Scenario
{
    private const float Patience = 120;
    private const float Reaction = 0.5f;
    private const float DegreesPerSecond = 260;

    private Lessons lessons = null!;
    private GrapplePlayer player = null!;
    private Gaze gaze = null!;

    public override string Name => "lessons";

    public override string About => "a player who only does what the game tells him learns everything in the training ground";

    public override float Seconds => Patience + 10;

    public override void Build() => World.Scenes.Load(TrainingGround.Scene);

    public override IEnumerator<Wait> Script()
    {
        player = World.FindAny<GrapplePlayer>()!;
        lessons = World.FindAny<Lessons>()!;
        gaze = new Gaze(player, Player, DegreesPerSecond);
        yield return Wait.Seconds(0.5f);
        Lesson? heeded = null;
        double since = 0;
        double start = World.Clock.Time;
        while (!lessons.isOver && World.Clock.Time < start + Patience)
        {
            if (lessons.current != heeded)
            {
                heeded = lessons.current;
                since = World.Clock.Time;
                Figure($"{heeded?.ToString() ?? "nothing"}_said_after".ToLowerInvariant(), since - start, "s");
            }
            if (World.Clock.Time > since + Reaction)
            {
                if (World.Clock.Time < since + Reaction + 0.02)
                    Mark($"{heeded}");
                Obey(heeded);
            }
            yield return Wait.Frame;
        }
        Figure("lessons_time", World.Clock.Time - start, "s");
        Check("everything_learned", lessons.isOver, $"it still says {lessons.current}");
    }

    private void Obey(Lesson? lesson)
    {
        bool isAimed = lesson is not (Lesson.Hook or Lesson.Shoot or Lesson.Zip) || gaze.LookAt(lessons.thing) < 3;
        Player.Hold(PlayerAction.HookRight, player.isHooked ? Holds(lesson) : lesson == Lesson.Hook && isAimed ? 1 : 0);
        Player.Hold(PlayerAction.Pull, lesson == Lesson.Pull && World.Clock.Time % 1 < 0.5 ? 1 : 0);
        Player.Hold(PlayerAction.Fire, lesson == Lesson.Shoot && isAimed ? 1 : 0);
        Player.Hold(PlayerAction.SlowMotion, lesson == Lesson.SlowTime ? 1 : 0);
        if (lesson == Lesson.Zip && isAimed && World.Clock.FrameNumber % 30 == 0)
            Player.Tap(PlayerAction.Zip);
    }

    // He lets go when he is told to, on the way up.
    private float Holds(Lesson? lesson) => lesson == Lesson.LetGo && player.rigidbody!.Velocity.Y > 5 ? 0 : 1;
}
