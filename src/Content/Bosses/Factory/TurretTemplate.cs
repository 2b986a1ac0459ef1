using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>Stands on the shield of the works.</summary>
internal static class TurretTemplate
{
    private static readonly EnemyLook Look = new(FactoryForms.Mount, EnemyPalette.Coral);
    private static readonly Template Bolt = Bolts.OfEnemy("Turret Bolt", EnemyPalette.Coral);
    private static readonly Template Flash = Bolts.Flash("Turret Flash", EnemyPalette.Coral);
    private static readonly Template Death =
        DeathEffects.Make("Turret blast", EnemyPalette.Coral, FactoryForms.Pieces, FactoryForms.Crumbs, size: 2.6f);

    public static readonly Template Template = new("Factory turret", static root =>
    {
        var (turret, launcher) = Turrets.AddTo(root, Look, FactoryForms.Barrels, radius: 4.6f, Flash, new(-1.2f, 0, 7), new(1.2f, 0, 7));
        // The shield hides the far ones, and the works themselves cannot be hurt before all are gone.
        root.Add<PointOfInterest>();
        turret.healthMax = 6;
        turret.points = 400;
        turret.shardDropCount = 2;
        turret.deathEffectPrefab = Death;
        launcher.projectileSettings = Bolts.Settings(Bolt, cooldown: 0.22f, spread: 2);
        launcher.fireDuration = 0.9f;
        launcher.fireCooldownRange = new Vector2(1.2f, 2.4f);
    });
}
