/*
 * Checks what a networked object passes between server and clients: its synced values and lists,
 * its calls, its life and the scene that it stands in. Most tests add a server and clients, spawn
 * a lamp on the server, let the worlds run and read the client's copy through Seen. The lamp keeps
 * its own record for this: Life holds the order of its events, and Heard the calls that reached
 * it. Changes on the server show on a client only after a further Run.
 */
namespace Vorax.Tests;

public sealed class ObjectTests
{
    private static readonly Template LampTemplate = new("Lamp", static lamp =>
    {
        lamp.Add<NetworkIdentity>();
        lamp.Add<Lamp>();
        lamp.Add<NetworkPose>();
    });

    [Fact]
    public void A_client_gets_an_object_with_its_values_before_its_first_frame()
    {
        using var worlds = new NetworkWorlds();
        var server = AddServer(worlds);
        var lamp = Spawn(server);
        lamp.Brightness.Set(3);
        var client = AddClient(worlds);
        worlds.Run(0.5);
        var seen = Seen(client);
        // The value that was set before the client joined comes in ahead of the start, so neither
        // OnStartClient nor OnStart sees the default of 0.
        Assert.Equal(["create", "enable", "brightness 0 to 3", "start client", "start", "frame"], seen.Life);
        lamp.Brightness.Set(4);
        lamp.Colour.Set("red");
        worlds.Run(0.5);
        Assert.Equal((4, "red"), (seen.Brightness, seen.Colour));
        // A client's own Set must not take hold: the value stays at the 4 that the server gave.
        seen.Brightness.Set(9);
        Assert.Equal(4, seen.Brightness);
        lamp.Object.Destroy();
        worlds.Run(0.5);
        Assert.Empty(client.Objects);
        Assert.False(seen.Exists());
    }

    [Fact]
    public void Calls_reach_whom_they_are_for_and_only_from_whom_they_may()
    {
        using var worlds = new NetworkWorlds(jitter: 0.05f, loss: 0.1f);
        var server = AddServer(worlds);
        var owner = AddClient(worlds);
        // The first client gets two seconds to join alone, so that despite jitter and loss it is
        // Connections[0] and the other is Connections[1].
        worlds.Run(2);
        var other = AddClient(worlds);
        worlds.Run(2);
        var lamp = Spawn(server);
        lamp.Identity!.SetOwner(server.Connections[0]);
        worlds.Run(1);
        Assert.True(Seen(owner).IsOwned);
        Assert.False(Seen(other).IsOwned);
        foreach (var client in new[] { owner, other })
        {
            // Both clients send both calls. Switch is for the owner only, so the other's is
            // dropped and counted in Ignored, while both knocks get through.
            Lamp.Switch.Send(Seen(client), true);
            Lamp.Knock.Send(Seen(client), (2, "times"));
        }
        worlds.Run(1);
        // Sorted, because nothing settles which client's calls come in first.
        Assert.Equal(["knocked 2 times by 1", "knocked 2 times by 2", "switched True"], lamp.Heard.Order());
        Assert.Equal(1, server.Connections[1].Ignored);
        lamp.Brightness.Set(5);
        Lamp.Flash.Send(lamp);
        Lamp.Tell.Send(lamp, "others");
        Lamp.Whisper.Send(lamp, "you", server.Connections[0]);
        worlds.Run(1);
        // The flash reads 5, so a value that is set before a call is there when the call runs.
        // Tell passes over the owner, and Whisper reaches only the connection that it names.
        Assert.Equal(["flash at 5", "whisper you"], Seen(owner).Heard);
        Assert.Equal(["flash at 5", "tell others"], Seen(other).Heard);
        // The lamp goes with its owner, from the server and from the other client as well.
        owner.StopClient();
        worlds.Run(1);
        Assert.Empty(server.Objects);
        Assert.Empty(other.Objects);
    }

    [Fact]
    public void Lists_arrive_whole_and_in_order()
    {
        using var worlds = new NetworkWorlds();
        var server = AddServer(worlds);
        var lamp = Spawn(server);
        lamp.Names.Add("a");
        lamp.Names.Add("b");
        var early = AddClient(worlds);
        worlds.Run(0.5);
        // From a and b the list goes to a, b, c, then A, b, c, and ends as A, c. The early client
        // already knows the lamp and follows these steps; the late one joins afterwards and must
        // end with the same list.
        lamp.Names.Add("c");
        lamp.Names[0] = "A";
        lamp.Names.RemoveAt(1);
        var late = AddClient(worlds);
        worlds.Run(0.5);
        Assert.Equal(["A", "c"], Seen(early).Names);
        Assert.Equal(["A", "c"], Seen(late).Names);
        lamp.Names.Clear();
        worlds.Run(0.5);
        Assert.Empty(Seen(late).Names);
    }

