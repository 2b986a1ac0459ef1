using Vorax.Content.Online;

namespace Vorax.Tests;

/// <summary>What a giant does on a server shows on its clients, also on those who come later.</summary>
public sealed class GiantLookTests : IDisposable
{
    private readonly NetworkWorlds worlds = new();
    private readonly Hub server;
    private readonly Hub client;

    public GiantLookTests()
    {
        server = worlds.AddServer<Hub>();
        client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
    }

    public void Dispose()
    {
        Assert.Equal((0, 0), (server.World.Faults, client.World.Faults));
        worlds.Dispose();
    }

    [Fact]
    public void The_great_eye_gathers_light_and_burns()
    {
        var boss = Spawn<LaserBoss>("Laser boss");
        Act(boss.MegaLaser);
        worlds.Run(0.3);
        Assert.True(Shows(client, boss.lockedLaserPrefab));
        worlds.Run(boss.laserChargeDuration);
        Assert.Equal((false, true), (Shows(client, boss.lockedLaserPrefab), Shows(client, boss.laserProjectilePrefab)));
        Act(boss.Weakened);
        worlds.Run(0.3);
        Assert.False(Shows(client, boss.laserProjectilePrefab));
        Act(boss.MegaLaser);
        worlds.Run(0.3);
        Act(() => boss.Kill(null, DamageTypes.System));
        worlds.Run(0.3);
        Assert.False(Shows(client, boss.lockedLaserPrefab));
    }

    [Fact]
    public void Its_arms_burn_for_a_late_comer_too()
    {
        var boss = Spawn<LaserBoss>("Laser boss");
        Act(boss.Idle);
        Act(() => boss.ChargeLimbs(0, endless: true, LaserBossLimbAttack.OutwardInward, repeatTime: 2));
        worlds.Run(4);
        var late = worlds.AddClient<Hub>();
        worlds.Run(3);
        var beam = boss.limbs[0].laserProjectilePrefab;
        Assert.Equal((boss.limbs.Count, boss.limbs.Count), (Count(client, beam), Count(late, beam)));
    }

    [Fact]
    public void An_arm_that_has_grown_again_can_be_struck()
    {
        var boss = Spawn<LaserBoss>("Laser boss");
        var flesh = Seen<LaserBoss>().limbs[0].Get<Collider>()!;
        Act(() => boss.limbs[0].Kill(null, DamageTypes.System));
        worlds.Run(0.5);
        Assert.False(flesh.Enabled);
        Act(boss.ResetLimbs);
        worlds.Run(0.5);
        Assert.True(flesh.Enabled);
    }

    [Fact]
    public void The_serpent_rams_behind_a_wall_that_all_see()
    {
        var boss = Spawn<SnakeBoss>("Snake boss");
        var seen = Seen<SnakeBoss>();
        Act(() => boss.Ram(boss));
        worlds.Run(0.5);
        Assert.True(seen.activeShield is { isAlive: true } wall && wall.shieldForwardTarget == seen.ramShieldForwardTarget);
        Assert.Equal(boss.activeShield!.radius, seen.activeShield!.radius);
        Act(() => boss.Orbit(applySlitherModifier: false));
        worlds.Run(0.5);
        Assert.Equal((null, null), (boss.activeShield, seen.activeShield));
    }

    [Fact]
    public void A_serpent_that_circles_where_it_climbs_rams_all_the_same()
    {
        var boss = Spawn<SnakeBoss>("Snake boss");
        boss.snakeMovementController.movementSettings.rotationSpeed = 0.3f;
        Act(() => boss.TelegraphRam(Somebody.Add(server.World, new Vector3(0, 150, 200))));
        bool rams = false;
        for (int i = 0; i < 80; i++)
        {
            worlds.Run(0.1);
            rams |= boss.activity.What == (byte)SnakeEnemy.SnakeEnemyStates.Ram;
        }
        Assert.True(rams);
    }

    [Theory]
    [InlineData("Snake boss")]
    [InlineData("Laser boss")]
    [InlineData("Missile launcher boss")]
    [InlineData("Disco boss")]
    [InlineData("Factory boss")]
    [InlineData("Maw boss")]
    public void All_see_him_leave_who_has_had_enough(string name)
    {
        Spawn<EnemyAI>(name);
        var seen = Seen<EnemyAI>();
        SendAway();
        worlds.Run(0.4);
        // The arena is cleared again as the next wave begins.
        Act(() => EntityManager.Instance!.DespawnAllEnemies(silent: false));
        worlds.Run(0.1);
        Assert.Equal((true, PlayerEntity.LifeCycleState.Deactivating), (seen.Object.Active, seen.lifeCycleState));
        worlds.Run(2);
        Assert.False(seen.Object.Active);
    }

