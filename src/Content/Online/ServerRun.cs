namespace Vorax.Content.Online;

/// <summary>A server from its first frame to its last, whichever program it is.</summary>
public sealed class ServerRun : IDisposable
{
    private const float StepsPerSecond = 80;

    /// <summary>Milliseconds of a frame that building the hub may take, so that whoever comes meanwhile gets an answer.</summary>
    private const double BuildingTime = 8;

    private readonly HeadlessHost host;
    private readonly StatusLine status;

    /// <param name="hosting">Who runs it among others; none: it stands alone, and everybody may come in.</param>
    public ServerRun(int port, bool isArena, IHosting? hosting = null)
    {
        // Whoever plays on this machine has his progress in the same folder: a server keeps nothing.
        host = new HeadlessHost(new World(Environment.TickCount) { Storage = new MemoryStorage() }, StepsPerSecond) { KeepsRealTime = true };
        host.World.Clock.PhysicsRate = StepsPerSecond;
        host.World.Scenes.BuildingTime = BuildingTime;
        GameContent.Register(host.World);
        PlatformManager.launchDetails.arguments = [$"-port={port}", .. hosting is null ? Array.Empty<string>() : ["-hosted"]];
        if (hosting is not null)
            HostedSessionServer.Instance.service = hosting;
        Session = Lobby.AddServer(isArena ? LevelManager.Instance.multiplayerGameScene : LevelManager.Instance.plateauScene);
        status = new StatusLine(Session);
    }

    public HeadlessNetworkManager Session { get; }

    /// <summary>What its log is called: servers that run side by side differ in their port.</summary>
    public static string NameFor(int port) => $"vorax-server-{port}";

    /// <param name="isAskedToEnd">Asked in each frame.</param>
    /// <param name="drainSeconds">What players then get to finish.</param>
    public void Run(Func<bool> isAskedToEnd, float drainSeconds)
    {
        while (!host.World.IsQuitting)
        {
            if (isAskedToEnd())
                Session.CloseWithin(drainSeconds);
            host.Run(1 / StepsPerSecond);
            status.Update();
        }
        if (host.World.Failure is { } failure)
            throw new StartFailure(failure);
        Log.Info("The server has ended.");
    }

    public void Dispose() => host.Dispose();
}
