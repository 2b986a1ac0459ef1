using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI.Movement;
using Vorax.Engine;
using Vorax.Flight;

namespace Vorax.Content.Enemies;

/// <summary>What all that hunts the player by itself is made of. It flies in curves, so that a sharp turn shakes it off.</summary>
internal static class Missiles
{
    private const float BodyRadius = 1.1f;

    private const float WallFuse = 0.9f;

    /// <summary>The player it only has to pass: both are so fast that hardly any would meet him.</summary>
    private const float PlayerFuseToRange = 0.72f;

    private static readonly int Solid = Layers.Mask(Layers.Environment, Layers.Obstacle);

    /// <param name="root">Of the missile.</param>
    /// <param name="look">Of the missile.</param>
    /// <param name="range">How far it harms.</param>
    public static T AddTo<T>(GameObject root, EnemyLook look, float range) where T : Missile, new()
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
        AddFuses(root, range);
        missile.detonationLayerMask = Solid | Layers.Mask(Layers.Player);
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

    // Its own kind, their shields and hooks do not set it off.
    private static void AddFuses(GameObject root, float range)
    {
        var fuse = new GameObject("Fuse", root) { Layer = Layers.EnemyShot }.Add<SphereCollider>();
        fuse.Radius = WallFuse;
        fuse.IsTrigger = true;
        PlayerTouch.AddTo(root, range * PlayerFuseToRange);
    }
}