    [Fact]
    public void The_serpent_draws_its_body_through_the_gate()
    {
        Spawn<SnakeBoss>("Snake boss");
        var seen = Seen<SnakeBoss>();
        worlds.Run(5);
        float length = ReachOfTail();
        SendAway();
        worlds.Run(0.5);
        Assert.Equal(length, ReachOfTail(), length / 4);
        worlds.Run(0.7);
        Assert.InRange(ReachOfTail(), 0, length / 2);

        float ReachOfTail() => Vector3.Distance(seen.Position, seen.objectTrail!.GetSegmentPosition(-1));
    }

    [Fact]
    public void Who_comes_while_the_maw_sinks_stays()
    {
        Spawn<MawBoss>("Maw boss");
        Act(static () =>
        {
            LevelSettings.levelLoadedAsRetry = false;
            EntityManager.Instance!.DespawnAllEnemies(silent: false);
        });
        Assert.True(Spawn<LaserBoss>("Laser boss").isAlive);
    }

    [Fact]
    public void The_dancer_vanishes_and_appears()
    {
        var boss = Spawn<DiscoBoss>("Disco boss");
        var seen = Seen<DiscoBoss>();
        Act(() => boss.TeleportToPosition(new Vector3(40, 120, 0), null));
        var sizes = new List<float>();
        for (int i = 0; i < 60; i++)
        {
            worlds.Run(0.1);
            sizes.Add(seen.Object.LocalScale.X);
        }
        Assert.Contains(0, sizes);
        Assert.Equal(1, sizes[^1]);
    }

    [Fact]
    public void What_the_factory_has_built_breaks_out()
    {
        var boss = Spawn<FactoryBoss>("Factory boss");
        var seen = Seen<FactoryBoss>();
        Assert.Equal((true, false), (seen.minionContainer.Active, seen.finalContainer.Active));
        Act(boss.StartMinionPhase);
        worlds.Run(5);
        Assert.Equal("Closed", seen.minionAnimator!.StateName);
        Act(boss.StartFinalPhaseTransition);
        worlds.Run(0.3);
        Assert.Equal("Open", seen.minionAnimator.StateName);
        Act(boss.StartFinalPhase);
        worlds.Run(0.3);
        Assert.Equal((false, true), (seen.minionContainer.Active, seen.finalContainer.Active));
    }

    [Fact]
    public void Whoever_comes_late_sees_the_wings_of_the_machine_as_they_are()
    {
        var boss = Spawn<FactoryBoss>("Factory boss");
        var wings = Seen<FactoryBoss>().finalAnimator!;
        Act(boss.StartFinalPhase);
        for (int i = 0; i < 600 && wings.StateName != "Raised"; i++)
            worlds.Run(0.1);
        var late = worlds.AddClient<Hub>();
        worlds.Run(1);
        Assert.Equal("Raised", Seen<FactoryBoss>(late).finalAnimator!.StateName);
    }

    /// <summary>What lay between was over before it could be told.</summary>
    [Fact]
    public void The_machine_is_heard_to_do_the_same_twice()
    {
        const int chase = (int)FactoryBossFinalPhaseState.Chase;
        const int beam = (int)FactoryBossFinalPhaseState.MegaLaser;
        const int lastMissiles = 7 << 3;
        const int burns = 2 << 3;
        const int staggers = 1 << 7;
        var boss = Spawn<FactoryBoss>("Factory boss");
        var seen = Seen<FactoryBoss>();
        var heard = new List<string>();
        client.World.Sound.Posted += (name, _) => heard.Add(name);
        Act(boss.StartFinalPhase);
        worlds.Run(0.3);
        using var turn = client.World.Enter();
        double start = TimeManager.moment;
        foreach (int step in (int[])[chase | staggers, chase | staggers, beam | lastMissiles, beam | burns, beam])
            seen.SeeActivity(seen.activity with { Step = (byte)step, Start = start += 0.01 }, target: null);
        Assert.Single(heard, "Enemy_Laser_Boss_Laser_Beam_Ending");
        Assert.Equal(2, heard.Count(static name => name == "Enemy_Missile_Explosion"));
    }

    [Fact]
    public void The_launcher_lies_open()
    {
        var boss = Spawn<MissileLauncherBoss>("Missile launcher boss");
        var seen = Seen<MissileLauncherBoss>();
        Act(boss.Vulnerable);
        worlds.Run(0.3);
        Assert.All(seen.vulnerableStateColliders, static part => Assert.True(part.Active));
        Act(boss.MoveToPosition);
        worlds.Run(0.3);
        Assert.All(seen.vulnerableStateColliders, static part => Assert.False(part.Active));
    }

