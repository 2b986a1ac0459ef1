using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class PlayerIdentityTests : IDisposable
{
    private readonly NetworkWorlds worlds = new();
    private readonly NetworkManager server;

    public PlayerIdentityTests()
    {
        server = worlds.AddServer<NetworkManager>();
        server.Templates.Add(PlayerObjects.Player);
    }

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void Nobody_wears_the_id_of_somebody_who_has_a_key()
    {
        ulong ann = Join("""{ "id": 5, "name": "ANN", "reportId": 5 }""", hasKey: true, out ulong shown);
        Assert.Equal(ann & long.MaxValue, shown);
        Join($$"""{ "id": {{ann}}, "name": "ANN", "reportId": 5 }""", hasKey: false, out ulong worn);
        Assert.NotEqual(shown, worn);
        Join($$"""{ "id": {{ann}}, "name": "ANN", "reportId": 5 }""", hasKey: false, out ulong again);
        Assert.Equal(worn, again);
    }

    /// <returns>What the player's own machine calls him.</returns>
    private ulong Join(string profile, bool hasKey, out ulong shown)
    {
        var client = worlds.AddClient<NetworkManager>();
        client.Templates.Add(PlayerObjects.Player);
        ulong id;
        using (client.World.Enter())
        {
            client.World.Storage.Write("Profile.json", profile);
            if (hasKey)
                client.World.Storage.Write("Services.json", """{ "boards": "http://127.0.0.1:9" }""");
            id = client.World.Create("Platform").Add<PlatformManager>().loggedInUserID;
        }
        worlds.Run(0.5);
        GameObject player;
        using (server.World.Enter())
        {
            player = PlayerObjects.Player.Create();
            server.Spawn(player);
            player.Get<NetworkIdentity>()!.SetOwner(server.Connections[^1]);
        }
        worlds.Run(1);
        shown = player.Get<NetworkedPlayerData>()!.platformUserID;
        return id;
    }
}
