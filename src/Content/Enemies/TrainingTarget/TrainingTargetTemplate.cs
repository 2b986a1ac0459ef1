using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Hangs in the air and waits to be shot.</summary>
public static class TrainingTargetTemplate
{
    public static readonly Template Template = new("Training Target", Build);

    internal static readonly EnemyKind Kind = new(0, Template);

    private static readonly EnemyLook Look = new(BuildMesh(), Tangerine);
    private static readonly Template Arrival = SpawnEffects.Make("Target Arrival", Coral, Amber);

    private static readonly Template Death = DeathEffects.Make(
        "Target Death", Tangerine, EnemyMeshes.Splinters(Chalk, Tangerine, Tangerine), [EnemyMeshes.Crumb(Chalk)]);

    /// <summary>From one target to the next of its ring.</summary>
    private static readonly Template Fire = ChainReactions.Make("Ring fire", reach: 18, Tangerine);

    internal static void Build(GameObject root)
    {
        var target = EnemyBody.AddTo<GrappleEnemy>(root, Look, radius: 2.1f);
        target.healthMax = 1;
        target.spawnEffectPrefab = Arrival;
        target.deathEffectPrefab = Death;
        target.killSpherePrefab = Fire;
        root.Add<PointOfInterest>();
        root.Add<Straggler>();
    }

    // Rings about every axis: it shows its circles to whoever flies past, from wherever.
    private static Mesh BuildMesh() => new MeshBuilder()
        .Paint(Chalk).Torus(Vector3.Zero, Vector3.UnitZ, 1.95f, 0.17f, 20, 5)
        .Paint(Tangerine).Torus(Vector3.Zero, Vector3.UnitY, 1.6f, 0.15f, 18, 5)
        .Paint(Chalk).Torus(Vector3.Zero, Vector3.UnitX, 1.27f, 0.13f, 16, 5)
        .Paint(EnemyMeshes.Shining(Tangerine)).Sphere(Vector3.Zero, 0.6f, 1)
        .Build("Target");
}
