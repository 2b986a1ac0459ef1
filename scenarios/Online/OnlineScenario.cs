/*
 * Runs a watcher in the scenario's own World and a pilot in a Machine, both clients of one server
 * on the same Bench, over a line with delay and loss. Build makes the bench and ties Compare to
 * its steps. Script waits for the server before anybody joins, and for both to play before it uses
 * their rigs. Watch then damages the beacon on the server while Compare gathers samples, first for
 * the watcher and later for a third player too. Judge holds the samples against the limits before
 * the visits are measured.
 */
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody watches another player swing past on a server between them; something is damaged, and a third comes later. How true is
/// what they see?
/// </summary>
public sealed partial class OnlineScenario : Scenario
{
    private const float RoundTrip = 0.1f;
    private const float LostShare = 0.02f;

    private const double LeastSpeed = 20;
    private const double FarthestPose = 0.3;
    private const double LongestDamage = 0.5;
    private const double LargestClockError = 0.005;
    /// <summary>
    /// Share of the samples that has to keep within a limit; the worst one in a hundred may exceed
    /// it.
    /// </summary>
    private const double Most = 0.99;

    private const float SecondsBetweenHits = 0.4f;
    private const float SecondsToSettle = 3;

    /// <summary>Nearer than this he is worth a picture, a few of them at most.</summary>
    private const float NearBy = 70;
    private const float SecondsBetweenPictures = 0.3f;
    private const int MostPictures = 14;

    /// <summary>Where the watcher hangs, and so where the pilot swings to.</summary>
    private static readonly Vector3 Middle = new(0, 140, -130);
    /// <summary>
    /// This is (22, 126, -90), about 48 m from Middle.
    /// </summary>
    private static readonly Vector3 BeaconPlace = Middle + new Vector3(22, -14, 40);

    private readonly List<Viewer> viewers = [];
    private readonly FlownPath path = new();
    private readonly Samples poseErrors = new();
    private readonly Samples clockErrors = new();
    private readonly Samples damageDelays = new();
    private Bench bench = null!;
    private Machine pilot = null!;
    private Beacon beacon = null!;
    private double nextPicture;
    private int pictures;

    public override string Name => "online";

    public override string About => "two see each other on a server: how true poses, damage and clock are, and what visits leave behind";

    public override float Seconds => 400;

    private double Now => World.Clock.UnscaledTime;

    public override void Build()
    {
        bench = new Bench(World.Random.Range(0, int.MaxValue), templates: Beacon.Template);
        bench.Accompany(World, RoundTrip, LostShare);
        // Compare runs from the first step on, so it has to bear worlds without a session or a
        // pilot's body.
        bench.Stepped += Compare;
        pilot = bench.Add(RoundTrip, LostShare);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Run(Await("server_listens", () => bench.Server.Session.IsServer));
        bench.Join(World);
        bench.Join(pilot);
        yield return Wait.Run(Await("both_play", () => Bench.IsPlaying(World) && Bench.IsPlaying(pilot.World)));
        viewers.Add(new Viewer(this, World));
        yield return Wait.Run(Greet());
        beacon = Raise(bench.Server.World);
        pilot.Play(static (player, keys) => new SwingBot(player, keys) { Goal = Middle }.Play);
        yield return Wait.Run(Fall());
        yield return Wait.Run(Hang());
        yield return Wait.RealSeconds(SecondsToSettle);
        yield return Wait.Run(Watch(IsShort ? 6 : 25));

        var late = bench.Add(RoundTrip, LostShare, frameRate: 60);
        bench.Join(late);
        yield return Wait.Run(Await("third_plays", () => Bench.IsPlaying(late.World)));
        // Hits are told just to viewers that are in the list by then, so he is not charged with
        // damage from before he came.
        viewers.Add(new Viewer(this, late.World));
        yield return Wait.RealSeconds(SecondsToSettle);
        var seen = late.World.FindAny<Beacon>();
        // He missed the first hits, so their sum has to reach him along with the beacon. Nothing
        // strikes it while he settles, and the slack is one hit: with 85 on the server he may show
        // 86, but not 87.
        Check("third_sees_damage", seen is { isAlive: true } && seen.health <= beacon.health + 1, $"{seen?.health} where there is {beacon.health}");
        yield return Wait.Run(Watch(IsShort ? 6 : 25));
        Judge();
        if (!Measures)
            yield break;
        // So many come and go that nobody would read of each.
        var loudness = Log.Least;
        Log.Least = LogLevel.Warning;
        CountVisits();
        MeasureFullHouse();
        Log.Least = loudness;
    }

    public override void Finish() => bench.Dispose();

    private static Beacon Raise(World world)
    {
        // Create is told no world, so the server's has to be entered first.
        using var turn = world.Enter();
        var made = Beacon.Template.Create(BeaconPlace);
        world.Network!.Spawn(made);
        return made.Get<Beacon>()!;
    }

    private IEnumerator<Wait> Greet()
    {
        yield return Wait.RealSeconds(2);
        var gaze = new Gaze(EntityManager.Instance!.player!, Player, degreesPerSecond: 300);
        // The pilot's body is found by its NetId in the watcher's world, so the gaze follows the
        // copy that he sees. It ends early if either of them has no such body.
        for (int frame = 0; frame < 60 && PilotBody is { } body && World.Network?.Find(body.NetId) is { } neighbour; frame++)
        {
            gaze.LookAt(neighbour.Position);
            yield return Wait.Frame;
        }
        Mark("side by side");
        yield return Wait.Frame;
    }

