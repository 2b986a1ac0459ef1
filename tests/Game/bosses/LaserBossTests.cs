using Vorax.Content.Enemies;

namespace Vorax.Tests;

public sealed class LaserBossTests : IDisposable
{
    private const float Speed = 40;

    private static readonly Template Beam = new("Beam", static _ => { });

    private static readonly Template Minion = new("Minion", static root => root.Add<GrappleEnemy>());

    private static readonly Template Boss = new("Boss", static root =>
    {
        var boss = root.Add<LaserBoss>();
        boss.healthMax = 100;
        boss.rammingShieldPrefab = boss.limbShieldPrefab = Shields.Bubble;
        boss.laserProjectilePrefab = Beam;
        boss.spawnDuringWallOfDeath = [Minion, null, Minion];
        root.Add<MovementController>().movementSettings = new() { moveSpeed = Speed, acceleration = 7, positionReachedRange = 5 };
        for (int i = 0; i < 2; i++)
        {
            var limb = new GameObject("Limb", root).Add<LaserBossLimb>();
            limb.neckBone = new GameObject("Neck", limb.Object);
            limb.laserProjectilePrefab = Beam;
            limb.destroyOnDeath = false;
        }
    });

    private readonly TestArena arena = new();
    private readonly LaserBoss boss;

    public LaserBossTests()
    {
        boss = TestArena.Spawn<LaserBoss>(Boss);
        arena.Run(0.1f);
    }

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    private int Beams => arena.World.Roots.Count(static root => root.Active && root.Name.StartsWith("Beam", StringComparison.Ordinal));

    private void ShootOffLimbs()
    {
        foreach (var limb in boss.limbs)
            limb.Damage(null, DamageTypes.Projectile, limb.health);
    }

    private void Hit(int times, float damage = 1)
    {
        for (int i = 0; i < times; i++)
            boss.Damage(null, DamageTypes.Projectile, damage);
    }

    [Fact]
    public void Only_without_arms_it_can_be_hurt_and_after_enough_hits_it_grows_them_again()
    {
        Hit(30);
        Assert.Equal((100, 25), (boss.health, boss.remainingCycleDamage));
        ShootOffLimbs();
        Assert.Equal(LaserBossStates.MegaLaser, boss.laserBossState);
        Hit(24, damage: 0.5f);
        Assert.Equal((LaserBossStates.MegaLaser, 88), (boss.laserBossState, boss.health));
        Hit(1);
        Assert.Equal((LaserBossStates.ConeOfDeath, 2, 2), (boss.laserBossState, boss.remainingLimbs, boss.remainingSpawnedEnemies));
        Hit(5);
        Assert.Equal(87, boss.health);
        Assert.All(boss.limbs, static limb => Assert.True(limb is { isAlive: true, invulnerable: true, activeShield: not null }));
    }

    [Fact]
    public void Whoever_it_calls_belongs_where_it_does_and_leaves_with_it()
    {
        var elsewhere = new Ground();
        var other = elsewhere.Spawn(Boss, new Vector3(500, 0, 0), Quaternion.Identity)!.Get<LaserBoss>()!;
        arena.Run(0.1f);
        boss.SpawnEnemies();
        other.SpawnEnemies();
        Assert.Equal(3, elsewhere.enemyCount);
        other.Kill(null, DamageTypes.Projectile);
        arena.Run(0.1f);
        Assert.Equal((0, 0, 2), (elsewhere.enemyCount, other.remainingSpawnedEnemies, boss.remainingSpawnedEnemies));
    }

    [Fact]
    public void Its_cone_of_beams_ends_with_the_last_minion()
    {
        boss.ConeOfDeath();
        arena.Run(0.1f);
        foreach (var minion in arena.Registry.enemies.Where(static enemy => enemy.Object.Name.StartsWith("Minion", StringComparison.Ordinal)).ToArray())
            minion.Kill(null, DamageTypes.Projectile);
        arena.Run(0.1f);
        Assert.Equal(LaserBossStates.MoveThenShoot, boss.laserBossState);
        Assert.All(boss.limbs, static limb => Assert.True(limb is { invulnerable: false, activeShield: null }));
    }

    [Fact]
    public void It_gets_worse_by_one_stage_with_each_hit()
    {
        ShootOffLimbs();
        Hit(1, damage: 90);
        Assert.Equal((LaserBossDifficulty.Damaged, Speed + 10), (boss.laserBossDifficulty, boss.movementController!.movementSettings.moveSpeed));
        Hit(2);
        Assert.Equal((LaserBossDifficulty.LastStand, Speed + 20), (boss.laserBossDifficulty, boss.movementController!.movementSettings.moveSpeed));
    }

    [Fact]
    public void A_ram_that_is_cut_short_leaves_nothing_behind()
    {
        var flight = boss.movementController!.movementSettings;
        float turning = flight.rotationSpeed;
        boss.ShieldRam();
        arena.Run(3);
        Assert.NotNull(boss.activeShield);
        Assert.NotEqual(Speed, flight.moveSpeed);
        ShootOffLimbs();
        boss.Weakened();
        Assert.Equal((Speed, 7, turning, null), (flight.moveSpeed, flight.acceleration, flight.rotationSpeed, boss.activeShield));
    }

    [Fact]
    public void Every_attack_can_follow_every_other()
    {
        Action[] attacks = [boss.MoveThenShoot, boss.ShieldRam, boss.MoveThenMegaLaser, boss.MegaLaser, boss.ConeOfDeath, boss.Weakened,
            () => boss.Begin(LaserBossStates.WallOfDeath, new WallOfDeath(boss))];
        foreach (var first in attacks)
        {
            foreach (var second in attacks)
            {
                first();
                arena.Run(0.3f);
                second();
            }
        }
        boss.Idle();
        arena.Run(1.5f);
        Assert.Equal((Speed, 0, 0), (boss.movementController!.movementSettings.moveSpeed, boss.spinSpeed, Beams));
    }

    [Fact]
    public void An_arm_that_is_shot_off_burns_no_more()
    {
        boss.ChargeLimbs(0, endless: true, LaserBossLimbAttack.OutwardInward, repeatTime: 2);
        arena.Run(1.95f);
        Assert.Equal((0, -15), (Beams, MathF.Round(boss.limbs[0].neckAngleZ)));
        arena.Run(0.3f);
        Assert.Equal(2, Beams);
        boss.limbs[0].Kill(null, DamageTypes.Projectile);
        boss.limbs[0].FireLaser(endless: true, LaserBossLimbAttack.None, 0);
        arena.Run(2.5f);
        Assert.Equal(1, Beams);
        boss.StopLimbs();
        Assert.Equal(0, Beams);
    }

    [Fact]
    public void It_flies_as_fast_as_ever_in_its_next_life()
    {
        ShootOffLimbs();
        Hit(1, damage: 90);
        boss.Kill(null, DamageTypes.Projectile);
        boss.Kill(null, DamageTypes.Projectile);
        Assert.Empty(arena.Registry.enemies);
        var again = TestArena.Spawn<LaserBoss>(Boss);
        Assert.Same(boss, again);
        Assert.Equal((Speed, 100, LaserBossDifficulty.NoDamage), (again.movementController!.movementSettings.moveSpeed, again.health, again.laserBossDifficulty));
        arena.Run(0.1f);
        Assert.Equal((2, LaserBossStates.MoveThenShoot), (again.remainingLimbs, again.laserBossState));
    }
}
