using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>Measures how ropes, pulls, zips, blinks and shots work, at five frame rates.</summary>
public sealed class SwingScenario : Scenario
{
    private const float SwingSeconds = 60;

    // High above everything else, so that nothing gets in the way.
    private static readonly Vector3 Hook = new(0, 900, 0);

    private static readonly Vector3 NearEnd = new(0, 180, 200);
    private static readonly Vector3 FarEnd = new(0, 240, 1050);

    private static readonly string[] SameEverywhere =
        ["bottom_speed", "idle_reel", "tap_reel", "pull_reel", "pistol_interval", "streak_interval", "zip_speed", "blink_speed",
         "energy_time", "top_speed"];

    private readonly List<double> shots = [];
    private GrapplePlayer player = null!;

    public override string Name => "swing";

    public override string About => "ropes, pulls, zips, blinks and shots over the straits";

    public override float Seconds => 150;

    public override IReadOnlyList<float> OtherFrameRates => SomeOf([30f, 72, 144, 240]);

    private GrappleGunBase Gun => player.handRight.activeGrappleGun!;

    private Body Body => player.rigidbody!;

    public override void Build() => FreeArena.Load(World, Straits.Arena with { Walls = new Bounds(Vector3.Zero, new Vector3(5000)) });

    public override IEnumerator<Wait> Script()
    {
        player = World.FindAny<GrapplePlayer>()!;
        HookPointTemplate.Template.Create(Hook);
        yield return Wait.Seconds(0.2f);
        yield return Wait.Run(ShowMoments());
        Gun.onFire.Add(() => shots.Add(World.Clock.UnscaledTime));

        yield return Wait.Run(SwingOnLockedRope());
        yield return Wait.Run(HangWithoutPull());
        yield return Wait.Run(PullFor(0.05f, "tap_reel", 20, 28));
        yield return Wait.Run(PullFor(1, "pull_reel", 38, 52));
        yield return Wait.Run(Shoot("pistol_interval", 0.3));
        yield return Wait.Run(Shoot("streak_interval", 0.15));
        yield return Wait.Run(Zip());
        yield return Wait.Run(Blink());
        yield return Wait.Run(SlowTime());
        yield return Wait.Run(SwingAround());
    }

    /// <summary>Moments worth a picture, before anything is measured.</summary>
    private IEnumerator<Wait> ShowMoments()
    {
        Mark("start");
        yield return Wait.Frame;
        LookAt(new Vector3(0, 181, 112));
        yield return Wait.Seconds(0.1f);
        Mark("hook point under the aim");
        yield return Wait.Frame;
        Player.Hold(PlayerAction.HookRight);
        Player.Hold(PlayerAction.Pull);
        yield return Wait.Seconds(0.08f);
        Mark("bite");
        yield return Wait.Seconds(0.6f);
        Mark("taut rope");
        yield return Wait.Frame;
        Player.ReleaseAll();
        yield return Wait.Run(ShootOne());
        var bot = new SwingBot(player, Player) { Goal = FarEnd, WantedSpeed = player.maxSpeed };
        while (player.speed < 130 || !player.isHooked)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        Mark("top speed on the rope");
        bot.LetGo();
        yield return Wait.Seconds(0.3f);
        Mark("top speed");
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> ShootOne()
    {
        GrappleEnemy? nearest = null;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (nearest is null || Vector3.Distance(enemy.Position, player.Position) < Vector3.Distance(nearest.Position, player.Position))
                nearest = enemy;
        }
        if (nearest is not null)
            yield return Wait.Run(StandAt(nearest.Position - new Vector3(4, 5, 20)));
        for (int frame = 0; nearest is { isAlive: true } && frame < 60; frame++)
        {
            LookAt(nearest.Position);
            if (frame == 3)
            {
                Player.Hold(PlayerAction.Fire);
                yield return Wait.Frame;
                Mark("shot");
            }
            yield return Wait.Frame;
        }
        Mark("hit");
        yield return Wait.Seconds(0.1f);
        Mark("hit a moment later");
        yield return Wait.Frame;
        Player.ReleaseAll();
    }

