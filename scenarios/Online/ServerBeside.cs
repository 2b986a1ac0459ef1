using Vorax.Content.Online;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>A dedicated server in the same process, stepped with the world of somebody who visits it.</summary>
public sealed class ServerBeside : Component
{
    private const int Port = 7777;

    private readonly MemoryNetwork network = new() { Delay = 0.03f, Jitter = 0.01f };
    private World? server;

    public HeadlessNetworkManager? Session { get; private set; }

    /// <summary>Somebody else's world, stepped along.</summary>
    public World? Company { get; set; }

    /// <summary>The visitor finds it under any address.</summary>
    public static ServerBeside Add(World visitor)
    {
        var beside = visitor.Create("Server beside").Add<ServerBeside>();
        beside.Object.KeepAcrossScenes();
        visitor.Shared<Lobby.LinkChoice>().Make = () => beside.network.Link("10.0.0.1");
        return beside;
    }

    /// <param name="hosting">Who admits players; none: nobody asks them.</param>
    public void Open(IHosting? hosting = null)
    {
        server = new World { Storage = new MemoryStorage() };
        using var turn = server.Enter();
        GameContent.Register(server);
        server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
        PlatformManager.launchDetails.arguments = [$"-port={Port}", hosting is null ? "-client" : "-hosted"];
        if (hosting is not null)
            HostedSessionServer.Instance.service = hosting;
        Session = Lobby.AddServer(LevelManager.Instance.plateauScene);
    }

    public ILink NewLine() => network.Link("10.0.0.2");

    /// <summary>Ends it at once, as if its machine had lost its power.</summary>
    public void Kill()
    {
        server?.Dispose();
        server = null;
        Session = null;
    }

    protected override void OnLateFrame()
    {
        server?.Frame(Clock.UnscaledDeltaTime);
        Company?.Frame(Clock.UnscaledDeltaTime);
        if (server is { IsQuitting: true })
            Kill();
    }

    protected override void OnDestroy() => Kill();
}
