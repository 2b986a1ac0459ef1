using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class EnemyLifeTests : IDisposable
{
    private readonly TestArena arena = new();
    private readonly Template plain = new("Plain", static o => o.Add<GrappleEnemy>().healthMax = 10);

    public void Dispose() => arena.Dispose();

    [Theory]
    [InlineData(3, 1, 10)]
    [InlineData(4, 0, 10)]
    [InlineData(5, 0, 9)]
    public void A_shield_amount_takes_what_it_can(float damage, float shieldLeft, float healthLeft)
    {
        var enemy = TestArena.Spawn<GrappleEnemy>(plain);
        enemy.AddShield(2);
        enemy.AddShield(3);
        enemy.Damage(null, DamageTypes.Projectile, damage);
        Assert.Equal((shieldLeft, healthLeft), (enemy.shieldAmount, enemy.health));
    }

    [Fact]
    public void An_enemy_that_arrives_cannot_be_hurt_and_one_that_leaves_can_only_be_killed()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        grunt.veerChance = 0;
        grunt.Damage(null, DamageTypes.Projectile, 100);
        Assert.False(grunt.Kill(null, DamageTypes.Projectile, earnPoints: true));
        Assert.Equal(PlayerEntity.LifeCycleState.Activating, grunt.lifeCycleState);
        arena.Run(1);
        Assert.True(grunt.isAlive);
        Assert.Equal(Vector3.One, grunt.Object.LocalScale);

        grunt.Despawn(silent: false);
        grunt.Damage(null, DamageTypes.Projectile, 100);
        Assert.False(grunt.killed);
        Assert.True(grunt.Kill(null, DamageTypes.Projectile, earnPoints: true));
        Assert.False(grunt.Object.Active);
        Assert.Equal(100, arena.Score.enemyPoints);
    }

    [Fact]
    public void An_arrival_that_was_cut_short_does_not_reach_into_the_next_life()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        arena.Run(0.4f);
        grunt.Despawn(silent: true);
        arena.Run(0.1f);
        Assert.Same(grunt, TestArena.Spawn<Grunt>(GruntTemplates.Grunt));
        arena.Run(0.3f);
        Assert.Equal(PlayerEntity.LifeCycleState.Activating, grunt.lifeCycleState);
        arena.Run(1);
        Assert.True(grunt.isAlive);
    }

    [Fact]
    public void Who_arrives_while_others_still_do_takes_nothing_from_them()
    {
        var grunts = new List<Grunt>();
        for (int i = 0; i < 80; i++)
        {
            grunts.Add(TestArena.Spawn<Grunt>(GruntTemplates.Grunt, new Vector3(i * 20, 0, 0)));
            arena.World.Frame(1 / 60f);
        }
        arena.Run(2);
        Assert.All(grunts, static grunt => Assert.Equal(Vector3.One, grunt.Object.LocalScale));
    }

    [Fact]
    public void Without_a_show_or_a_body_an_enemy_still_arrives_and_dies()
    {
        var bare = new Template("Bare", static made =>
        {
            var enemy = made.Add<Grunt>();
            enemy.spawnEffectPrefab = new Template("No effect", static _ => { });
            enemy.veerChance = 1;
        });
        var grunt = TestArena.Spawn<Grunt>(bare);
        Assert.True(grunt.isAlive);
        grunt.Kill(null, DamageTypes.Projectile);
        arena.Run(0.1f);
        Assert.True(grunt.Object.Active && grunt.Position.Y < 0);
        arena.Run(0.5f);
        Assert.False(grunt.Object.Active);
    }

    [Theory]
    [InlineData(-1, true, false)]
    [InlineData(-1, false, true)]
    [InlineData(3, true, true)]
    public void A_dash_kills_only_whom_no_limit_protects(int maxMeleeDamage, bool isDash, bool survives)
    {
        var enemy = TestArena.Spawn<GrappleEnemy>(plain);
        enemy.maxMeleeDamage = maxMeleeDamage;
        arena.World.Create("Player").Add<Somebody>().Ram(enemy, Vector3.UnitZ, 100, isDash);
        Assert.Equal(survives, enemy.isAlive);
        Assert.Equal(survives ? 10 - (maxMeleeDamage < 0 ? 5 : maxMeleeDamage) : 0, enemy.health);
    }

    [Fact]
    public void Light_about_an_enemy_gets_no_outline()
    {
        foreach (var template in (Template[])[GruntTemplates.Grunt, ZombieGruntTemplate.Template, TrainingTargetTemplate.Template])
        {
            var living = SimplePool.Spawn(template).Find("Living")!;
            Assert.Equal(2, living.Find("Model")!.Get<MeshRenderer>()!.Materials.Count);
            Assert.Single(living.Find("Halo")!.Get<MeshRenderer>()!.Materials);
        }
    }

    [Fact]
    public void Spawning_out_ends_in_the_pool()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        arena.Run(1);
        grunt.Despawn(silent: false);
        Assert.True(grunt.Object.Active);
        arena.Run(1);
        Assert.False(grunt.Object.Active);
        Assert.Empty(arena.Registry.enemies);
        Assert.Equal(0, arena.World.Faults);
    }

    [Fact]
    public void Who_is_on_his_way_out_goes_on_when_the_arena_is_cleared_again()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt);
        arena.Run(1);
        arena.Registry.DespawnAllEnemies(silent: false);
        arena.Run(0.35f);
        float size = grunt.Object.LocalScale.X;
        arena.Registry.DespawnAllEnemies(silent: false);
        arena.Run(0.05f);
        Assert.InRange(grunt.Object.LocalScale.X, 0, size);
        arena.Run(0.1f);
        Assert.False(grunt.Object.Active);
    }

    [Fact]
    public void A_grunt_that_is_killed_in_flight_tumbles_on_before_it_bursts()
    {
        var grunt = TestArena.Spawn<Grunt>(GruntTemplates.Grunt, new Vector3(0, 50, 0));
        (grunt.veerChance, grunt.veerTime) = (1, 0.5f);
        arena.Run(1);
        grunt.movementController!.MoveToPosition(new Vector3(0, 50, 500));
        arena.Run(0.5f);
        var place = grunt.Position;
        grunt.Kill(null, DamageTypes.Projectile);
        Assert.Equal(100, arena.Score.enemyPoints);
        arena.Run(0.4f);
        Assert.True(grunt.Object.Active);
        Assert.InRange(Vector3.Distance(place, grunt.Position), 4, 12);
        arena.Run(0.2f);
        Assert.False(grunt.Object.Active);
        arena.Run(2);
        Assert.Same(grunt, TestArena.Spawn<Grunt>(GruntTemplates.Grunt));
        Assert.True(grunt.rigidbody!.Kinematic);
    }

    [Fact]
    public void Weak_points_protect_the_whole_until_the_last_is_gone()
    {
        var boss = TestArena.Spawn<GrappleEnemy>(new Template("Boss", static o =>
        {
            var enemy = o.Add<GrappleEnemy>();
            enemy.healthMax = 5;
            o.Add<WeakpointMonitor>();
            for (int i = 0; i < 2; i++)
                new GameObject("Point", o).Add<Weakpoint>().destroyOnDeath = false;
        }));
        int fallen = 0;
        int all = 0;
        boss.weakpointMonitor!.onWeakpointDestroyed.Add(() => fallen++);
        boss.weakpointMonitor.onAllWeakpointsDestroyed.Add(() => all++);
        arena.Run(0.1f);
        foreach (var point in boss.weakpointMonitor.weakPoints.ToArray())
        {
            boss.Damage(null, DamageTypes.Projectile, 1);
            Assert.Equal(5, boss.health);
            point.Damage(boss, DamageTypes.Projectile, 1);
        }
        boss.Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal((4, 2, 1), (boss.health, fallen, all));
    }
}
