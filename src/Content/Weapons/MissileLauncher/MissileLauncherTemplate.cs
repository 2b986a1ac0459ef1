namespace Vorax.Content.Weapons;

/// <summary>
/// The gun for what is far and quick: a box with four missiles in it. Whatever the mark has closed on, they find.
/// </summary>
public static class MissileLauncherTemplate
{
    private const float TubeAside = 0.0145f;
    private const float TubeRadius = 0.011f;

    private static readonly Vector3 Middle = new(0, 0.022f, 0);

    internal static readonly GunData Tuning = new()
    {
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
        projectileSettings = new ProjectileSettings { prefab = PlayerMissile.Template, cooldown = 0.75f, force = 0 },
    };

    internal static readonly HandWeapon Weapon =
        new HandWeapon<MissileLauncher>(BuildBody(), BuildLights(), PlayerColors.Missile, Finish) { Shots = { [PlayerMissile.Template] = 6 } };

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Gun Pickup (Missile) Variant");

    private static void Finish(MissileLauncher gun)
    {
        gun.gunData = Tuning;
        foreach (var tube in Tubes)
            gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = tube with { Z = 0.09f } });
        gun.targetLockHudIndicator = LockMark.AddTo(gun.Object);
    }

    private static Vector3[] Tubes =>
        [.. from up in (float[])[1, -1] from aside in (float[])[-1, 1] select Middle + new Vector3(aside, up, 0) * TubeAside];

    private static Mesh BuildBody()
    {
        var mesh = new MeshBuilder();
        HandHoldingGun.AddGrip(mesh);
        mesh.Paint(PlayerColors.Metal).Box(Middle + new Vector3(0, 0, -0.05f), new(0.062f, 0.062f, 0.17f), 0.008f);
        mesh.Paint(PlayerColors.Trim).Box(Middle + new Vector3(0, 0, 0.04f), new(0.07f, 0.07f, 0.02f), 0.006f);
        mesh.Paint(PlayerColors.Trim).Box(Middle + new Vector3(0, 0, -0.13f), new(0.07f, 0.07f, 0.012f), 0.005f);
        foreach (var tube in Tubes)
        {
            mesh.Paint(PlayerColors.DarkMetal).Cylinder(tube with { Z = 0.04f }, tube with { Z = 0.053f }, TubeRadius + 0.002f, 10);
            mesh.Paint(PlayerColors.Metal).Cone(tube with { Z = -0.13f }, tube with { Z = -0.15f }, TubeRadius * 0.7f, TubeRadius, 10);
        }
        return mesh.Build("Missile launcher");
    }

    // Noses in front, and behind, where their owner looks, their nozzles.
    private static Mesh BuildLights()
    {
        var mesh = new MeshBuilder();
        foreach (var tube in Tubes)
        {
            mesh.Cone(tube with { Z = 0.05f }, tube with { Z = 0.082f }, TubeRadius * 0.8f, 0.002f, 8);
            mesh.Cylinder(tube with { Z = -0.149f }, tube with { Z = -0.1515f }, TubeRadius * 0.72f, 10);
        }
        for (int side = -1; side <= 1; side += 2)
            mesh.Box(Middle + new Vector3(side * 0.0315f, 0, -0.045f), new(0.002f, 0.008f, 0.1f));
        return mesh.Build("Missile launcher lights");
    }
}
