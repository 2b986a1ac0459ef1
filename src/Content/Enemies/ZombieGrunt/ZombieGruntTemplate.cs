using Vorax.Content.Sounds;

namespace Vorax.Content.Enemies;

/// <summary>Does not stay dead as long as another of its kind can come.</summary>
public static class ZombieGruntTemplate
{
    /// <summary>Long wild bursts: the faster they shoot, the more of them arrives. That is what the difficulty changes.</summary>
    private const float Scatter = 7;
    private const float Burst = 1.45f;

    public static readonly Template Template = new("Zombie Grunt", Build);

    internal static readonly EnemyKind Kind = new(2, Template);

    private static readonly EnemyLook Look = new(ZombieGruntMeshes.Whole, EnemyPalette.Acid);
    private static readonly Template Arrival = SpawnEffects.Make("Zombie Arrival", EnemyPalette.Acid, EnemyPalette.Bone);
    private static readonly Template Death = DeathEffects.Make("Zombie Death", EnemyPalette.Acid, ZombieGruntMeshes.Pieces, ZombieGruntMeshes.Crumbs);
    private static readonly Template Bolt = Bolts.OfEnemy("Zombie Bolt", EnemyPalette.Acid);
    private static readonly Template Flash = Bolts.Flash("Zombie Flash", EnemyPalette.Acid);

    private static void Build(GameObject root)
    {
        var zombie = GruntTemplates.Build<ZombieGrunt>(root, Look, Bolt, Flash);
        zombie.type = PlayerEntity.PlayerEntityType.Zombie;
        zombie.healthMax = 2;
        zombie.destroyOnDeath = false;
        zombie.spawnEffectPrefab = Arrival;
        zombie.deathEffectPrefab = Death;
        zombie.rendererParentTransform = root.Find(EnemyBody.Living);
        zombie.reviveBeamTransform = ReviveEffects.AddBeam(root);
        zombie.reviveVFXAnimator = ReviveEffects.AddMark(root);
        // A long body counts as a whole flock, and would keep away whoever comes to raise it.
        root.Get<MovementController>()!.movementSettings.ignoredEntityTypes.Add((int)PlayerEntity.PlayerEntityType.Twister);
        var launcher = root.Get<LauncherController>()!;
        launcher.fireDuration = Burst;
        launcher.projectileSettings.spread = Scatter;
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, zombie.type);
    }
}
