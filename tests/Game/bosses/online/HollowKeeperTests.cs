using Vorax.Content;
using Vorax.Content.Boot;
using Vorax.Content.Online;
using Vorax.Scenarios;

namespace Vorax.Tests;

public sealed class HollowKeeperTests : IDisposable
{
    private static readonly Vector3 Start = new(0, 20, 0);
    private static readonly Vector3 Middle = new(0, -400, 0);

    private readonly MemoryNetwork network = new() { Delay = 0.1f };
    private readonly World server = new() { Storage = new MemoryStorage() };
    private readonly Visitor visitor;
    private readonly GrapplePlayer rig;
    private readonly RemotePlayer body;
    private readonly HollowKeeper keeper;

    public HollowKeeperTests()
    {
        HeadlessNetworkManager session;
        using (server.Enter())
        {
            GameContent.Register(server);
            BareHub.Register(server);
            server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
            session = Lobby.AddServer(LevelManager.Instance.plateauScene);
        }
        Run(0.5);
        visitor = new Visitor(() => network.Link("10.0.0.2"), ServerAddress.ThisMachine, _ => rig?.Position ?? Start);
        Run(2);
        using (visitor.World.Enter())
        {
            LastingSystems.Ensure();
            rig = visitor.World.FindAny<GrapplePlayer>()!;
            EntityManager.Instance!.RegisterPlayer(rig);
            rig.Position = Start;
        }
        body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).First(static body => body is not null)!;
        using (server.Enter())
        {
            keeper = server.Create("Keeper").Add<HollowKeeper>();
            keeper.ground = new HollowGround { middle = Middle, radius = 100, above = new HubGround() };
            (keeper.arrival, keeper.exit, keeper.wayBack) = (new Pose(Middle, Quaternion.Identity), Start, Middle + new Vector3(0, 0, 90));
            keeper.ground.isOpen = true;
        }
        Run(0.5);
    }

    private bool IsInside => body.Position.Y < HollowGround.Deep;

    public void Dispose()
    {
        visitor.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Nobody_counts_as_gone_who_is_still_on_his_way_in()
    {
        Assert.True(TakeIn());
        Assert.False(TakeIn());
        for (int i = 0; i < 20; i++)
        {
            Assert.Equal(1, keeper.visitors);
            Run(0.1);
        }
        Assert.True(IsInside);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.15)]
    [InlineData(2)]
    public void Whenever_it_closes_everybody_comes_back(double after)
    {
        Assert.True(TakeIn());
        Run(after);
        using (server.Enter())
            keeper.Close();
        Run(3);
        Assert.Equal((false, 0), (IsInside, keeper.visitors));
    }

    [Fact]
    public void Whoever_gets_there_when_nobody_may_is_brought_back()
    {
        keeper.ground.isOpen = false;
        using (visitor.World.Enter())
            rig.Position = Middle;
        Run(0.3);
        Assert.True(IsInside);
        Run(3);
        Assert.False(IsInside);
    }

    private bool TakeIn()
    {
        using var turn = server.Enter();
        return keeper.TakeIn(Start - new Vector3(0, 50, 0), radius: 25, height: 160);
    }

    private void Run(double seconds)
    {
        const float Frame = 1 / 80f;
        for (double time = 0; time < seconds; time += Frame)
        {
            server.Frame(Frame);
            visitor?.World.Frame(Frame);
        }
    }
}
