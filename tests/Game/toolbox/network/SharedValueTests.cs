namespace Vorax.Tests;

public sealed class SharedValueTests
{
    /// <summary>The clock's question leaves all the time; other messages are longer.</summary>
    private const int PingBytes = 21;

    private static readonly Template HubTemplate = new("Player hub", static hub =>
    {
        hub.Add<NetworkIdentity>();
        hub.Add<ClientToServerDataSync>();
    });

    private static readonly Template WallTemplate = new("Wall", static wall =>
    {
        wall.Add<NetworkIdentity>();
        wall.Add<NetworkedImpactableSurface>();
        for (int i = 0; i < 2; i++)
            new GameObject("Plate", wall).Add<ImpactableSurface>().soundEventName = $"Plate_{i}";
    });

    [Theory]
    [InlineData("abc", -1579014066)]
    [InlineData("", 0)]
    [InlineData(null, 0)]
    public void A_name_has_its_number(string? name, int expected) => Assert.Equal(expected, ClientToServerDataSync.GetKeyId(name));

    [Fact]
    public void The_server_hears_the_owners_newest_values_and_no_others()
    {
        using var worlds = new NetworkWorlds();
        var (server, client) = Connect(worlds);
        var there = Spawn(server, HubTemplate, server.Connections[0]).Get<ClientToServerDataSync>()!;
        worlds.Run(0.5);
        var here = client.Objects[0].Get<ClientToServerDataSync>()!;
        int sent = 0;
        client.MessageSent += bytes => sent += bytes > PingBytes ? 1 : 0;
        for (int i = 1; i <= 80; i++)
        {
            here.SetValue("velocity", new Vector3(i / 10, 0, 0), syncToServer: true);
            here.SetValue("something else", i, syncToServer: true);
            worlds.Run(1 / 80.0);
        }
        worlds.Run(0.2);
        Assert.Equal(new Vector3(8, 0, 0), there.GetVector3Value("velocity"));
        Assert.Equal(0, there.GetFloatValue("something else"));
        int before = sent;
        here.SetValue("velocity", new Vector3(8, 0, 0.000001f), syncToServer: true);
        worlds.Run(0.5);
        Assert.Equal(before, sent);
        Assert.InRange(sent, 8, 12);
        Assert.True(server.Connections[0].IsOpen);
    }

    [Fact]
    public void Everybody_hears_a_wall_that_one_has_struck()
    {
        using var worlds = new NetworkWorlds();
        var (server, client) = Connect(worlds);
        Spawn(server, WallTemplate, owner: null);
        var other = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var heard = new List<string>();
        client.World.Sound.Posted += (name, _) => heard.Add($"striker {name}");
        other.World.Sound.Posted += (name, _) => heard.Add($"other {name}");
        var plates = new List<ImpactableSurface>();
        client.World.FindAll(plates);
        plates[1].Impact(Vector3.Zero, Vector3.UnitY);
        client.Objects[0].Get<NetworkedImpactableSurface>()!.Impact(99, Vector3.Zero, Vector3.UnitY);
        Assert.Empty(heard);
        worlds.Run(0.5);
        Assert.Equal(["striker Plate_1", "other Plate_1"], heard);
    }

    [Fact]
    public void A_vector_that_comes_in_steps_is_blended()
    {
        using var world = new World();
        var velocity = new NetworkedInterpolatorVector3(Vector3.Zero);
        velocity.SetValue(new Vector3(10, 0, 0));
        world.Frame(0.05f);
        Assert.Equal(5, velocity.value.X, 0.001f);
        world.Frame(0.1f);
        Assert.Equal(10, velocity.value.X);
    }

    private static (Hub Server, Hub Client) Connect(NetworkWorlds worlds)
    {
        var server = worlds.AddServer<Hub>();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        return (server, client);
    }

    private static GameObject Spawn(Hub server, Template template, Connection? owner)
    {
        using var turn = server.World.Enter();
        var made = template.Create();
        server.Spawn(made, owner);
        return made;
    }

    private sealed class Hub : Engine.NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(HubTemplate);
            Templates.Add(WallTemplate);
        }
    }
}
