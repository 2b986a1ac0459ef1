using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI.Movement;
using Vorax.Engine;

namespace Vorax.Content.Weapons;

/// <summary>What the launcher fires: faster than anything that flees, and it turns on the spot.</summary>
internal static class PlayerMissile
{
    private const float Range = 4.5f;
    private const float Damage = 15;

    private static readonly Mesh Form = new MeshBuilder()
        .Paint(PlayerColors.Trim).Cylinder(new(0, 0, -0.9f), new(0, 0, 0.5f), 0.16f, 8)
        .Paint(PlayerColors.Missile).Cone(new(0, 0, 0.5f), new(0, 0, 1), 0.16f, 0.02f, 8)
        .Around(Vector3.UnitZ, 4, static fin => fin.Paint(PlayerColors.Missile).Box(new(0, 0.28f, -0.7f), new(0.05f, 0.3f, 0.36f)))
        .Build("Missile");

    private static readonly Template Blast =
        Explosions.Make("Missile blast", PlayerColors.Missile, Range, "Player_UI_Play_GrenadeLaunch_Explosion");

    public static readonly Template Template = new("Player missile", static root =>
    {
        Thrown.AddTo(root, 0.9f).IsTrigger = true;
        root.Get<Body>()!.Kinematic = true;
        new GameObject("Model", root).Add<MeshRenderer>().Show(Form, PlayerMaterials.Solid);
        AddExhaust(root);
        var steering = root.Add<MovementController>();
        steering.movementSettings.moveSpeed = 130;
        steering.movementSettings.moveTowardsForward = true;
        steering.movementSettings.rotationSpeed = 9;
        var missile = root.Add<Missile>();
        Thrown.SetUp(missile);
        missile.damageType = DamageTypes.Missile;
        missile.damage = Damage;
        missile.range = Range;
        missile.explosionPrefab = Blast;
        missile.movementDelay = 0;
        missile.targetSeekDelay = 0.12f;
        missile.lifespan = 6;
        missile.detonationLayerMask = Layers.Mask(Layers.Enemy, Layers.Shield, Layers.Environment, Layers.Obstacle, Layers.ArenaBounds);
    });

    private static void AddExhaust(GameObject root)
    {
        var exhaust = new GameObject("Exhaust", root) { LocalPosition = new(0, 0, -0.9f) };
        var trail = exhaust.Add<TrailRenderer>();
        trail.Time = 0.4f;
        trail.PointDistance = 1.5f;
        trail.Width = Curve.Through((0, 0.3f), (0.2f, 0.45f), (1, 0));
        trail.Colors = new ColorGradient((0, PlayerColors.Missile.Lit(4)), (0.25f, PlayerColors.Heat.Lit(1.2f)), (1, Color.Clear));
        Halo.AddTo(exhaust, Halo.Of(PlayerColors.Missile.Lit(1.5f), 2, 0.012f));
    }
}
