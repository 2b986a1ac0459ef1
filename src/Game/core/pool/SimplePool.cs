using System.Diagnostics.CodeAnalysis;

namespace Vorax;

/// <summary>
/// Whatever the game uses again and again is taken from here and given back instead of being made and destroyed. There is
/// one pool for each template; pools can be filled before the fight begins.
/// </summary>
public static partial class SimplePool
{
    /// <summary>Room in a new pool; it may grow beyond.</summary>
    public const int DEFAULT_POOL_SIZE = 300;

    /// <summary>Room in a pool of which only a few are wanted at first.</summary>
    private const int SMALLEST_POOL_SIZE = 32;

    private static AllPools Pools => World.Current.Shared<AllPools>();

    [return: NotNullIfNotNull(nameof(template))]
    public static GameObject? Spawn(Template? template) => Spawn(template, Vector3.Zero, Quaternion.Identity);

    /// <summary>The object stands at the origin, wherever its parent is.</summary>
    [return: NotNullIfNotNull(nameof(template))]
    public static GameObject? Spawn(Template? template, GameObject? parent)
    {
        var spawned = Spawn(template);
        spawned?.SetParent(parent);
        return spawned;
    }

    [return: NotNullIfNotNull(nameof(template))]
    public static GameObject? Spawn(Template? template, Vector3 position, Quaternion rotation) =>
        Spawn(template, position, rotation, out _);

    /// <param name="wasInstantiated">Whether the pool had none left and made a new object.</param>
    [return: NotNullIfNotNull(nameof(template))]
    public static GameObject? Spawn(Template? template, Vector3 position, Quaternion rotation, out bool wasInstantiated)
    {
        wasInstantiated = false;
        return template is null
            ? null
            : Pools.Of(template, DEFAULT_POOL_SIZE).Take(position, rotation, initialize: true, out wasInstantiated).Object;
    }

    /// <summary>Gives an object back. One that no pool made is destroyed.</summary>
    public static void Despawn(GameObject spawned)
    {
        if (MemberOf(spawned) is { } member)
            member.myPool.GiveBack(member, cleanup: true);
    }

    public static bool IsPooled(GameObject candidate) => candidate.Get<PoolMember>() is not null;

    /// <summary>
    /// Grows each time a pool hands the object out: whoever keeps a reference can tell whether it is still the same life.
    /// </summary>
    public static int UseOf(GameObject spawned) => spawned.Get<PoolMember>()?.Uses ?? 0;

    public static void Preload(Template? template, int qty = 1, bool dontDestroyOnLoad = false) =>
        Preload(template, out _, qty, dontDestroyOnLoad);

    /// <summary>Makes sure that at least so many objects wait in the pool.</summary>
    public static void Preload(Template? template, out int instantiatedCount, int qty = 1, bool dontDestroyOnLoad = false)
    {
        instantiatedCount = 0;
        if (template is not null)
            instantiatedCount = Pools.Of(template, Math.Max(qty, SMALLEST_POOL_SIZE)).Fill(qty, dontDestroyOnLoad);
    }

    /// <summary>Destroys one pooled object.</summary>
    public static void Unload(GameObject spawned)
    {
        if (MemberOf(spawned) is { } member)
            member.myPool.Unload(member);
    }

    /// <summary>Destroys all objects of one pool.</summary>
    public static void UnloadPool(Template template)
    {
        if (Pools.ByTemplate.TryGetValue(template, out var pool))
            pool.UnloadAll();
        else
            Log.Info("There is no pool with this prefab.");
    }

    public static void UnloadAll()
    {
        foreach (var pool in Pools.ByTemplate.Values.ToArray())
            pool.UnloadAll();
    }

    /// <summary>All templates that have a pool.</summary>
    public static List<Template> GetAllPrefabs() => [.. Pools.ByTemplate.Keys];

    private static PoolMember? MemberOf(GameObject spawned)
    {
        if (spawned.Get<PoolMember>() is { } member)
            return member;
        Log.Info($"Object '{spawned.Name}' wasn't spawned from a pool. Destroying it instead.");
        spawned.Destroy();
        return null;
    }

    private sealed class AllPools
    {
        public readonly Dictionary<Template, Pool> ByTemplate = [];

        public AllPools() => World.Current.Scenes.Loaded += TakeAllBack;

        public Pool Of(Template template, int size)
        {
            if (!ByTemplate.TryGetValue(template, out var pool))
                ByTemplate[template] = pool = new Pool(template, size);
            return pool;
        }

        // What was made to survive the change of scenes begins the new one in its pool.
        private void TakeAllBack(string scene)
        {
            foreach (var pool in ByTemplate.Values.ToArray())
                pool.TakeAllBack();
        }
    }
}
