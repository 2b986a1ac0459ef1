using Vorax.Content;
using Vorax.Content.Online;
using Vorax.Scenarios;

namespace Vorax.Tests;

public sealed class DebugCommandTests : IDisposable
{
    private readonly MemoryNetwork network = new() { Delay = 0.02f };
    private readonly World server = new() { Storage = new MemoryStorage() };
    private readonly HeadlessNetworkManager session;
    private readonly Visitor visitor;

    public DebugCommandTests()
    {
        using (server.Enter())
        {
            GameContent.Register(server);
            BareHub.Register(server);
            server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
            session = Lobby.AddServer(LevelManager.Instance.plateauScene);
        }
        Run(0.5f);
        visitor = new Visitor(() => network.Link("10.0.0.2"), ServerAddress.ThisMachine, static _ => new Vector3(0, 20, 0));
        // Whoever does nothing at all stands aside, and nothing hurts him.
        var keys = new ScriptedActions();
        keys.Hold(PlayerAction.Pull);
        visitor.World.Actions.Source = keys;
        Run(2);
    }

    private IEnumerable<NetworkedPlayer> Players => session.Objects.Select(static identity => identity.Get<NetworkedPlayer>()).OfType<NetworkedPlayer>();

    private NetworkedPlayer Own => Players.Single(static player => player.networkedPlayerData.nickName.Value != "Bot");

    public void Dispose()
    {
        visitor.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_server_obeys_them_only_when_it_was_started_so()
    {
        Give(PlayerAvatar.DebugCommand.AddBot);
        Give(PlayerAvatar.DebugCommand.SwitchNoClip);
        Assert.Single(Players);
        Assert.False(Own.networkedPlayerData.noClipActive);

        session.allowsDebugCommands = true;
        Give(PlayerAvatar.DebugCommand.AddBot);
        Assert.Equal(2, Players.Count());
        Give(PlayerAvatar.DebugCommand.DestroyAllBots);
        Assert.Single(Players);
        var body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).OfType<RemotePlayer>().Single();
        float whole = body.health + body.shield;
        Give(PlayerAvatar.DebugCommand.HurtAll);
        Assert.True(body.health + body.shield < whole);
        Give(PlayerAvatar.DebugCommand.GiveXP);
        Assert.NotEqual(0UL, Own.networkedPlayerData.playerLevel.Value.xp);
        Give(PlayerAvatar.DebugCommand.SwitchNoClip);
        Assert.True(Own.networkedPlayerData.noClipActive && body.invulnerable);
    }

    private void Give(PlayerAvatar.DebugCommand command)
    {
        using (visitor.World.Enter())
            EntityManager.Instance!.localMultiplayerAvatar!.Command(command);
        Run(0.5f);
    }

    private void Run(float seconds, float step = 1 / 80f)
    {
        for (float time = 0; time < seconds; time += step)
        {
            server.Frame(step);
            visitor?.World.Frame(step);
        }
    }
}
