using Vorax.Content.Online;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Somebody who plays online without a picture: he flies along a path.</summary>
public sealed class Visitor : IDisposable
{
    private readonly Flight flight;

    /// <param name="link">Makes his end of the line.</param>
    /// <param name="path">Where he is at a moment of the shared time.</param>
    /// <param name="isInHub">Whether the server has built the whole hub, as he then does.</param>
    /// <param name="isHosted">Whether the server wants to see what a matchmaker gives.</param>
    /// <param name="storage">Holds what he has kept of earlier visits. None: he is new.</param>
    public Visitor(Func<ILink> link, ServerAddress server, Func<double, Vector3> path, bool isInHub = false, bool isHosted = false, Storage? storage = null)
    {
        World = new World { Storage = storage ?? new MemoryStorage() };
        using var turn = World.Enter();
        GameContent.Register(World);
        if (isInHub)
            World.Scenes.Register(LevelManager.Instance.plateauScene.scenePath, static () => Hub.Build(Hub.Together, LevelManager.Instance.freeroamLevel, hasPlayer: false));
        else
            BareHub.Register(World);
        World.Shared<Lobby.LinkChoice>().Make = link;
        GameSettingsManager.serverAddress = server;
        MatchmakingManager.Instance.useMatchmaking = isHosted;
        MatchmakingManager.Instance.service = isHosted ? new SureMatchmaker(server) : null;
        Session = Lobby.AddSession();
        flight = Session.Object.Add<Flight>();
        Path = path;
        Session.Object.Enter();
    }

    public World World { get; }

    /// <summary>Where he is at a moment of the shared time.</summary>
    public Func<double, Vector3> Path
    {
        set => flight.Path = value;
    }

    public HeadlessNetworkManager Session { get; }

    public bool IsPlaying => Session.Objects.Any(static identity => identity.IsOwned && identity.Get<PlayerAvatar>() is not null);

    /// <summary>The body of the first other player, as it is shown here.</summary>
    public NetworkPose? Other
    {
        get
        {
            foreach (var identity in Session.Objects)
            {
                if (identity.Get<PlayerAvatar>() is { IsOwned: false } other && other.Get<NetworkPose>() is { ShownTime: > 0 } pose)
                    return pose;
            }
            return null;
        }
    }

    public void Dispose() => World.Dispose();

    private sealed class Flight : Component
    {
        public Func<double, Vector3> Path = null!;

        protected override void OnFrame()
        {
            if (EntityManager.Instance is not { localMultiplayerAvatar: { } avatar } registry)
                return;
            var place = Path(World.Network!.Time);
            avatar.Object.Position = place;
            if (registry.networkedPlayer is { } player)
                Tell(player.networkedPlayerData, place);
        }

        // All that somebody tells of himself who has a rig.
        private static void Tell(NetworkedPlayerData record, Vector3 place)
        {
            record.velocity.Set(place);
            var rope = record.GetRope(InputManager.Hand.RightHand);
            rope.isActive.Set(place.X > 0);
            rope.hookPointIdentity.Set(place.X > 0 ? record.Identity : null);
            rope.attachOffset.Set(place);
            rope.hand.isHooked.Set(place.X > 0);
            rope.hand.activeHandObjectIndex.Set(place.Z > 0 ? 1 : 0);
        }
    }
}
