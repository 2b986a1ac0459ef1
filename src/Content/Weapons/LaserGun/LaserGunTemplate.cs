namespace Vorax.Content.Weapons;

/// <summary>
/// The gun for those who come in a row: a long rod of light between two rails. Its beam goes through all of them, however far
/// away the last one is.
/// </summary>
public static class LaserGunTemplate
{
    private const float Reach = 400;
    private const float LeastRadius = 0.25f;
    private const float Radius = 0.8f;

    private static readonly Vector3 Muzzle = new(0, 0.006f, 0.17f);

    private static readonly Template Beam = Beams.OfPlayer("Laser", PlayerColors.Laser, Reach, LeastRadius, Radius);
    internal static readonly GunData Tuning = new() { projectileSettings = new ProjectileSettings { prefab = Beam } };

    internal static readonly HandWeapon Weapon = new HandWeapon<LaserGun>(BuildBody(), BuildLights(), PlayerColors.Laser, Finish)
    {
        Shots = { [Beam] = 1 },
    };

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Laser gun pickup");

    private static void Finish(LaserGun gun)
    {
        gun.gunData = Tuning;
        gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = Muzzle });
        gun.gunAnimator = AddGauge(gun.visibleObjects[0], gun);
    }

    // The charge, on the back of the gun where the eye of its owner rests.
    private static Animator AddGauge(GameObject model, LaserGun gun)
    {
        var gauge = new GameObject("Gauge", model) { LocalPosition = new(0, 0.037f, -0.165f) };
        gauge.Add<MeshRenderer>().Show(
            new MeshBuilder().Box(new(0, 0, 0.05f), new(0.008f, 0.003f, 0.1f)).Build("Gauge"), PlayerMaterials.Shining(PlayerColors.Laser));
        var animator = model.Add<Animator>();
        animator.Base.State("Charge", new Clip(1).Move(Animated.Scale(gauge), static charge => new Vector3(1, 1, Math.Max(charge, 0.02f))))
            .TimeFrom("Charge Amount");
        return animator;
    }

    private static Mesh BuildBody()
    {
        // Seen from the side: x runs forward.
        var sideways = Maths.Euler(0, -90, 0);
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).At(Vector3.Zero, sideways).Extrude(
            [new(-0.04f, 0.03f), new(-0.04f, -0.012f), new(-0.15f, -0.01f), new(-0.185f, 0.01f), new(-0.17f, 0.034f)], 0.03f);
        HandHoldingGun.AddGrip(mesh);
        for (int side = -1; side <= 1; side += 2)
        {
            mesh.Paint(PlayerColors.Trim).At(new(0, 0.006f + side * 0.024f, 0.04f)).Box(Vector3.Zero, new(0.012f, 0.009f, 0.23f), 0.002f);
            mesh.Paint(PlayerColors.Metal).At(new(0, 0.006f + side * 0.021f, 0.15f)).Box(Vector3.Zero, new(0.018f, 0.014f, 0.022f), 0.003f);
        }
        return mesh.At(Vector3.Zero).Build("Laser gun");
    }

    private static Mesh BuildLights() => new MeshBuilder()
        .Cylinder(new(0, 0.006f, -0.05f), new(0, 0.006f, 0.135f), 0.0075f, 8)
        .Sphere(new(0, 0.006f, 0.14f), 0.013f, 1)
        .Build("Laser gun lights");
}
