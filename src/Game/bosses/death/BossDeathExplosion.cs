namespace Vorax.Bosses;

/// <summary>
/// The last scene of a boss. Its clip calls <see cref="SpawnOrbs"/>, <see cref="SpawnExplosions"/> and, at its end,
/// <see cref="CompleteSequence"/>; meanwhile the boss takes on the colours that the clip moves.
/// </summary>
public abstract class BossDeathExplosion : Component, IPreloadablePrefab, IPoolable
{
    private const float SmallestOrb = 7.5f;
    private const float LargestOrb = 15;

    public Template? orbPrefab;
    public Template? explosionPrefab;
    public int orbCount;

    /// <summary>Seconds after each orb.</summary>
    public float orbDelay = 0.1f;
    public int explosionCount;

    /// <summary>Seconds after each explosion.</summary>
    public float explosionDelay = 0.1f;

    private readonly IEnumerable<Wait> orbs;
    private readonly IEnumerable<Wait> explosions;

    protected BossDeathExplosion() => (orbs, explosions) = (DoOrbs(), DoExplosions());

    /// <summary>Raised once for each use; whoever listens is forgotten then.</summary>
    public event Action? OnSequenceComplete;

    /// <summary>From the middle of the boss to where it bursts.</summary>
    protected virtual float Radius => 10;

    public GameObject GetGameObject() => Object;

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        if (orbPrefab is not null)
            map[orbPrefab] = orbCount;
        if (explosionPrefab is not null)
            map[explosionPrefab] = map.GetValueOrDefault(explosionPrefab) + explosionCount;
        return map;
    }

    public virtual void Initialize() { }

    public virtual void Cleanup() => OnSequenceComplete = null;

    public void Unload() { }

    public void SpawnOrbs() => StartRoutine(orbs);

    public void SpawnExplosions() => StartRoutine(explosions);

    public virtual void CompleteSequence()
    {
        RaiseComplete();
        SimplePool.Despawn(Object);
    }

    protected void RaiseComplete() => OnSequenceComplete?.Invoke();

    private IEnumerable<Wait> DoOrbs()
    {
        for (int i = 0; i < orbCount; i++)
        {
            if (SimplePool.Spawn(orbPrefab, PointAround(), Quaternion.Identity) is { } orb)
                orb.LocalScale = new Vector3(World.Random.Range(SmallestOrb, LargestOrb));
            yield return Wait.Seconds(orbDelay);
        }
    }

    private IEnumerable<Wait> DoExplosions()
    {
        World.Sound.Post("Boss_Maw_Final_Death", Object);
        for (int i = 0; i < explosionCount; i++)
        {
            SimplePool.Spawn(explosionPrefab, PointAround(), Quaternion.Identity);
            yield return Wait.Seconds(explosionDelay);
        }
    }

    private Vector3 PointAround() => Position + World.Random.OnUnitSphere * Radius;
}
