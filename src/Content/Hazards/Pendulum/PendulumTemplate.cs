namespace Vorax.Content.Hazards;

/// <summary>
/// A weight as heavy as a house on an arm that swings across the way, to the left and right of where it is put. Lamps at its
/// head and a groan tell that it is about to come; whoever it strikes is thrown far.
/// </summary>
public static class PendulumTemplate
{
    private const float ArmLength = 66;
    private const float WeightRadius = 9;
    private const float Throw = 2200;

    /// <summary>Seconds for which the lamps burn as a swing begins.</summary>
    private const float Warning = 1.2f;

    /// <summary>Put it as high above the way as the arm is long.</summary>
    public static readonly Template Template = new("Pendulum", Build);

    private static readonly Color Rust = Color.Hex("#6E2F26");
    private static readonly Color Lamp = EnemyPalette.Amber.Lit(2.6f);

    private static readonly Material Steel = new(Shaders.Lit, "Pendulum");
    private static readonly Material Seam = new Material(Shaders.Outline, "Pendulum outline").With(Shaders.OutlineColor, EnemyPalette.Coral.Lit(1.6f));
    private static readonly Material Burning = new(Shaders.Unlit) { Color = Lamp };
    private static readonly Material Glow = Halo.Of(EnemyPalette.Amber.Lit(2), 26, 0.03f);

    private static readonly Mesh Arm = BuildArm();
    private static readonly Mesh Weight = BuildWeight();
    private static readonly Mesh Lamps = new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitY, WeightRadius * 0.86f, 0.5f, 20, 4).Build("Pendulum lamps");

    private static void Build(GameObject root)
    {
        var pendulum = root.Add<Pendulum>();
        pendulum.swingAngle = 62;
        pendulum.rate = 4.4f;
        pendulum.delayBetweenSwings = 0.5f;
        pendulum.swingCurve = Curve.EaseInOut(0, 0, 1, 1);
        root.Add<MeshRenderer>().Show(Arm, Steel);

        var weight = new GameObject("Weight", root) { Layer = Layers.Obstacle, LocalPosition = new(0, -ArmLength, 0) };
        weight.Add<SphereCollider>().Radius = WeightRadius;
        var body = weight.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        weight.Add<MeshRenderer>().Show(Weight, Steel, Seam);
        weight.Answers(Impacts.Metal);
        var surface = weight.Add<ReboundSurface>();
        surface.reboundForce = Throw;
        surface.reboundDamage = 1;

        var lamps = new GameObject("Lamps", weight) { LocalPosition = new(0, WeightRadius * 0.5f, 0) };
        lamps.Add<MeshRenderer>().Show(Lamps, Burning);
        Halo.AddTo(lamps, Glow);
        lamps.SetActive(false);
        pendulum.onSwing.Add(() =>
        {
            pendulum.World.Sound.Post("Environment_Pendulum_Swing", weight);
            lamps.SetActive(true);
            pendulum.CallLater(() => lamps.SetActive(false), Warning);
        });
    }

    private static Mesh BuildArm()
    {
        var arm = new MeshBuilder();
        arm.Paint(EnemyPalette.Plate).Cylinder(new(0, 0, -6), new(0, 0, 6), 3.2f, 8);
        arm.Paint(EnemyPalette.Hull).Box(new(0, 4.5f, 0), new(11, 4, 15), 1);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            arm.Paint(EnemyPalette.Hull).Cone(new(side * 9, 6, 0), new(side * 9, 2, 0), 3.4f, 2.2f, 8);
            arm.Paint(Lamp).Cone(new(side * 9, 2, 0), new(side * 9, 1.2f, 0), 2, 1.4f, 8);
        }
        for (int link = 0; link < 8; link++)
        {
            float top = -3 - link * (ArmLength - 8) / 8;
            arm.Paint(link % 2 == 0 ? EnemyPalette.Plate : Rust);
            arm.Cone(new(0, top, 0), new(0, top - (ArmLength - 8) / 8, 0), 1.1f, 0.9f, 4);
        }
        return arm.Build("Pendulum arm");
    }

    // A ball with a belt of teeth, striped so that one sees how fast it comes.
    private static Mesh BuildWeight()
    {
        var weight = new MeshBuilder().Paint(Rust).Sphere(Vector3.Zero, WeightRadius, 2);
        weight.Shade(static (at, _, own) => MathF.Abs(at.Y) < 2.2f ? EnemyPalette.Amber.Lit(0.8f) : own);
        weight.Paint(EnemyPalette.Plate);
        weight.Around(Vector3.UnitY, 9, static tooth => tooth.Cone(new(0, 0, WeightRadius - 0.6f), new(0, 0, WeightRadius + 2.4f), 1.2f, 0, 4));
        weight.Cone(new(0, -WeightRadius + 0.6f, 0), new(0, -WeightRadius - 3.2f, 0), 1.8f, 0, 5);
        weight.Cylinder(new(0, WeightRadius - 1, 0), new(0, WeightRadius + 3, 0), 1.8f, 6);
        return weight.Build("Pendulum weight");
    }
}
