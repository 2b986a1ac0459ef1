namespace Vorax.Tests;

public sealed class EntityTests : IDisposable
{
    private readonly World world = new();
    private readonly EntityManager registry;

    public EntityTests()
    {
        registry = world.Create("Registry").Add<EntityManager>();
        world.Create("Time").Add<TimeManager>();
    }

    public void Dispose()
    {
        Assert.Equal(0, world.Faults);
        world.Dispose();
    }

    private sealed class Target : ObjectiveEntity;

    private static readonly Template TargetTemplate = new("Target", made => made.Add<Target>().healthMax = 10);

    private static readonly Template EnemyTemplate = new("Enemy", made => made.Add<GrappleEnemy>());

    private static Target Spawn() => SimplePool.Spawn(TargetTemplate)!.Get<Target>()!;

    [Fact]
    public void Damage_is_held_to_the_health_that_is_left_and_kills_once()
    {
        var target = Spawn();
        var heard = new List<string>();
        registry.OnDamageReported += (_, _, type, damage, _) => heard.Add($"{type} {damage}");
        registry.OnKillReported += (_, _, type, _) => heard.Add($"killed by {type}");
        target.Damage(null, DamageTypes.Laser, 4);
        target.Damage(null, DamageTypes.Projectile, 25);
        target.Damage(null, DamageTypes.Projectile, 1);
        target.Kill(null, DamageTypes.System);
        Assert.Equal(["Laser 4", "Projectile 6", "killed by Projectile"], heard);
    }

    [Theory]
    [InlineData(PlayerEntity.LifeCycleState.Activating, false)]
    [InlineData(PlayerEntity.LifeCycleState.Deactivating, false)]
    [InlineData(PlayerEntity.LifeCycleState.Active, true)]
    public void Only_what_is_invulnerable_or_out_of_play_escapes_damage(PlayerEntity.LifeCycleState state, bool invulnerable)
    {
        var target = Spawn();
        target.lifeCycleState = state;
        target.invulnerable = invulnerable;
        target.Damage(null, DamageTypes.Projectile, 5);
        Assert.Equal(10, target.health);
    }

    [Fact]
    public void A_new_life_forgets_the_last_one()
    {
        var target = Spawn();
        target.SetOwner(Spawn());
        target.Kill(null, DamageTypes.Other);
        SimplePool.Despawn(target.Object);
        Assert.DoesNotContain(target, registry.objectives);

        var again = Spawn();
        Assert.Same(target, again);
        Assert.Equal((10f, false, (PlayerEntity)again), (again.health, again.killed, again.owner));
    }

    [Fact]
    public void One_enemy_too_many_sends_the_oldest_away_and_counts_it_once()
    {
        registry.cappedEnemies.Add(new CappedEnemy { enemy = EnemyTemplate, cap = 3, cost = 2 });
        registry.capEnemies = EnemyCapStyle.HaltSpawnWave;
        var spawned = new List<GrappleEnemy>();
        for (int i = 0; i < 4; i++)
        {
            spawned.Add(SimplePool.Spawn(EnemyTemplate)!.Get<GrappleEnemy>()!);
            world.Frame(0.02f);
        }
        Assert.False(spawned[0].Object.Active);
        Assert.Equal(3, registry.enemies.Count);
        Assert.Equal((3, 6), (registry.cappedEnemies[0].count, registry.currentEnemyPerformanceCost));
        registry.DespawnAllEnemies(silent: true);
        Assert.Equal((0, 0), (registry.cappedEnemies[0].count, registry.currentEnemyPerformanceCost));
    }

    /// <summary>He would neither come nor leave, and the wave would wait for him.</summary>
    [Theory]
    [InlineData(EnemyCapStyle.HaltSpawnWave, 3, 100)]
    [InlineData(EnemyCapStyle.DespawnOldest, 0, 6)]
    public void Of_a_group_that_is_too_large_none_is_sent_away_as_he_arrives(EnemyCapStyle style, int cap, int budget)
    {
        registry.maxEnemyPerformanceCost = budget;
        registry.cappedEnemies.Add(new CappedEnemy { enemy = EnemyTemplate, cap = cap, cost = 2 });
        registry.capEnemies = style;
        for (int i = 0; i < 5; i++)
            Assert.True(SimplePool.Spawn(EnemyTemplate)!.Active);
        Assert.Equal(3, registry.enemies.Count);
        registry.DespawnAllEnemies(silent: true);
        registry.maxEnemyPerformanceCost = 100;
    }

    [Fact]
    public void Nobody_hears_of_a_missile_that_has_gone_or_has_yet_to_come()
    {
        int heard = 0;
        registry.OnMissileTurned += _ => heard++;
        var missile = SimplePool.Spawn(EnemyTemplate)!.Get<GrappleEnemy>()!;
        registry.ReportTurn(missile);
        registry.UnregisterEnemy(missile);
        registry.ReportTurn(missile);
        Assert.Equal(1, heard);
        registry.RegisterEnemy(missile);
    }
}
