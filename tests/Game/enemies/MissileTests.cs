using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class MissileTests : IDisposable
{
    private readonly TestArena arena = new();

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    private static Template Make<T>(Action<T>? tune = null) where T : Missile, new() => new("Missile", o =>
    {
        o.Layer = Layers.Enemy;
        o.Add<Body>().Kinematic = true;
        var fuse = o.Add<SphereCollider>();
        fuse.IsTrigger = true;
        var movement = o.Add<MovementController>().movementSettings;
        movement.moveSpeed = 40;
        movement.rotationSpeed = 6;
        movement.moveTowardsForward = true;
        var missile = o.Add<T>();
        missile.range = 5;
        missile.detonationLayerMask = Layers.Mask(Layers.Obstacle);
        tune?.Invoke(missile);
    });

    private static GrappleEnemy Place(Vector3 place, Action<GrappleEnemy>? tune = null)
    {
        var enemy = new GameObject("Enemy") { Layer = Layers.Enemy, LocalPosition = place };
        enemy.Add<Body>().Kinematic = true;
        enemy.Add<SphereCollider>();
        var life = enemy.Add<GrappleEnemy>();
        life.healthMax = 10;
        life.destroyOnDeath = false;
        tune?.Invoke(life);
        enemy.Enter();
        life.Initialize();
        return life;
    }

    private int Explosions(Template missile, Action<Missile> launch, float seconds, out long points)
    {
        int exploded = 0;
        long before = arena.Score.enemyPoints;
        var flying = TestArena.Spawn<Missile>(missile);
        flying.OnDeath += (_, _, _) => exploded++;
        launch(flying);
        arena.Run(seconds);
        points = arena.Score.enemyPoints - before;
        return exploded;
    }

    [Fact]
    public void It_flies_straight_first_and_then_after_whom_its_owner_hunts()
    {
        var prey = Place(new Vector3(60, 0, 30));
        var shooter = Place(new Vector3(0, 0, -20), enemy => enemy.updateTargetOnInitialize = false);
        shooter.target = prey;
        var missile = TestArena.Spawn<Missile>(Make<Missile>());
        missile.SetOwner(shooter);
        arena.Run(0.6f);
        Assert.Equal(0, missile.Position.X, 0.01f);
        Assert.InRange(missile.Position.Z, 10, 20);
        arena.Run(1);
        Assert.Same(prey, missile.target);
        Assert.InRange(Vector3.Distance(missile.Position, prey.Position), 0, 35);
    }

    [Theory]
    [InlineData(false, 1.4f, 0, false)]
    [InlineData(false, 1.6f, 1, false)]
    [InlineData(true, 2.9f, 0, false)]
    [InlineData(true, 3.1f, 1, true)]
    public void Without_a_target_it_soon_gives_up_and_only_its_whole_flight_counts(bool hasTarget, float seconds, int explosions, bool earns)
    {
        var prey = Place(new Vector3(0, 0, 900));
        int exploded = Explosions(Make<Missile>(), missile => missile.target = hasTarget ? prey : null, seconds, out long points);
        Assert.Equal((explosions, earns), (exploded, points > 0));
    }

    /// <param name="behind">Metres behind its launcher from which it flies past him.</param>
    [Theory]
    [InlineData(60, true)]
    [InlineData(0, false)]
    public void Led_back_to_its_launcher_it_takes_him_along(float behind, bool dies)
    {
        var launcher = TestArena.Spawn<MissileLauncherEnemy>(WarheadTemplate.Template, new Vector3(0, 0, 80));
        arena.Run(2);
        launcher.Stop();
        var place = launcher.Position;
        var missile = TestArena.Spawn<Missile>(WarheadMissile.Template, place - new Vector3(0, 12, behind));
        missile.SetOwner(launcher);
        missile.target = launcher.target = Place(place + new Vector3(0, 0, 100));
        arena.Run(2.5f);
        Assert.Equal((dies, dies), (launcher.killed, missile.killed));
    }

    [Fact]
    public void It_takes_up_no_room_where_its_thrower_belongs()
    {
        var home = new Ground();
        var missile = home.Spawn(Make<Missile>(), Vector3.Zero, Quaternion.Identity)!.Get<Missile>()!;
        Assert.Equal((home, 0), (missile.ground, home.enemyCount));
    }

    [Fact]
    public void Whoever_escapes_from_where_its_thrower_belongs_shakes_it_off()
    {
        var home = new HubGround { pursuit = 60 };
        var missile = home.Spawn(Make<Missile>(static missile => missile.lifespan = 20), Vector3.Zero, Quaternion.Identity)!.Get<Missile>()!;
        missile.target = Place(new Vector3(0, 0, 200));
        arena.Run(3);
        Assert.False(missile.isAlive);
    }

    [Fact]
    public void Sent_to_a_place_it_goes_off_there()
    {
        var near = Place(new Vector3(0, 50, 0));
        var template = Make<Missile>();
        Explosions(template, missile =>
        {
            missile.target = near;
            missile.DetonateAtPosition(near.Position);
        }, 3, out _);
        Assert.Equal(9, near.health);
    }

    [Fact]
    public void On_its_way_to_a_place_of_its_own_it_leaves_the_flock_for_a_while()
    {
        var prey = Place(new Vector3(0, 0, 500));
        var missile = TestArena.Spawn<Missile>(Make<Missile>(static missile =>
        {
            missile.lifespan = 20;
            missile.targetingDelay = 1;
        }));
        var flight = missile.Get<MovementController>()!.movementSettings;
        flight.flockWithNeighbors = true;
        missile.target = prey.target = prey;
        missile.SetOwner(prey);
        missile.targetingPosition = new Vector3(0, 30, 30);
        arena.Run(1);
        Assert.False(flight.flockWithNeighbors);
        arena.Run(1.2f);
        Assert.InRange(Vector3.Distance(missile.Position, missile.targetingPosition), 0, 9);
        arena.Run(2);
        Assert.True(flight.flockWithNeighbors);

        var second = TestArena.Spawn<Missile>(Make<Missile>());
        flight = second.Get<MovementController>()!.movementSettings;
        flight.flockWithNeighbors = true;
        second.targetingPosition = new Vector3(0, 300, 0);
        arena.Run(0.9f);
        second.Kill(null, DamageTypes.Projectile);
        arena.World.Frame(1 / 60f);
        Assert.True(flight.flockWithNeighbors);
    }

    [Fact]
    public void Shields_are_given_only_by_a_missile_that_arrives()
    {
        var friends = new[] { Place(new Vector3(0, 0, 3)), Place(new Vector3(0, 3, 0), static enemy => enemy.shieldable = false), Place(new Vector3(0, 9, 0)) };
        var template = Make<ShieldMissile>();
        var shot = TestArena.Spawn<ShieldMissile>(template);
        shot.Kill(null, DamageTypes.Projectile);
        Assert.All(friends, static friend => Assert.Equal(0, friend.shieldAmount));
        TestArena.Spawn<ShieldMissile>(template).Detonate(earnPoints: true);
        Assert.Equal([4, 0, 0], friends.Select(static friend => friend.shieldAmount));
        Assert.All(friends, static friend => Assert.Equal(10, friend.health));
    }

    [Fact]
    public void A_shield_reaches_a_friend_at_the_far_side_of_the_fight()
    {
        var friend = Place(new Vector3(0, 20, 150));
        TestArena.Spawn<ShieldMissile>(GuardianTemplate.Missile).target = friend;
        arena.Run(4);
        Assert.Equal(4, friend.shieldAmount);
    }

    [Fact]
    public void Missiles_that_set_each_other_off_explode_once_each()
    {
        var template = Make<Missile>();
        var missiles = Enumerable.Range(0, 5).Select(i => TestArena.Spawn<Missile>(template, new Vector3(0, 0, i * 4))).ToList();
        int exploded = 0;
        missiles.ForEach(missile => missile.OnDeath += (_, _, _) => exploded++);
        missiles[2].Kill(null, DamageTypes.Projectile);
        Assert.Equal(5, exploded);
        Assert.All(missiles, static missile => Assert.False(missile.Object.Active));
    }
}
