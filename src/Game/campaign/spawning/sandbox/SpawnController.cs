namespace Vorax.Campaign;

/// <summary>
/// A station of the sandbox: calls its enemies or things when asked, as far as the budget that all stations share allows it.
/// What leaves play gives back what it cost.
/// </summary>
public sealed class SpawnController : Component
{
    private const int maxPerformanceCost = 30;

    /// <summary>Shows whether the station would act now.</summary>
    public SpawnTargetIcon? spawnTargetIcon;
    public SpawnWaveData.SpawnDefinition spawnDefinition = new();

    /// <summary>Seconds between two actions.</summary>
    public float cooldown;
    public bool spawnOnStart;

    /// <summary>Spawns again once all it spawned is gone.</summary>
    public bool respawnOnDeath;
    public float respawnDelay = 1;

    /// <summary>Replaces each that dies while the endless mode is on.</summary>
    public bool allowEndlessMode;

    /// <summary>Of each thing that it spawns. A station that only clears the arena costs nothing, or a full arena would refuse it.</summary>
    public int performanceCost = 1;

    /// <summary>0: any number.</summary>
    public int maxSpawnedUnits = 20;

    /// <summary>Tells how many of its entities are out.</summary>
    public readonly AuthoredEvent<int> onSpawnedEntitiesChanged = new();

    private readonly PlayerEntity.DespawnHandler forgetEntity;
    private readonly Action<Pickup> forgetPickup;
    private readonly Action replace;
    private double lastSpawnTime;

    public SpawnController()
    {
        forgetEntity = PlayerEntity_OnDespawn;
        forgetPickup = Pickup_OnCleanup;
        replace = Replace;
    }

    /// <summary>All that live.</summary>
    public static IReadOnlyList<SpawnController> spawnControllers => All.Stations;

    public static bool endlessMode
    {
        get => All.Endless;
        private set => All.Endless = value;
    }

    public static int currentPerformanceCost
    {
        get => All.Cost;
        private set => All.Cost = value;
    }

    public int currentSpawnedUnits { get; private set; }

    public List<PlayerEntity> spawnedEntities { get; } = [];

    public List<Pickup> spawnedPickups { get; } = [];

    private static AllStations All => World.Current.Shared<AllStations>();

    protected override void OnStart()
    {
        All.Stations.Add(this);
        lastSpawnTime = Clock.Time - cooldown;
        if (spawnOnStart)
            Spawn();
    }

    protected override void OnDestroy()
    {
        All.Stations.Remove(this);
        // The next scene begins with the whole budget.
        foreach (var entity in spawnedEntities)
            entity.OnDespawn -= forgetEntity;
        foreach (var pickup in spawnedPickups)
            pickup.OnCleanup -= forgetPickup;
        GiveBack(spawnedEntities.Count + spawnedPickups.Count);
    }

    protected override void OnFrame()
    {
        if (spawnTargetIcon is not null)
            spawnTargetIcon.isEnabled = CanExecuteAction();
    }

    private bool HasRoom =>
        currentPerformanceCost + performanceCost <= maxPerformanceCost
        && (maxSpawnedUnits == 0 || currentSpawnedUnits < maxSpawnedUnits);

    public bool CanExecuteAction() => Clock.Time - lastSpawnTime >= cooldown && HasRoom;

    public void Spawn()
    {
        if (!CanExecuteAction())
            return;
        Send();
        lastSpawnTime = Clock.Time;
    }

    public void SpawnWithDelay(float delay) => CallLater(Spawn, delay);

    // Of those that fell together each has its own: the pause is for who shoots at the station.
    private void Replace()
    {
        if (HasRoom)
            Send();
    }

    private void Send()
    {
        foreach (var spawned in SpawnManager.Instance?.ground.SpawnEntities(spawnDefinition) ?? [])
            Follow(spawned);
    }

    private void Follow(GameObject spawned)
    {
        if (spawned.Get<PlayerEntity>() is { } entity)
        {
            spawnedEntities.Add(entity);
            entity.OnDespawn += forgetEntity;
            onSpawnedEntitiesChanged.Raise(spawnedEntities.Count);
        }
        else if (spawned.Get<Pickup>() is { } pickup)
        {
            spawnedPickups.Add(pickup);
            pickup.OnCleanup += forgetPickup;
        }
        else
        {
            // Nobody would tell when it is gone.
            return;
        }
        currentSpawnedUnits++;
        currentPerformanceCost += performanceCost;
    }

    private void GiveBack(int units)
    {
        currentSpawnedUnits -= units;
        currentPerformanceCost -= units * performanceCost;
    }

    private void PlayerEntity_OnDespawn(PlayerEntity entity)
    {
        entity.OnDespawn -= forgetEntity;
        if (spawnedEntities.Remove(entity))
        {
            GiveBack(1);
            onSpawnedEntitiesChanged.Raise(spawnedEntities.Count);
            // Whom the player sends away stays away.
            if (allowEndlessMode && endlessMode && entity.killed)
                CallLater(replace, respawnDelay);
        }
        RespawnWhenAllAreGone();
    }

    private void Pickup_OnCleanup(Pickup pickup)
    {
        pickup.OnCleanup -= forgetPickup;
        if (spawnedPickups.Remove(pickup))
            GiveBack(1);
        RespawnWhenAllAreGone();
    }

    private void RespawnWhenAllAreGone()
    {
        if (respawnOnDeath && spawnedEntities.Count == 0 && spawnedPickups.Count == 0)
            SpawnWithDelay(respawnDelay);
    }

    /// <summary>Of all stations, and whoever else is there.</summary>
    public void DespawnAllEnemies()
    {
        if (!CanExecuteAction())
            return;
        EntityManager.Instance?.DespawnAllEnemies(silent: false);
        lastSpawnTime = Clock.Time;
    }

    public void SetEndlessMode(bool active) => endlessMode = active;

    /// <summary>One shot of both pistols is one wish.</summary>
    public void ToggleEndlessMode()
    {
        if (!CanExecuteAction())
            return;
        endlessMode = !endlessMode;
        lastSpawnTime = Clock.Time;
    }

    private sealed class AllStations
    {
        public readonly List<SpawnController> Stations = [];
        public bool Endless;
        public int Cost;
    }
}