    // The server says that he is lost, and his own rig comes back.
    private IEnumerator<Wait> Fall()
    {
        var player = EntityManager.Instance!.player!;
        var start = SpawnManager.Instance!.playerRespawnFallbackTransform!.Position;
        player.Object.Position = start with { Y = Hub.Together.FallHeight - 5 };
        yield return Wait.Frame;
        // One frame is shorter than the round trip of 0.1 s, so the server cannot have answered
        // yet. If he were up again by now, his own client would have done it.
        Check("waits_for_the_server", player.Position.Y < start.Y - 5, "a client must not bring himself back");
        yield return Wait.Run(Await("comes_back_from_a_fall", () => player.isAlive && player.Position.Y > Hub.Together.FallHeight + 5));
        Check("a_fall_ends_nothing", player.isAlive && GameManager.Instance is { isActive: true, gameMode: GameManager.GameMode.Freeroam }, "whoever falls comes back into the same hub");
    }

    private IEnumerator<Wait> Hang()
    {
        var player = EntityManager.Instance!.player!;
        // Takes the hold nearest to (0, 180, -130), 40 m above Middle, so that hanging 40 m below
        // it brings him close to where the pilot swings.
        var above = EntityManager.Instance.hookPoints.MinBy(static point => Vector3.Distance(point.Position, Middle + new Vector3(0, 40, 0)))!;
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Object.Position = above.Position - new Vector3(0, 40, 3);
        var gaze = new Gaze(player, Player, degreesPerSecond: 700);
        for (int frame = 0; frame < 60 && !player.isHooked; frame++)
        {
            gaze.LookAt(above.Position);
            // Frames 0 to 15 only turn the gaze; the hook is thrown from frame 16 on, when he
            // looks at the hold. Nothing here lets go again, as he has to hang through the
            // watches.
            Player.Hold(PlayerAction.HookRight, frame > 15 ? 1 : 0);
            yield return Wait.Frame;
        }
        Check("hangs", player.isHooked, "the watcher has found no hold");
    }

    private IEnumerator<Wait> Watch(float seconds)
    {
        var gaze = new Gaze(EntityManager.Instance!.player!, Player, degreesPerSecond: 300);
        double end = Now + seconds;
        double nextHit = Now;
        while (Now < end)
        {
            if (Now >= nextHit)
            {
                // Counted on from the planned time and not from Now, so that long frames do not
                // thin out the hits: 25 s bring about 63, 6 s about 15.
                nextHit += SecondsBetweenHits;
                Hit();
            }
            if (PilotBody is { } body && World.Network?.Find(body.NetId) is { } avatar)
            {
                gaze.LookAt(avatar.Position);
                Picture(Vector3.Distance(avatar.Position, EntityManager.Instance!.player!.Position));
            }
            yield return Wait.Frame;
        }
    }

    private void Picture(float distance)
    {
        // The count goes on over both watches, so the second one gets only what the first has left
        // of the 14.
        if (distance > NearBy || Now < nextPicture || pictures == MostPictures)
            return;
        pictures++;
        nextPicture = Now + SecondsBetweenPictures;
        Mark($"at {distance:0} m");
    }

    /// <summary>
    /// Takes 1 from the real beacon and tells the viewers which health has to show up. It is read
    /// after the blow: the health from before would be on their screens already, and the delay
    /// would come out near zero.
    /// </summary>
    private void Hit()
    {
        using var turn = bench.Server.World.Enter();
        beacon.Damage(null, DamageTypes.Projectile, 1);
        foreach (var viewer in viewers)
            viewer.Expect(beacon.health);
    }

    private void Judge()
    {
        Figure("pilot_speed", path.Speed, "m/s");
        Figure("pose_error", poseErrors.Within(Most), "m");
        Figure("damage_delay", damageDelays.Within(Most), "s");
        Figure("clock_error", clockErrors.Within(Most) * 1000, "ms");
        // The pose check means little without speed: at 20 m/s a pose that is 15 ms wrong in time
        // is off by 0.3 m, but at 2 m/s only by 0.03 m.
        Check("pilot_flies", path.Speed > LeastSpeed, $"{path.Speed:0} m/s: any pose would do");
        Check("poses_are_true", poseErrors.Within(Most) <= FarthestPose, $"1 % are off by more than {poseErrors.Within(Most):0.00} m");
        Check("damage_shows_soon", damageDelays.Within(Most) <= LongestDamage, $"1 % take longer than {damageDelays.Within(Most):0.00} s");
        Check("clocks_agree", clockErrors.Within(Most) <= LargestClockError, $"1 % are off by more than {clockErrors.Within(Most) * 1000:0.0} ms");
        // Good shares of a handful of samples would prove nothing, so enough of both kinds must
        // have come in.
        Check("all_was_seen", poseErrors.Count > 100 && damageDelays.Count > 10, $"{poseErrors.Count} poses, {damageDelays.Count} hits");
    }

    /// <summary>
    /// Lets frames pass until the condition holds or 20 s are over, and reports which it was under
    /// the given name. The condition is asked first, so one that holds already costs no frame.
    /// </summary>
    private IEnumerator<Wait> Await(string what, Func<bool> condition)
    {
        double end = Now + 20;
        while (!condition() && Now < end)
            yield return Wait.Frame;
        Check(what, condition(), "not within 20 s");
    }
}
