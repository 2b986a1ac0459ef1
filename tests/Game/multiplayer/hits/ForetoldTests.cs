using Vorax.Content.Enemies;
using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class ForetoldTests : IDisposable
{
    private readonly NetworkWorlds worlds = new();
    private readonly Session server;
    private readonly Session client;
    private readonly Foretold foretold = new();

    public ForetoldTests()
    {
        server = worlds.AddServer<Session>();
        client = worlds.AddClient<Session>();
        worlds.Run(1);
    }

    public void Dispose() => worlds.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_death_that_the_server_refuses_is_taken_back(float veerChance)
    {
        var (truth, seen) = Spawn<Grunt>(GruntTemplates.Grunt);
        seen.veerChance = veerChance;
        Strike(seen, 2, hit: 1);
        Assert.True(seen.killed);
        Run(1.5);
        Assert.True(seen is { killed: false, isAlive: true });
        Assert.InRange(Vector3.Distance(truth.Position, seen.Position), 0, 8);
        Assert.True(seen.Object.Find("Living")!.Find("Model")!.Get<MeshRenderer>()!.Enabled);
    }

    [Fact]
    public void One_that_tumbles_does_so_at_once_and_bursts_once()
    {
        var (truth, seen) = Spawn<Grunt>(GruntTemplates.Grunt);
        (truth.veerChance, seen.veerChance) = (1, 1);
        var from = seen.Position;
        Strike(seen, 2, hit: 1);
        Run(0.1);
        Command(server, () => truth.Damage(null, DamageTypes.Projectile, 2));
        Run(0.25);
        Assert.True(Vector3.Distance(from, seen.Position) > 2);
        Assert.True(seen.Object.Find("Living")!.Find("Model")!.Get<MeshRenderer>()!.Enabled);
        Run(2);
        Assert.Equal(2, client.Bursts);
        Assert.Empty(client.Objects);
    }

    [Fact]
    public void A_kill_is_theirs_whom_the_server_names()
    {
        var (truth, seen) = Spawn<Grunt>(GruntTemplates.Grunt);
        var (victor, victorSeen) = Spawn<RamEnemy>(RamTemplate.Template);
        var kills = new List<(PlayerEntity?, PlayerEntity)>();
        Command(client, () => EntityManager.Instance!.OnKillConfirmed += (by, fallen) => kills.Add((by, fallen)));
        Strike(seen, 2, hit: 1);
        Assert.Empty(kills);
        Command(server, () => truth.Damage(victor, DamageTypes.Projectile, 2));
        Run(1);
        Assert.Equal([(victorSeen, seen)], kills);
    }

    [Fact]
    public void Blows_that_the_server_has_counted_count_no_more()
    {
        var (truth, seen) = Spawn<RamEnemy>(RamTemplate.Template);
        Strike(seen, 1, hit: 1);
        Strike(seen, 1, hit: 2);
        Command(server, () => truth.Damage(null, DamageTypes.Projectile, 2));
        Command(client, () => foretold.Confirm(1));
        Command(client, () => foretold.Confirm(2));
        Run(0.3);
        Assert.Equal(3, seen.health);
        Strike(seen, 2, hit: 3);
        Assert.False(seen.killed);
        Strike(seen, 1, hit: 4);
        Assert.True(seen.killed);
    }

    private void Strike(GrappleEnemy whom, float amount, int hit) =>
        Command(client, () => foretold.Add(new Blow(whom, null, DamageTypes.Projectile, amount), hit));

    private void Run(double seconds)
    {
        for (double end = server.Time + seconds; server.Time < end;)
        {
            worlds.Run(1 / 80.0);
            Command(client, foretold.Update);
        }
    }

    private (T Truth, T Seen) Spawn<T>(Template template) where T : GrappleEnemy
    {
        T? made = null;
        Command(server, () => made = SimplePool.Spawn(template).Get<T>());
        worlds.Run(2);
        return (made!, client.Objects[^1].Get<T>()!);
    }

    private static void Command(Session where, Action command)
    {
        using var turn = where.World.Enter();
        command();
    }

    private sealed class Session : PooledSession
    {
        public int Bursts { get; private set; }

        protected override void OnCreate()
        {
            base.OnCreate();
            Cast.Declare(Templates);
            World.Sound.Posted += (sound, _) => Bursts += sound == "Enemy_Play_Small_Enemy_Destroy" ? 1 : 0;
            World.Create("Registry").Add<EntityManager>();
        }
    }
}
