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

    /// <summary>Walls must be touched. The player it only has to pass: both are so fast that hardly any would meet him.</summary>
    private const float WallFuse = 0.9f;
    private const float PlayerFuse = 5;

    private static readonly int Solid = Layers.Mask(Layers.Environment, Layers.Obstacle);

    public static T AddTo<T>(GameObject root, EnemyLook look) where T : Missile, new()
    {
        var missile = EnemyBody.AddTo<T>(root, look, BodyRadius);
        missile.damageType = DamageTypes.Missile;
        missile.damagePlayer = true;
        missile.points = 25;
        missile.shardDropCount = 0;
        missile.preventSpawnWaveCompletion = false;
        missile.buffable = false;
        missile.displayedInHud = true;
        AddFlight(root, look.Color);
        AddFuse(root);
        missile.detonationLayerMask = Solid | Layers.Mask(Layers.Player);
        return missile;
    }

    private static void AddFlight(GameObject root, Color color)
    {
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveTowardsForward = true,
            positionReachedRange = 1,
            moveSpeed = 60,
            acceleration = 80,
            rotationSpeed = 4.5f,
        };
        var trail = new GameObject("Trail", root) { LocalPosition = new(0, 0, -1.2f) }.Add<TrailRenderer>();
        trail.Time = 1.3f;
        trail.PointDistance = 1.5f;
        trail.Width = Curve.Through((0, 0.5f), (0.15f, 0.35f), (1, 0.9f));
        trail.Colors = new ColorGradient((0, color.Lit(4)), (0.12f, color.Lit(1.6f).WithAlpha(0.8f)), (1, color.WithAlpha(0)));
    }

    // Its own kind, their shields and hooks do not set it off.
    private static void AddFuse(GameObject root)
    {
        var fuse = new GameObject("Fuse", root) { Layer = Layers.EnemyShot }.Add<SphereCollider>();
        fuse.Radius = WallFuse;
        fuse.IsTrigger = true;
        PlayerTouch.AddTo(root, PlayerFuse);
    }
}
