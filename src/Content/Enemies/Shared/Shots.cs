using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;
using Vorax.Weapons;

namespace Vorax.Content.Enemies;

/// <summary>Shots that fly: slow enough to see and to dodge, brighter than anything around.</summary>
internal static class Shots
{
    private const float BoltMass = 1;
    private const float BoltSpeed = 200;
    private const float BoltLength = 3;

    private static readonly int Solid = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds);

    public static readonly Template GruntBolt = EnemyBolt("Grunt Bolt", EnemyPalette.Coral);
    public static readonly Template ZombieBolt = EnemyBolt("Zombie Bolt", EnemyPalette.Acid);
    public static readonly Template GruntFlash = Flash("Grunt Flash", EnemyPalette.Coral);
    public static readonly Template ZombieFlash = Flash("Zombie Flash", EnemyPalette.Acid);

    public static ProjectileSettings Settings(Template bolt, float cooldown, float chargeUpDuration = 0, float spread = 0) => new()
    {
        prefab = bolt,
        force = BoltSpeed * BoltMass,
        cooldown = cooldown,
        chargeUpDuration = chargeUpDuration,
        spread = spread,
    };

    /// <summary>One that flies for the player.</summary>
    public static Template PlayerBolt(string name, Color color) =>
        Bolt(name, color, Layers.Projectile, Solid | Layers.Mask(Layers.Enemy, Layers.Shield));

    private static Template EnemyBolt(string name, Color color) =>
        Bolt(name, color, Layers.EnemyShot, Solid | Layers.Mask(Layers.Player));

    private static Template Bolt(string name, Color color, int layer, int strikes)
    {
        var material = new Material(Shaders.Unlit) { Color = Color.Lerp(color, Color.White, 0.45f).Lit(5) };
        return new Template(name, root =>
        {
            root.Layer = layer;
            root.Add<MeshRenderer>().Show(EnemyMeshes.Bolt, material);
            var body = root.Add<Body>();
            body.Mass = BoltMass;
            body.UseGravity = false;
            body.SpinDrag = 0;
            // As long as its way in one step of the physics, or it could fly past somebody between two of them.
            var collider = root.Add<CapsuleCollider>();
            collider.Axis = Vector3.UnitZ;
            collider.Height = BoltLength;
            collider.Radius = 0.8f;
            collider.IsTrigger = true;

            var trail = root.Add<LineRenderer>();
            trail.UsesWorldSpace = false;
            trail.Width = Curve.Linear(0, 0.26f, 1, 0.02f);
            trail.Colors = new ColorGradient(color.Lit(3), color.WithAlpha(0));
            var shot = root.Add<Projectile>();
            shot.lifetime = 2;
            shot.trailLength = 9;
            shot.trailSegments = 4;
            shot.damageLayerMask = strikes;
        });
    }

    private static Template Flash(string name, Color color) => new(name, root => EffectLibrary.MuzzleFlash(root, color, 1.3f));
}
