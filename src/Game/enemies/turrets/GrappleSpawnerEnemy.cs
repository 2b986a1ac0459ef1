namespace Vorax.Enemies;

/// <summary>Brings others into the arena, a few at a time, for as long as it is there.</summary>
public sealed class GrappleSpawnerEnemy : GrappleEnemy
{
    private const byte Spawns = 0;

    /// <summary>Seconds between two of a volley.</summary>
    public float spawnRate = 0.35f;

    /// <summary>Seconds that a volley lasts.</summary>
    public float spawnDuration = 0.5f;

    /// <summary>Least and most seconds before each volley.</summary>
    public Vector2 spawnCooldownRange = new(1, 2);

    /// <summary>Waits until its mover stands still.</summary>
    public bool waitToStopToShoot = true;

    /// <summary>Where they come out; the enemy's own place when none is named.</summary>
    public GameObject? spawnTransform;
    public Template? spawnObjectPrefab;

    public readonly AuthoredEvent onSpawn = new();

    private readonly IEnumerable<Wait> work;
    private MoveToPosition? moveToPositionController;

    public GrappleSpawnerEnemy() => work = Work();

    protected override void OnCreate()
    {
        base.OnCreate();
        moveToPositionController = Get<MoveToPosition>();
    }

    public override void Initialize()
    {
        base.Initialize();
        if (IsDecidedHere)
            StartRoutine(work);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        StopAllRoutines();
    }

    private IEnumerable<Wait> Work()
    {
        while (true)
        {
            yield return Wait.Seconds(World.Random.Range(spawnCooldownRange.X, spawnCooldownRange.Y));
            while (waitToStopToShoot && moveToPositionController is { isMoving: true })
                yield return Wait.Frame;
            for (float remaining = spawnDuration; remaining > 0; remaining -= spawnRate)
            {
                SpawnObject();
                yield return Wait.Seconds(spawnRate);
            }
        }
    }

    private void SpawnObject()
    {
        // Whoever came out of one that is leaving would stay behind alone.
        if (spawnObjectPrefab is null || lifeCycleState == LifeCycleState.Deactivating)
            return;
        if (ground is not { } home)
        {
            Log.Warning("There is no spawn manager in the scene! Unable to spawn object.", this);
            return;
        }
        var place = (spawnTransform ?? Object).Position;
        home.SpawnEntity(spawnObjectPrefab, place, Maths.LookRotation(Object.Forward), null);
        DoWithoutDice(Spawns, null);
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.What == Spawns && IsNews(age))
            onSpawn.Raise();
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, spawnObjectPrefab, 2);
        return map;
    }
}
