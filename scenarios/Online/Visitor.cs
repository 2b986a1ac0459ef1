using System.Numerics;
using Vorax.Campaign;
using Vorax.Content;
using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Scenarios;

/// <summary>Somebody who plays online without a picture: he flies where he is told to.</summary>
public sealed class Visitor : IDisposable
{
    private readonly HeadlessNetworkManager session;

    /// <param name="link">Makes his end of the line.</param>
    /// <param name="path">Where he is at a moment of the shared time.</param>
    /// <param name="isHosted">Whether the server wants to see what a matchmaker gives.</param>
    public Visitor(Func<ILink> link, ServerAddress server, Func<double, Vector3> path, bool isHosted = false)
    {
        World = new World { Storage = new MemoryStorage() };
        using var turn = World.Enter();
        GameContent.Register(World);
        BareHub.Register(World);
        World.Shared<Lobby.LinkChoice>().Make = link;
        GameSettingsManager.serverAddress = server;
        MatchmakingManager.Instance.useMatchmaking = isHosted;
        session = Lobby.AddSession();
        session.Object.Enter();
        Path = path;
    }

    public World World { get; }

    public Func<double, Vector3> Path { get; }

    public bool IsPlaying => Avatar is not null;

    public HeadlessNetworkManager Session => session;

    public PlayerAvatar? Avatar
    {
        get
        {
            using var turn = World.Enter();
            return Multiplayer.EntityManager.Instance?.localMultiplayerAvatar;
        }
    }

    public void Frame(float seconds)
    {
        if (Avatar is { } avatar)
            avatar.Object.Position = Path(session.Time);
        World.Frame(seconds);
    }

    public void Dispose() => World.Dispose();
}
