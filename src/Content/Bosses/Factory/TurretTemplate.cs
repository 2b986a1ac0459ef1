using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI;
using Vorax.Campaign.Weapons;
using Vorax.Content.Enemies;
using Vorax.Engine;

namespace Vorax.Content.Bosses;

/// <summary>Stands on the shield of the works.</summary>
internal static class TurretTemplate
{
    private const float Radius = 4.6f;

    private static readonly EnemyLook Look = new(FactoryForms.Mount, EnemyPalette.Coral);
    private static readonly Template Bolt = Bolts.OfEnemy("Turret Bolt", EnemyPalette.Coral);
    private static readonly Template Flash = Bolts.Flash("Turret Flash", EnemyPalette.Coral);
    private static readonly Template Death =
        DeathEffects.Make("Turret blast", EnemyPalette.Coral, FactoryForms.Pieces, FactoryForms.Crumbs, size: 2.6f);

    public static readonly Template Template = new("Factory turret", static root =>
    {
        var turret = EnemyBody.AddTo<FactoryBossGun>(root, Look, Radius);
        turret.healthMax = 6;
        turret.points = 400;
        turret.shardDropCount = 2;
        turret.canTargetObjectives = false;
        turret.canBeBlinkedTo = false;
        turret.shieldable = false;
        turret.buffable = false;
        turret.immuneToKillSpheres = true;
        turret.spawnOut = false;
        turret.deathEffectPrefab = Death;

        var barrels = new GameObject("Barrels", root.Find(EnemyBody.Living));
        root.Get<RendererColorManager>()!.renderers.Add(barrels.Add<MeshRenderer>().Show(FactoryForms.Barrels, EnemyMeshes.Skin));
        root.Add<TurretSight>().Barrels = barrels;
        var gun = barrels.Add<Gun>();
        gun.gunData = new() { muzzleFlashPrefab = Flash };
        foreach (float side in (ReadOnlySpan<float>)[-1.2f, 1.2f])
            gun.gunBarrelTransforms.Add(new GameObject("Muzzle", barrels) { LocalPosition = new Vector3(side, 0, 7) });
        gun.onFire.Add(() => gun.World.Sound.Post("Enemy_Play_Laser_Shot", gun.Object));
        var launcher = root.Add<LauncherController>();
        launcher.projectileSettings = Bolts.Settings(Bolt, cooldown: 0.22f, spread: 2);
        launcher.fireDuration = 0.9f;
        launcher.fireCooldownRange = new Vector2(1.2f, 2.4f);
    });
}
