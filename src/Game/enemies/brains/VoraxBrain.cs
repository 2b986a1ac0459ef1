namespace Vorax.Enemies;

/// <summary>
/// A living centre about which others circle. It brings its own children; they die with it, and it dies when none is left.
/// </summary>
public sealed class VoraxBrain : Component, IPoolable, IPreloadablePrefab
{
    private const int KnotPoints = 100;
    private const int ColumnPoints = 10;
    private const float ColumnSpacing = 5;

    public VoraxFormation voraxFormation = VoraxFormation.Knot1;

    /// <summary>Radius of a knot; how far a column is drawn out.</summary>
    public float formationScale = 30;
    public int spawnAmount = 10;

    /// <summary>Seconds between two children; 0: all at once.</summary>
    public float spawnDelay;

    /// <summary>Metres about a place of the formation in which a child appears.</summary>
    public float spawnRadius = 5;

    /// <summary>Children appear all over the formation, not only at its beginning.</summary>
    public bool spawnInRandomPosition = true;
    public bool killWhenNoChildrenRemain = true;

    /// <summary>Without one, others may still circle about this brain.</summary>
    public Template? prefabToSpawn;

    /// <summary>Its life is over: the same object may soon be another's centre.</summary>
    public readonly AuthoredEvent onGone = new();

    /// <summary>Places of the formation, seen from the brain.</summary>
    public List<Vector3> positions { get; private set; } = [];

    public PlayerEntity? playerEntity { get; private set; }

    /// <summary>Those that circle about it now.</summary>
    public int remainingChildren { get; internal set; }

    public int remainingChildrenToSpawn { get; private set; }

    protected override void OnCreate()
    {
        playerEntity = Get<PlayerEntity>();
        PopulatePositions();
    }

    public void Initialize()
    {
        remainingChildren = 0;
        SpawnChildren();
    }

    public void Cleanup()
    {
        StopAllRoutines();
        onGone.Raise();
    }

    public void Unload() { }

    /// <summary>A place of the formation in the world. The count begins anew after the last.</summary>
    public Vector3 GetVoraxPosition(int index) => positions[index % positions.Count] + Position;

    public int GetRandomIndex() => World.Random.Range(0, positions.Count);

    public void PopulatePositions()
    {
        positions = voraxFormation switch
        {
            VoraxFormation.Knot2 => KnotPositions.GetKnot2(Vector3.Zero, formationScale, KnotPoints),
            VoraxFormation.Knot3 => KnotPositions.GetKnot3(Vector3.Zero, formationScale, KnotPoints, 3, 4),
            VoraxFormation.Stream => [.. Enumerable.Range(0, ColumnPoints).Select(i => new Vector3(0, ColumnSpacing * i * formationScale, 0))],
            _ => KnotPositions.GetKnot1(Vector3.Zero, formationScale, KnotPoints),
        };
    }

    public void SpawnChildren()
    {
        remainingChildrenToSpawn = 0;
        if (prefabToSpawn is null || !IsDecidedHere)
            return;
        remainingChildrenToSpawn = spawnAmount;
        if (spawnDelay > 0)
            StartRoutine(DelayedSpawnChildren());
        else
            while (remainingChildrenToSpawn > 0)
                SpawnChild();
    }

    public void SpawnChild()
    {
        int index = spawnInRandomPosition ? GetRandomIndex() : 0;
        var place = GetVoraxPosition(index) + World.Random.InsideUnitSphere * spawnRadius;
        if (CallUp(place)?.Get<VoraxMonitor>() is { } monitor)
        {
            monitor.brain = this;
            monitor.SetVoraxPosition(index);
        }
        remainingChildrenToSpawn--;
    }

    private GameObject? CallUp(Vector3 place) => playerEntity is GrappleEnemy enemy
        ? enemy.CallUp(prefabToSpawn, place, Quaternion.Identity)
        : SimplePool.Spawn(prefabToSpawn, place, Quaternion.Identity);

    /// <summary>A child has died.</summary>
    public void Child_OnRemove()
    {
        remainingChildren--;
        if (killWhenNoChildrenRemain && remainingChildren + remainingChildrenToSpawn <= 0)
            playerEntity?.Kill(null, DamageTypes.Other);
    }

    private IEnumerator<Wait> DelayedSpawnChildren()
    {
        while (remainingChildrenToSpawn > 0)
        {
            yield return Wait.Seconds(spawnDelay);
            SpawnChild();
        }
    }

    public GameObject GetGameObject() => Object;

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        PrefabPreloadUtility.AddToMap(map, prefabToSpawn, spawnAmount);
        return map;
    }
}
