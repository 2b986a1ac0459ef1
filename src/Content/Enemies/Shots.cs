using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;
using Vorax.Weapons;

namespace Vorax.Content.Enemies;

/// <summary>What enemies shoot: slow enough to see and to dodge, brighter than anything around.</summary>
internal static class Shots
{
    private const float BoltMass = 1;
    private const float BoltSpeed = 150;
    private const float BoltLength = 3;

    public static readonly Template GruntBolt = Bolt("Grunt Bolt", EnemyPalette.Coral);
    public static readonly Template ZombieBolt = Bolt("Zombie Bolt", EnemyPalette.Acid);
    public static readonly Template GruntFlash = Flash("Grunt Flash", EnemyPalette.Coral);
    public static readonly Template ZombieFlash = Flash("Zombie Flash", EnemyPalette.Acid);

    public static ProjectileSettings Settings(Template bolt, float cooldown) => new()
    {
        prefab = bolt,
        force = BoltSpeed * BoltMass,
        cooldown = cooldown,
    };

    private static Template Bolt(string name, Color color)
    {
        var material = new Material(Shaders.Unlit) { Color = Color.Lerp(color, Color.White, 0.45f).Lit(5) };
        return new Template(name, root =>
        {
            root.Layer = Layers.EnemyShot;
            root.Add<MeshRenderer>().Show(EnemyMeshes.Bolt, material);
            var body = root.Add<Body>();
            body.Mass = BoltMass;
            body.UseGravity = false;
            body.SpinDrag = 0;
            // As long as its way in one step of the physics, or it could fly past somebody between two of them.
            var collider = root.Add<CapsuleCollider>();
            collider.Axis = Vector3.UnitZ;
            collider.Height = BoltLength;
            collider.Radius = 0.6f;
            collider.IsTrigger = true;

            var trail = root.Add<LineRenderer>();
            trail.UsesWorldSpace = false;
            trail.Width = Curve.Linear(0, 0.26f, 1, 0.02f);
            trail.Colors = new ColorGradient(color.Lit(3), color.WithAlpha(0));
            var shot = root.Add<Projectile>();
            shot.lifetime = 2;
            shot.trailLength = 9;
            shot.trailSegments = 4;
            shot.damageLayerMask = Layers.Mask(Layers.Player, Layers.Environment, Layers.Obstacle, Layers.ArenaBounds);
        });
    }

    private static Template Flash(string name, Color color) => new(name, root => EffectLibrary.MuzzleFlash(root, color, 1.3f));
}
