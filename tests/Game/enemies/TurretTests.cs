namespace Vorax.Tests;

public sealed class TurretTests : IDisposable
{
    private static readonly Template Egg = new("Egg", static egg => egg.Add<GrappleEnemy>());

    private static readonly Template Nest = new("Nest", static root =>
    {
        var nest = root.Add<GrappleSpawnerEnemy>();
        nest.spawnObjectPrefab = Egg;
        nest.spawnCooldownRange = Vector2.One;
        root.Add<MoveToPosition>();
    });

    private static readonly Template Spitter = new("Spitter", static root =>
    {
        var spitter = root.Add<GrappleProjectileEnemy>();
        spitter.fireDuration = 1;
        spitter.fireRate = 0.3f;
        spitter.fireCooldownRange = new Vector2(2);
    });

    private readonly TestArena arena = new();

    public TurretTests() => arena.World.Create("Spawner").Add<SpawnManager>();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_nest_opens_only_while_it_stands_still()
    {
        var nest = TestArena.Spawn<GrappleSpawnerEnemy>(Nest);
        arena.Run(3);
        Assert.Single(arena.Registry.enemies);
        nest.Get<MoveToPosition>()!.moveSpeed = 0;
        arena.Run(0.6f);
        Assert.Equal(3, arena.Registry.enemies.Count);
        nest.Despawn(silent: true);
        arena.Run(5);
        Assert.Equal(2, arena.Registry.enemies.Count);
    }

    [Fact]
    public void A_nest_that_is_leaving_lets_nobody_out()
    {
        var nest = TestArena.Spawn<GrappleSpawnerEnemy>(Nest);
        nest.Get<MoveToPosition>()!.moveSpeed = 0;
        nest.spawnEffectPrefab = new Template("Endless farewell", static show => show.Add<SpawnEffect>());
        nest.Despawn(silent: false);
        arena.Run(3);
        Assert.Single(arena.Registry.enemies);
    }

    [Fact]
    public void A_volley_has_as_many_shots_as_fit_into_its_time()
    {
        int shots = 0;
        TestArena.Spawn<GrappleProjectileEnemy>(Spitter).onProjectileFire.Add(() => shots++);
        arena.Run(3.5f);
        Assert.Equal(4, shots);
    }
}
