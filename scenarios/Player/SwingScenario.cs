using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>Measures how ropes, pulls, zips, blinks and shots work, at five frame rates.</summary>
public sealed class SwingScenario : Scenario
{
    private const float SwingSeconds = 60;

    private static readonly Vector3 Hook = RopeTrials.Hook;

    private static readonly Vector3 NearEnd = new(0, 180, 200);
    private static readonly Vector3 FarEnd = new(0, 240, 1050);

    private static readonly string[] SameEverywhere =
        ["bottom_speed", "idle_reel", "tap_reel", "pull_reel", "pistol_interval", "streak_interval", "zip_speed", "blink_speed",
         "energy_time", "top_speed"];

    private readonly List<double> shots = [];
    private GrapplePlayer player = null!;
    private RopeTrials rope = null!;

    public override string Name => "swing";

    public override string About => "ropes, pulls, zips, blinks and shots over the straits";

    public override float Seconds => 150;

    public override IReadOnlyList<float> OtherFrameRates => SomeOf([30f, 72, 144, 240]);

    private GrappleGunBase Gun => rope.Gun;

    public override void Build() => FreeArena.Load(World, Straits.Arena with { Walls = new Bounds(Vector3.Zero, new Vector3(5000)) });

    public override IEnumerator<Wait> Script()
    {
        player = World.FindAny<GrapplePlayer>()!;
        rope = new RopeTrials(World, player, Player);
        HookPointTemplate.Template.Create(Hook);
        yield return Wait.Seconds(0.2f);
        yield return Wait.Run(ShowMoments());
        Gun.onFire.Add(() => shots.Add(World.Clock.UnscaledTime));

        yield return Wait.Run(SwingOnLockedRope());
        yield return Wait.Run(HangWithoutPull());
        yield return Wait.Run(Pull(0.05f, "tap_reel", 20, 28));
        yield return Wait.Run(Pull(1, "pull_reel", 38, 52));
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
        rope.LookAt(new Vector3(0, 181, 112));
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
            yield return Wait.Run(rope.StandAt(nearest.Position - new Vector3(4, 5, 20)));
        for (int frame = 0; nearest is { isAlive: true } && frame < 60; frame++)
        {
            rope.LookAt(nearest.Position);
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

    private IEnumerator<Wait> SwingOnLockedRope()
    {
        yield return Wait.Run(rope.SwingOnLockedRope());
        Figure("bottom_speed", rope.BottomSpeed, "m/s");
        Figure("rope_drift", rope.RopeDrift, "m");
        Figure("view_jolt", rope.ViewJolt, "m/s");
        Check("view_jolt", rope.ViewJolt < 0.9f, $"{rope.ViewJolt} m/s from one frame to the next");
        Check("bottom_speed", rope.BottomSpeed is >= 17 and <= 18, $"{rope.BottomSpeed} m/s");
        Check("rope_drift", rope.RopeDrift < 0.1f, $"{rope.RopeDrift} m");
    }

    private IEnumerator<Wait> HangWithoutPull()
    {
        yield return Wait.Run(rope.HangWithoutPull());
        var (slowest, fastest) = rope.IdleReelBySecond;
        Figure("idle_reel", rope.IdleReel, "m/s");
        Check("idle_reel", slowest >= 4.5f && fastest <= 5.5f, $"between {slowest} and {fastest} m/s");
    }

    private IEnumerator<Wait> Pull(float seconds, string name, float least, float most)
    {
        yield return Wait.Run(rope.PullFor(seconds));
        Figure(name, rope.Reel, "m/s");
        Check(name, rope.Reel >= least && rope.Reel <= most, $"{rope.Reel} m/s");
    }

    private IEnumerator<Wait> Shoot(string name, double interval)
    {
        yield return Wait.Run(rope.StandAt(Hook - new Vector3(0, 200, 0)));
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
        yield return Wait.Run(rope.StandAt(Hook - new Vector3(0, 200, 0)));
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
        yield return Wait.Run(rope.Zip());
        Figure("zip_speed", rope.ZipSpeed, "m/s");
        Check("zip_speed", MathF.Abs(rope.ZipSpeed - 80) < 1, $"{rope.ZipSpeed} m/s");
    }

    private IEnumerator<Wait> SlowTime()
    {
        yield return Wait.Run(rope.StandAt(Hook - new Vector3(0, 200, 0)));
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
        yield return Wait.Run(rope.StandAt(Straits.Arena.Start));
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
}
