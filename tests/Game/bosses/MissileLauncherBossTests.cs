using Vorax.Content.Bosses;
using static Vorax.Bosses.MissileLauncherBossStates;

namespace Vorax.Tests;

public sealed class MissileLauncherBossTests : IDisposable
{
    private static readonly Template Template = BossCatalogue.All.Single(static kind => kind.Name == "missile").Level.bossSpawnDefinition!.entityPrefab!;

    private readonly TestArena arena = new();

    // Who tries again sees no entrance.
    public MissileLauncherBossTests() => LevelSettings.levelLoadedAsRetry = true;

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        LevelSettings.levelLoadedAsRetry = false;
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        arena.Dispose();
    }

    private MissileLauncherBoss Spawn()
    {
        var boss = TestArena.Spawn<MissileLauncherBoss>(Template, new Vector3(0, 120, 0));
        arena.Run(0.2f);
        return boss;
    }

    private static void Hit(GrappleEnemy victim, float damage) => victim.Damage(null, DamageTypes.Projectile, damage);

    private static void ShootOff(MissileLauncherBoss boss, int guns)
    {
        foreach (var gun in boss.weakpointMonitor!.remainingWeakPoints.Take(guns).ToArray())
            Hit(gun, 100);
    }

    [Fact]
    public void Its_guns_open_it_its_pain_closes_it_and_its_grunts_keep_it_closed()
    {
        var boss = Spawn();
        Hit(boss, 10);
        ShootOff(boss, 3);
        Hit(boss, 10);
        Assert.Equal((boss.healthMax, DwarfStarMissiles), (boss.health, boss.bossState));

        ShootOff(boss, 1);
        Assert.Equal(Vulnerable, boss.bossState);
        Hit(boss, boss.vulnerableStateDamageThreshold - 0.5f);
        Assert.Equal(Vulnerable, boss.bossState);
        Hit(boss, 0.5f);
        Assert.Equal((MissileBarrage, 6), (boss.bossState, boss.spawnedMinions));
        float health = boss.health;
        arena.Run(1);
        Hit(boss, 10);
        Assert.Equal(health, boss.health);

        foreach (var grunt in arena.Registry.enemies.OfType<Grunt>().ToArray())
            grunt.Despawn(silent: true);
        Assert.Equal(MissileLauncherBossStates.RegenerateGuns, boss.bossState);
        arena.Run(4);
        Assert.Equal(4, boss.weakpointMonitor!.remainingWeakPointCount);
    }

    /// <summary>Only those who are good at it hurt it in time, but nobody has to wait for ever.</summary>
    [Theory]
    [InlineData(LevelSettings.Difficulty.Easy, 30, Vulnerable)]
    [InlineData(LevelSettings.Difficulty.Normal, 9.8f, Vulnerable)]
    [InlineData(LevelSettings.Difficulty.Normal, 10.2f, MissileBarrage)]
    [InlineData(LevelSettings.Difficulty.Hard, 5.2f, MissileBarrage)]
    public void It_lies_open_for_a_while(LevelSettings.Difficulty difficulty, float seconds, MissileLauncherBossStates then)
    {
        LevelSettings.difficulty = difficulty;
        var boss = Spawn();
        ShootOff(boss, 4);
        arena.Run(seconds);
        Assert.Equal(then, boss.bossState);
    }

    [Fact]
    public void Who_shoots_at_its_hull_is_shown_its_guns()
    {
        var boss = Spawn();
        var marks = boss.weakpointMonitor!.remainingWeakPoints.Select(static gun => gun.threatIndicatorAnimator!.Object.Find("Light")!).ToArray();
        Assert.DoesNotContain(marks, static light => light.Active);
        Hit(boss, 1);
        arena.Run(0.05f);
        Assert.All(marks, static light => Assert.True(light.Active));
    }

    [Fact]
    public void The_last_blow_ends_it_once_and_leaves_nothing()
    {
        var boss = Spawn();
        ShootOff(boss, 4);
        int deaths = 0;
        boss.OnDeath += (_, _, _) => deaths++;
        Hit(boss, 1000);
        Assert.Equal(0, boss.spawnedMinions);
        Assert.False(boss.Kill(null, DamageTypes.Projectile, earnPoints: true));
        arena.Run(8);
        Assert.Equal(1, deaths);
        Assert.False(boss.Object.Active);
        Assert.Empty(arena.Registry.enemies);
    }

    /// <summary>Whatever it does, and however it is torn out of it, it flies as before afterwards.</summary>
    [Fact]
    public void No_state_leaves_anything_behind()
    {
        var boss = Spawn();
        boss.MoveToPosition();
        var before = Traits();
        foreach (var act in (Action[])[boss.StingerMissiles, boss.BigMissile, boss.Vulnerable, Ram, Orbit, ReturnToArena, () => boss.MissileBarrage(1), () => boss.DwarfStarMissiles(2)])
        {
            act();
            arena.Run(2);
            boss.RegenerateGuns();
            Assert.Equal(before, Traits());
        }

        void Ram() => boss.Begin(MissileLauncherBossStates.Ram, new RamState(boss));

        void Orbit() => boss.Begin(MissileLauncherBossStates.Orbit, new OrbitState(boss));

        void ReturnToArena() => boss.Begin(MissileLauncherBossStates.Orbit, new ReturnToArena(boss, boss.NextAttack));

        (float, float, float, float, bool, bool, bool) Traits()
        {
            var flight = boss.movementController!;
            var settings = flight.movementSettings;
            return (settings.moveSpeed, settings.acceleration, settings.rotationSpeed, flight.moveSpeedMultiplier, settings.lookAtEnemyDirection, settings.moveTowardsForward, boss.invulnerable);
        }
    }

    /// <summary>It is as large as a house, and players look at it as they shoot off its last gun.</summary>
    [Fact]
    public void Whatever_ends_its_flight_it_brakes_before_it_hangs_still()
    {
        var boss = Spawn();
        foreach (var end in (Action[])[boss.Vulnerable, boss.RegenerateGuns, Leave])
        {
            boss.MoveToPosition();
            arena.Run(1);
            var place = boss.Position;
            end();
            arena.Run(0.1f);
            Assert.InRange(Vector3.Distance(place, boss.Position), 0.5f, 5);
            arena.Run(1.5f);
            place = boss.Position;
            arena.Run(0.1f);
            Assert.Equal(place, boss.Position);
        }

        void Leave()
        {
            LevelSettings.levelLoadedAsRetry = false;
            boss.SpawnOut();
        }
    }

    [Fact]
    public void A_gun_that_is_gone_leaves_its_place_in_the_salvo_empty()
    {
        var boss = Spawn();
        Hit(boss.leftDwarfStarGun!.weakPoint, 100);
        boss.DwarfStarMissiles(6);
        var fired = new HashSet<float>();
        for (int i = 0; i < 70; i++)
        {
            arena.Run(0.1f);
            fired.UnionWith(arena.Registry.enemies.OfType<Missile>().Select(static missile => missile.birthTime));
        }
        Assert.Equal(3, fired.Count);
    }
}
