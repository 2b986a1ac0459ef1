namespace Vorax.Content.Weapons;

/// <summary>
/// The gun for loose flocks: two horns with a spark between them. Its lightning runs through ten enemies at once, wherever they
/// fly about each other.
/// </summary>
public static class LightningGunTemplate
{
    /// <summary>Metres to the first of them.</summary>
    private const float Reach = 60;

    private static readonly Vector3 Muzzle = new(0, 0.01f, 0.12f);

    private static readonly Template Link = Lightning.Make("Lightning link", PlayerColors.Lightning, 0.8f);
    private static readonly Template Beam = Lightning.Make("Lightning from the hand", PlayerColors.Lightning, 1.2f);

    private static readonly Template Sparks = new("Lightning sparks", static root =>
    {
        EffectLibrary.Sparks(root, PlayerColors.Lightning, 7, 5).Size = new Spread(0.015f, 0.035f);
        root.Add<DespawnAfterDelay>().delay = 0.8f;
    });

    private static readonly Template Chain = new("Chain lightning", static root =>
    {
        var chain = root.Add<ChainProjectile>();
        chain.range = Reach;
        chain.layerMask = Layers.Mask(Layers.Enemy, Layers.Shield, Layers.Environment, Layers.Obstacle);
        chain.mainTrailPrefab = Beam;
        chain.chainTrailPrefab = Link;
        chain.sparkPrefab = Sparks;
    });

    internal static readonly GunData Tuning = new() { projectileSettings = new ProjectileSettings { prefab = Chain } };

    internal static readonly HandWeapon Weapon =
        new HandWeapon<LightningGun>(BuildBody(), BuildLights(), PlayerColors.Lightning, Finish) { Shots = { [Chain] = 1 } };

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Lightning gun pickup");

    private static void Finish(LightningGun gun)
    {
        gun.gunData = Tuning;
        gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = Muzzle });
        Lightning.AddArc(gun.visibleObjects[0], gun.electricityArcs, new(0.036f, 0.012f, 0.1f), new(-0.036f, 0.012f, 0.1f), PlayerColors.Lightning);
    }

    private static Mesh BuildBody()
    {
        // Seen from the side: x runs forward.
        var sideways = Maths.Euler(0, -90, 0);
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).At(Vector3.Zero, sideways).Extrude(
            [new(-0.03f, 0.036f), new(-0.02f, -0.014f), new(-0.15f, -0.01f), new(-0.182f, 0.012f), new(-0.16f, 0.036f)], 0.032f);
        HandHoldingGun.AddGrip(mesh);
        // Seen from above, the horns are a wide U.
        for (int side = -1; side <= 1; side += 2)
        {
            mesh.Paint(PlayerColors.Trim).Tube(
                [new(0, 0.01f, -0.03f), new(side * 0.034f, 0.01f, -0.012f), new(side * 0.05f, 0.011f, 0.035f), new(side * 0.04f, 0.012f, 0.095f)], 0.0065f, 6);
            for (int ring = 0; ring < 3; ring++)
                mesh.Paint(PlayerColors.Metal).Torus(new(side * (0.043f + 0.004f * ring), 0.01f, 0.005f + ring * 0.017f), Vector3.UnitZ, 0.0095f, 0.003f, 9, 4);
        }
        return mesh.Build("Lightning gun");
    }

    private static Mesh BuildLights() => new MeshBuilder()
        .Sphere(new(0.039f, 0.012f, 0.1f), 0.0125f, 1)
        .Sphere(new(-0.039f, 0.012f, 0.1f), 0.0125f, 1)
        .Box(new(0.0165f, 0.016f, -0.1f), new(0.002f, 0.005f, 0.06f))
        .Box(new(-0.0165f, 0.016f, -0.1f), new(0.002f, 0.005f, 0.06f))
        .Build("Lightning gun lights");
}
