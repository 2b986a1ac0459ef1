using Vorax.Content;
using Vorax.Content.Online;
using Vorax.Scenarios;

namespace Vorax.Tests;

public sealed class DuelTests : IDisposable
{
    private static readonly Template DuelTemplate = new("A duel", static made =>
    {
        made.Add<NetworkIdentity>();
        var duel = made.Add<DuelGameEvent>();
        (duel.minimumParticipants, duel.timeoutTime) = (2, 60);
    });

    private readonly MemoryNetwork network = new() { Delay = 0.02f };
    private readonly World server = new() { Storage = new MemoryStorage() };
    private readonly HeadlessNetworkManager session;
    private readonly List<Visitor> visitors = [];

    public DuelTests()
    {
        using (server.Enter())
        {
            GameContent.Register(server);
            BareHub.Register(server);
            server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
            session = Lobby.AddServer(LevelManager.Instance.plateauScene);
            session.Templates.Add(DuelTemplate);
        }
        Run(0.5f);
        foreach (float east in (float[])[0, 100])
        {
            visitors.Add(new Visitor(() => network.Link($"10.0.0.{2 + east}"), ServerAddress.ThisMachine, _ => new Vector3(east, 20, 0)));
            visitors[^1].Session.Templates.Add(DuelTemplate);
        }
        Run(2);
        foreach (var world in (World[])[server, .. visitors.Select(static visitor => visitor.World)])
        {
            using var turn = world.Enter();
            world.Create("Events").Add<GameEventManager>();
        }
    }

    public void Dispose()
    {
        visitors.ForEach(static visitor => visitor.Dispose());
        server.Dispose();
    }

    [Fact]
    public void It_is_fought_where_both_are_as_it_begins()
    {
        DuelGameEvent duel;
        using (server.Enter())
        {
            var players = session.Objects.Select(static identity => identity.Get<NetworkedPlayer>()).OfType<NetworkedPlayer>().ToList();
            duel = DuelTemplate.Create(new Vector3(0, 20, 900)).Get<DuelGameEvent>()!;
            session.Spawn(duel.Object);
            duel.Challenge(players[0], players[1]);
        }
        Run(0.5f);
        foreach (var visitor in visitors)
        {
            using var turn = visitor.World.Enter();
            GameEventManager.Instance!.gameEvents[0].Accept();
        }
        Run(5);
        Assert.Equal(GameEventState.Started, duel.state);
        foreach (var world in (World[])[server, visitors[0].World])
            Assert.True(Vector3.Distance(new(50, 20, 0), world.Network!.Find(duel.Identity!.NetId)!.Position) < 3);
    }

    private void Run(float seconds)
    {
        const float Step = 1 / 80f;
        for (float time = 0; time < seconds; time += Step)
        {
            server.Frame(Step);
            visitors.ForEach(static visitor => visitor.World.Frame(Step));
        }
    }
}