    [Fact]
    public void What_is_too_long_for_a_packet_arrives_in_its_turn()
    {
        using var worlds = new NetworkWorlds(jitter: 0.05f, loss: 0.1f);
        var server = AddServer(worlds);
        var early = AddClient(worlds);
        worlds.Run(1);
        var lamp = Spawn(server);
        // The numbers 0 to 4999 with spaces between them make 23889 characters.
        string colours = string.Join(' ', Enumerable.Range(0, 5000));
        lamp.Colour.Set(colours);
        Lamp.Tell.Send(lamp, colours);
        Lamp.Flash.Send(lamp);
        worlds.Run(1);
        var late = AddClient(worlds);
        worlds.Run(2);
        // The short flash is sent after the long text and must not overtake it. It reads 0 because
        // Brightness was never set. The late client is asked only for the value, since the call
        // went out before it joined.
        Assert.Equal([$"tell {colours}", "flash at 0"], Seen(early).Heard);
        Assert.Equal((colours, colours), (Seen(early).Colour.Value, Seen(late).Colour.Value));
    }

    [Fact]
    public void Values_travel_in_exact_bytes()
    {
        using var worlds = new NetworkWorlds();
        var lamp = Spawn(AddServer(worlds));
        var writer = new NetworkWriter();
        lamp.Brightness.Set(1);
        lamp.SerializeSyncedValues(writer, full: true);
        // Brightness stands here as 01000000, the lowest byte first. The full form has no masks,
        // and unset values are written too.
        Assert.Equal("0000" + "01000000" + "0000" + "00", Convert.ToHexString(writer.Written));
        writer.Clear();
        lamp.IsWarm.Set(true);
        Assert.True(lamp.SerializeSyncedValues(writer, full: false));
        // Bits 0 and 2 are set, for Brightness and IsWarm, which are the first and third values to
        // be registered. Brightness is still marked although the full form has just been written,
        // so writing that form does not clear the marks. The mask stands once before the value of
        // Light and again before that of Lamp.
        const string Mask = "0500000000000000";
        Assert.Equal("0000000000000000" + Mask + "01000000" + Mask + "01", Convert.ToHexString(writer.Written));
    }

    [Fact]
    public void A_broken_update_changes_nothing()
    {
        using var worlds = new NetworkWorlds();
        var lamp = Spawn(AddServer(worlds));
        var reader = new NetworkReader();
        // The 7 lies where the full form holds Brightness, but the bytes end one short of a whole
        // Colour. Brightness must stay 0 although its own four bytes were complete, so nothing may
        // be applied before the whole has been read.
        reader.Open(new byte[] { 0, 0, 7, 0, 0, 0, 0 });
        lamp.DeserializeSyncedValues(reader, full: true);
        Assert.False(reader.IsWhole);
        Assert.Equal(0, lamp.Brightness);
    }

    [Fact]
    public void Everybody_comes_into_the_servers_scene_and_finds_its_objects()
    {
        using var worlds = new NetworkWorlds();
        var server = AddServer(worlds);
        var early = AddClient(worlds);
        worlds.Run(0.5);
        using (server.World.Enter())
            server.ServerChangeScene("Hall");
        worlds.Run(0.5);
        var lamps = server.Objects.Select(static identity => identity.Get<Lamp>()!).ToArray();
        // The hall holds three objects, but the chair has no NetworkIdentity and does not count.
        Assert.Equal(2, lamps.Length);
        lamps[1].Brightness.Set(8);
        var late = AddClient(worlds);
        worlds.Run(0.5);
        foreach (var client in new[] { early, late })
        {
            Assert.Equal("Hall", client.World.Scenes.ActiveName);
            // The order of the objects has to agree as well: the second lamp is the one with 8 on
            // each client.
            Assert.Equal([0, 8], client.Objects.Select(static identity => (int)identity.Get<Lamp>()!.Brightness));
        }
        Assert.Equal(["create", "enable", "brightness 0 to 8", "start client", "start", "frame"], late.Objects[1].Get<Lamp>()!.Life);
    }

    [Fact]
    public void Nobody_hears_of_the_ends_that_a_change_of_scene_brings()
    {
        using var worlds = new NetworkWorlds();
        var server = AddServer(worlds);
        for (int i = 0; i < 100; i++)
            Spawn(server);
        var client = AddClient(worlds);
        worlds.Run(0.5);
        Assert.Equal(100, client.Objects.Count);
        // As a pool does that takes everything back before the next scene is built.
        server.PutsAway = true;
        int heard = 0;
        client.MessageReceived += _ => heard++;
        using (server.World.Enter())
            server.ServerChangeScene("Hall");
        Assert.Empty(server.Objects);
        worlds.Run(0.5);
        // One message for each of the 100 lamps would break the upper limit of 50, so their ends
        // must not be sent singly.
        Assert.InRange(heard, 1, 50);
        Assert.Equal(2, client.Objects.Count);
    }

