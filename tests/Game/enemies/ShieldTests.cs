using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class ShieldTests : IDisposable
{
    private readonly TestArena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_bubble_follows_its_carrier_lets_his_shots_out_and_goes_with_him()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        arena.Run(1);
        grunt.CreateShield(Shields.Bubble);
        var bubble = grunt.activeShield!;
        grunt.CreateShield(Shields.Bubble);
        Assert.Same(bubble, grunt.activeShield);
        Assert.Contains(bubble.shieldColliders[0], grunt.guns[0].collidersToIgnore);
        grunt.Object.SetPose(new Vector3(5, 6, 7), Quaternion.Identity);
        arena.World.Frame(1 / 60f);
        Assert.True(Vector3.Distance(grunt.Position, bubble.Position) < 0.5f);

        grunt.Despawn(silent: true);
        Assert.False(bubble.Object.Active);
        Assert.Null(grunt.activeShield);
        Assert.Empty(grunt.guns[0].collidersToIgnore);
        Assert.Empty(arena.Registry.shields);
    }

    [Fact]
    public void Fire_that_runs_through_a_flock_passes_under_a_shield()
    {
        GrappleEnemy[] flock =
        [
            TestArena.Spawn<Grunt>(GruntTemplates.Grunt, Vector3.Zero),
            TestArena.Spawn<Grunt>(GruntTemplates.GuardedGrunt, new Vector3(8, 0, 0)),
            TestArena.Spawn<Grunt>(GruntTemplates.Grunt, new Vector3(80, 0, 0)),
        ];
        arena.Run(1);
        Assert.NotNull(flock[1].activeShield);
        flock[0].Kill(null, DamageTypes.Projectile);
        arena.Run(1.5f);
        Assert.Equal([false, false, true], flock.Select(static enemy => enemy.isAlive));
    }

    [Fact]
    public void A_broken_shield_grows_back_and_a_new_blow_makes_it_wait_anew()
    {
        var shield = TestArena.Spawn<EnemyShield>(new Template("Shield", static o =>
        {
            o.Add<SphereCollider>();
            o.Add<EnemyShield>().initialReviveHealth = 2;
        }));
        var collider = shield.Get<SphereCollider>()!;
        shield.Damage(null, DamageTypes.Projectile, 100);
        Assert.False(collider.Enabled);
        arena.Run(4);
        shield.Kill(null, DamageTypes.Other);
        arena.Run(4);
        Assert.True(shield.killed);
        arena.Run(1.1f);
        Assert.Equal((false, 2, true), (shield.killed, shield.health, collider.Enabled));
    }

    [Fact]
    public void Cells_that_look_away_from_the_target_vanish()
    {
        GameObject[] cells = [.. new Vector3[] { new(0, 0, 1), new(1, 0, 0), new(0, 0, -1) }.Select(static place =>
        {
            var cell = new GameObject("Cell") { LocalPosition = place, LocalScale = new Vector3(2) };
            cell.Add<MeshRenderer>();
            return cell.Enter();
        })];
        var target = arena.World.Create("Target");
        target.Position = new Vector3(0, 0, 50);
        var shield = new ShieldCells(cells, coverageBase: 0.5f, coverageExp: 1);
        shield.Measure(Vector3.Zero, target);
        shield.Show();
        Assert.Equal([true, true, false], cells.Select(static cell => cell.ActiveSelf));
        Assert.Equal(2.2f, cells[0].LocalScale.X, 0.001f);
        Assert.Equal(1.2f, cells[1].LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_wall_of_cells_closes_around_its_carrier_and_comes_back_whole()
    {
        var wall = TestArena.Spawn<EnemyShield>(Shields.Wall);
        var cells = wall.Object.Children.Where(static child => child.Name.StartsWith("Shield Cell")).ToList();
        var corners = cells.ConvertAll(static cell => cell.Get<MeshRenderer>()!.Mesh!.Triangles.Length / 3);
        Assert.Equal((12, 80), (corners.Count(static count => count == 5), corners.Count(static count => count == 6)));
        Assert.Equal("Shield Cell 92", cells[^1].Name);
        Assert.All(cells, static cell => Assert.InRange(Vector3.Dot(cell.Forward, Vector3.Normalize(cell.Position)), 0.99f, 1.01f));
        // All cells together have about the surface of the ball.
        float surface = cells.Sum(static cell => 2.6f * cell.LocalScale.X * cell.LocalScale.X);
        Assert.InRange(surface / MathF.PI, 0.9f, 1.1f);

        SimplePool.Despawn(wall.Object);
        Assert.Same(wall, TestArena.Spawn<EnemyShield>(Shields.Wall));
        Assert.All(cells, cell => Assert.True(cell.Active && cell.Parent == wall.Object));
    }

    [Fact]
    public void Weak_points_are_safe_until_their_owner_has_arrived()
    {
        var arrival = SpawnEffects.Make("Boss Arrival", Color.White, Color.White);
        var owner = TestArena.Spawn<GrappleEnemy>(new Template("Boss", o =>
        {
            o.Add<GrappleEnemy>().spawnEffectPrefab = arrival;
            o.Add<WeakpointMonitor>();
            new GameObject("Point", o).Add<Weakpoint>().destroyOnDeath = false;
        }));
        arena.Run(0.3f);
        var point = owner.weakpointMonitor!.weakPoints[0];
        point.Damage(null, DamageTypes.Projectile, 1);
        Assert.False(point.killed);
        arena.Run(1);
        point.Damage(null, DamageTypes.Projectile, 1);
        Assert.True(point.killed);
    }

    [Fact]
    public void Rage_lasts_as_long_as_its_last_cause()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        var (first, second) = (new RageBuff(grunt, grunt), new RageBuff(grunt, grunt));
        first.Destroy();
        Assert.Equal((2.5f, 1.5f), (grunt.guns[0].attackSpeedMultiplier, grunt.movementController!.moveSpeedMultiplier));
        second.Destroy();
        Assert.Equal((1, 1), (grunt.guns[0].attackSpeedMultiplier, grunt.movementController.moveSpeedMultiplier));

        var snake = TestArena.Spawn<GrappleEnemy>(new Template("Snake", static o =>
        {
            o.Add<SnakeMovementController>();
            o.Add<GrappleEnemy>();
        }));
        var rage = new RageBuff(snake, snake);
        Assert.Equal(3, snake.Get<SnakeMovementController>()!.slitherSpeedMultipler);
        rage.Destroy();
        Assert.Equal(1, snake.Get<SnakeMovementController>()!.slitherSpeedMultipler);

        grunt.healthMax = 10;
        grunt.health = 8;
        var more = new HealthMaxBuff(grunt, 5);
        Assert.Equal((13, 15, 5), (grunt.health, grunt.healthMax, grunt.buffedHealth));
        grunt.health = 14;
        more.Destroy();
        Assert.Equal((10, 10), (grunt.health, grunt.healthMax));
    }
}
