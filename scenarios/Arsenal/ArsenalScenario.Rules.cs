/*
 * Measures the weapons' projectiles against training targets out of the pool, without firing the
 * guns themselves. CheckRules compares the laser's blow at three charges with fixed numbers and
 * goes on to CheckChain, which counts whom one lightning reaches. BlowUpEverything repeats a
 * crowded scene five times and holds the blasts to a limit of processor time and the flight before
 * them to a limit of garbage. All take their projectiles from the guns in the player's right hand
 * through PrefabOf, so the player must be there first.
 */
using Vorax.Content.Enemies;
using static Vorax.Player.PlayerHand;

namespace Vorax.Scenarios;

// How hard the weapons hit, and what it costs when everything goes off at once.
public sealed partial class ArsenalScenario
{
    private const int Crowd = 30;
    private const int MostTargets = 10;
    private const int OfEachKind = 50;
    private const int Rounds = 5;
    private const float MostMilliseconds = 8;
    private const float MostGarbage = 16;

    private IEnumerator<Wait> CheckRules()
    {
        // Charge, name for the figure, and health wanted. The steps are not even: a straight line
        // from 3 to 10 would give 6.5 at half charge, where 6 is wanted.
        foreach (var (charge, name, wanted) in ((float, string, float)[])[(0, "0", 3), (0.5f, "50", 6), (1, "100", 10)])
        {
            var target = Place(Stand + new Vector3(0, 0, 60));
            yield return Wait.Seconds(1.2f);
            target.health = target.healthMax = 1000;
            var beam = SimplePool.Spawn(PrefabOf(HandObjects.LaserGun), Stand, Quaternion.Identity).Get<LaserProjectile>()!;
            // Set before any time passes, so that the first blow already has this charge.
            beam.chargeAmount = charge;
            yield return Wait.Seconds(0.1f);
            // All that was lost in the tenth of a second, compared exactly: a second tick in that
            // time would turn 3 into 6.
            float blow = target.healthMax - target.health;
            Figure($"laser_tick_{name}", blow, "of health");
            Check($"laser_tick_{name}", blow == wanted, $"it should take {wanted}");
            SimplePool.Despawn(beam.Object);
            target.Despawn(silent: true);
        }
        yield return Wait.Run(CheckChain());
    }

    private IEnumerator<Wait> CheckChain()
    {
        // Six columns and five rows, 6 apart, centred on Stand: number 8 stands at x = 2 * 6 - 15
        // = -3 and y = 1 * 6 - 12 = -6. ToList matters, as each new pass over the query would
        // spawn another crowd.
        var crowd = Enumerable.Range(0, Crowd).Select(i => Place(Stand + new Vector3(i % 6 * 6 - 15, i / 6 * 6 - 12, 40))).ToList();
        yield return Wait.Seconds(1.2f);
        foreach (var enemy in crowd)
            enemy.health = enemy.healthMax = 1000;
        var chain = SimplePool.Spawn(PrefabOf(HandObjects.LightningGun), Stand, Quaternion.Identity);
        yield return Wait.Seconds(0.25f);
        // Counts enemies and not blows; whoever is struck twice counts once. Both nine and eleven
        // fail the check.
        int struck = crowd.Count(static enemy => enemy.health < enemy.healthMax);
        Figure("chain_targets", struck, $"of {Crowd} in reach");
        Check("chain_targets", struck == MostTargets, "lightning runs through ten");
        SimplePool.Despawn(chain);
        crowd.ForEach(static enemy => enemy.Despawn(silent: true));
    }

    /// <summary>
    /// Finds the gun by its class name, which must equal the name of the enum value. Children
    /// without a gun give null and are passed over; if no gun fits, First throws.
    /// </summary>
    private Template PrefabOf(HandObjects weapon) => player.handRight.Object.Children
        .Select(static held => held.Get<GrappleGunBase>()).First(gun => gun?.GetType().Name == weapon.ToString())!.gunData.projectileSettings.prefab!;

    /// <summary>
    /// Lent by the pool: whoever places a target has to despawn it.
    /// </summary>
    private static GrappleEnemy Place(Vector3 place)
    {
        var placed = SimplePool.Spawn(TrainingTargetTemplate.Template, place, Quaternion.Identity).Get<GrappleEnemy>()!;
        placed.killSpherePrefab = null;
        return placed;
    }

