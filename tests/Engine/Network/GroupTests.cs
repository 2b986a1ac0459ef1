namespace Vorax.Tests;

/// <summary>Identities below a spawned object, and objects that are switched off and on.</summary>
public sealed class GroupTests : IDisposable
{
    private static readonly Template WeakPoint = new("Weak point", static point =>
    {
        point.Add<NetworkIdentity>();
        point.Add<Health>();
    });

    private static readonly Template Giant = new("Giant", static giant =>
    {
        giant.Add<NetworkIdentity>();
        giant.Add<Health>();
        var arm = new GameObject("Arm", giant);
        for (int i = 0; i < 3; i++)
            WeakPoint.Create(parent: arm);
    });

    private static readonly Template Odd = new("Odd", static odd => odd.Add<NetworkIdentity>());

    private readonly NetworkWorlds worlds = new();
    private readonly Hub server;
    private readonly Hub early;

    public GroupTests()
    {
        server = worlds.AddServer<Hub>();
        early = worlds.AddClient<Hub>();
        worlds.Run(0.5);
    }

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void Parts_come_with_their_host_and_stay_until_he_goes()
    {
        var giant = Spawn(Giant);
        var parts = HealthsBelow(giant);
        parts[0].Left.Set(7);
        parts[1].Left.Set(0);
        parts[1].Object.SetActive(false);
        parts[2].Object.Destroy();
        worlds.Run(0.5);
        worlds.AddClient<Hub>();
        worlds.Run(0.5);
        foreach (var client in Clients())
        {
            Assert.Equal([1u, 2u, 3u], client.Objects.Select(static identity => identity.NetId));
            Assert.Equal([(0, true), (7, true), (0, false)], client.Objects.Select(static identity => (Of(identity), identity.Object.Active)));
            Assert.Equal(2, HealthsBelow(client.Objects[0].Object).Count);
            Assert.Equal(client.Objects[0], client.Objects[1].Host);
        }
        parts[1].Object.SetActive(true);
        giant.Get<NetworkIdentity>()!.SetOwner(server.Connections[0]);
        worlds.Run(0.5);
        Assert.True(early.Objects[2].Object.Active);
        Assert.All(early.Objects, static identity => Assert.True(identity.IsOwned));
        giant.SetActive(false);
        worlds.Run(0.5);
        Assert.All(Clients(), static client => Assert.Empty(client.Objects));
    }

    [Fact]
    public void A_part_that_grows_later_comes_when_its_host_is_renewed()
    {
        var giant = Spawn(Giant);
        giant.Get<Health>()!.Left.Set(5);
        worlds.Run(0.5);
        using (server.World.Enter())
            HealthsBelow(giant)[0].Object.Destroy();
        worlds.Run(0.5);
        giant.Get<NetworkIdentity>()!.Renew();
        worlds.Expect(early, faults: 1);
        worlds.Run(0.5);
        // A fresh copy still has three: it is left out, and the client goes on.
        Assert.Empty(early.Objects);
        using (server.World.Enter())
            WeakPoint.Create(parent: giant);
        giant.Get<NetworkIdentity>()!.Renew();
        worlds.Run(0.5);
        Assert.Equal([5, 0, 0, 0], early.Objects.Select(Of));
    }

    [Fact]
    public void What_clients_could_not_make_stays_with_the_server_and_keeps_nobody_out()
    {
        worlds.Expect(server, faults: 1);
        Spawn(Odd);
        Spawn(Giant);
        var late = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        Assert.Equal(4, early.Objects.Count);
        Assert.Equal(4, late.Objects.Count);
    }

    [Fact]
    public void What_belongs_to_the_scene_is_hidden_and_outlives_its_owner()
    {
        using (server.World.Enter())
            server.ServerChangeScene("Hall");
        worlds.Run(0.5);
        var door = server.Objects[0];
        door.SetOwner(server.Connections[0]);
        door.Object.SetActive(false);
        var late = worlds.AddClient<Hub>();
        // He looked at the same scene before he came.
        using (late.World.Enter())
            late.World.Scenes.Load("Hall");
        worlds.Run(0.5);
        foreach (var client in Clients())
            Assert.False(Assert.Single(client.Objects).Object.Active);
        early.StopClient();
        worlds.Run(0.5);
        Assert.True(door.IsSpawned);
        Assert.Null(door.Owner);
        door.Object.SetActive(true);
        worlds.Run(0.5);
        Assert.True(late.Objects[0].Object.Active);
    }

    private IEnumerable<Hub> Clients() => worlds.All.Select(static world => world.Network).OfType<Hub>().Where(static hub => hub.IsClient);

    private static int Of(NetworkIdentity identity) => identity.Get<Health>()!.Left;

    private static List<Health> HealthsBelow(GameObject giant)
    {
        var found = new List<Health>();
        giant.GetAllInChildren(found, includeInactive: true);
        found.RemoveAll(health => health.Object == giant);
        return found;
    }

    private GameObject Spawn(Template template)
    {
        using var turn = server.World.Enter();
        var made = template.Create();
        server.Spawn(made);
        return made;
    }

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(Giant);
            World.Scenes.Register("Hall", static () => WeakPoint.Create());
        }
    }

    private sealed class Health : NetworkComponent
    {
        public readonly Synced<int> Left;

        public Health() => Left = Sync<int>();
    }
}
