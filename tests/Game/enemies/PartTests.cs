using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class PartTests : IDisposable
{
    private static readonly Template Segment = new("Segment", static o => o.Add<Weakpoint>());

    /// <summary>One part vanishes when it is shot off, the other stays as a wreck.</summary>
    private static readonly Template Boss = new("Boss", static o =>
    {
        o.Add<GrappleEnemy>().healthMax = 5;
        o.Add<WeakpointMonitor>();
        new GameObject("Antenna", o).Add<Weakpoint>();
        new GameObject("Gun", o).Add<Weakpoint>().destroyOnDeath = false;
    });

    private readonly TestArena arena = new();

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    private GrappleEnemy SpawnBoss()
    {
        var boss = TestArena.Spawn<GrappleEnemy>(Boss);
        arena.Run(0.1f);
        return boss;
    }

    private static Weakpoint[] PartsOf(GrappleEnemy boss) => [.. boss.weakpointMonitor!.weakPoints];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Parts_leave_with_their_carrier_and_are_whole_when_it_returns(bool bySweep)
    {
        var boss = SpawnBoss();
        var parts = PartsOf(boss);
        foreach (var part in parts)
            part.Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal([false, true], parts.Select(static part => part.Object.Active));
        if (bySweep)
            arena.Registry.DespawnAllEnemies(silent: true);
        else
            boss.Kill(null, DamageTypes.Projectile);
        Assert.Empty(arena.Registry.enemies);
        arena.Run(0.1f);

        Assert.Same(boss, SpawnBoss());
        Assert.Equal(parts, PartsOf(boss));
        Assert.All(parts, part => Assert.Equal((true, true, boss), (part.isAlive, part.Object.Active, part.owner)));
        Assert.Equal(3, arena.Registry.enemies.Count);
    }

    [Fact]
    public void Who_spares_a_carrier_spares_its_parts()
    {
        var boss = SpawnBoss();
        TestArena.Spawn<GrappleEnemy>(Segment);
        arena.Registry.DespawnAllEnemies(boss, silent: true);
        Assert.Equal([boss, .. PartsOf(boss)], arena.Registry.enemies);
        Assert.Equal(2, boss.weakpointMonitor!.remainingWeakPointCount);
    }

    [Fact]
    public void Parts_that_were_shot_off_grow_back_in_the_fight()
    {
        var boss = SpawnBoss();
        var parts = PartsOf(boss);
        foreach (var part in parts)
            part.Kill(null, DamageTypes.Projectile);
        boss.weakpointMonitor!.ResetWeakPoints();
        Assert.All(parts, part => Assert.Equal((true, true, boss), (part.isAlive, part.Object.Active, part.owner)));
        boss.Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal(5, boss.health);
    }

    [Fact]
    public void Parts_of_a_dead_carrier_that_still_burns_earn_nothing()
    {
        var boss = SpawnBoss();
        boss.destroyOnDeath = false;
        boss.Kill(null, DamageTypes.Projectile);
        long points = arena.Score.enemyPoints;
        Assert.All(PartsOf(boss), static part => Assert.False(part.Kill(null, DamageTypes.Projectile, earnPoints: true)));
        Assert.Equal(points, arena.Score.enemyPoints);
        boss.destroyOnDeath = true;
    }

    [Fact]
    public void Segments_go_back_to_their_pool_and_serve_another_body()
    {
        var first = SpawnBoss();
        var segment = SimplePool.Spawn(Segment, first.Object).Get<Weakpoint>()!;
        first.weakpointMonitor!.Initialize(null);
        arena.Run(0.1f);
        int lost = 0;
        first.weakpointMonitor.onWeakpointDestroyed.Add(() => lost++);
        Assert.Contains(segment, first.weakpointMonitor.weakPoints);

        var second = SpawnBoss();
        SimplePool.Despawn(segment.Object);
        Assert.Same(segment.Object, SimplePool.Spawn(Segment, second.Object));
        second.weakpointMonitor!.Initialize(null);
        arena.Run(0.1f);
        Assert.Equal((2, 3), (first.weakpointMonitor.remainingWeakPointCount, second.weakpointMonitor.remainingWeakPointCount));
        segment.Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal(0, lost);

        var left = SimplePool.Spawn(Segment, second.Object);
        second.Despawn(silent: true);
        Assert.Null(left.Parent);
        Assert.DoesNotContain(left.Get<GrappleEnemy>()!, arena.Registry.enemies);
    }

    [Fact]
    public void The_bullet_that_breaks_the_shield_of_a_weak_point_leaves_the_point_whole()
    {
        var point = TestArena.Spawn<Weakpoint>(new Template("Point", static o =>
        {
            o.Layer = Layers.Enemy;
            o.Add<Body>().Kinematic = true;
            o.Add<SphereCollider>().Radius = 1;
            o.Add<Weakpoint>();
        }), new Vector3(0, 0, 20));
        point.CreateShield(Shields.Bubble);
        var shield = point.activeShield!;
        var gun = arena.World.Create("Gun").Add<Gun>();
        gun.gunBarrelTransforms.Add(gun.Object);
        gun.bulletSettings = new BulletSettings { hitMask = Layers.Mask(Layers.Enemy), range = 100, damage = shield.healthMax };
        gun.FireBullets();
        Assert.Equal((true, true, null), (shield.killed, point.isAlive, point.activeShield));
        arena.Run(1);
        gun.FireBullets();
        Assert.False(point.isAlive);
    }
}
