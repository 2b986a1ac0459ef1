namespace Vorax.Content.Weapons;

/// <summary>
/// The gun for whole hordes: three claws about a ball of night. What it opens swallows everything near, however tough it is.
/// </summary>
public static class BlackHoleGunTemplate
{
    private const float Speed = 60;

    /// <summary>Seconds from one hole to the next: it never runs dry.</summary>
    private const float Pause = 9;

    private static readonly Vector3 Heart = new(0, 0.012f, 0.035f);

    internal static readonly Template Seed = new("Seed of a black hole", static root =>
    {
        Thrown.AddTo(root, 0.6f).IsTrigger = true;
        new GameObject("Model", root).Add<MeshRenderer>().Show(BlackHoleEffect.Ball, BlackHoleEffect.Night);
        Halo.AddTo(root, Halo.Of(PlayerColors.BlackHole.Lit(1.8f), 4, 0.02f, isBehind: true));
        var trail = root.Add<TrailRenderer>();
        trail.Time = 0.5f;
        trail.Width = Curve.Linear(0, 0.9f, 1, 0);
        trail.Colors = new ColorGradient(PlayerColors.BlackHole.Lit(1.5f), Color.Clear);
        var seed = root.Add<TimedGrenade>();
        Thrown.SetUp(seed);
        seed.timer = 3;
        seed.damageEnemies = false;
        seed.randomizeExplosionRotation = false;
        seed.explosionPrefab = BlackHoleEffect.Template;
    });

    internal static readonly GunData Tuning = new()
    {
        projectileSettings = new ProjectileSettings { prefab = Seed, force = Speed, cooldown = Pause },
    };

    internal static readonly HandWeapon Weapon =
        new HandWeapon<BlackHoleGun>(BuildBody(), BuildLights(), PlayerColors.BlackHole, Finish) { Shots = { [Seed] = 1 } };

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Black-hole gun pickup");

    private static void Finish(BlackHoleGun gun)
    {
        gun.gunData = Tuning;
        gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = Heart + new Vector3(0, 0, 0.07f) });
        gun.onFire.Add(() => gun.World.Sound.Post("Player_UI_Play_BlackHole_Shot", gun.Object));
        new GameObject("Heart", gun.visibleObjects[0]) { LocalPosition = Heart, LocalScale = new Vector3(0.03f) }
            .Add<MeshRenderer>().Show(BlackHoleEffect.Ball, BlackHoleEffect.Night);
    }

    private static Mesh BuildBody()
    {
        var mesh = new MeshBuilder();
        HandHoldingGun.AddGrip(mesh);
        mesh.Paint(PlayerColors.Metal).Lathe(
            new(0, 0.012f, -0.18f), new(0, 0.012f, -0.02f), 8, new(0, 0), new(0.018f, 0), new(0.024f, 0.6f), new(0.036f, 0.9f), new(0.03f, 1), new(0, 1));
        mesh.At(Heart).Around(Vector3.UnitZ, 3, static claw => claw
            .Paint(PlayerColors.Trim).Tube([new(0, 0.028f, -0.06f), new(0, 0.056f, -0.03f), new(0, 0.06f, 0.015f), new(0, 0.032f, 0.062f)], 0.0075f, 5));
        return mesh.Build("Black-hole gun");
    }

    private static Mesh BuildLights() => new MeshBuilder()
        .Torus(Heart, Vector3.UnitZ, 0.043f, 0.003f, 20, 4)
        .Torus(new(0, 0.012f, -0.05f), Vector3.UnitZ, 0.034f, 0.003f, 14, 4)
        .Build("Black-hole gun lights");
}
