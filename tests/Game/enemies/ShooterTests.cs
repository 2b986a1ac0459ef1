using Vorax.Content.Enemies;
using static Vorax.Enemies.LaserEnemyAttackAnimations;
using static Vorax.Enemies.LaserEnemyStates;

namespace Vorax.Tests;

public class ShooterTests : IDisposable
{
    private static readonly Template Beam = new("Beam", static o => o.Add<LaserProjectile>());

    private readonly TestArena arena = new();
    private readonly List<(LaserEnemyStates Phase, double Time)> phases = [];

    public void Dispose()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    private static void AddGun(GameObject o, Template shot)
    {
        o.Add<Body>().Kinematic = true;
        o.Add<MovementController>();
        var gun = o.Add<Gun>();
        gun.gunBarrelTransforms.Add(o);
        o.Add<LauncherController>().projectileSettings = new ProjectileSettings { prefab = shot, force = 0 };
    }

    private LaserEnemy SpawnLaser(params List<LaserEnemyAttackAnimations> attacks)
    {
        var enemy = TestArena.Spawn<LaserEnemy>(new Template("Laser", o =>
        {
            AddGun(o, Beam);
            var laser = o.Add<LaserEnemy>();
            laser.healthMax = 10;
            laser.attackAnimations = attacks;
            laser.laserLength = 70;
            laser.physicsResponseRigidbody = new GameObject("Model", o).Add<Body>();
        }));
        enemy.OnLaserEnemyStateChanged += (_, phase) => phases.Add((phase, arena.World.Clock.Time));
        return enemy;
    }

    [Theory]
    [InlineData(LevelSettings.Difficulty.Normal, 4, 8)]
    [InlineData(LevelSettings.Difficulty.Hard, 2, 4)]
    public void It_aims_charges_and_burns_in_turns_sooner_on_hard(LevelSettings.Difficulty difficulty, float least, float most)
    {
        LevelSettings.difficulty = difficulty;
        var enemy = SpawnLaser();
        arena.Run(0.1f);
        enemy.Aim();
        arena.Run(40);
        Assert.Equal([LaserEnemyStates.Aim, Charge, Fire, LaserEnemyStates.Aim, Charge, Fire], phases.Take(6).Select(static phase => phase.Phase));
        for (int i = 1; i < phases.Count; i++)
        {
            var (low, high) = phases[i - 1].Phase == LaserEnemyStates.Aim ? (least, most) : (2, 2);
            Assert.InRange(phases[i].Time - phases[i - 1].Time, low - 0.01, high + 0.05);
        }
    }

    public static TheoryData<Template> Chargers => [SharpshooterTemplate.Template, BombardierTemplate.Template];

    [Theory]
    [MemberData(nameof(Chargers))]
    public void Who_dies_while_it_charges_begins_its_next_life_without_a_charge(Template kind)
    {
        var enemy = TestArena.Spawn<EnemyAI>(kind);
        var attack = enemy.rangedAttackController!;
        for (int frames = 0; attack.gun!.currentChargeTime == 0 && frames < 600; frames++)
        {
            attack.BeginFiring();
            arena.World.Frame(1 / 60f);
        }
        enemy.Kill(null, DamageTypes.Projectile);
        Assert.Same(enemy, TestArena.Spawn<EnemyAI>(kind));
        Assert.Equal((0, false, false), (attack.gun.currentChargeTime, attack.gun.isCharging, attack.chargeEffect is { Active: true }));
    }

    [Fact]
    public void The_beam_stands_at_the_barrel_until_a_hit_puts_it_out()
    {
        var enemy = SpawnLaser();
        arena.Run(0.1f);
        enemy.FireLaser();
        var beam = arena.World.FindAny<LaserProjectile>()!;
        enemy.Position = new Vector3(3, 4, 5);
        arena.Run(0.1f);
        Assert.Equal((enemy.Position, 70f, (PlayerEntity)enemy), (beam.Position, beam.Object.LocalScale.Z, beam.owner));
        enemy.Damage(null, DamageTypes.Projectile, 1);
        Assert.False(beam.Object.Active);
        Assert.Equal(LaserEnemyStates.Aim, enemy.laserEnemyState);

        enemy.ChargeLaser();
        enemy.Kill(null, DamageTypes.Projectile);
        phases.Clear();
        enemy.FireLaser();
        arena.Run(5);
        Assert.Empty(phases);
    }

