namespace Vorax.Content.Weapons;

/// <summary>
/// The gun for tough ones in a heap: a short wide mouth behind a drum. Whoever sets its grenade off at the right moment leaves
/// nothing standing.
/// </summary>
public static class GrenadeLauncherTemplate
{
    private const float Range = 18;
    private const float Damage = 12;
    private const float Speed = 50;
    private const float Mass = 1;

    /// <summary>Seconds after which it goes off by itself: it does not reach far.</summary>
    private const float Fuse = 2;

    private static readonly Vector3 Mouth = new(0, 0.012f, 0.085f);
    private static readonly Vector3 Drum = new(0, 0.012f, -0.05f);

    private static readonly Template Blast = Explosions.Make("Grenade blast", PlayerColors.Grenade, Range);

    private static readonly Mesh Ball = new MeshBuilder()
        .Paint(PlayerColors.DarkMetal).Sphere(Vector3.Zero, 0.55f, 1)
        .Paint(PlayerColors.Grenade).Torus(Vector3.Zero, Vector3.UnitY, 0.56f, 0.1f, 14, 5)
        .Build("Grenade");

    internal static readonly Template Grenade = new("Player grenade", static root =>
    {
        Thrown.AddTo(root, 0.6f);
        var body = root.Get<Body>()!;
        body.Mass = Mass;
        body.UseGravity = true;
        body.Continuous = true;
        body.Bounciness = 0.5f;
        var model = new GameObject("Model", root);
        model.Add<MeshRenderer>().Show(Ball, PlayerMaterials.Solid);
        // In its last second it beats, ever clearer that it goes off.
        var states = root.Add<Animator>().Base;
        var size = Animated.Scale(model);
        var calm = states.State("Calm", new Clip(0.1f).Move(size, static _ => Vector3.One));
        var warns = states.State("Warns", new Clip(0.2f, loops: true).Move(size, static time => new Vector3(1 + 0.9f * MathF.Abs(MathF.Sin(time * 5 * MathF.PI)))));
        calm.To(warns).When("State", 1);
        warns.To(calm).When("State", 0);
        Halo.AddTo(root, Halo.Of(PlayerColors.Grenade.Lit(1.4f), 3, 0.015f));
        var trail = root.Add<TrailRenderer>();
        trail.Time = 0.35f;
        trail.Width = Curve.Linear(0, 0.5f, 1, 0);
        trail.Colors = new ColorGradient(PlayerColors.Grenade.Lit(2), Color.Clear);
        var grenade = root.Add<TimedGrenade>();
        Thrown.SetUp(grenade);
        grenade.timer = Fuse;
        grenade.damage = Damage;
        grenade.range = Range;
        grenade.dieOnContactWithEnemy = true;
        grenade.explosionPrefab = Blast;
    });

    internal static readonly GunData Tuning = new()
    {
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
        projectileSettings = new ProjectileSettings { prefab = Grenade, force = Speed * Mass, cooldown = 0.3f },
    };

    internal static readonly HandWeapon Weapon =
        new HandWeapon<GrenadeLauncher>(BuildBody(), BuildLights(), PlayerColors.Grenade, Finish) { Shots = { [Grenade] = 2 } };

    public static readonly Template Pickup = WeaponPickup.Of(Weapon, "Grenade launcher pickup");

    private static void Finish(GrenadeLauncher gun)
    {
        gun.gunData = Tuning;
        gun.gunBarrelTransforms.Add(new GameObject("Muzzle", gun.Object) { LocalPosition = Mouth });
    }

    private static Mesh BuildBody()
    {
        var mesh = new MeshBuilder();
        HandHoldingGun.AddGrip(mesh);
        mesh.Paint(PlayerColors.Metal).Box(new(0, 0.012f, -0.135f), new(0.034f, 0.04f, 0.07f), 0.006f);
        mesh.Paint(PlayerColors.Metal).Cylinder(Drum with { Z = -0.095f }, Drum with { Z = -0.015f }, 0.044f, 8);
        mesh.Paint(PlayerColors.Trim).Lathe(
            new(0, 0.012f, -0.015f), Mouth, 12, new(0, 0), new(0.026f, 0), new(0.026f, 0.6f), new(0.038f, 0.78f), new(0.038f, 1), new(0.029f, 1), new(0.026f, 0.5f), new(0, 0.5f));
        return mesh.Build("Grenade launcher");
    }

    private static Mesh BuildLights()
    {
        var mesh = new MeshBuilder();
        mesh.At(Drum).Around(Vector3.UnitZ, 6, static load => load.Cylinder(new(0, 0.041f, -0.034f), new(0, 0.041f, 0.024f), 0.0085f, 6));
        return mesh.Build("Grenade launcher lights");
    }
}
