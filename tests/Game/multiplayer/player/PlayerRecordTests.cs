using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class PlayerRecordTests : IDisposable
{
    private const string NoLists = "0000000000000000";

    private readonly NetworkWorlds worlds = new();
    private readonly GameObject player;

    public PlayerRecordTests()
    {
        var server = worlds.AddServer<NetworkManager>();
        server.Templates.Add(PlayerObjects.Player);
        using var turn = server.World.Enter();
        player = PlayerObjects.Player.Create();
        server.Spawn(player);
        worlds.Run(0.1);
    }

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void All_values_of_a_player_stand_in_their_places()
    {
        var record = player.Get<NetworkedPlayerData>()!;
        record.healthMax.Set(100);
        record.isImmuneToFallThreshold.Set(true);
        record.nickName.Set("Ada");
        record.playerLevel.Set(new PlayerLevel(1, 2));
        record.activity.Set(new(NetworkedPlayerData.Activity.State.Idle, 2));
        record.networkPing.Set(new Vector4(0, 0, 0, 1));
        string bytes = Bytes(record, full: true);
        Assert.Equal("0000C842", bytes.Substring(8 * 2, 8));
        Assert.Equal("01" + "0400" + "416461", bytes.Substring(51 * 2, 12));
        const int AfterName = 52 + 5;
        Assert.Equal("01000000000000000200000000000000", bytes.Substring((AfterName + 8) * 2, 32));
        const int Trail = AfterName + 8 + 16 + 4 + 4 + 4;
        Assert.Equal("0500" + "6E756C6C", bytes.Substring(Trail * 2, 12));
        const int Idle = Trail + 6 + 4 + 12 + 12 + 4;
        Assert.Equal("01000000" + "0000000000000040", bytes.Substring(Idle * 2, 24));
        Assert.Equal((Idle + 12 + 4 + 4 + 16) * 2, bytes.Length);
        Assert.EndsWith("0000803F", bytes, StringComparison.Ordinal);
    }

    [Fact]
    public void The_panel_of_connections_has_a_line_for_each_player()
    {
        var world = player.World;
        using var turn = world.Enter();
        var record = player.Get<NetworkedPlayerData>()!;
        record.nickName.Set("Ada");
        record.networkPing.Set(new Vector4(41, 30, 44.6f, 90));
        world.Create("Registry").Add<EntityManager>().networkedPlayers.Add(player.Get<NetworkedPlayer>()!);
        world.Create("Traffic").Add<NetworkDiagnosticsManager>();
        var shown = world.Create("Panel");
        shown.SetActive(false);
        var panel = shown.Add<NetworkDiagnosticsController>();
        panel.lineRendererReceived = panel.lineRendererSent = shown.Add<LineRenderer>();
        panel.tmpReceived = panel.tmpSent = shown.Add<TextRenderer>();
        panel.tmpPing = new GameObject("Ping", shown).Add<TextRenderer>();
        shown.SetActive(true);
        Assert.Equal("Ada: <pos=40%>41 ms  <size=80%><color=grey>min 30;avg 45;max 90</color></size></pos>\n", panel.tmpPing.Text);
    }

    [Fact]
    public void A_change_takes_one_mask_and_itself()
    {
        var record = player.Get<NetworkedPlayerData>()!;
        record.health.Set(75);
        Assert.Equal(NoLists + "0200000000000000" + "00009642", Bytes(record, full: false));
        var hand = player.Get<NetworkedHandData>()!;
        hand.isHooked.Set(true);
        hand.hookPosition.Set(new Vector3(0, 0, 1));
        Assert.Equal(NoLists + "0A00000000000000" + "01" + "00000000" + "00000000" + "0000803F", Bytes(hand, full: false));
        Assert.Equal(18 * 2, Bytes(hand, full: true).Length);
    }

    [Fact]
    public void What_his_own_client_tells_is_held_to_what_a_player_can_do()
    {
        var client = worlds.AddClient<NetworkManager>();
        client.Templates.Add(PlayerObjects.Player);
        worlds.Run(0.5);
        var identity = player.Get<NetworkIdentity>()!;
        identity.SetOwner(worlds.All[0].Network!.Connections[0]);
        worlds.Run(0.5);
        var (told, known) = (client.Find(identity.NetId)!.Get<NetworkedPlayerData>()!, player.Get<NetworkedPlayerData>()!);
        using (client.World.Enter())
        {
            told.nickName.Set("<size=900%>\nEverybody must read all of this");
            told.velocity.Set(new Vector3(0, 9000, 0));
            told.zips.Set(-4);
            told.health.Set(1e6f);
            told.GetHandData(InputManager.Hand.RightHand).activeHandObjectIndex.Set(99);
        }
        worlds.Run(0.5);
        Assert.Equal("(size=900%)?Everybod", known.nickName);
        Assert.Equal(new Vector3(0, 150, 0), known.velocity);
        Assert.Equal(0, known.zips.Value);
        Assert.Equal(0, known.health.Value);
        Assert.Equal(Enum.GetValues<PlayerHand.HandObjects>().Length - 1, known.GetHandData(InputManager.Hand.RightHand).activeHandObjectIndex);
        // He hears what has become of it.
        Assert.Equal(known.nickName.Value, told.nickName.Value);
    }

    private static string Bytes(NetworkComponent part, bool full)
    {
        var writer = new NetworkWriter();
        part.SerializeSyncedValues(writer, full);
        return Convert.ToHexString(writer.Written);
    }
}