    /// <summary>From rest, 30 m beside and 40 m below the hook.</summary>
    private IEnumerator<Wait> SwingOnLockedRope()
    {
        yield return Wait.Run(HookFrom(Hook - new Vector3(30, 40, 0)));
        Player.Tap(PlayerAction.LockRope);
        yield return Wait.Seconds(0.05f);
        float length = Distance;
        float shortest = length;
        float longest = length;
        float fastest = 0;
        var view = new ViewMotion(player.hmdTransform, World.Clock);
        for (double end = World.Clock.Time + 10; World.Clock.Time < end;)
        {
            fastest = Math.Max(fastest, player.speed);
            shortest = Math.Min(shortest, Distance);
            longest = Math.Max(longest, Distance);
            view.Follow();
            yield return Wait.Frame;
        }
        Figure("bottom_speed", fastest, "m/s");
        Figure("rope_drift", longest - shortest, "m");
        Figure("view_jolt", view.HardestJolt, "m/s");
        Check("view_jolt", view.HardestJolt < 0.9f, $"{view.HardestJolt} m/s from one frame to the next");
        Check("bottom_speed", fastest is >= 17 and <= 18, $"{fastest} m/s");
        Check("rope_drift", longest - shortest < 0.1f, $"{longest - shortest} m");
        Player.ReleaseAll();
    }

    private IEnumerator<Wait> HangWithoutPull()
    {
        yield return Wait.Run(HookFrom(Hook - new Vector3(30, 40, 0)));
        float before = Distance;
        float slowest = float.MaxValue;
        float fastest = 0;
        for (int second = 0; second < 3; second++)
        {
            float start = Distance;
            yield return Wait.Seconds(1);
            slowest = Math.Min(slowest, start - Distance);
            fastest = Math.Max(fastest, start - Distance);
        }
        Figure("idle_reel", (before - Distance) / 3, "m/s");
        Check("idle_reel", slowest >= 4.5f && fastest <= 5.5f, $"between {slowest} and {fastest} m/s");
        Player.ReleaseAll();
    }

    private IEnumerator<Wait> PullFor(float seconds, string name, float least, float most)
    {
        yield return Wait.Run(HookFrom(Hook - new Vector3(0, 120, 0)));
        Player.Hold(PlayerAction.Pull);
        yield return Wait.Seconds(seconds);
        Player.Release(PlayerAction.Pull);
        yield return Wait.Seconds(1 - seconds);
        float reel = Gun.upRopeVelocity;
        Figure(name, reel, "m/s");
        Check(name, reel >= least && reel <= most, $"{reel} m/s");
        Player.ReleaseAll();
    }

    private IEnumerator<Wait> Shoot(string name, double interval)
    {
        yield return Wait.Run(StandAt(Hook - new Vector3(0, 200, 0)));
        if (interval < 0.2)
            KillMany();
        shots.Clear();
        Player.Hold(PlayerAction.Fire);
        yield return Wait.Seconds(3);
        Player.ReleaseAll();
        double measured = (shots[^1] - shots[0]) / (shots.Count - 1);
        Figure(name, measured, "s");
        Check(name, Math.Abs(measured / interval - 1) < 0.05, $"{measured} s");
    }

    /// <summary>Kills enough enemies at once for a kill streak.</summary>
    private void KillMany()
    {
        for (int i = 0; i < 15; i++)
        {
            var target = SpawnTarget(Hook + new Vector3(i * 10, 0, 300));
            target.lifeCycleState = PlayerEntity.LifeCycleState.Active;
            target.Kill(player, DamageTypes.Projectile);
        }
    }

    private static GrappleEnemy SpawnTarget(Vector3 place) =>
        SimplePool.Spawn(TrainingTargetTemplate.Template, place, Quaternion.Identity).Get<GrappleEnemy>()!;

