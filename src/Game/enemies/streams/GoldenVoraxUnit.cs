namespace Vorax.Enemies;

/// <summary>A unit worth a detour: it loses shards with every hit, and leaves more when it is shot down.</summary>
public sealed class GoldenVoraxUnit : VoraxUnit
{
    /// <summary>Damage that makes it lose a shard.</summary>
    private const float pickupReleaseHealthThreshold = 1;

    private const int AfterimagesAtOnce = 10;

    /// <summary>Left behind on its way; returns to the pool by itself.</summary>
    public Template? afterimagePrefab;
    public float timeBetweenAfterimages;

    /// <summary>Left where it is shot down.</summary>
    public Template? deathDropObject;

    private float lastPickupReleasedHealth;
    private double nextAfterimageSpawnTime;

    public override void Initialize()
    {
        base.Initialize();
        lastPickupReleasedHealth = health;
        nextAfterimageSpawnTime = Clock.Time + timeBetweenAfterimages;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Clock.Time <= nextAfterimageSpawnTime)
            return;
        nextAfterimageSpawnTime += timeBetweenAfterimages;
        SimplePool.Spawn(afterimagePrefab, Position, Rotation);
    }

    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        float drop = lastPickupReleasedHealth - health;
        if (drop < pickupReleaseHealthThreshold)
            return;
        ScoreManager.Instance?.DropShards(Object, (int)drop, chance: 1);
        lastPickupReleasedHealth = health;
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        if (earnPoints)
            SimplePool.Spawn(deathDropObject, Position, Quaternion.Identity);
        return true;
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, afterimagePrefab, AfterimagesAtOnce);
        return map;
    }
}
