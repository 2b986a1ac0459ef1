/*
 * Runs its checks one after another in a single world: first the pool and the speed of time, which
 * need frames to pass, then experience and saves, which are done in one go. The steps on time
 * share the TimeManager from Build and depend on their order, as each begins at the speed the last
 * one left. The saves are tried through KilledPlayer and ForeignSaves, which damage, interrupt or
 * change them and report what the next start finds.
 */
namespace Vorax.Scenarios;

/// <summary>What all other parts of the game use: the pool, the speed of time, saved progress, experience.</summary>
public sealed class CoreScenario : Scenario
{
    private const int Waves = 50;
    private const int WaveSize = 20;
    /// <summary>
    /// Bytes for one drone, taken and returned together, as an average over all counted waves.
    /// </summary>
    private const int MostGarbage = 16;
    private const float LatestEnd = 1.05f;

    /// <summary>
    /// Has children with components of their own, so that the pool handles a small tree and not
    /// just a single object.
    /// </summary>
    private static readonly Template Drone = new("Drone", static drone =>
    {
        drone.Add<Body>();
        new GameObject("Shell", drone).Add<SphereCollider>();
        new GameObject("Engine", drone).Add<Spinner>();
    });

    private readonly List<GameObject> flying = [];
    private long garbage;
    private int made;

    public override string Name => "core";

    public override string About => "pool, slow motion and pause, experience, and saves that survive kills, a worn disk and other versions";

    public override void Build() => World.Create("Time").Add<TimeManager>();

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Run(TakeAndReturn());
        yield return Wait.Run(SlowDown());
        yield return Wait.Run(PauseInSlowMotion());
        GatherExperience();
        DamageTheSave();
        KillSaves();
        ChangeSaves();
    }

    // Drones come and go in waves, as in a fight. Only the pool's own work is counted.
    private IEnumerator<Wait> TakeAndReturn()
    {
        // As many as one wave needs. The waves that follow are not judged: they let the pool and
        // the flying list grow to their full size, so that the counters, set to zero afterwards,
        // show only steady work.
        SimplePool.Preload(Drone, WaveSize);
        for (int warmUp = 0; warmUp < Waves; warmUp++)
            yield return Wait.Run(Wave());
        (garbage, made) = (0, 0);
        for (int wave = 0; wave < Waves; wave++)
            yield return Wait.Run(Wave());
        // 50 waves of 20 make 1000 drones, so 16,000 bytes in all would just pass.
        double each = garbage / (double)(Waves * WaveSize);
        Figure("spawn_garbage", each, "bytes");
        Check("pool_makes_nothing_new", made == 0, $"{made} objects were made");
        Check("pool_leaves_no_garbage", each <= MostGarbage, $"{each} bytes for each");
    }

    private IEnumerator<Wait> Wave()
    {
        // Measured in two pieces, before and after the frame, so that what the rest of the game
        // allocates during the frame is not charged to the pool.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < WaveSize; i++)
        {
            flying.Add(SimplePool.Spawn(Drone, new Vector3(i, 0, 0), Quaternion.Identity, out bool isNew));
            made += isNew ? 1 : 0;
        }
        garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        yield return Wait.Frame;
        before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var drone in flying)
            SimplePool.Despawn(drone);
        // Clear keeps the list's capacity, so the next wave adds its drones without allocating.
        flying.Clear();
        garbage += GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private IEnumerator<Wait> SlowDown()
    {
        // Unscaled time, because the game's own clock is what changes speed here. The loop gives
        // up after 2 s, so a speed that never arrives fails the check and does not hang the run.
        double start = World.Clock.UnscaledTime;
        TimeManager.AlterTimeScale(0.5f, stopActiveSlowTime: true, transitionDurationMultiplier: 1, silent: true);
        while (World.Clock.Scale != 0.5f && World.Clock.UnscaledTime < start + 2)
            yield return Wait.Frame;
        double took = World.Clock.UnscaledTime - start;
        Figure("slow_motion_after", took, "s");
        Check("slow_motion_takes_a_second", took is > 0.95 and < LatestEnd, $"it took {took:0.00} s to get from 1 to 0.5");
    }

    private IEnumerator<Wait> PauseInSlowMotion()
    {
        // Begins at the 0.5 that SlowDown has left. The waits are in real seconds, as scaled ones
        // would never end while time stands still.
        TimeManager.AlterTimeScale(0.2f, stopActiveSlowTime: true, transitionDurationMultiplier: 1, silent: true);
        yield return Wait.RealSeconds(0.5f);
        TimeManager.Pause();
        yield return Wait.RealSeconds(0.6f);
        Check("pause_stands_still", World.Clock.Scale == 0 && TimeManager.readyToUnpause, $"time runs at {World.Clock.Scale}");
        TimeManager.Unpause();
        yield return Wait.RealSeconds(0.6f);
        // Full speed is expected, not the 0.2 that was asked for before the pause.
        Check("pause_ends_at_full_speed", World.Clock.Scale == 1 && !TimeManager.isPaused, $"time runs at {World.Clock.Scale}");
    }

    private void GatherExperience()
    {
        var player = new PlayerLevel(0, 1);
        // The first level costs 2000, so 5000 points give one level and leave 3000.
        int levelUps = player.AddXP(5000);
        Check("experience_carries_over", levelUps == 1 && player == new PlayerLevel(3000, 2), $"level {player.level} with {player.xp}");
        // With the 3000 kept from before, 276,000 points pay exactly for the 21 levels from 2 to
        // 22. Together with the first that makes 22 level-ups, and level 23 begins with nothing
        // left over.
        levelUps += player.AddXP(273_000);
        Check("levels_follow_the_table", levelUps == 22 && player == new PlayerLevel(0, 23), $"level {player.level} with {player.xp}");
    }

    private void DamageTheSave()
    {
        using var player = new KilledPlayer();
        // The first life leaves a record to be damaged. The second has to find that same record in
        // spite of the damage.
        player.PlayAndDie();
        player.DamageSave();
        Check("damaged_file_costs_nothing", player.PlayAndDie(), "the next start found another record than the one that was saved");
    }

    private void KillSaves()
    {
        // A short run tries fewer kills, but in either case a single lost record fails the check.
        int kills = IsShort ? 64 : 200;
        int survived = KilledPlayer.CountSurvivedKills(kills);
        Figure("kills_survived", survived, "saves");
        Check("every_kill_survived", survived == kills, $"{kills - survived} starts found no whole record");
    }

    private void ChangeSaves()
    {
        using var player = new ForeignSaves();
        int flips = IsShort ? 200 : 1000;
        int survived = player.CountSurvivedFlips(flips);
        Figure("flipped", survived, $"of {flips} saves with one bit changed");
        Check("every_flip_survived", survived == flips, $"{flips - survived} starts found another record than the one that was saved");
        // Counts the fields that are still there after this version has read and saved a record
        // with fields it does not know.
        var (kept, written) = player.CountKeptFields();
        Figure("unknown_fields", kept, $"of {written} that a newer version wrote");
        Check("unknown_fields_stay", kept == written, $"{written - kept} were lost in a start and a save");
    }

    /// <summary>
    /// Gives the pool a component with state to set up and clear: the speed is 90 while a drone is
    /// out and 0 once it is cleaned up.
    /// </summary>
    private sealed class Spinner : Component, IPoolable
    {
        private float speed;

        public void Initialize() => speed = 90;

        public void Cleanup() => speed = 0;

        public void Unload() { }

        protected override void OnFrame() => Object.LocalRotation *= Maths.Euler(0, speed * TimeManager.deltaTime, 0);
    }
}