    [Fact]
    public void A_wrong_side_is_told_so()
    {
        using var world = new World();
        var lamp = world.Create("Lamp").Add<Lamp>();
        string? line = null;
        // A named local function, so that the same listener can be taken off again after the call.
        Log.Written += Listen;
        lamp.Blink(3);
        Log.Written -= Listen;
        Assert.Equal("[Server] function 'System.Void Vorax.Tests.ObjectTests+Lamp::Blink(System.Int32)' called when server was not active", line);

        void Listen(LogLevel level, string text) => line = text;
    }

    private static Hub AddServer(NetworkWorlds worlds) => Prepare(worlds.AddServer<Hub>());

    private static Hub AddClient(NetworkWorlds worlds) => Prepare(worlds.AddClient<Hub>());

    /// <summary>
    /// Runs after the manager has started but before any frame, so the template and the scene are
    /// known when the first message comes in. Server and clients need the same ones.
    /// </summary>
    private static Hub Prepare(Hub hub)
    {
        hub.Templates.Add(LampTemplate);
        hub.World.Scenes.Register("Hall", static () =>
        {
            new GameObject("Chair").Enter();
            LampTemplate.Create();
            LampTemplate.Create(Vector3.UnitX);
        });
        return hub;
    }

    private static Lamp Spawn(Hub server)
    {
        using var turn = server.World.Enter();
        var made = LampTemplate.Create();
        server.Spawn(made);
        return made.Get<Lamp>()!;
    }

    private static Lamp Seen(Hub client) => client.Objects[0].Get<Lamp>()!;

    private sealed class Hub : NetworkManager
    {
        public bool PutsAway;

        /// <summary>
        /// Works on a copy, because putting an object away takes it out of Objects during the loop.
        /// With PutsAway unset the objects are merely told to be active.
        /// </summary>
        protected override void OnServerChangeScene(string name)
        {
            foreach (var identity in Objects.ToArray())
                identity.Object.SetActive(!PutsAway);
        }
    }

    private class Light : NetworkComponent
    {
        public readonly List<string> Life = [];
        public readonly Synced<int> Brightness;
        public readonly Synced<string?> Colour;

        protected Light()
        {
            // The constructor of Light runs before that of Lamp, so Brightness and Colour are
            // registered ahead of IsWarm. The masks in the byte test depend on this order.
            Brightness = Sync<int>((old, now) => Life.Add($"brightness {old} to {now}"));
            Colour = Sync<string?>();
        }
    }

    private sealed class Lamp : Light
    {
        public static readonly Call<Lamp, bool> Switch = new("CmdSwitch", From.Owner, static (lamp, on) => lamp.Heard.Add($"switched {on}"));
        public static readonly Call<Lamp, (int Count, string? What)> Knock = new(
            "CmdKnock", From.Anybody, static (lamp, knock, sender) => lamp.Heard.Add($"knocked {knock.Count} {knock.What} by {sender.Id}"));
        public static readonly Call<Lamp> Flash = new("RpcFlash", To.All, static lamp => lamp.Heard.Add($"flash at {lamp.Brightness.Value}"));
        public static readonly Call<Lamp, string?> Tell = new("RpcTell", To.Others, static (lamp, what) => lamp.Heard.Add($"tell {what}"));
        public static readonly Call<Lamp, string?> Whisper = new("TargetWhisper", To.One, static (lamp, what) => lamp.Heard.Add($"whisper {what}"));

        public readonly List<string> Heard = [];
        public readonly Synced<bool> IsWarm;
        public readonly SyncedList<string?> Names;

        public Lamp()
        {
            IsWarm = Sync<bool>();
            Names = SyncList<string?>();
        }

        public void Blink(int times)
        {
            if (OnlyOnServer())
                Heard.Add($"{times}");
        }

        protected override void OnCreate() => Life.Add("create");

        protected override void OnEnable() => Life.Add("enable");

        protected override void OnStartClient() => Life.Add("start client");

        protected override void OnStart() => Life.Add("start");

        protected override void OnFrame()
        {
            // Repeated frames are noted once, until something else happens. The list cannot be
            // empty here, since OnCreate has already added to it.
            if (Life[^1] != "frame")
                Life.Add("frame");
        }
    }
}
