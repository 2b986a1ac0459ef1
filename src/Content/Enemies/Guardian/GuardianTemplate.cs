/*
 * Builds the guardian and the shield missile that it launches at its friends. The guardian starts
 * as a GruntTemplates.Build unit, from which it keeps flight and gun, and then gets its own
 * launcher settings. The missile carries Burst as its explosion, and both use ShieldRange.
 */
using Vorax.Content.Sounds;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A parasol on a mast that sends shields to its friends. Whoever finds it first has an easy fight.</summary>
public static class GuardianTemplate
{
    /// <summary>
    /// Passed to the burst and to the missile alike, so that the ring that is seen and the reach of
    /// the missile stay in step.
    /// </summary>
    private const float ShieldRange = 18;

    public static readonly Template Template = new("Guardian", Build);

    /// <summary>
    /// At cost 5, the limit of six takes up at most 30 of the 100. The missile is not among the
    /// forms, so it is not counted.
    /// </summary>
    internal static readonly EnemyKind Kind = new(5, Template) { Most = 6 };

    private static readonly EnemyLook Look = new(BuildMesh(), Shield);
    private static readonly Template Arrival = SpawnEffects.Make("Guardian Arrival", Shield, White);
    private static readonly Template Flash = Bolts.Flash("Guardian Flash", Shield);

    private static readonly Template Death =
        DeathEffects.Make("Guardian Death", Shield, Splinters(Hull, Plate, Shield), [Crumb(Plate)]);

    private static readonly Template Burst = Explosions.Make("Shield Burst", Shield, ShieldRange, "Enemy_Shield_Regen");

    /// <summary>Harmless to the player, and worth a shot before it arrives.</summary>
    internal static readonly Template Missile = new("Shield Missile", BuildMissile);

    private static readonly EnemyLook MissileLook = new(BuildMissileMesh(), Shield);

    private static void Build(GameObject root)
    {
        var enemy = GruntTemplates.Build<ShieldEnemy>(root, Look, Missile, Flash);
        enemy.type = PlayerEntity.PlayerEntityType.Guardian;
        enemy.healthMax = 3;
        enemy.points = 200;
        // Keeps guardians from shielding each other; the missile is exempt in the same way.
        enemy.shieldable = false;
        enemy.spawnEffectPrefab = Arrival;
        enemy.deathEffectPrefab = enemy.veerDeathEffect = Death;
        var launcher = enemy.Get<LauncherController>()!;
        launcher.predictedPositionLeadTime = 0;
        // Replaces the settings that Build made, spread included. The force is 0, so the launch
        // gives the missile no push, and the cooldown of 1 is longer than the firing time of 0.5.
        launcher.projectileSettings = new ProjectileSettings { prefab = Missile, force = 0, cooldown = 1 };
        launcher.fireDuration = 0.5f;
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, enemy.type);
    }

    private static void BuildMissile(GameObject root)
    {
        var missile = Missiles.AddOfEnemy<ShieldMissile>(root, MissileLook, ShieldRange);
        missile.displayedInHud = false;
        missile.shieldable = false;
        missile.lifespan = 5;
        // An empty mask matches no layer, so touching things does not set the missile off through
        // it.
        missile.detonationLayerMask = 0;
        missile.explosionPrefab = Burst;
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            // The parasol, its hollow side towards those whom it protects.
            .Paint(Plate).Lathe(new(0, 0.7f, 0), Vector3.UnitY, 6, new(2.7f, 0), new(2.2f, 0.55f), new(1.2f, 1), new(0, 1.2f))
            .Paint(Hull).Lathe(new(0, 0.72f, 0), -Vector3.UnitY, 6, new(2.7f, 0), new(0, 0.05f))
            .Paint(Shining(Shield)).Torus(new(0, 0.7f, 0), Vector3.UnitY, 2.6f, 0.14f, 6, 4)
            .Paint(Hull).Crystal(new(0, 1.7f, 0), new(0, -2.6f, 0), 0.42f, 6, 0.75f)
            .Paint(Shining(Shield)).Sphere(new(0, -1.5f, 0.1f), 0.62f, 1);
        for (int i = 0; i < 6; i++)
        {
            // Six ribs, 60 degrees apart, hang over the rim at 2.7, from 2.5 to 2.9 out. For i = 1
            // the upper end is at about (1.25, 0.75, 2.17).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            mesh.Paint(Edge).Crystal(new(cos * 2.5f, 0.75f, sin * 2.5f), new(cos * 2.9f, -0.1f, sin * 2.9f), 0.16f, 4, 0.3f);
        }
        return mesh.Build("Guardian");
    }

    private static Mesh BuildMissileMesh() => new MeshBuilder()
        .Paint(Plate).Torus(Vector3.Zero, Vector3.UnitZ, 0.75f, 0.14f, 6, 4)
        .Paint(Shining(Shield)).Crystal(new(0, 0, -0.9f), new(0, 0, 0.9f), 0.35f, 6)
        .Build("Shield Missile");
}
