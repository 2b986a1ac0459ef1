namespace Vorax.Tests;

public sealed class ValueTests : IDisposable
{
    private static readonly Template RiderTemplate = new("Rider", static rider =>
    {
        rider.Add<NetworkIdentity>();
        rider.Add<Rider>();
    });

    private readonly NetworkWorlds worlds = new(jitter: 0.02f);
    private readonly Hub server;
    private readonly Hub owner;
    private readonly Hub other;
    private readonly Rider rider;

    public ValueTests()
    {
        server = worlds.AddServer<Hub>();
        owner = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        other = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        using var turn = server.World.Enter();
        var made = RiderTemplate.Create();
        server.Spawn(made, server.Connections[0]);
        rider = made.Get<Rider>()!;
        worlds.Run(0.3);
    }

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void What_an_owner_sets_holds_at_once_and_reaches_all_others()
    {
        var his = Seen(owner);
        his.Speed.Set(30);
        Assert.Equal(30f, his.Speed.Value);
        rider.Speed.Set(5);
        Seen(other).Speed.Set(6);
        his.Place.Set("not his");
        worlds.Run(0.3);
        Assert.Equal([30, 30, 30], Speeds);
        Assert.Null(his.Place.Value);
        Assert.Equal(["0 to 30"], rider.Heard);
        Assert.Equal(["0 to 30"], Seen(other).Heard);
        Assert.Empty(his.Heard);
        rider.Identity!.SetOwner(null);
        rider.Speed.Set(5);
        worlds.Run(0.3);
        his.Speed.Set(50);
        Assert.Equal([5, 5, 5], Speeds);
    }

    [Fact]
    public void The_server_has_the_last_word_and_all_agree_in_the_end()
    {
        var his = Seen(owner);
        his.Speed.Set(1000);
        worlds.Run(0.3);
        Assert.Equal([Rider.Fastest, Rider.Fastest, Rider.Fastest], Speeds);
        // The correction meets a value that is newer than what it corrects.
        for (int i = 0; i < 20; i++)
        {
            his.Speed.Set(i % 3 == 0 ? 1000 + i : i);
            worlds.Run(0.03);
        }
        worlds.Run(0.5);
        Assert.Single(Speeds.Distinct());
    }

    [Theory]
    [InlineData("01", true)]
    [InlineData("02", false)]
    public void Who_sends_what_is_not_his_to_set_has_to_go(string mask, bool isHis)
    {
        string state = "0A" + $"{rider.Identity!.NetId:X2}000000" + "00" + "0000000000000000" + $"{mask}00000000000000" + "00004040";
        byte[] message = Convert.FromHexString($"{state.Length / 2:X2}00{state}");
        worlds.LinkOf(owner).Send(peer: 1, message, isReliable: true);
        worlds.Run(0.3);
        Assert.Equal(isHis ? 3f : 0, rider.Speed.Value);
        Assert.Equal(isHis, owner.IsConnected);
    }

    [Fact]
    public void An_array_that_is_written_again_arrives_again()
    {
        int[] rings = [1, 2];
        for (int i = 0; i < 3; i++)
        {
            rings[0] += 10;
            rider.Rings.Set(rings);
            worlds.Run(0.2);
            Assert.Equal(rings, Seen(other).Rings.Value);
        }
        Assert.Equal(3, Seen(other).NewRings);
        rider.Rings.Set([31, 2]);
        rider.Middle.Set(new Vector3(0, 0, 0.000001f));
        Assert.Equal(Vector3.Zero, rider.Middle.Value);
        worlds.Run(0.2);
        Assert.Equal(3, Seen(other).NewRings);
    }

    [Fact]
    public void A_call_has_up_to_seven_arguments()
    {
        Rider.Tell.Send(rider, (1, "b", 3, true, new Vector3(5), 6, [7, 8]));
        worlds.Run(0.2);
        Assert.Equal("1 b 3 True <5, 5, 5> 6 7,8", Seen(other).Told);
    }

    [Fact]
    public void What_does_not_travel_fails_before_anybody_looks_on() =>
        Assert.ThrowsAny<TypeInitializationException>(static () => new Faulty());

    private float[] Speeds => [rider.Speed, Seen(owner).Speed, Seen(other).Speed];

    private static Rider Seen(Hub client) => client.Objects[0].Get<Rider>()!;

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(RiderTemplate);
        }
    }

    private sealed class Rider : NetworkComponent
    {
        public const float Fastest = 150;

        public static readonly Call<Rider, (int, string?, byte, bool, Vector3, double, int[]? Last)> Tell = new(
            "RpcTell",
            To.All,
            static (rider, all) => rider.Told = $"{all.Item1} {all.Item2} {all.Item3} {all.Item4} {all.Item5} {all.Item6} {string.Join(',', all.Last!)}");

        public readonly List<string> Heard = [];
        public readonly Synced<float> Speed;
        public readonly Synced<string?> Place;
        public readonly Synced<int[]?> Rings;
        public readonly Synced<Vector3> Middle;

        public Rider()
        {
            Speed = SyncFromOwner<float>(static speed => Math.Min(speed, Fastest), (old, now) => Heard.Add($"{old} to {now}"));
            Place = Sync<string?>();
            Rings = Sync<int[]?>((_, _) => NewRings++);
            Middle = Sync<Vector3>();
        }

        public int NewRings { get; private set; }

        public string? Told { get; private set; }
    }

    private sealed class Faulty : NetworkComponent
    {
        public Faulty() => Sync<World?>();
    }
}
