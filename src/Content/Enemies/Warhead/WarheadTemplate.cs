/*
 * Sets up a slow enemy that launches missiles, together with its mesh and effects. Build calls
 * AddLauncher for the parts that missile throwers have in common, then adds what is the warhead's
 * own: type, effects and sound. AddLauncher starts from GruntTemplates.Build and overwrites some
 * of its values, so that call has to come first.
 */
using Vorax.Content.Sounds;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Heavy and slow, with a drum of tubes on each shoulder. What it throws does the hunting.</summary>
public static class WarheadTemplate
{
    public static readonly Template Template = new("Missile Launcher Enemy", Build);

    /// <summary>
    /// Static fields are filled in the order they stand, so Template has to stay above this line,
    /// or the kind would be given null.
    /// </summary>
    internal static readonly EnemyKind Kind = new(6, Template, InkmasterTemplate.Template) { Most = 10 };

    private static readonly EnemyLook Look = new(BuildMesh(), Violet);
    private static readonly Template Arrival = SpawnEffects.Make("Warhead Arrival", Violet, Amber);
    private static readonly Template Flash = Bolts.Flash("Warhead Flash", Violet);

    private static readonly Template Death =
        DeathEffects.Make("Warhead Death", Violet, Splinters(Hull, Plate, Violet), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var enemy = AddLauncher(root, Look, WarheadMissile.Template, Flash);
        enemy.type = PlayerEntity.PlayerEntityType.Warhead;
        enemy.spawnEffectPrefab = Arrival;
        enemy.deathEffectPrefab = enemy.veerDeathEffect = Death;
        // Takes the type as it is now, so this has to stay below the line that sets it.
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, enemy.type);
    }

    /// <summary>All that throws missiles. They leave upwards, so that everybody sees them come.</summary>
    internal static MissileLauncherEnemy AddLauncher(GameObject root, EnemyLook look, Template missile, Template flash)
    {
        var enemy = GruntTemplates.Build<MissileLauncherEnemy>(root, look, missile, flash);
        enemy.healthMax = 4;
        enemy.points = 250;
        enemy.enemyPriority = 3;
        enemy.veerChance = 0.4f;
        var flight = enemy.Get<MovementController>()!.movementSettings;
        flight.moveSpeed = 12;
        flight.rotationSpeed = 4;
        var launcher = enemy.Get<LauncherController>()!;
        launcher.predictedPositionLeadTime = 0;
        // New settings take the place of those already there, so whatever is not named here falls
        // back to its default. With no force from the launcher, the missile has to bring its own
        // drive.
        launcher.projectileSettings = new ProjectileSettings { prefab = missile, force = 0 };
        var muzzle = root.Find("Gun")!;
        muzzle.SetLocalPose(new Vector3(0, 1, 1.2f), Maths.Euler(-35, 0, 0));
        return enemy;
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder();
        // A drum of four tubes.
        mesh.Paint(Plate).At(new(2.1f, 0.35f, 0)).Box(Vector3.Zero, new(1.7f, 1.7f, 2.3f), 0.25f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.38f, -0.38f), (0.38f, -0.38f), (-0.38f, 0.38f), (0.38f, 0.38f)])
        {
            // The builder still stands at the drum, so x and y count from the drum's middle. A
            // tube reaches out to 0.38 + 0.33 = 0.71, and its light ends at 1.58, just ahead of
            // the rim at 1.55, so that it shows.
            mesh.Paint(Hull).Cylinder(new(x, y, 0.9f), new(x, y, 1.55f), 0.33f, 8)
                .Paint(Shining(Violet)).Cylinder(new(x, y, 1.5f), new(x, y, 1.58f), 0.2f, 8);
        }
        // Back to the middle of the body: the rear cone has to name the drum's place, 2.1 and
        // 0.35, itself.
        mesh.At(Vector3.Zero)
            .Paint(Edge).Box(new(0.95f, 0.1f, -0.2f), new(1.1f, 0.4f, 0.7f), 0.1f)
            .Paint(Hull).Cone(new(2.1f, 0.35f, -1.1f), new(2.1f, 0.35f, -1.7f), 0.55f, 0.35f, 8)
            .Paint(Shining(Amber)).Cone(new(2.1f, 0.35f, -1.68f), new(2.1f, 0.35f, -1.75f), 0.33f, 0.2f, 8);
        // Gives the other shoulder all that was built so far. The hull lies on the middle line and
        // comes after this, or it would be there twice.
        mesh.Mirror();
        return mesh.Paint(Hull).Crystal(new(0, -0.2f, -1.6f), new(0, -0.35f, 1.5f), 0.8f, 6, 0.5f)
            .Paint(Shining(Violet)).Box(new(0, -0.15f, 1.05f), new(0.7f, 0.16f, 0.5f), 0.04f)
            .Build("Warhead");
    }
}