    [Fact]
    public void The_arms_of_the_maw_rise_and_burn()
    {
        var boss = Spawn<MawBoss>("Maw boss");
        var seen = Seen<MawBoss>();
        worlds.Run(8);
        Assert.All(seen.tentacles, static arm => Assert.False(arm.incapacitated));
        Act(boss.StopCycleAttack);
        Act(boss.Idle);
        Act(() => boss.tentacles.ForEach(static arm => arm.Flamethrower(null, TentacleMovementController.TentaclePosition.FlamethrowerMid)));
        worlds.Run(2);
        Assert.All(seen.tentacles, static arm => Assert.True(arm.claw!.flamethrowerParticles!.IsPlaying));
        Act(() => boss.tentacles.ForEach(static arm => arm.Incapacitate()));
        worlds.Run(0.5);
        Assert.All(seen.tentacles, static arm => Assert.True(arm.incapacitated));
    }

    /// <summary>They lash about after somebody, and some of what the server tells gets lost.</summary>
    [Fact]
    public void The_arms_of_the_maw_are_where_all_see_them()
    {
        const float Near = 1.5f;
        const float FastestTip = 320;
        const int Looks = 800;
        worlds.Network.Loss = 0.02f;
        var boss = Spawn<MawBoss>("Maw boss");
        var seen = Seen<MawBoss>();
        Somebody prey;
        using (server.World.Enter())
            prey = Somebody.Add(server.World, new Vector3(0, 200, 0));
        worlds.Run(8);
        Act(boss.StopCycleAttack);
        Act(() => boss.tentacles.ForEach(static arm => arm.Laser(laserFireDelay: 100)));
        var (gland, shown) = (boss.tentacles[0].weakpointMonitor!.weakPoints[1], seen.tentacles[0].weakpointMonitor!.weakPoints[1]);
        var pose = seen.tentacles[0].Get<NetworkPose>()!;
        var truth = new List<(double Time, Vector3 Place)>();
        int near = 0;
        for (int i = 0; i < Looks; i++)
        {
            prey.Position = Vector3.Transform(new Vector3(0, 200, 60), Quaternion.CreateFromAxisAngle(Vector3.UnitY, i / 100 * 2));
            worlds.Run(0.01);
            if (truth.Count > 0)
                Assert.True(Vector3.Distance(truth[^1].Place, gland.Position) < FastestTip * (server.Time - truth[^1].Time));
            truth.Add((server.Time, gland.Position));
            near += Vector3.Distance(truth.MinBy(moment => Math.Abs(moment.Time - pose.ShownTime)).Place, shown.Position) < Near ? 1 : 0;
        }
        Assert.True(near > Looks * 0.97, $"{near} of {Looks}");
    }

    private T Spawn<T>(string name) where T : GrappleEnemy
    {
        using var turn = server.World.Enter();
        var boss = SimplePool.Spawn(Cast.Bosses.Single(boss => boss.Name == name), new Vector3(0, 130, 0), Quaternion.Identity).Get<T>()!;
        for (int i = 0; i < 100 && boss.lifeCycleState != PlayerEntity.LifeCycleState.Active; i++)
            worlds.Run(0.1);
        worlds.Run(0.3);
        return boss;
    }

    private void SendAway()
    {
        foreach (var peer in (Hub[])[server, client])
        {
            using var turn = peer.World.Enter();
            LevelSettings.levelLoadedAsRetry = false;
        }
        Act(static () => EntityManager.Instance!.DespawnAllEnemies(silent: false));
    }

    private void Act(Action act)
    {
        using var turn = server.World.Enter();
        act();
    }

    private T Seen<T>() where T : class => Seen<T>(client);

    private static T Seen<T>(Hub peer) where T : class => peer.Objects.Select(static one => one.Get<T>()).First(static one => one is not null)!;

    private static bool Shows(Hub peer, Template? template) => Count(peer, template) > 0;

    private static int Count(Hub peer, Template? template) => peer.World.Roots.Count(root => root.Active && root.Template == template);

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Cast.Declare(Templates);
            World.Create("Registry").Add<EntityManager>();
            TestArena.SetLayers(World);
            // Who tries again sees no entrance.
            LevelSettings.levelLoadedAsRetry = true;
        }

        protected override GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
            Templates.IsShared(template) ? SimplePool.Spawn(template, position, rotation) : base.MakeObject(template, position, rotation);

        protected override void RemoveObject(GameObject spawned) => SimplePool.Despawn(spawned);
    }
}
