namespace Vorax.Tests;

public sealed class FactoryBossTests : IDisposable
{
    private const int Turrets = 4;

    private static readonly Template Turret = new("Turret", static root => root.Add<FactoryBossGun>());
    private static readonly Template Minion = new("Minion", static root => root.Add<GrappleEnemy>());

    private static readonly Template Dome = new("Dome", static root =>
    {
        var shield = root.Add<EnemyShield>();
        (shield.canRevive, shield.invulnerable) = (false, true);
    });

    private readonly TestArena arena = new();

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        arena.Dispose();
    }

    private static FactoryBoss Spawn(Template? shield) => TestArena.Spawn<FactoryBoss>(new Template("Works", root =>
    {
        root.Add<MovementController>();
        var boss = root.Add<FactoryBoss>();
        boss.minionContainer = new GameObject("Works", root);
        boss.finalContainer = new GameObject("Machine", root);
        boss.healthMax = 70;
        boss.gunSpawnCount = Turrets;
        boss.gunPrefabs = [Turret];
        boss.minionPrefabsWaves = [[Minion, Minion], [Minion]];
        boss.projectileShieldPrefab = shield;
    }));

    private void ShootTurrets(int count)
    {
        foreach (var turret in arena.Registry.enemies.OfType<FactoryBossGun>().Take(count).ToArray())
            turret.Damage(null, DamageTypes.Projectile, turret.health);
    }

    private static void Shoot(GrappleEnemy enemy, float damage) => enemy.Damage(null, DamageTypes.Projectile, damage);

    [Fact]
    public void It_opens_with_the_last_turret_and_shuts_after_more_than_a_slice()
    {
        var boss = Spawn(Dome);
        Shoot(boss, 10);
        ShootTurrets(Turrets - 1);
        Assert.Equal((FactoryBossPhases.Projectiles, 1, 120f), (boss.factoryBossPhase, boss.remainingGuns, boss.health));
        ShootTurrets(1);
        Assert.Equal((FactoryBossPhases.Minions, 2), (boss.factoryBossPhase, arena.Registry.enemies.Count(static enemy => enemy.GetType() == typeof(GrappleEnemy))));
        Shoot(boss, 40);
        Assert.Equal(FactoryBossPhases.Minions, boss.factoryBossPhase);
        Shoot(boss, 1);
        Assert.Equal((FactoryBossPhases.Projectiles, Turrets), (boss.factoryBossPhase, boss.remainingGuns));
        Assert.Equal(Turrets, arena.Registry.enemies.OfType<FactoryBossGun>().Count());
    }

    [Fact]
    public void Its_last_slice_frees_the_machine_and_nothing_is_left_of_that()
    {
        var boss = Spawn(Dome);
        ShootTurrets(Turrets);
        Shoot(boss, 500);
        Assert.Equal((FactoryBossPhases.FinalTransition, 70f, true), (boss.factoryBossPhase, boss.health, boss.invulnerable));
        arena.Run(5);
        Assert.Equal((FactoryBossPhases.Final, false, true), (boss.factoryBossPhase, boss.minionContainer.Active, boss.finalContainer.Active));
        arena.Run(12);
        Shoot(boss, 500);
        Assert.False(boss.isAlive);
        // Whoever clears the arena lets it burst.
        boss.Despawn(silent: false);
        arena.Run(2);
        Assert.True(boss.Object.Active);
        arena.Run(2);
        Assert.False(boss.Object.Active);
        Assert.Empty(arena.Registry.shields);
        Assert.DoesNotContain(arena.Registry.enemies, static enemy => enemy is FactoryBossGun or FactoryBoss);
    }

    [Fact]
    public void Without_a_shield_it_can_still_be_beaten()
    {
        var boss = Spawn(shield: null);
        arena.Run(0.1f);
        Assert.Equal(FactoryBossPhases.Minions, boss.factoryBossPhase);
    }

    [Theory]
    [InlineData(LevelSettings.Difficulty.Normal, 120)]
    [InlineData(LevelSettings.Difficulty.Hard, 300)]
    public void Difficulty_adds_slices(LevelSettings.Difficulty difficulty, float health)
    {
        LevelSettings.difficulty = difficulty;
        Assert.Equal(health, Spawn(Dome).healthMax);
    }
}
