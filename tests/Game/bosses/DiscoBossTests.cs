namespace Vorax.Tests;

public sealed class DiscoBossTests : IDisposable
{
    private const int Guns = 4;
    private const float Turning = 3;

    private static readonly Template Turret = new("Turret", static root => root.Add<FactoryBossGun>());
    private static readonly Template Minion = new("Minion", static root => root.Add<GrappleEnemy>());
    private static readonly Template Stinger = new("Stinger", static root => root.Add<GrappleEnemy>());
    private static readonly Template Beam = new("Beam", static _ => { });

    private static readonly Template Disk = new("Disk", static root =>
    {
        root.Add<MovementController>();
        root.Add<DiscoDiskProjectile>();
    });

    private static readonly Template Dome = new("Dome", static root =>
    {
        var shield = root.Add<EnemyShield>();
        (shield.canRevive, shield.invulnerable) = (false, true);
    });

    private static readonly Template Flash = new("Flash", static root =>
    {
        var effect = root.Add<TeleportEffect>();
        var states = root.Add<Animator>().Base;
        var waiting = states.State("Waiting");
        foreach (string way in (string[])["In", "Out"])
            waiting.To(states.State(way, new Clip(0.3f).Call(0.2f, effect.EffectComplete).CallAtEnd(effect.AnimationComplete))).On(way);
    });

    private readonly TestArena arena = new();
    private readonly DiscoBoss boss;

    public DiscoBossTests()
    {
        boss = TestArena.Spawn<DiscoBoss>(new Template("Star", static root =>
        {
            root.Add<MovementController>().movementSettings.rotationSpeed = Turning;
            var events = root.Add<DiscoBossAnimationEvents>();
            var made = root.Add<DiscoBoss>();
            made.healthMax = 100;
            made.gunSpawnCount = Guns;
            made.gunPrefabs = [Turret];
            made.projectileShieldPrefab = Dome;
            made.minionPrefabsWaves = [[Minion, null, Minion], [Minion]];
            made.stingerPrefab = Stinger;
            made.teleportEffectPrefab = Flash;
            made.animationEvents = events;
            made.leftDiskGun = AddGun(root, Disk);
            made.rightDiskGun = AddGun(root, Disk);
            made.laserGun = AddGun(root, Beam);
            made.leftDiskMesh = new GameObject("Left disk", root);
        }));
        arena.Run(0.1f);
    }

    private static Gun AddGun(GameObject root, Template shot)
    {
        var gun = new GameObject("Gun", root).Add<Gun>();
        gun.gunBarrelTransforms.Add(gun.Object);
        gun.gunData = new() { projectileSettings = new ProjectileSettings { prefab = shot, force = 0, cooldown = 0 } };
        return gun;
    }

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    private int CountOf(string name) => arena.World.Roots.Count(root => root.Active && root.Name.StartsWith(name, StringComparison.Ordinal));

    private void ShootTurrets()
    {
        foreach (var turret in arena.Registry.enemies.OfType<FactoryBossGun>().ToArray())
            turret.Damage(null, DamageTypes.Projectile, turret.health);
    }

    private void Hit(float damage) => boss.Damage(null, DamageTypes.Projectile, damage);

    /// <summary>To the moment in which it can be hurt.</summary>
    private void Expose()
    {
        ShootTurrets();
        Assert.Equal((DiscoBossStates.StingerVorax, false, null), (boss.discoBossState, boss.invulnerable, boss.activeShield));
    }

    [Fact]
    public void The_last_turret_brings_one_wave_and_a_flight_of_stingers()
    {
        Hit(50);
        Assert.Equal((100, Guns), (boss.health, boss.remainingGuns));
        Expose();
        Assert.Equal(2, CountOf("Minion"));
        arena.Run(4);
        Assert.Equal((8, 8), (CountOf("Stinger"), boss.remainingStingers));
        arena.Run(0.4f);
        Assert.Equal(DiscoBossStates.Teleport, boss.discoBossState);
        foreach (var stinger in arena.Registry.enemies.Where(static enemy => enemy.Object.Name.StartsWith("Stinger", StringComparison.Ordinal)).ToArray())
            stinger.Kill(null, DamageTypes.Projectile);
        Assert.Equal(0, boss.remainingStingers);
    }

