using System.Numerics;
using Vorax.Campaign.Weapons;
using Vorax.Engine;
using Vorax.Weapons;

namespace Vorax.Content.Weapons;

/// <summary>
/// The gun for what is far and quick: a box with four missiles in it. Whatever the mark has closed on, they find.
/// </summary>
public static class MissileLauncherTemplate
{
    private const float TubeAside = 0.0165f;
    private const float TubeRadius = 0.0125f;

    private static readonly Vector3 Middle = new(0, 0.022f, 0);

    private static readonly GunData Tuning = new()
    {
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
        projectileSettings = new ProjectileSettings { prefab = PlayerMissile.Template, cooldown = 0.35f, force = 0 },
    };

    internal static readonly HandWeapon Weapon =
        new HandWeapon<MissileLauncher>(BuildBody(), BuildLights(), PlayerColors.Missile, Finish);

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Missile launcher pickup");

    private static void Finish(MissileLauncher gun)
    {
        gun.gunData = Tuning;
        foreach (var tube in Tubes)
            gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = tube with { Z = 0.1f } });
        gun.targetLockHudIndicator = LockMark.AddTo(gun.Object);
    }

    private static Vector3[] Tubes =>
        [.. from up in (float[])[1, -1] from aside in (float[])[-1, 1] select Middle + new Vector3(aside, up, 0) * TubeAside];

    private static Mesh BuildBody()
    {
        var mesh = new MeshBuilder();
        HandHoldingGun.AddGrip(mesh);
        mesh.Paint(PlayerColors.Metal).Box(Middle + new Vector3(0, 0, -0.055f), new(0.078f, 0.078f, 0.215f), 0.008f);
        mesh.Paint(PlayerColors.Trim).Box(Middle + new Vector3(0, 0, 0.045f), new(0.086f, 0.086f, 0.022f), 0.006f);
        mesh.Paint(PlayerColors.Trim).Box(Middle + new Vector3(0, 0, -0.14f), new(0.086f, 0.086f, 0.014f), 0.005f);
        foreach (var tube in Tubes)
            mesh.Paint(PlayerColors.DarkMetal).Cylinder(tube with { Z = 0.05f }, tube with { Z = 0.06f }, TubeRadius + 0.003f, 10);
        return mesh.Build("Missile launcher");
    }

    private static Mesh BuildLights()
    {
        var mesh = new MeshBuilder();
        foreach (var tube in Tubes)
            mesh.Cone(tube with { Z = 0.055f }, tube with { Z = 0.088f }, TubeRadius * 0.8f, 0.002f, 8);
        for (int side = -1; side <= 1; side += 2)
            mesh.Box(Middle + new Vector3(side * 0.0395f, 0, -0.05f), new(0.002f, 0.012f, 0.12f));
        return mesh.Build("Missile launcher lights");
    }
}
