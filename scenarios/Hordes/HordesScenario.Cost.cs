/*
 * Measures what a large fight costs in processor time and garbage, and whether hundreds of kills
 * leave anything behind. FillPools has to run first, so that the templates SendMixed uses are
 * ready in their pools. MeasureMixed warms up for three rounds and then watches one fight;
 * Slaughter kills whole crowds and compares what remains with its first round. Both fill the sky
 * through SendMixed and empty it through Clear.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

public sealed partial class HordesScenario
{
    /// <summary>
    /// Spread over four streams, 50 units in each; SendMixed and FillPools both rely on four.
    /// </summary>
    private const int MixedUnits = 200;
    /// <summary>
    /// Divided by the ten entries of AllHunters this gives six of each kind. A number of kinds that
    /// does not divide 60 would make FillPools round down and prepare too few.
    /// </summary>
    private const int Hunters = 60;

    /// <summary>Lists and pools grow to their size in the first fights.</summary>
    private const int WarmUpRounds = 3;

    private int MeasuredSeconds => IsShort ? 8 : 22;

    /// <summary>Everybody who hunts, in the same measure.</summary>
    private static readonly Template[] AllHunters =
    [
        GruntTemplates.Grunt, ZoidTemplate.Template, RamTemplate.Template, StingerTemplate.Template, MechanicTemplate.Template,
        PointEaterTemplate.Template, BrainTemplates.Guard, GunPlatformTemplate.Template, ParticleTurretTemplate.Template, ZombieGruntTemplate.Template,
    ];

    private static readonly Template EndlessStream = StreamTemplates.Make(
        "Endless Stream", StreamPaths.Ring, TracerTemplates.Tracer, explosive: null, count: MixedUnits / 4, isClosed: true);

    // As a level does before its match, so that nothing is made in the middle of a fight.
    private static void FillPools()
    {
        // Quantities are gathered for the whole fight first, and the pools are then filled
        // template by template.
        var needed = new Dictionary<Template, int>();
        foreach (var kind in AllHunters)
            PrefabPreloadUtility.AddToMap(needed, kind, Hunters / AllHunters.Length);
        PrefabPreloadUtility.AddToMap(needed, EndlessStream, 4);
        foreach (var (template, quantity) in needed)
            SimplePool.Preload(template, quantity);
    }

    private IEnumerator<Wait> MeasureMixed()
    {
        for (int round = 0; round < WarmUpRounds; round++)
        {
            SendMixed();
            yield return Wait.Seconds(20);
            Clear();
            yield return Wait.Seconds(1);
        }
        SendMixed();
        // Lets the streams come out before measuring; the unit count below is taken once, at the
        // start of the measured time.
        yield return Wait.Seconds(7);
        // Work of all threads together, as if one core did it.
        var before = Environment.CpuUsage.TotalTime;
        int units = CountUnits();
        var litter = new Litter(World.Clock);
        for (double end = World.Clock.Time + MeasuredSeconds; World.Clock.Time < end;)
        {
            yield return Wait.Frame;
            litter.Watch();
        }
        // Processor seconds, not time on the wall: 22 simulated seconds that took 2 seconds of
        // work give a speed of 11.
        double work = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
        Figure("mixed_units", units, "units in streams");
        Figure("speed_mixed", MeasuredSeconds / work, "simulated seconds in a second of one core");
        // At 22 measured seconds the work may take at most about 3.7 processor seconds.
        Check("speed_mixed", MeasuredSeconds / work >= 6, "200 units and 60 hunters must run six times as fast as the clock");
        double usual = litter.Usual;
        Figure("frame_garbage", usual, "bytes");
        Check("frame_garbage", usual <= 16, "a fight must not litter");
        Clear();
        yield return Wait.Seconds(3);
    }

    /// <summary>
    /// Sends four endless streams, each turned a quarter further, and 60 hunters at random places
    /// on the ground spawner. The remainder deals the kinds out in turn, so hunters 0, 10 and 20
    /// are all grunts.
    /// </summary>
    private void SendMixed()
    {
        for (int i = 0; i < 4; i++)
            Send(EndlessStream, turn: i * 90);
        var spawner = SpawnManager.Instance!;
        for (int i = 0; i < Hunters; i++)
        {
            var place = spawner.ground.GetSpawnPosition(SpawnWaveData.Position.Random);
            spawner.ground.SpawnEntity(AllHunters[i % AllHunters.Length], place, World.Random.Rotation, null);
        }
    }

    private static int CountUnits() => EntityManager.Instance!.enemies.Count(static enemy => enemy is VoraxUnit);

    /// <summary>
    /// Kills crowd after crowd until 500 kills are counted. Round 0 serves as the baseline: its
    /// dead are not counted, and what remains after it is what the end is compared with.
    /// </summary>
    private IEnumerator<Wait> Slaughter()
    {
        const int Kills = 500;
        int killed = 0;
        var before = default(Remains);
        int inPlay = 0;
        for (int round = 0; killed < Kills; round++)
        {
            SendMixed();
            yield return Wait.Seconds(7);
            int dead = 0;
            // Works on a copy, as kills may change the list, and counts those for which Kill
            // returns true.
            foreach (var enemy in EntityManager.Instance!.enemies.ToList())
                dead += enemy.Kill(player, DamageTypes.Other, earnPoints: true) ? 1 : 0;
            yield return Wait.Seconds(1);
            Clear();
            // The same pause precedes the baseline and the final count, so effects that still fade
            // do not look like losses.
            yield return Wait.Seconds(16);
            if (round > 0)
                killed += dead;
            else
                (before, inPlay) = (Remains.In(World), CountInPlay());
        }
        var left = Remains.In(World).Since(before);
        // Each difference is cut off at zero by itself, so that a drop in one cannot hide a rise
        // in another: -3 entries and 2 listeners make 2 things, not -1.
        int things = Math.Max(0, left.Entries) + Math.Max(0, left.Listeners) + Math.Max(0, CountInPlay() - inPlay);
        Figure("kills", killed, "enemies killed");
        Figure("left_behind", things, "things");
        // A pool may grow by a few; what is lost to its pool is made anew each time.
        Check("left_behind", things == 0 && left.Objects < killed / 10, $"{things} things in play, {left}");
    }

    // Gulls come and go as they like.
    private int CountInPlay() => World.Roots.Count(static thing => thing.Active && SimplePool.IsPooled(thing) && thing.Get<Seagull>() is null);
}
