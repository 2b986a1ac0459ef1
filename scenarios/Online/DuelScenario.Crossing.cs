/*
 * Lets two players fly side by side at 90 m/s, the shooter with only 30 frames a second, and
 * demands that each of twelve well-led shots hits. SendAcross sets both on their way, and
 * ShootAhead fires straight at the point where the target will be, with no bot in between. Hits
 * are counted in the shooter's world, health is refilled in the server's.
 */
namespace Vorax.Scenarios;

// With few frames, too, a shot strikes whoever is led well, however fast he flies across.
public sealed partial class DuelScenario
{
    private const float FewFrames = 30;
    private const int ShotsAcross = 12;
    private const double BetweenShots = 0.2;

    /// <summary>A bullet is there just after a frame: whoever flies across is then farthest from where the next one shows him.</summary>
    private const float JustOverThreeFrames = 52.5f;

    private static readonly Vector3 Across = new(0, 0, 90);

    private void ShootAcross()
    {
        using var bench = new Bench(World.Random.Range(0, int.MaxValue), isArena: true);
        bench.Open();
        var target = Join(bench);
        var body = bench.Server.World.FindAny<RemotePlayer>()!;
        var shooter = bench.Add(RoundTrips[1], LostShare, FewFrames);
        bench.Join(shooter);
        bench.AwaitAll();
        // Starts half the way before the middle: 12 shots at 0.2 s take 2.4 s, which is 216 m at
        // 90 m/s, so z begins at -108.
        var start = new Vector3(0, 270, -Across.Z * (float)(ShotsAcross * BetweenShots) / 2);
        SendAcross(target, start + new Vector3(JustOverThreeFrames, 0, 0));
        SendAcross(shooter, start);
        int hits = 0;
        using (shooter.World.Enter())
            GlobalEvents.Instance!.OnHit += (_, _) => hits++;
        bench.Run(SecondsToBeSeen);
        for (int i = 0; i < ShotsAcross; i++)
        {
            // Without this the hits would add up, and a dead target would spoil the later shots.
            body.health = body.healthMax;
            ShootAhead(shooter);
            bench.Run(BetweenShots);
        }
        Check("who_flies_across_is_hit_with_few_frames", hits == ShotsAcross, $"{hits} of {ShotsAcross}");
    }

    private static void SendAcross(Machine client, Vector3 start)
    {
        // Set anew in each frame, so that nothing else that acts on the body bends the path or
        // slows it.
        client.Play(static (rig, _) => () => rig.rigidbody!.Velocity = Across);
        using var turn = client.World.Enter();
        EntityManager.Instance!.player!.Warp(new Pose(start, Quaternion.Identity), Across);
    }

    private static void ShootAhead(Machine shooter)
    {
        using var turn = shooter.World.Enter();
        var from = EntityManager.Instance!.player!.eyes.Position;
        var seen = EntityManager.Instance.players.OfType<RemotePlayer>().Single().Position;
        // Distance over bullet speed is the time of flight, and Across times that is how far he
        // gets meanwhile.
        var ahead = seen + Across * (Vector3.Distance(from, seen) / GlobalEvents.BulletSpeed);
        GlobalEvents.Instance!.Fire(from, Maths.NormalizeSafely(ahead - from), damage: 1);
    }
}
