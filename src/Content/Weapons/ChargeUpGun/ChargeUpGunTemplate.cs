namespace Vorax.Content.Weapons;

/// <summary>
/// The gun that gathers: five mouths around a seed of light, which swells while the trigger is held and leaves as a swarm.
/// </summary>
public static class ChargeUpGunTemplate
{
    private const int Mouths = 5;

    /// <summary>A shorter touch of the trigger fires nothing.</summary>
    private const float LeastCharge = 0.15f;

    /// <summary>Degrees of the deviation between the middle of a swarm and its outer ring.</summary>
    private const float Spread = 8;

    private static readonly Vector3 Muzzle = new(0, 0, 0.09f);
    private static readonly Vector3 SeedPlace = new(0, 0.01f, 0.02f);

    private static readonly Template Bolt = Bolts.OfPlayer("Swarm bolt", PlayerColors.Heat);

    private static readonly Mesh Seed = new MeshBuilder().Sphere(Vector3.Zero, 0.019f, 1).Build("Seed");

    /// <summary>Bolts by seconds of charge. The last entry ends the charge: one breath for the whole swarm.</summary>
    internal static readonly IReadOnlyList<(float Seconds, float Amount)> Swarm = [(0, 1), (0.5f, 3), (1, 6), (1.6f, 10), (1.8f, 10)];

    internal static readonly GunData Tuning = new()
    {
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
        chargeStopSound = "Player_UI_Stop_Charge_Charging",
        projectileSettings = Bolts.Settings(Bolt, cooldown: 0.25f, LeastCharge, Spread),
    };

    internal static readonly HandWeapon Weapon = new HandWeapon<ChargeUpGun>(BuildBody(), BuildLights(), PlayerColors.Heat, Finish)
    {
        Shots = { [Bolt] = 24 },
    };

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Charge-up gun pickup");

    private static void Finish(ChargeUpGun gun)
    {
        gun.gunData = Tuning;
        gun.secondsPerProjectileAmount.AddRange(Swarm);
        gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = Muzzle });
        gun.gunAnimator = AddSeed(gun.visibleObjects[0]);
    }

    private static Animator AddSeed(GameObject model)
    {
        var seed = new GameObject("Seed", model) { LocalPosition = SeedPlace };
        seed.Add<MeshRenderer>().Show(Seed, PlayerMaterials.Hot);
        var animator = model.Add<Animator>();
        animator.Base.State("Charge", new Clip(1).Move(Animated.Scale(seed), static charge => new Vector3(0.5f + 1.6f * charge)))
            .TimeFrom("Charge Amount");
        return animator;
    }

    private static Mesh BuildBody()
    {
        // Seen from the side: x runs forward.
        var sideways = Maths.Euler(0, -90, 0);
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).At(Vector3.Zero, sideways).Extrude(
            [new(-0.03f, 0.045f), new(-0.02f, -0.016f), new(-0.14f, -0.006f), new(-0.182f, 0.012f), new(-0.165f, 0.034f), new(-0.1f, 0.05f)],
            0.034f);
        HandHoldingGun.AddGrip(mesh).At(SeedPlace);
        mesh.Torus(new(0, 0, -0.045f), Vector3.UnitZ, 0.036f, 0.009f, 15, 5);
        mesh.Around(Vector3.UnitZ, Mouths, static petal => petal
            .Paint(PlayerColors.Metal).Cone(new(0, 0.036f, -0.05f), new(0, 0.05f, 0.02f), 0.012f, 0.015f, 6)
            .Paint(PlayerColors.Trim).Cone(new(0, 0.05f, 0.02f), new(0, 0.036f, 0.075f), 0.015f, 0.006f, 6));
        return mesh.Build("Charge-up gun");
    }

    private static Mesh BuildLights() => new MeshBuilder()
        .Box(new(0.0175f, 0.022f, -0.09f), new(0.002f, 0.005f, 0.07f))
        .Box(new(-0.0175f, 0.022f, -0.09f), new(0.002f, 0.005f, 0.07f))
        .Build("Charge-up gun lights");
}
