namespace Vorax.Multiplayer;

/// <summary>The hub of what a player can do. His own client steers it and tells the server through it.</summary>
public sealed class NetworkedPlayerController : NetworkComponent
{
    private readonly Synced<NetworkReference> playerIdentity;
    private readonly Synced<NetworkReference> avatarIdentity;

    public NetworkedPlayerController()
    {
        playerIdentity = Sync<NetworkReference>();
        avatarIdentity = Sync<NetworkReference>();
    }

    public NetworkedPlayer? networkedPlayer => playerIdentity.Value.Target?.Get<NetworkedPlayer>();

    /// <summary>Where he is given experience.</summary>
    public NetworkedXPController xp => field ??= Get<NetworkedXPController>()!;

    public PlayerAvatar? avatar => avatarIdentity.Value.Target?.Get<PlayerAvatar>();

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