    private IEnumerator<Wait> Blink()
    {
        yield return Wait.Run(StandAt(Hook - new Vector3(0, 200, 0)));
        var target = SimplePool.Spawn(GruntTemplates.Grunt, player.Position + player.hmdTransform.Forward * 70, Quaternion.Identity)
            .Get<EnemyAI>()!;
        target.meleeBehaviour = MeleeBehaviour.DamageOnly;
        target.canBeBlinkedTo = true;
        while (!target.isAlive)
            yield return Wait.Frame;
        Player.Tap(PlayerAction.Zip);
        while (!player.blinkActive)
            yield return Wait.Frame;
        while (player.blinkActive)
            yield return Wait.Frame;
        float speed = player.speed;
        Figure("blink_speed", speed, "m/s");
        Check("blink_speed", MathF.Abs(speed - 65) < 1, $"{speed} m/s");
    }

    private IEnumerator<Wait> Zip()
    {
        yield return Wait.Run(StandAt(Hook + new Vector3(0, 3, -100)));
        Player.Tap(PlayerAction.Zip);
        while (!player.isStarted)
            yield return Wait.Frame;
        float speed = player.speed;
        Figure("zip_speed", speed, "m/s");
        Check("zip_speed", MathF.Abs(speed - 80) < 1, $"{speed} m/s");
    }

    private IEnumerator<Wait> SlowTime()
    {
        yield return Wait.Run(StandAt(Hook - new Vector3(0, 200, 0)));
        player.remainingSlowmoTime = SlowmoEnergy.Most;
        Player.Hold(PlayerAction.SlowMotion);
        yield return Wait.Frame;
        yield return Wait.Frame;
        double start = World.Clock.UnscaledTime;
        while (player.slowmoActive)
            yield return Wait.Frame;
        double lasted = World.Clock.UnscaledTime - start;
        Figure("energy_time", lasted, "s");
        Check("energy_time", Math.Abs(lasted - 3) < 0.1, $"{lasted} s");
        Player.ReleaseAll();
    }

    private IEnumerator<Wait> SwingAround()
    {
        yield return Wait.Run(StandAt(Straits.Arena.Start));
        var bot = new SwingBot(player, Player) { Goal = FarEnd, WantedSpeed = player.maxSpeed };
        float fastest = 0;
        Meter? meter = null;
        double start = World.Clock.Time;
        while (World.Clock.Time < start + SwingSeconds)
        {
            if (Vector3.Distance(player.Position, bot.Goal) < 250)
                bot.Goal = bot.Goal == FarEnd ? NearEnd : FarEnd;
            bot.Play();
            fastest = Math.Max(fastest, player.speed);
            if (meter is null && World.Clock.Time > start + SwingSeconds / 2)
                meter = Measure();
            yield return Wait.Frame;
        }
        var cost = meter!.Read();
        Figure("top_speed", fastest, "m/s");
        Figure("frame_garbage", cost.Bytes, "bytes");
        Figure("frame_time", cost.Milliseconds, "ms");
        Check("top_speed", fastest is > 60 and <= 150.01f, $"{fastest} m/s");
        Check("frame_garbage", cost.Bytes <= 16, $"{cost.Bytes} bytes");
    }

    public override void Compare(float otherFrameRate, Figures here, Figures there)
    {
        foreach (string name in SameEverywhere)
        {
            double difference = Math.Abs(there[name] / here[name] - 1);
            Check($"same_{name}", difference < 0.05, $"{there[name]} instead of {here[name]}");
        }
    }

    private float Distance => Vector3.Distance(player.Position, Hook);

    /// <summary>Puts the player there at rest, looking at the hook.</summary>
    private IEnumerator<Wait> StandAt(Vector3 place)
    {
        Player.ReleaseAll();
        yield return Wait.Frame;
        player.Reset();
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Position = place;
        yield return Wait.Seconds(0.1f);
        LookAt(Hook);
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> HookFrom(Vector3 place)
    {
        yield return Wait.Run(StandAt(place));
        Player.Hold(PlayerAction.HookRight);
        while (!Gun.isHooked)
            yield return Wait.Frame;
    }

    private void LookAt(Vector3 point)
    {
        var head = player.hmdTransform;
        var now = Maths.ToEuler(head.Rotation);
        var wanted = Maths.ToEuler(Maths.LookRotation(point - head.Position));
        Player.Turn(Maths.DeltaAngle(now.Y, wanted.Y), Maths.DeltaAngle(wanted.X, now.X));
    }
}
