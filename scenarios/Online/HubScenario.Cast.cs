using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// Who and what is there: the shooting range, the way home from a race, and the last wave of each beacon.
public sealed partial class HubScenario
{
    private const float HalfGathered = 1.4f;
    private const float FullyGathered = 0.9f;

    /// <summary>Until all of a wave have arrived and hunt.</summary>
    private const double SecondsOfArrival = 9;

    private const int FightersShown = 3;

    private IEnumerator<Wait> PictureCast()
    {
        using var bench = new Bench(seed: 10);
        bench.Run(0.5);
        for (int i = 0; i < FightersShown; i++)
            Arrive(bench, bench.Add(RoundTrip, LostShare));
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            EntityManager.Instance!.player!.Get<Hints>()!.Enabled = false;
        }
        bench.Run(1);
        Mark("arrival", bench.Clients[0].World);
        yield return Wait.Frame;
        yield return Wait.Run(PictureRange(bench));
        yield return Wait.Run(PicturePortal(bench));
        yield return Wait.Run(PictureBeacons(bench));
    }

    private IEnumerator<Wait> PictureRange(Bench bench)
    {
        var (shooter, witness) = (bench.Clients[0], bench.Clients[1]);
        var target = shooter.World.FindAny<MovingTarget>()!;
        var aim = () => target.Position;
        var stand = FiveWorldsLayout.Stand;
        PlayerPlace.Put(witness.World, stand.Position + new Vector3(6, 0, -5), stand.Position + new Vector3(0, 1, 2));
        bench.Run(0.5);
        Mark("range", witness.World);
        yield return Wait.Frame;
        PlayerPlace.Put(shooter.World, stand.Position + new Vector3(1.2f, 0, 0.3f), stand.Position + Vector3.Transform(new Vector3(0, 0, 50), stand.Rotation));
        bench.Run(1.5);
        shooter.Play((rig, keys) =>
        {
            var gaze = new Gaze(rig, keys, degreesPerSecond: 300);
            return () => gaze.LookAt(aim());
        });
        bench.Run(0.6);
        Mark("railgun in hand", shooter.World);
        yield return Wait.Frame;
        shooter.Keys.Hold(PlayerAction.Fire);
        bench.Run(HalfGathered);
        Mark("railgun gathers", shooter.World);
        yield return Wait.Frame;
        PlayerPlace.Put(witness.World, stand.Position + new Vector3(7, 0, -1), stand.Position + new Vector3(0, 0, 2));
        bench.Run(0.2);
        Mark("railgun gathers for others", witness.World);
        yield return Wait.Frame;
        bench.Run(FullyGathered);
        shooter.Keys.Release(PlayerAction.Fire);
        bench.Run(0.03);
        Mark("railgun ray", shooter.World);
        yield return Wait.Frame;
        bench.Run(0.1);
        Mark("railgun ray for others", witness.World);
        yield return Wait.Frame;
        aim = () => GateOf(shooter.World).Position;
    }

    private IEnumerator<Wait> PicturePortal(Bench bench)
    {
        var racer = bench.Clients[0].World;
        var portal = GateOf(racer);
        using (racer.Enter())
            portal.OpenPortal();
        var before = portal.Position - portal.Object.Forward * 75;
        PlayerPlace.Put(racer, before, portal.Position);
        bench.Run(1.6);
        Mark("portal", racer);
        yield return Wait.Frame;
        using (racer.Enter())
            EntityManager.Instance!.player!.StartPlayerWithVelocity(Maths.NormalizeSafely(portal.Position - before) * 60 + new Vector3(0, 10, 0));
        bench.RunUntil(() => racer.FindAny<GrapplePlayer>()!.Position.Z < -300, 3);
        bench.Run(0.1);
        Mark("out of the portal", racer);
        yield return Wait.Frame;
    }

    private static VoraxPortal GateOf(World world)
    {
        using var turn = world.Enter();
        return GameEventManager.Instance!.gameEvents.OfType<RaceGameEvent>().Select(static race => race.warpPortal).OfType<VoraxPortal>().Single();
    }

    private IEnumerator<Wait> PictureBeacons(Bench bench)
    {
        for (int i = 0; i < FiveWorldsLayout.Beacons.Length; i++)
        {
            var place = FiveWorldsLayout.Beacons[i].Place;
            using (bench.Server.World.Enter())
            {
                foreach (var player in EntityManager.Instance!.players)
                    player.health = player.healthMax = Sturdy;
                var hub = GameEventManager.Instance!.spawnHubs.Single(hub => !hub.isGiant && hub.Position == place);
                hub.spawnWaves = [hub.spawnWaves[^1]];
                for (int j = 0; j < FightersShown; j++)
                    PlayerPlace.Put(bench.Clients[j].World, place + Compass.At(MathF.Atan2(-place.X, -place.Z) / Maths.DegreesToRadians + 40 * (j - 1), 62, 14 + 6 * j), place);
                hub.BeginSpawning();
            }
            bench.Run(SecondsOfArrival);
            Mark($"beacon {i + 1}", bench.Clients[1].World);
            yield return Wait.Frame;
            var eye = bench.Clients[2].World.Create("Eye");
            eye.Add<Camera>().Priority = 100;
            var from = place * 0.72f + new Vector3(0, 70, 0);
            eye.SetPose(from, Maths.LookRotation(place - from));
            bench.Run(1.5);
            Mark($"beacon {i + 1} from afar", bench.Clients[2].World);
            yield return Wait.Frame;
            eye.Destroy();
            using var turn = bench.Server.World.Enter();
            GameEventManager.Instance!.spawnHubs.Single(hub => !hub.isGiant && hub.Position == place).EndSpawning();
        }
    }
}
