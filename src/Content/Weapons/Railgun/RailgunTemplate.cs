namespace Vorax.Content.Weapons;

/// <summary>The gun for one who is far away: two long rails, and between them what it has gathered. Only players among others have it.</summary>
internal static class RailgunTemplate
{
    /// <summary>A shorter touch of the trigger fires nothing.</summary>
    private const float LeastCharge = 0.15f;

    private const float RayRadius = 0.7f;
    private const float AimRadius = 0.025f;

    /// <summary>Always one ray; two seconds are its full strength.</summary>
    public static readonly IReadOnlyList<(float Seconds, float Amount)> Charge = [(0, 1), (RailgunLaser.SecondsToGather, 1)];

    private static readonly Vector3 Muzzle = new(0, 0.006f, 0.24f);

    private static readonly Template Ray = new("Railgun ray", static root => Beams.AddRay(root, PlayerColors.Laser, RayRadius));

    public static readonly GunData Tuning = new()
    {
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
        chargeStopSound = "Player_UI_Stop_Charge_Charging",
        projectileSettings = new ProjectileSettings { prefab = Ray, cooldown = 0.25f, chargeUpDuration = LeastCharge },
    };

    public static readonly HandWeapon Weapon = new HandWeapon<Railgun>(BuildBody(), BuildLights(), PlayerColors.Laser, Finish)
    {
        Shots = { [Ray] = 2 },
    };

    private static void Finish(Railgun gun)
    {
        gun.gunData = Tuning;
        gun.secondsPerProjectileAmount.AddRange(Charge);
        var muzzle = new GameObject("Muzzle", gun.Object) { LocalPosition = Muzzle };
        gun.gunBarrelTransforms.Add(muzzle);
        var aim = new GameObject("Aim", muzzle) { LocalScale = new Vector3(1, 1, RailgunLaser.Reach) };
        gun.railgunLaser = Beams.AddRay(aim, PlayerColors.Laser, AimRadius);
    }

    private static Mesh BuildBody()
    {
        // Seen from the side: x runs forward.
        var sideways = Maths.Euler(0, -90, 0);
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).At(Vector3.Zero, sideways).Extrude(
            [new(-0.03f, 0.036f), new(-0.03f, -0.014f), new(-0.15f, -0.012f), new(-0.195f, 0.006f), new(-0.18f, 0.038f)], 0.032f);
        HandHoldingGun.AddGrip(mesh);
        for (int side = -1; side <= 1; side += 2)
            mesh.Paint(PlayerColors.Trim).At(new(side * 0.02f, 0.006f, 0.08f)).Box(Vector3.Zero, new(0.009f, 0.026f, 0.31f), 0.002f);
        for (int ring = 0; ring < 3; ring++)
            mesh.Paint(PlayerColors.Metal).At(new(0, 0.006f, 0.02f + ring * 0.08f)).Torus(Vector3.Zero, Vector3.UnitZ, 0.028f, 0.006f, 12, 5);
        return mesh.At(Vector3.Zero).Build("Railgun");
    }

    private static Mesh BuildLights() => new MeshBuilder()
        .Cylinder(new(0, 0.006f, -0.05f), new(0, 0.006f, 0.22f), 0.006f, 8)
        .Build("Railgun lights");
}
