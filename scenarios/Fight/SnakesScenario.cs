/*
 * Films the twisters in each phase of their fight and then, in a measuring run, lets a pack hunt a
 * stunt pilot to count hits, time and garbage. Build sets up an arena that can be played by hand;
 * Script clears its snakes away and hands the player to the pilot. Show always runs and leads
 * single snakes through fixed moments, which Film captures with the shared camera. Hunt follows
 * and compares what is alive in the world before and after.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Player;

namespace Vorax.Scenarios;

/// <summary>The small kin of the giant snake hunt a fast player: how they look, how often they hit, and what they cost.</summary>
public sealed class SnakesScenario : Scenario
{
    private const int Pack = 6;
    private const float HuntSeconds = 60;

    /// <summary>Of a frame. Room for one list of the physics to grow to a new height meanwhile, which is 13.</summary>
    private const int MostGarbage = 24;

    private static readonly Vector3 Stage = new(20, 60, -40);

    /// <summary>
    /// Created in Script before Show runs, since Film moves it for each picture.
    /// </summary>
    private GameObject eye = null!;

    public override string Name => "snakes";

    public override string About => "twisters that hunt, coil up, ram, burst and rise again";

    public override float Seconds => 200;

    /// <summary>Ready for your own hands.</summary>
    public override void Build()
    {
        SwarmArena.Build(World);
        PlayerRig.Template.Create(new Vector3(0, 50, 0)).Get<GrapplePlayer>()!.state = GrapplePlayer.PlayerState.Play;
        for (int i = 0; i < 3; i++)
            Place(TwisterTemplates.Twister, new Vector3(i * 40 - 40, 60, 120));
    }

    public override IEnumerator<Wait> Script()
    {
        var pilot = World.FindAny<GrapplePlayer>()!.Object.Add<StuntPilot>();
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
        eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        yield return Wait.Run(Show());
        if (Measures)
            yield return Wait.Run(Hunt(pilot));
    }

    private IEnumerator<Wait> Show()
    {
        var snake = Place(TwisterTemplates.Twister, Stage);
        yield return Wait.Seconds(2.5f);
        yield return Wait.Run(Film(snake, "hunts", 16));
        // Needs a target, which the snake has had time to pick while it hunted. The waits that
        // follow are timed to catch it coiled up first and then in the ram.
        snake.TelegraphRam(snake.target!);
        yield return Wait.Seconds(0.9f);
        yield return Wait.Run(Film(snake, "coils up", 16));
        yield return Wait.Seconds(0.7f);
        yield return Wait.Run(Film(snake, "rams", 26));
        for (int i = 0; i < 3; i++)
        {
            snake.weakpointMonitor!.remainingWeakPoints[0].Damage(null, DamageTypes.Projectile, 10);
            yield return Wait.Seconds(0.1f);
            yield return Wait.Run(Film(snake, $"loses part {i + 1}", 18));
            yield return Wait.Seconds(0.3f);
        }
        yield return Wait.Run(Film(snake, "bursts", 18));
        yield return Wait.Seconds(2);

        var undead = Place(TwisterTemplates.ZombieTwister, Stage);
        // Comes before the twister is shot down, so that somebody is there to raise it.
        var helper = SimplePool.Spawn(ZombieGruntTemplate.Template, Stage + new Vector3(30, 5, 10), Quaternion.Identity).Get<GrappleEnemy>()!;
        yield return Wait.Seconds(2.5f);
        yield return Wait.Run(Film(undead, "undead", 16));
        // Hits the first of the parts that remain. The loop ends only because a destroyed part
        // leaves the list and the count falls.
        while (undead.weakpointMonitor!.remainingWeakPointCount > 0)
            undead.weakpointMonitor.remainingWeakPoints[0].Damage(null, DamageTypes.Projectile, 10);
        yield return Wait.Seconds(0.8f);
        yield return Wait.Run(Film(undead, "lies still", 16));
        // Gives it up to 20 seconds of game time and goes on as soon as it lives again.
        for (float waited = 0; waited < 20 && !undead.isAlive; waited += World.Clock.DeltaTime)
            yield return Wait.Frame;
        Check("the_dead_rise", undead.isAlive, "nobody raised it");
        yield return Wait.Seconds(1.5f);
        yield return Wait.Run(Film(undead, "has risen", 16));
        // Both have to go before Hunt takes its count of the world, or they would be part of the
        // baseline and join the hunt.
        undead.Despawn(silent: true);
        helper.Despawn(silent: true);
    }

    private IEnumerator<Wait> Hunt(StuntPilot pilot)
    {
        var before = Remains.In(World);
        var watch = new BossWatch(World);
        for (int i = 0; i < Pack; i++)
            Place(TwisterTemplates.Twister, new Vector3(i * 30 - 75, 70, 100));
        // The hunt has two halves of 30 seconds. The first notes the states of the snakes in every
        // frame, the second only measures, so that the cost of noting them stays out of the
        // figures. A state that first shows up in the second half counts as unseen.
        for (double end = World.Clock.Time + HuntSeconds / 2; World.Clock.Time < end;)
        {
            watch.NoteStates();
            yield return Wait.Frame;
        }
        var meter = Measure();
        yield return Wait.Seconds(HuntSeconds / 2);
        var cost = meter.Read();
        Figure("hits", pilot.HitsTaken, $"in {HuntSeconds} s, by {Pack} that hunt");
        Figure("frame_time", cost.Milliseconds, "ms");
        Figure("frame_garbage", cost.Bytes, "bytes");
        Check("frame_garbage", cost.Bytes <= MostGarbage, $"{cost.Bytes:0} bytes");
        var unseen = ((Type[])[typeof(SnakeEnemyFollow), typeof(SnakeEnemyTelegraphRam), typeof(SnakeEnemyRam)]).Where(state => !watch.States.Contains(state));
        Check("they_ram", !unseen.Any(), string.Join(", ", unseen));
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
        // Time for what the snakes leave behind to vanish before it is counted.
        yield return Wait.Seconds(3);
        var left = Remains.In(World).Since(before);
        Check("nothing_left_alive", left.Entries == 0 && left.ActiveObjects <= 0, $"{left}");
    }

    private IEnumerator<Wait> Film(SnakeEnemy snake, string moment, float distance)
    {
        // Beside the middle of its body.
        var middle = Vector3.Lerp(snake.Position, snake.objectTrail!.GetSegmentPosition(4), 0.6f);
        // To the right, somewhat ahead and a little above. With right along x and forward along z,
        // a distance of 16 puts the eye about 13.7 to the side, 4.8 up and 6.8 ahead. The pose is
        // set once and does not follow the snake.
        var place = middle + Vector3.Normalize(snake.Object.Right + new Vector3(0, 0.35f, 0) + snake.Object.Forward * 0.5f) * distance;
        eye.SetPose(place, Maths.LookRotation(middle - place));
        Mark(moment);
        yield return Wait.Frame;
    }

    /// <summary>
    /// The template has to carry a SnakeEnemy, as callers use the result without a test for null.
    /// </summary>
    private static SnakeEnemy Place(Template template, Vector3 place) =>
        SimplePool.Spawn(template, place, Maths.Euler(0, 180, 0)).Get<SnakeEnemy>()!;
}
