using Vorax.Content.Enemies;
using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class SharedStreamTests : IDisposable
{
    /// <summary>Metres that a unit flies while a client's clock is put right for a frame.</summary>
    private const float ClockError = 0.1f;

    private readonly NetworkWorlds worlds = new(delay: 0.1f);
    private readonly Session server;
    private readonly Session client;
    private readonly VoraxEnemy stream;

    public SharedStreamTests()
    {
        server = worlds.AddServer<Session>();
        client = worlds.AddClient<Session>();
        worlds.Run(1);
        using var turn = server.World.Enter();
        stream = SimplePool.Spawn(StreamTemplates.First).Get<VoraxEnemy>()!;
    }

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void Every_machine_flies_the_same_units_also_for_whoever_comes_late()
    {
        // As he has chosen it for himself.
        using (client.World.Enter())
            GraphicsManager.voraxCountMultiplier = 0.5f;
        worlds.Run(4);
        Kill(3, 7, 8);
        var late = worlds.AddClient<Session>();
        worlds.Run(1);
        foreach (var session in (Session[])[client, late])
        {
            var seen = Seen(session);
            Assert.Equal([3, 7, 8], Enumerable.Range(1, 20).Where(number => seen.account[number] == UnitFate.Killed));
            Assert.Equal(NumbersOf(stream), NumbersOf(seen));
            Assert.All(seen.activeVoraxUnits, unit =>
                Assert.True(Vector3.Distance(unit.Position, stream.PlaceOf(stream.FindUnit(unit.number)!, session.Time)!.Value.Position) < ClockError));
        }
    }

    [Fact]
    public void All_keep_the_same_account_and_a_late_word_still_counts()
    {
        int ends = 0;
        string onClient = "";
        Seen(client, after: 1).OnRunEnded += () => (onClient, ends) = (AccountOf(Seen(client)), ends + 1);
        string onServer = "";
        stream.OnRunEnded += () => onServer = AccountOf(stream);
        // The first has gone into the portal on all screens when the server hears who struck it before.
        for (int i = 0; i < 400 && (stream.FindUnit(1) is not { } first || stream.PlaceOf(first, server.Time) is not null); i++)
            worlds.Run(0.05);
        worlds.Run(0.3);
        Assert.Null(Seen(client).FindUnit(1));
        Kill(1);
        worlds.Run(8);
        Assert.Equal("1" + new string('3', 19), onServer);
        Assert.Equal(onServer, onClient);
        Assert.Equal(1, ends);
        Assert.Empty(client.World.FindAny<EntityManager>()!.enemies);
    }

    [Fact]
    public void A_hit_names_the_stream_and_the_unit()
    {
        worlds.Run(3);
        var seen = Seen(client).FindUnit(5)!;
        var carrier = seen.identity!.Get<IBodies>()!;
        ushort number = carrier.NumberOf(seen.Get<Collider>()!);
        var there = server.Find(seen.identity!.NetId)!;
        Assert.Same(stream.FindUnit(5), there.Get<IBodies>()!.Find(number));
        Assert.True(Vector3.Distance(seen.Position, there.PlaceAt(client.Time, number)!.Value.Position) < ClockError);
        Assert.Null(there.PlaceAt(stream.run.Start, number));
    }

    [Fact]
    public void All_see_alike_how_a_stream_follows_somebody_and_none_of_it_jumps()
    {
        const float Fastest = 80;
        worlds.Run(3);
        var prey = new Vector3(150, 0, 0);
        var seen = Seen(client);
        var before = PlacesOf(seen);
        for (int i = 0; i < 30; i++)
        {
            // He turns back all the time.
            prey = i % 10 == 0 ? -prey : prey;
            using (server.World.Enter())
                stream.Follow(prey);
            worlds.Run(0.1);
            var now = PlacesOf(seen);
            foreach (var (number, place) in now)
            {
                Assert.True(Vector3.Distance(place, stream.PlaceOf(stream.FindUnit(number)!, client.Time)!.Value.Position) < ClockError);
                Assert.True(!before.TryGetValue(number, out var last) || Vector3.Distance(place, last) < Fastest * 0.1f);
            }
            before = now;
        }
        Assert.NotEqual(default, seen.course.Speed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_server_that_tells_of_any_number_fills_nobodys_world(bool isAtOnce)
    {
        const int Most = 400;
        worlds.Run(1);
        var seen = Seen(client);
        // The server flies none of them itself. The other run has begun long ago.
        stream.Enabled = false;
        typeof(VoraxEnemy).GetProperty(nameof(VoraxEnemy.run))!.SetValue(
            stream, stream.run with { Start = client.Time - (isAtOnce ? 0 : 6000), Count = StreamRun.Endless, IsPrewarmed = isAtOnce });
        int most = 0;
        for (int i = 0; i < 150; i++)
        {
            worlds.Run(0.02);
            most = Math.Max(most, seen.voraxUnitsActive);
        }
        Assert.InRange(most, 20, Most);
    }

    private static Dictionary<int, Vector3> PlacesOf(VoraxEnemy stream) => stream.activeVoraxUnits.ToDictionary(static unit => unit.number, static unit => unit.Position);

    private void Kill(params ReadOnlySpan<int> numbers)
    {
        using var turn = server.World.Enter();
        foreach (int number in numbers)
            Assert.True(stream.FindUnit(number)!.Kill(null, DamageTypes.Projectile));
    }

    private VoraxEnemy Seen(Session session, double after = 0)
    {
        worlds.Run(after);
        return session.Objects.Select(static thing => thing.Get<VoraxEnemy>()).OfType<VoraxEnemy>().Single();
    }

    private static IEnumerable<int> NumbersOf(VoraxEnemy stream) => stream.activeVoraxUnits.Select(static unit => unit.number).Order();

    private static string AccountOf(VoraxEnemy stream) => string.Concat(Enumerable.Range(1, 20).Select(number => (int)stream.account[number]));

    private sealed class Session : PooledSession
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Cast.Declare(Templates);
            World.Create("Registry").Add<EntityManager>();
        }
    }
}