    [Theory]
    [InlineData(true, new[] { LeftToRight, AimAtPlayer, LeftToRight })]
    [InlineData(false, new[] { LeftToRight, AimAtPlayer, AimAtPlayer })]
    public void Attacks_take_turns_and_a_forced_one_comes_in_between(bool repeats, LaserEnemyAttackAnimations[] expected)
    {
        var enemy = SpawnLaser(LeftToRight, AimAtPlayer);
        enemy.repeatAttackAnimations = repeats;
        var sweep = new GameObject("Sweep", enemy.Object).Add<ClipPlayer>();
        enemy.attackAnimator = sweep;
        var played = new List<LaserEnemyAttackAnimations>();
        foreach (var attack in new[] { LeftToRight, UpToDown })
            sweep.Add(LaserEnemy.GetAttackAnimationName((int)attack - 1), new Clip(1).Call(0, () => played.Add(attack)));
        arena.Run(0.1f);
        enemy.ChargeLaserWithAnimation(UpToDown);
        arena.Run(2.1f);
        Assert.Equal([UpToDown], played);
        foreach (var attack in expected)
        {
            played.Clear();
            enemy.FireLaser();
            arena.Run(0.1f);
            Assert.Equal(attack == AimAtPlayer ? [] : [attack], played);
        }
    }

    [Fact]
    public void A_shield_goes_to_the_friend_who_matters_most_and_has_none()
    {
        GrappleEnemy Friend(int priority)
        {
            var friend = TestArena.Spawn<GrappleEnemy>(new Template("Friend", static o => o.Add<GrappleEnemy>().destroyOnDeath = false));
            friend.enemyPriority = priority;
            return friend;
        }
        var (three, five, seven) = (Friend(3), Friend(5), Friend(7));
        seven.shieldable = false;
        var guardian = TestArena.Spawn<ShieldEnemy>(new Template("Guardian", static o =>
        {
            AddGun(o, Beam);
            o.Add<ShieldEnemy>();
        }));
        arena.Run(0.1f);
        Assert.Same(five, guardian.target);
        five.AddShield(1);
        Assert.Same(three, guardian.GetShieldableEnemy());
        five.Kill(null, DamageTypes.Projectile);
        Assert.Same(three, guardian.target);
        three.isGettingShielded = true;
        Assert.Null(guardian.GetShieldableEnemy());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_dies_on_the_way_gets_no_shield(bool survives)
    {
        var friend = TestArena.Spawn<GrappleEnemy>(new Template("Friend", static o => o.Add<GrappleEnemy>().destroyOnDeath = false), new Vector3(0, 0, 30));
        var helper = TestArena.Spawn<EnemyAI>(new Template("Helper", static o =>
        {
            AddGun(o, Beam);
            o.Add<EnemyAI>();
        }));
        helper.movementController!.movementSettings.moveSpeed = 30;
        int done = 0;
        arena.Run(0.1f);
        helper.ChangeAIState(new ShieldOther(helper, friend, Shields.Bubble, () => done++));
        Assert.True(friend.isGettingShielded);
        arena.Run(0.9f);
        Assert.Equal(0, done);
        if (!survives)
            friend.Kill(null, DamageTypes.Projectile);
        arena.Run(1);
        Assert.Equal((1, survives, false), (done, friend.activeShield is not null, friend.isGettingShielded));
    }

    [Fact]
    public void A_zombie_missile_hangs_until_somebody_fetches_it()
    {
        var zombie = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template, new Vector3(0, 0, 20));
        arena.Run(2);
        var missile = TestArena.Spawn<ZombieMissile>(ZombieMissileTemplate.Template);
        missile.target = zombie;
        missile.Kill(null, DamageTypes.Projectile);
        Assert.False(missile.missileActive);
        arena.Run(0.5f);
        Assert.True(missile.Object.Active);
        missile.Revive();
        Assert.True(missile.isAlive);
        arena.Run(1.1f);
        Assert.True(missile.missileActive);
        zombie.Despawn(silent: true);
        missile.Kill(null, DamageTypes.Projectile);
        arena.Run(0.1f);
        Assert.False(missile.Object.Active);
    }
}