    private IEnumerator<Wait> BlowUpEverything()
    {
        var grenade = PrefabOf(HandObjects.GrenadeLauncher);
        var missile = PrefabOf(HandObjects.MissileLauncher);
        var pools = new Dictionary<Template, int>();
        // The counts are those of one round, so that the pools are filled before the first round
        // and not in its midst.
        PrefabPreloadUtility.AddToMap(pools, grenade, OfEachKind);
        PrefabPreloadUtility.AddToMap(pools, missile, OfEachKind);
        PrefabPreloadUtility.AddToMap(pools, PrefabOf(HandObjects.LightningGun), 1);
        PrefabPreloadUtility.AddToMap(pools, TrainingTargetTemplate.Template, Crowd);
        foreach (var (template, count) in pools)
            SimplePool.Preload(template, count);
        var watch = World.Create("Watch").Add<SlowestFrame>();
        // The first rounds warm up the code, the last one is timed.
        var litter = new double[Rounds];
        for (int round = 0; round < Rounds; round++)
        {
            var crowd = Enumerable.Range(0, Crowd).Select(i => Place(Around(i, 20) + new Vector3(0, 0, 10))).ToList();
            yield return Wait.Seconds(1.2f);
            // Tough enough to be struck by each of them.
            foreach (var enemy in crowd)
                enemy.health = enemy.healthMax = 10000;
            var thrown = new List<Grenade>();
            for (int i = 0; i < OfEachKind; i++)
            {
                thrown.Add(SimplePool.Spawn(grenade, Around(i, 25), Quaternion.Identity).Get<Grenade>()!);
                thrown.Add(SimplePool.Spawn(missile, Around(i, 25), Maths.LookRotation(-Vector3.UnitZ)).Get<Grenade>()!);
            }
            GameObject[] beams =
            [
                SimplePool.Spawn(PrefabOf(HandObjects.LaserGun), Stand, Quaternion.Identity),
                SimplePool.Spawn(PrefabOf(HandObjects.LightningGun), Stand + new Vector3(0, 0, 50), Quaternion.Identity),
            ];
            // What spawning allocates falls before the meter starts, and the beams go only after
            // it is read: the half second between holds nothing but flight.
            yield return Wait.Seconds(0.3f);
            var meter = Measure();
            yield return Wait.Seconds(0.5f);
            litter[round] = meter.Read().Bytes;
            foreach (var beam in beams)
                SimplePool.Despawn(beam);
            // Counted before the order to detonate, since afterwards all look alike. If one of the
            // hundred went off early, left is 99 and all_go_off fails.
            int left = thrown.Count(static one => one is { isAlive: true, detonated: false });
            // Forgets the slow frames of spawning. The loop below sets off all that was thrown
            // without a wait between, so that the whole load comes at once.
            watch.Reset();
            foreach (var one in thrown)
                one.Detonate(earnPoints: false);
            yield return Wait.Seconds(1);
            if (round == Rounds - 1)
            {
                Check("all_go_off", left == thrown.Count && thrown.TrueForAll(static one => one.detonated), $"{left} were there");
                Figure("blast_ms", watch.Milliseconds, "of processor time in the slowest frame");
                Check("blast_ms", watch.Milliseconds <= MostMilliseconds, "a hundred explosions must not stop the picture");
                // A list that grows once in a match is no litter.
                Array.Sort(litter);
                // The middle one of five after sorting: with 0, 0, 0, 40 and 4000 bytes it is 0,
                // so two bad rounds are forgiven and three are not.
                double garbage = litter[Rounds / 2];
                Figure("frame_garbage", garbage, "bytes");
                Check("frame_garbage", garbage <= MostGarbage, "what flies must not litter");
            }
            yield return Wait.Seconds(3);
            crowd.ForEach(static enemy => enemy.Despawn(silent: true));
        }
        watch.Object.Destroy();
    }

    /// <summary>
    /// Spreads points over a disc 80 in front of Stand, each 2.4 radians on from the last. The root
    /// keeps them equally dense from the middle to the rim: with radius 25, number 0 lies 2.5 out
    /// and number 49 about 24.9. The thirty of a crowd fill only the inner part, up to about 15.4
    /// of 20.
    /// </summary>
    private static Vector3 Around(int i, float radius)
    {
        float turn = i * 2.4f;
        float share = MathF.Sqrt((i % OfEachKind + 0.5f) / OfEachKind);
        return Stand + new Vector3(MathF.Cos(turn) * share * radius, MathF.Sin(turn) * share * radius, 80);
    }
}
