namespace Vorax.Tests;

public class ShootingTests : IDisposable
{
    private readonly TestArena arena = new();
    private readonly Template bolt;
    private Action<Projectile> tune = static _ => { };

    public ShootingTests() => bolt = new Template("Bolt", o =>
    {
        o.Layer = Layers.Projectile;
        o.Add<Body>().UseGravity = false;
        var collider = o.Add<SphereCollider>();
        collider.Radius = 0.2f;
        collider.IsTrigger = true;
        o.Add<LineRenderer>().UsesWorldSpace = false;
        var shot = o.Add<Projectile>();
        shot.damageLayerMask = Layers.Mask(Layers.Enemy);
        tune(shot);
    });

    public void Dispose() => arena.Dispose();

    private LauncherController MakeLauncher(float cooldown, float charge = 0)
    {
        var shooter = new GameObject("Shooter");
        var gun = shooter.Add<Gun>();
        gun.gunBarrelTransforms.Add(shooter);
        var launcher = shooter.Add<LauncherController>();
        launcher.projectileSettings = new ProjectileSettings { prefab = bolt, force = 50, cooldown = cooldown, chargeUpDuration = charge };
        launcher.fireCooldownRange = new Vector2(1.5f, 1.5f);
        shooter.Enter();
        arena.World.Frame(1 / 60f);
        return launcher;
    }

    [Theory]
    [InlineData(0.2f, 0, 1, 0.45f, 3)]
    [InlineData(0.2f, 0, 1, 1.9f, 3)]
    [InlineData(0.2f, 0, 1, 2.45f, 6)]
    [InlineData(0.2f, 0, 2.5f, 1.5f, 11)]
    [InlineData(0, 0.3f, 1, 0.45f, 1)]
    public void Bursts_and_pauses_take_turns(float cooldown, float charge, float speed, float seconds, int shots)
    {
        var launcher = MakeLauncher(cooldown, charge);
        launcher.attackSpeedMultiplier = speed;
        launcher.gun!.attackSpeedMultiplier = speed;
        int fired = 0;
        launcher.gun.onFire.Add(() => fired++);
        launcher.BeginFiring();
        launcher.BeginFiring();
        arena.Run(seconds);
        Assert.Equal(shots, fired);
    }

    [Fact]
    public void Who_may_not_repeat_waits_until_he_may()
    {
        var launcher = MakeLauncher(cooldown: 10);
        launcher.gun!.attackSpeedMultiplier = 20;
        launcher.repeatFire = false;
        launcher.BeginFiring();
        arena.Run(5);
        double lastFireTime = launcher.gun.lastFireTime;
        Assert.True(launcher.isFiring);
        Assert.InRange(lastFireTime, 0, 0.6);
        launcher.repeatFire = true;
        arena.Run(0.1f);
        Assert.True(launcher.gun.lastFireTime > lastFireTime);
    }

    [Theory]
    [InlineData(0, new[] { 0f })]
    [InlineData(3, new[] { 0f, 1, 1 })]
    [InlineData(8, new[] { 0f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 1, 1 })]
    public void A_volley_flies_straight_ahead_and_on_rings(int count, float[] offsets)
    {
        var barrel = arena.World.Create("Barrel");
        var directions = new List<Vector3>();
        Volley.Aim(directions, barrel, count, spread: 180);
        Assert.Equal(offsets, directions.Select(static direction => MathF.Round((direction - Vector3.UnitZ).Length(), 3)));
    }

    [Fact]
    public void What_a_launcher_holds_goes_back_with_the_burst_but_not_what_others_have_taken_since()
    {
        var launcher = MakeLauncher(cooldown: 10);
        launcher.syncProjectileTransform = true;
        launcher.BeginFiring();
        var held = arena.World.FindAny<Projectile>()!;
        arena.Run(0.1f);
        Assert.Equal(launcher.Position, held.Position);
        held.Kill();
        var stolen = SimplePool.Spawn(bolt, new Vector3(7, 0, 0), Quaternion.Identity);
        Assert.Same(held.Object, stolen);
        launcher.EndFiring();
        Assert.True(stolen.Active);
        Assert.Equal(new Vector3(7, 0, 0), stolen.Position);
    }

    [Fact]
    public void A_shot_hurts_only_what_is_on_its_layers_and_names_its_owner()
    {
        tune = static shot => shot.damage = 3;
        var shooter = Target(new Vector3(0, 0, -5), Layers.Enemy);
        var friend = Target(new Vector3(0, 0, 10), Layers.Pickup);
        var foe = Target(new Vector3(0, 0, 20), Layers.Enemy);
        PlayerEntity? blamed = null;
        foe.OnDamageReported += (by, _, _, _) => blamed = by;
        var shot = SimplePool.Spawn(bolt);
        shot.Get<Body>()!.Push(new Vector3(0, 0, 90), PushKind.Impulse);
        shot.Get<Projectile>()!.SetOwner(shooter);
        arena.Run(0.4f);
        Assert.Equal((10, 7), (friend.health, foe.health));
        Assert.Same(shooter, blamed);
        Assert.False(shot.Active);
    }

    [Fact]
    public void A_trail_grows_from_the_muzzle_and_then_keeps_its_length_until_the_shot_ends()
    {
        var shot = SimplePool.Spawn(bolt);
        var trail = shot.Get<LineRenderer>()!;
        Assert.Equal(1, trail.PointCount);
        shot.Get<Body>()!.Push(new Vector3(0, 0, 50), PushKind.Impulse);
        arena.Run(0.2f);
        Assert.InRange(Vector3.Distance(Vector3.Zero, shot.TransformPoint(trail[trail.PointCount - 1])), 0, 1);
        arena.Run(1);
        Assert.Equal(14, trail.PointCount);
        Assert.Equal(32.5f, -trail[13].Z, 0.01f);
        arena.Run(0.85f);
        Assert.False(shot.Active);

        // The end of the first life must not cut the second one short.
        SimplePool.Spawn(bolt);
        arena.Run(1.9f);
        Assert.True(shot.Active);
        arena.Run(0.2f);
        Assert.False(shot.Active);
    }

    [Fact]
    public void Deaths_run_on_through_a_pack()
    {
        var sphere = new Template("Sphere", static o =>
        {
            o.Add<Body>().Kinematic = true;
            var reach = o.Add<SphereCollider>();
            reach.IsTrigger = true;
            o.Add<KillSphere>().layerMask = Layers.Mask(Layers.Enemy);
        });
        var pack = Enumerable.Range(0, 4).Select(i => Target(new Vector3(i * 12, 0, 0), Layers.Enemy)).ToList();
        pack.ForEach(enemy => enemy.killSpherePrefab = sphere);
        pack[2].immuneToKillSpheres = true;
        PlayerEntity? killer = null;
        pack[1].OnDeath += (by, _, _) => killer = by;
        pack[0].Kill(null, DamageTypes.Projectile);
        arena.Run(3);
        Assert.Equal([true, true, false, false], pack.Select(static enemy => enemy.killed));
        Assert.Same(pack[0], killer);
    }

    private static GrappleEnemy Target(Vector3 place, int layer)
    {
        var target = new GameObject("Target") { Layer = layer, LocalPosition = place };
        target.Add<Body>().Kinematic = true;
        target.Add<SphereCollider>().Radius = 1;
        var enemy = target.Add<GrappleEnemy>();
        enemy.healthMax = 10;
        enemy.destroyOnDeath = false;
        target.Enter();
        enemy.Initialize();
        return enemy;
    }
}
