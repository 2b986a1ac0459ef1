namespace Vorax.Tests;

public sealed class NetworkedEntityTests : IDisposable
{
    private const float Health = 80;

    private static readonly Template GruntTemplate = new("Grunt", static grunt =>
    {
        grunt.Add<NetworkIdentity>();
        grunt.Add<RendererColorManager>().rendererColorData = new();
        grunt.Add<NetworkedEnemyData>();
        grunt.Add<Grunt>().healthMax = Health;
    });

    private static readonly Template CoreTemplate = new("Core", static core =>
    {
        core.Add<NetworkIdentity>();
        core.Add<NetworkedEntityData>();
        var objective = core.Add<ObjectiveEntity>();
        objective.healthMax = Health;
        objective.healthBar = core.Add<HealthBarController>();
        for (int i = 0; i < 10; i++)
        {
            var pip = core.Add<PlayerHealthBarPip>();
            pip.inner = new GameObject("Light", core);
            objective.healthBar.healthBarPips.Add(pip);
        }
    });

    private readonly NetworkWorlds worlds = new();
    private readonly Hub server;

    public NetworkedEntityTests() => server = worlds.AddServer<Hub>();

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void A_client_shows_what_the_server_did_and_changes_nothing()
    {
        var grunt = Spawn();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var seen = Seen(client);
        seen.Damage(null, DamageTypes.Laser, 5);
        worlds.Run(0.1);
        Assert.Equal(Health, seen.health);
        seen.Heard.Clear();
        grunt.Damage(null, DamageTypes.Laser, 60);
        grunt.invulnerable = true;
        grunt.rendererColorManager!.SetVulnerableState(true);
        worlds.Run(0.5);
        Assert.Equal(["health 20", "Other 60 by nobody"], seen.Heard);
        Assert.True(seen is { invulnerable: true, rendererColorManager.isVulnerable: true });
        grunt.rendererColorManager.SetVulnerableState(false);
        worlds.Run(0.5);
        Assert.False(seen.rendererColorManager!.isVulnerable);
    }

    [Fact]
    public void Who_comes_late_finds_what_is_so_and_sees_nobody_hurt()
    {
        var grunt = Spawn();
        grunt.healthMax = Health * 2;
        grunt.Heal(Health);
        grunt.Damage(null, DamageTypes.Laser, 30);
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var seen = Seen(client);
        Assert.Equal((130, 160, true), (seen.health, seen.healthMax, seen.isAlive));
        Assert.DoesNotContain(seen.Heard, static word => word.StartsWith("Other", StringComparison.Ordinal));
    }

    [Fact]
    public void A_last_blow_arrives_before_the_end()
    {
        var grunt = Spawn();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var seen = Seen(client);
        using (server.World.Enter())
        {
            grunt.Damage(null, DamageTypes.Laser, Health);
            SimplePool.Despawn(grunt.Object);
        }
        worlds.Run(0.5);
        Assert.Equal("health 0", seen.Heard[^1]);
        Assert.Empty(client.Objects);
    }

    [Fact]
    public void All_see_how_much_is_left_of_what_they_protect()
    {
        var core = Spawn(CoreTemplate).Get<ObjectiveEntity>()!;
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var bar = client.Objects[0].Get<HealthBarController>()!;
        Assert.Equal(10, CountLights(bar));
        core.Damage(null, DamageTypes.Laser, Health * 0.7f);
        worlds.Run(0.5);
        Assert.Equal(3, CountLights(bar));

        static int CountLights(HealthBarController bar) => bar.healthBarPips.Count(static pip => pip.inner!.Active);
    }

    [Fact]
    public void A_change_of_one_value_takes_its_masks_and_itself()
    {
        var grunt = Spawn();
        var data = grunt.Get<NetworkedEnemyData>()!;
        worlds.Run(0.1);
        grunt.lifeCycleState = PlayerEntity.LifeCycleState.Deactivating;
        grunt.rendererColorManager!.SetVulnerableState(true);
        server.World.Frame(0.001f);
        var writer = new NetworkWriter();
        data.SerializeSyncedValues(writer, full: false);
        Assert.Equal("0000000000000000" + "1800000000000000" + "03000000" + "1800000000000000" + "01", Convert.ToHexString(writer.Written));
        writer.Clear();
        data.SerializeSyncedValues(writer, full: true);
        Assert.Equal("0000A042" + "0000A042" + "00" + "03000000" + "01", Convert.ToHexString(writer.Written));
    }

    [Fact]
    public void An_object_from_a_pool_comes_back_as_another()
    {
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        uint last = 0;
        for (int life = 0; life < 3; life++)
        {
            var grunt = Spawn();
            worlds.Run(0.3);
            Assert.True(Seen(client) is { isAlive: true, health: Health });
            Assert.True(client.Objects[0].NetId > last);
            last = client.Objects[0].NetId;
            using (server.World.Enter())
            {
                grunt.Damage(null, DamageTypes.Laser, 10);
                SimplePool.Despawn(grunt.Object);
            }
            worlds.Run(0.3);
            Assert.Empty(client.Objects);
        }
        Assert.Single(client.World.Roots, static root => root.Get<Grunt>() is not null);
    }

    private static Grunt Seen(Hub client) => client.Objects[0].Get<Grunt>()!;

    private Grunt Spawn() => Spawn(GruntTemplate).Get<Grunt>()!;

    private GameObject Spawn(Template template)
    {
        using var turn = server.World.Enter();
        var made = SimplePool.Spawn(template)!;
        server.Spawn(made);
        return made;
    }

    private sealed class Hub : PooledSession
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(GruntTemplate);
            Templates.Add(CoreTemplate);
        }
    }

    private sealed class Grunt : PlayerEntity
    {
        public readonly List<string> Heard = [];

        public Grunt()
        {
            onHealthChanged.Add(health => Heard.Add($"health {health}"));
            OnDamageReported += (by, _, type, damage) => Heard.Add($"{type} {damage} by {by?.ToString() ?? "nobody"}");
        }

        public override void Initialize()
        {
            base.Initialize();
            lifeCycleState = LifeCycleState.Active;
        }

        protected override void RegisterSelf() { }

        protected override void UnregisterSelf() { }
    }
}
