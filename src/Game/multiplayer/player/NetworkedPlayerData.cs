namespace Vorax.Multiplayer;

/// <summary>What everybody knows of a player. The order of the values is that on the wire. His hands stand beside it.</summary>
public sealed partial class NetworkedPlayerData : NetworkComponent
{
    public readonly Synced<PlayerEntity.LifeCycleState> lifeCycleState;
    public readonly Synced<float> health;
    public readonly Synced<float> healthMax;
    public readonly Synced<bool> isInvulnerable;
    public readonly Synced<float> shield;
    public readonly Synced<float> shieldMax;
    public readonly Synced<float> slowmoTime;
    public readonly Synced<float> slowmoTimeMax;
    public readonly Synced<int> webs;
    public readonly Synced<int> websMax;
    public readonly Synced<int> zips;
    public readonly Synced<int> zipsMax;
    public readonly Synced<bool> blinkActive;
    public readonly Synced<bool> killStreakActive;
    public readonly Synced<bool> meleeActive;
    public readonly Synced<bool> noClipActive;
    public readonly Synced<bool> slowmoActive;
    public readonly Synced<bool> isHooked;
    public readonly Synced<bool> isImmuneToFallThreshold;
    public readonly Synced<string?> nickName;
    public readonly Synced<ulong> platformUserID;
    public readonly Synced<PlayerLevel> playerLevel;
    public readonly Synced<int> playerKillCount;
    public readonly Synced<ColorState> colorState;
    public readonly Synced<int> uniqueColorID;
    public readonly Synced<TrailCosmetic> trailCosmetic;
    public readonly Synced<float> speed;
    public readonly Synced<Vector3> velocity;
    public readonly Synced<Vector3> acceleration;
    public readonly Synced<GrapplePlayer.PlayerState> playerState;
    public readonly Synced<Activity> activity;
    public readonly Synced<int> pistolShotsLeft;
    public readonly Synced<int> pistolShotsRight;

    /// <summary>His last, lowest, average and highest round trip.</summary>
    public readonly Synced<Vector4> networkPing;

    public NetworkedPlayerData()
    {
        lifeCycleState = Sync<PlayerEntity.LifeCycleState>();
        health = Sync<float>();
        healthMax = Sync<float>();
        isInvulnerable = Sync<bool>();
        shield = Sync<float>();
        shieldMax = Sync<float>();
        slowmoTime = SyncFromOwner<float>(static seconds => Math.Clamp(seconds, 0, SlowmoEnergy.Most));
        slowmoTimeMax = Sync<float>();
        webs = SyncFromOwner<int>(static count => Math.Clamp(count, 0, MostWebs));
        websMax = Sync<int>();
        zips = SyncFromOwner<int>(static count => Math.Clamp(count, 0, ZipRecharge.Most));
        zipsMax = Sync<int>();
        blinkActive = SyncFromOwner<bool>(static isActive => isActive);
        killStreakActive = SyncFromOwner<bool>(static isActive => isActive);
        meleeActive = SyncFromOwner<bool>(static isActive => isActive);
        noClipActive = Sync<bool>();
        slowmoActive = Sync<bool>();
        isHooked = Sync<bool>();
        isImmuneToFallThreshold = Sync<bool>();
        nickName = SyncFromOwner<string?>(StrangeText.CleanName);
        platformUserID = Sync<ulong>();
        playerLevel = Sync<PlayerLevel>();
        playerKillCount = Sync<int>();
        colorState = Sync<ColorState>();
        uniqueColorID = Sync<int>();
        trailCosmetic = SyncFromOwner<TrailCosmetic>(static trail => trail);
        speed = SyncFromOwner<float>(static speed => Math.Clamp(speed, 0, FastestPlayer));
        velocity = SyncFromOwner<Vector3>(static velocity => Maths.ClampLength(velocity, FastestPlayer));
        acceleration = SyncFromOwner<Vector3>(static acceleration => Maths.ClampLength(acceleration, LargestAcceleration));
        playerState = Sync<GrapplePlayer.PlayerState>();
        activity = Sync<Activity>();
        pistolShotsLeft = SyncFromOwner<int>(static shots => Math.Max(shots, 0));
        pistolShotsRight = SyncFromOwner<int>(static shots => Math.Max(shots, 0));
        networkPing = SyncFromOwner<Vector4>(static ping => Vector4.Clamp(ping, Vector4.Zero, new Vector4(LongestRoundTrip)));
    }
}
