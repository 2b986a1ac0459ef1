namespace Vorax.Tests;

public sealed class GrenadeTests : IDisposable
{
    private static readonly Template Dummy = new("Dummy", static o => o.Add<GrappleEnemy>().healthMax = 100);
    private static readonly Template Splinter = new("Splinter", static o => o.Add<Body>());

    private readonly TestArena arena = new();

    public void Dispose() => arena.Dispose();

    private static Template Of<T>(Action<T> finish) where T : Grenade, new() => new(typeof(T).Name, root =>
    {
        root.Add<Body>().Kinematic = true;
        finish(root.Add<T>());
    });

    [Fact]
    public void Grenades_that_set_each_other_off_each_strike_once()
    {
        var template = Of<Grenade>(static grenade => grenade.damage = 3);
        var victim = TestArena.Spawn<GrappleEnemy>(Dummy);
        var heap = Enumerable.Range(0, 5).Select(i => TestArena.Spawn<Grenade>(template, new Vector3(i, 0, 0))).ToList();
        heap[2].Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal(100 - 5 * 3, victim.health);
        Assert.All(heap, static grenade => Assert.False(grenade.Object.Active));
    }

    [Fact]
    public void One_that_goes_off_while_it_arrives_does_not_stay()
    {
        var grenade = TestArena.Spawn<Grenade>(Of<Grenade>(static _ => { }));
        grenade.lifeCycleState = PlayerEntity.LifeCycleState.Activating;
        grenade.Detonate(earnPoints: true);
        Assert.False(grenade.Object.Active);
        Assert.Equal(0, arena.Score.enemyPoints);
    }

    [Fact]
    public void A_timer_sets_it_off_without_points()
    {
        var victim = TestArena.Spawn<GrappleEnemy>(Dummy);
        var grenade = TestArena.Spawn<TimedGrenade>(Of<TimedGrenade>(static grenade => grenade.timer = 2));
        arena.Run(1.9f);
        Assert.Equal(100, victim.health);
        arena.Run(0.2f);
        Assert.Equal((99, false, 0L), (victim.health, grenade.Object.Active, arena.Score.enemyPoints));
    }

    [Fact]
    public void A_mine_sleeps_at_first_and_wakes_for_whoever_is_near()
    {
        var mine = TestArena.Spawn<ProximityGrenade>(Of<ProximityGrenade>(static mine =>
        {
            mine.timer = 60;
            mine.proximityLayerMask = Layers.Mask(Layers.Player);
            var feeler = new GameObject("Feeler", mine.Object).Add<SphereCollider>();
            feeler.Radius = 0.5f;
            feeler.IsTrigger = true;
            mine.proximityCollider = feeler;
        }));
        var guest = new GameObject("Guest") { Layer = Layers.Player, LocalPosition = new Vector3(10, 0, 0) };
        guest.Add<SphereCollider>();
        guest.Add<Body>().Kinematic = true;
        guest.Add<GrappleEnemy>();
        guest.Enter();
        arena.Run(1.9f);
        Assert.True(mine.Object.Active);
        arena.Run(1.5f);
        Assert.False(mine.Object.Active);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 10)]
    public void A_cluster_scatters_once_when_shot_and_twice_by_itself(bool isShot, int expected)
    {
        var cluster = TestArena.Spawn<ClusterGrenade>(Of<ClusterGrenade>(static grenade => grenade.clusterPrefab = Splinter));
        if (isShot)
            cluster.Damage(null, DamageTypes.Projectile, 1);
        else
            cluster.Detonate(earnPoints: false);
        var scattered = new List<Body>();
        arena.World.FindAll(scattered);
        Assert.Equal(expected, scattered.Count);
    }
}
