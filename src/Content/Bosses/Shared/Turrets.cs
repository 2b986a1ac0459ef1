using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>What stands on the shields of bosses: a mount, and barrels that follow the player as far as they can.</summary>
internal static class Turrets
{
    /// <param name="root">Of the turret.</param>
    /// <param name="look">Of the mount.</param>
    /// <param name="barrels">Look ahead from their hinge.</param>
    /// <param name="radius">Of what can be hit.</param>
    /// <param name="flash">Before a muzzle that fires.</param>
    /// <param name="muzzles">Where shots leave the barrels.</param>
    public static (FactoryBossGun Turret, LauncherController Launcher) AddTo(
        GameObject root, EnemyLook look, Mesh barrels, float radius, Template flash, params ReadOnlySpan<Vector3> muzzles)
    {
        var turret = EnemyBody.AddTo<FactoryBossGun>(root, look, radius);
        turret.canTargetObjectives = false;
        turret.canBeBlinkedTo = false;
        turret.shieldable = false;
        turret.buffable = false;
        turret.immuneToKillSpheres = true;
        turret.spawnOut = false;

        var turning = new GameObject("Barrels", root.Find(EnemyBody.Living));
        root.Get<RendererColorManager>()!.renderers.Add(turning.Add<MeshRenderer>().Show(barrels, EnemyMeshes.Skin));
        root.Add<TurretSight>().Barrels = turning;
        var gun = turning.Add<Gun>();
        gun.gunData = new() { muzzleFlashPrefab = flash };
        foreach (var muzzle in muzzles)
            gun.gunBarrelTransforms.Add(new GameObject("Muzzle", turning) { LocalPosition = muzzle });
        gun.onFire.Add(() => gun.World.Sound.Post("Enemy_Play_Laser_Shot", gun.Object));
        return (turret, root.Add<LauncherController>());
    }
}
