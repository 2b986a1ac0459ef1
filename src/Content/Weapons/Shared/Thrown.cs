namespace Vorax.Content.Weapons;

/// <summary>
/// What the player throws and what goes off is an enemy to the rules, yet nobody counts, marks or shoots it as one.
/// </summary>
internal static class Thrown
{
    public static CapsuleCollider AddTo(GameObject root, float radius)
    {
        root.Layer = Layers.Projectile;
        root.Add<Body>().UseGravity = false;
        var collider = root.Add<CapsuleCollider>();
        collider.Axis = Vector3.UnitZ;
        collider.Radius = radius;
        collider.Height = radius * 3;
        return collider;
    }

    /// <summary>It leaves the barrel right before the eye.</summary>
    public static void GrowOnTheWay(Grenade grenade)
    {
        grenade.scaleUpOnSpawn = true;
        grenade.scaleUpOnSpawnTime = 0.25f;
    }

    public static void SetUp(Grenade grenade)
    {
        grenade.registerSelf = false;
        grenade.updateTargetOnInitialize = false;
        grenade.preventSpawnWaveCompletion = false;
        grenade.canBeBlinkedTo = false;
        grenade.points = 0;
        grenade.shardDropCount = 0;
        grenade.spawnIn = false;
        grenade.damageObjectives = false;
        GrowOnTheWay(grenade);
    }
}
