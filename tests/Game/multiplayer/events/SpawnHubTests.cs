namespace Vorax.Tests;

public sealed class SpawnHubTests
{
    private static readonly Template Beacon = new("Beacon", static made =>
    {
        made.Add<NetworkIdentity>();
        made.Add<SpawnHub>().ground = new HubGround();
    });

    [Fact]
    public void A_new_beacon_has_nothing_to_rest_from()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Session>();
        worlds.Run(0.1);
        using var turn = server.World.Enter();
        var beacon = Beacon.Create();
        server.Spawn(beacon);
        worlds.Run(0.1);
        Assert.Equal(SpawnHub.SpawnState.WaitingForPlayers, beacon.Get<SpawnHub>()!.spawnState);
    }

    private sealed class Session : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(Beacon);
        }
    }
}
