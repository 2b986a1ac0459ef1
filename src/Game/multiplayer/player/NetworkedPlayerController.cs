namespace Vorax.Multiplayer;

/// <summary>The hub of what a player can do. His own client steers it and tells the server through it.</summary>
public sealed class NetworkedPlayerController : NetworkComponent
{
    private readonly Synced<NetworkReference> playerIdentity;
    private readonly Synced<NetworkReference> avatarIdentity;
    private KnownPart<NetworkedPlayer> knownPlayer;
    private KnownPart<PlayerAvatar> knownAvatar;

    public NetworkedPlayerController()
    {
        playerIdentity = Sync<NetworkReference>();
        avatarIdentity = Sync<NetworkReference>();
    }

    public NetworkedPlayer? networkedPlayer => knownPlayer.Of(playerIdentity.Value.Target);

    /// <summary>Where he is given experience.</summary>
    public NetworkedXPController xp => field ??= Get<NetworkedXPController>()!;

    public PlayerAvatar? avatar => knownAvatar.Of(avatarIdentity.Value.Target);

    internal void Join(NetworkedPlayer player, PlayerAvatar avatar)
    {
        playerIdentity.Set(player.Identity);
        avatarIdentity.Set(avatar.Identity);
    }

    protected override void OnDestroy()
    {
        if (IsServer)
            networkedPlayer?.Object.Destroy();
    }
}