    [Theory]
    [InlineData(30, 40, 2, Guns + 10)]
    [InlineData(10, 80, 1, Guns + 20)]
    public void A_lost_third_raises_the_next_shield(float first, float then, int thirds, int guns)
    {
        Expose();
        Hit(first);
        Assert.Equal(DiscoBossStates.StingerVorax, boss.discoBossState);
        Hit(then - first);
        Assert.Equal((DiscoBossStates.ProjectileShield, thirds), (boss.discoBossState, boss.remainingCycles));
        arena.Run(2);
        Assert.Equal((guns, true), (boss.remainingGuns, boss.invulnerable));
        Assert.Equal(thirds == 2 ? 15 : 28, boss.activeShield!.Object.LocalScale.X);
        Expose();
        Assert.Equal((Guns, 0), (boss.gunSpawnCount, boss.shieldScaleOverride));
    }

    [Fact]
    public void A_third_that_is_lost_on_the_way_waits_for_its_arrival()
    {
        Expose();
        boss.Teleport();
        arena.Run(0.05f);
        Hit(40);
        Assert.Equal((DiscoBossStates.Teleport, 2), (boss.discoBossState, boss.remainingCycles));
        arena.Run(1.6f);
        Assert.Equal(DiscoBossStates.ProjectileShield, boss.discoBossState);
    }

    [Fact]
    public void A_thrown_disk_grows_back_four_seconds_after_its_end()
    {
        Expose();
        boss.FireLeftDisc();
        boss.FireLeftDisc();
        Assert.Equal((1, false, false), (CountOf("Disk"), boss.leftDiskAvailable, boss.leftDiskMesh!.Active));
        arena.Registry.enemies.OfType<DiscoDiskProjectile>().Single().Kill(null, DamageTypes.Projectile);
        arena.Run(3.8f);
        Assert.Equal((false, true), (boss.leftDiskAvailable, boss.leftDiskMesh.Active));
        arena.Run(0.4f);
        Assert.True(boss.leftDiskAvailable);
    }

    [Fact]
    public void Without_disks_it_attacks_otherwise_at_once_and_still_turns()
    {
        Expose();
        (boss.leftDiskAvailable, boss.rightDiskAvailable) = (false, false);
        boss.LaunchDisk();
        Assert.NotEqual(DiscoBossStates.DiskLaunch, boss.discoBossState);
        boss.Teleport();
        Assert.Equal(Turning, boss.movementController!.movementSettings.rotationSpeed);
    }

    [Fact]
    public void Every_attack_can_follow_every_other()
    {
        Expose();
        Action[] attacks = [boss.LaserBurst, boss.LaunchDisk, boss.StingerVorax, boss.Teleport, () => boss.ProjectileShield(moveToCenter: true)];
        foreach (var first in attacks)
        {
            foreach (var second in attacks)
            {
                first();
                arena.Run(1.9f);
                second();
            }
        }
        boss.Idle();
        boss.animationEvents!.LeftDiskLaunched();
        arena.Run(3);
        Assert.Equal((Turning, Vector3.One, 0, 0), (boss.movementController!.movementSettings.rotationSpeed, boss.Object.LocalScale, CountOf("Beam"), CountOf("Disk")));
    }

    [Fact]
    public void Lamps_that_nobody_shoots_burn_out()
    {
        arena.Run(49);
        Assert.Equal(Guns, boss.remainingGuns);
        arena.Run(8);
        Assert.NotEqual(DiscoBossStates.ProjectileShield, boss.discoBossState);
    }

    [Fact]
    public void Nothing_is_left_of_a_fight_and_the_next_begins_whole()
    {
        Expose();
        boss.FireLeftDisc();
        arena.Run(3);
        boss.Kill(null, DamageTypes.Projectile);
        Assert.False(boss.Object.Active);
        Assert.Empty(arena.Registry.enemies);
        boss.Object.SetActive(true);
        boss.Initialize();
        Assert.Equal((100, 3, true, 0, Guns), (boss.health, boss.remainingCycles, boss.leftDiskAvailable, boss.remainingStingers, boss.remainingGuns));
    }
}
