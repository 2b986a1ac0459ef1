using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class CosmeticTests : IDisposable
{
    private static readonly OutfitCosmeticData Outfit = new("Cape");
    private static readonly TrailCosmeticData Trail = Trails.All[2];

    private readonly NetworkWorlds worlds = new();

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void A_cosmetic_travels_as_its_name_and_an_unknown_one_is_none()
    {
        using var turn = AddWorld(server: true).World.Enter();
        (string Name, CosmeticData? Any, TrailCosmeticData? OfTrails)[] cases =
        [
            (Trail.Name, Trail, Trail),
            (Outfit.Name, Outfit, null),
            ("null", null, null),
            ("", null, null),
            (Trail.Name.ToUpperInvariant(), null, null),
            ("Player avatar", null, null),
        ];
        foreach (var (name, any, ofTrails) in cases)
        {
            Assert.Same(any, CosmeticSerializer.ReadCosmeticData(Sent(writer => writer.Write(name))));
            Assert.Same(ofTrails, CosmeticSerializer.ReadTrailCosmeticData(Sent(writer => writer.Write(name))));
        }
        Assert.Same(Trail, CosmeticSerializer.ReadCosmeticData(Sent(static writer => CosmeticSerializer.WriteTrailCosmeticData(writer, Trail))));
        Assert.Equal("null", Sent(static writer => CosmeticSerializer.WriteCosmeticData(writer, null)).ReadString());
    }

    [Fact]
    public void Others_see_the_trail_that_stands_in_a_players_save()
    {
        var server = AddWorld(server: true);
        var (owner, other) = (AddWorld(server: false), AddWorld(server: false));
        using (owner.World.Enter())
            PersistentData.data.cosmeticsEquipped = ["Sold long ago", Outfit.Name, Trail.Name];
        NetworkIdentity identity;
        using (server.World.Enter())
        {
            var player = PlayerObjects.Player.Create();
            server.Spawn(player);
            identity = player.Get<NetworkIdentity>()!;
        }
        worlds.Run(0.5);
        identity.SetOwner(server.Connections[0]);
        worlds.Run(0.5);
        Assert.Same(Trail, other.Find(identity.NetId)!.Get<NetworkedPlayerData>()!.trailCosmetic.Value.Worn);
    }

    private NetworkManager AddWorld(bool server)
    {
        var manager = server ? worlds.AddServer<NetworkManager>() : worlds.AddClient<NetworkManager>();
        manager.Templates.Add(PlayerObjects.Player);
        using var turn = manager.World.Enter();
        CosmeticCatalogue.known = [Outfit, .. Trails.All];
        return manager;
    }

    private static NetworkReader Sent(Action<NetworkWriter> write)
    {
        var writer = new NetworkWriter();
        write(writer);
        var reader = new NetworkReader();
        reader.Open(writer.Written.ToArray());
        return reader;
    }
}
