namespace Vorax.Multiplayer;

/// <summary>
/// A beacon. As soon as players are there enemies come, wave after wave; when all are beaten it rests, and then waits for players again.
/// An event may hold it for a while.
/// </summary>
public partial class SpawnHub : NetworkComponent
{
    private const float SecondsToGrow = 0.8f;
    private const float FallOfLanterns = 14;

    /// <summary>Metres at which a player counts as there.</summary>
    public float wakeRadius = 100;

    /// <summary>Whoever is there while one lives fights him, and nobody else.</summary>
    public bool isGiant;

    /// <summary>Hang there as long as it does not rest.</summary>
    public HookPoint[] hookPoints = [];

    private readonly Synced<SpawnState> networkedSpawnState;
    private readonly Synced<int> networkedEnemyCount;
    private readonly Synced<int> networkedWaveCount;
    private readonly Synced<NetworkReference> activeGameEventNetworkIdentity;

    public SpawnHub()
    {
        networkedSpawnState = Sync<SpawnState>();
        networkedEnemyCount = Sync<int>();
        networkedWaveCount = Sync<int>();
        activeGameEventNetworkIdentity = Sync<NetworkReference>();
    }

    public enum SpawnState
    {
        Inactive = 0,
        WaitingForPlayers = 1,
        Active = 2,
        Complete = 3,
    }

    public SpawnState spawnState => networkedSpawnState;

    public int enemyCount => networkedEnemyCount;

    /// <summary>Number of the wave, from 1; 0: none.</summary>
    public int waveCount => networkedWaveCount;

    /// <summary>The event that holds it.</summary>
    public GameEvent? holder => activeGameEventNetworkIdentity.Value.Target?.Get<GameEvent>();

    /// <summary>On a client: whoever is in the middle of something else is not called there.</summary>
    public bool isOpen => GameEventManager.Instance?.localEvent == holder;

    public bool Reaches(Vector3 place) => Vector3.Distance(place, Position) < wakeRadius;

    protected double Now => World.Network?.Time ?? 0;

    protected override void OnStart() => GameEventManager.Instance?.spawnHubs.Add(this);

    protected override void OnFrame()
    {
        if (IsServer)
            Advance();
        foreach (var point in hookPoints)
            ShowHookPoint(point);
    }

    // Nobody loses his hold.
    private void ShowHookPoint(HookPoint point)
    {
        bool isWanted = spawnState != SpawnState.Inactive || point.isHooked;
        if (isWanted == point.Object.Active)
            return;
        point.Object.SetActive(isWanted);
        if (isWanted)
            point.PlaySpawnInAnimation(SecondsToGrow, FallOfLanterns, 0);
    }
}
