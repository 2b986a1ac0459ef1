using Vorax.Content.Enemies;

namespace Vorax.Content.Style;

/// <summary>What all missiles are made of. They fly in curves, so that a sharp turn shakes them off.</summary>
internal static class Missiles
{
    private const float BodyRadius = 1.1f;
    private const float WallFuse = 0.9f;
    private const float EnemyFuse = 1.3f;

    /// <summary>The player it only has to pass: both are so fast that hardly any would meet him.</summary>
    private const float PlayerFuseToRange = 0.75f;

    private static readonly int Solid = Layers.Mask(Layers.Environment, Layers.Obstacle);

    /// <summary>Hunts the player, and can be shot down like any other enemy.</summary>
    /// <param name="root">Of the missile.</param>
    /// <param name="look">Of the missile.</param>
    /// <param name="range">How far it harms.</param>
    public static T AddOfEnemy<T>(GameObject root, EnemyLook look, float range) where T : Missile, new()
    {
        var missile = EnemyBody.AddTo<T>(root, look, BodyRadius);
        missile.damageType = DamageTypes.Missile;
        missile.range = range;
        missile.damagePlayer = true;
        missile.points = 25;
        missile.shardDropCount = 0;
        missile.preventSpawnWaveCompletion = false;
        missile.buffable = false;
        missile.displayedInHud = true;
        AddFlight(root, look.Color);
        // Its own kind, their shields and hooks do not set it off.
        AddFuse(root, Layers.EnemyShot, WallFuse);
        PlayerTouch.AddTo(root, range * PlayerFuseToRange);
        missile.detonationLayerMask = Solid | Layers.Mask(Layers.Player);
        return missile;
    }

    /// <summary>Hunts whatever it is given as its target. Nobody can shoot it, aim at it or wait for it.</summary>
    public static Missile AddOfPlayer(GameObject root, Mesh form, Color color)
    {
        root.Layer = Layers.Projectile;
        var body = root.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        var shown = new GameObject("Model", root);
        shown.Add<MeshRenderer>().Show(form, PlayerMaterials.Shining(color));
        Halo.AddTo(shown, Halo.Of(color.Lit(1.5f), 2.5f, 0.012f));
        var missile = root.Add<Missile>();
        missile.damageType = DamageTypes.Missile;
        missile.registerSelf = false;
        missile.updateTargetOnInitialize = false;
        missile.points = 0;
        missile.shardDropCount = 0;
        AddFlight(root, color);
        AddFuse(root, Layers.Projectile, EnemyFuse);
        missile.detonationLayerMask = Solid | Layers.Mask(Layers.Enemy, Layers.Shield);
        return missile;
    }

    private static void AddFlight(GameObject root, Color color)
    {
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveTowardsForward = true,
            positionReachedRange = 1,
            moveSpeed = 65,
            acceleration = 80,
            rotationSpeed = 3.5f,
        };
        var trail = new GameObject("Trail", root) { LocalPosition = new(0, 0, -1.2f) }.Add<TrailRenderer>();
        trail.Time = 1.3f;
        trail.PointDistance = 1.5f;
        trail.Width = Curve.Through((0, 0.5f), (0.15f, 0.35f), (1, 0.9f));
        trail.Colors = new ColorGradient((0, color.Lit(4)), (0.12f, color.Lit(1.6f).WithAlpha(0.8f)), (1, color.WithAlpha(0)));
    }

    private static void AddFuse(GameObject root, int layer, float radius)
    {
        var fuse = new GameObject("Fuse", root) { Layer = layer }.Add<SphereCollider>();
        fuse.Radius = radius;
        fuse.IsTrigger = true;
    }
}
