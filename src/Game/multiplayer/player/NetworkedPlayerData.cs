using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>A player's state as the server decides it and everybody sees it.</summary>
public sealed class NetworkedPlayerData : NetworkedEntityData, IPlayerData
{
    private readonly Synced<float> networkedShield;
    private readonly Synced<float> networkedShieldMax;
    private readonly Synced<string?> networkedNickName;
    private readonly Synced<IPlayerData.PlayerState> networkedPlayerState;
    private readonly Synced<bool> networkedSlowmoActive;

    public NetworkedPlayerData()
    {
        networkedShield = Sync<float>();
        networkedShieldMax = Sync<float>();
        networkedNickName = Sync<string?>();
        networkedPlayerState = Sync<IPlayerData.PlayerState>();
        networkedSlowmoActive = Sync<bool>();
    }

    public override bool isPlayer => true;

    public float shield
    {
        get => networkedShield;
        set => Accepts(networkedShield, value);
    }

    public float shieldMax
    {
        get => networkedShieldMax;
        set => Accepts(networkedShieldMax, value);
    }

    public string? nickName
    {
        get => networkedNickName;
        set => Accepts(networkedNickName, value);
    }

    public IPlayerData.PlayerState playerState
    {
        get => networkedPlayerState;
        set => Accepts(networkedPlayerState, value);
    }

    public bool slowmoActive
    {
        get => networkedSlowmoActive;
        set => Accepts(networkedSlowmoActive, value);
    }

    // A player comes alive when he is created, not when his object starts.
    protected override void OnStartServer() { }
}
