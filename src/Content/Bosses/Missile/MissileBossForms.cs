/*
 * Builds, once and into static fields, the meshes from which the boss is put together and the
 * debris that its blasts throw. Each mesh has its own origin, the joint, hinge or axis by which
 * MissileBossTemplates places it and about which animations or MissileBossLife turn it, so
 * shifting a shape inside a mesh also shifts it against its pivot. What has to turn, open or go
 * dark apart from the rest is a mesh of its own.
 */
using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>
/// An idol of war in true size: a broad head with a jaw, an arm and a shoulder full of tubes on each side, a spire below and a
/// ring of launchers behind it like a halo. What is amber can be hurt.
/// </summary>
internal static class MissileBossForms
{
    /// <summary>
    /// MissileBossTemplates places the ring's colliders and the muzzles of the barrage by this
    /// value too, so they follow when the ring changes its size.
    /// </summary>
    public const float RingRadius = 23;
    private const int RingTubes = 12;

    public static readonly Mesh Torso = BuildTorso();
    public static readonly Mesh Jaw = BuildJaw();
    public static readonly Mesh LeftDoor = BuildDoor(-1);
    public static readonly Mesh RightDoor = BuildDoor(1);
    public static readonly Mesh Heart = BuildHeart();
    public static readonly Mesh Ring = BuildRing();
    public static readonly Mesh Arm = BuildArm();
    public static readonly Mesh ArmCells = BuildArmCells();
    public static readonly Mesh Barrels = BuildBarrels();
    public static readonly Mesh Shoulder = BuildShoulder();
    public static readonly Mesh ShoulderCells = BuildShoulderCells();
    public static readonly Mesh Lid = BuildLid();
    /// <summary>
    /// Thrown by the blast of a single gun as well as by the last blast of the boss, which ask for
    /// sizes 5 and 13.
    /// </summary>
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Violet);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh BuildTorso()
    {
        var form = new MeshBuilder();
        // Cheek, eye, horn and ribs of the right side.
        form.Paint(Plate).Crystal(new(4, 3, 9.5f), new(9.5f, 7, -4), 2.6f, 5, 0.3f)
            .Paint(Shining(Violet)).Crystal(new(2.2f, 4.6f, 10.9f), new(6.6f, 6.2f, 8.2f), 0.75f, 4, 0.4f)
            .Paint(Edge).Crystal(new(3.4f, 7.4f, 8), new(11, 17, -5), 1.5f, 5, 0.2f)
            .Paint(Plate).Crystal(new(1.6f, 8.2f, 7), new(4.6f, 19.5f, -6), 1.2f, 5, 0.2f)
            .Paint(Hull).Crystal(new(5, 1, 0), new(14.5f, 3.4f, -1), 3.4f, 6, 0.5f)
            .Paint(Edge).Crystal(new(8.6f, -2, 3), new(4.2f, -15, 1), 1.5f, 4, 0.3f)
            .Paint(Plate).Crystal(new(7.6f, -4, -4), new(3.4f, -20, -3), 1.9f, 4, 0.3f)
            // The exhausts on which it hovers.
            .Paint(Plate).Cone(new(7.5f, -4, -7), new(9, -12.5f, -9.5f), 1.9f, 2.9f, 8)
            .Paint(Shining(Violet)).Cone(new(8.9f, -12, -9.4f), new(9.1f, -13, -9.7f), 2.4f, 1.6f, 8);
        // Gives the parts painted so far their twins on the left. The parts in the middle, at x =
        // 0, come after this call, or they would be laid twice in the same place.
        form.Mirror();
        // The spire ends at y = -27. Its capsule in MissileBossTemplates.AddFlesh has numbers of
        // its own and has to be changed along with it.
        form.Paint(Hull).Crystal(new(0, 3, -10), new(0, 3.6f, 11), 8.6f, 8, 0.55f)
            .Paint(Hull).Crystal(new(0, 2, 0), new(0, -27, -2), 6.8f, 7, 0.2f)
            .Paint(Plate).Crystal(new(0, 8.6f, 9.5f), new(0, 12.4f, -7), 2.6f, 6, 0.4f)
            .Paint(Shining(Violet.Lit(0.8f))).Crystal(new(0, -16, 1.6f), new(0, -26, -1), 1.1f, 4, 0.3f);
        return form.Build("Missile launcher");
    }

    /// <summary>Hangs from its hinge, which is the origin.</summary>
    private static Mesh BuildJaw()
    {
        var form = new MeshBuilder();
        // One side bar and two teeth, which Mirror makes four. The teeth start at y = 0.2, the
        // upper face of the plate below: -0.6 + 1.6 / 2.
        form.Paint(Edge).Crystal(new(4.4f, 0, -1), new(2.6f, -0.8f, 9.5f), 1.1f, 5, 0.4f)
            .Paint(White).Crystal(new(2.7f, 0.2f, 8.4f), new(2.9f, 3.4f, 8.8f), 0.6f, 4, 0.2f)
            .Paint(White).Crystal(new(3.7f, 0.2f, 5.4f), new(4, 2.6f, 5.7f), 0.5f, 4, 0.2f);
        form.Mirror();
        // The glowing floor is 0.3 thick around y = 0.3 and so begins at 0.15, a little inside the
        // plate that ends at 0.2. Without this overlap a gap could show between them.
        form.Paint(Plate).Box(new(0, -0.6f, 4), new(6.8f, 1.6f, 9), 0.6f)
            .Paint(Shining(Coral)).Box(new(0, 0.3f, 4), new(4, 0.3f, 6.6f), 0.1f);
        return form.Build("Launcher jaw");
    }

    /// <summary>One of two doors before its heart; its hinge is the origin.</summary>
    /// <param name="side">1 for the right one, -1 for the left one.</param>
    private static Mesh BuildDoor(int side) => new MeshBuilder { Place = Matrix4x4.CreateScale(side, 1, 1) }
        .Paint(Plate).Extrude([new(0, 4.6f), new(-5, 5.4f), new(-5.2f, -4), new(-2.6f, -7.4f), new(0, -4.4f)], 1.3f, 0.92f)
        .Paint(Edge).Crystal(new(-1, 3.8f, 0.7f), new(-3.4f, -5, 0.9f), 0.9f, 4, 0.4f)
        .Paint(Shining(Violet)).Box(new(-4.7f, 0.4f, 0.7f), new(0.35f, 7, 0.3f), 0.05f)
        .Build("Chest door");

    private static Mesh BuildHeart()
    {
        var form = new MeshBuilder().Paint(Shining(Amber)).Sphere(Vector3.Zero, 4.1f, 1);
        // Five claws, 72 degrees apart. Each starts 3.4 out and 2.4 forward, which is about 4.16
        // from the centre and so right at the skin of the sphere of 4.1.
        form.Around(Vector3.UnitZ, 5, static part => part.Paint(Edge).Crystal(new(0, 3.4f, 2.4f), new(0, 5.4f, -2.6f), 0.7f, 4, 0.4f));
        return form.Build("Launcher heart");
    }

    private static Mesh BuildRing()
    {
        var form = new MeshBuilder().Paint(Hull).Torus(Vector3.Zero, Vector3.UnitZ, RingRadius, 1.3f, 36, 6);
        // One launcher is drawn at the top and repeated every 360 / 12 = 30 degrees. Its light
        // starts 0.1 inside the tube, which ends at z = 3, and stands out by 0.2, so that it is
        // not hidden by the tube's end.
        form.Around(Vector3.UnitZ, RingTubes, static part => part
            .Paint(Plate).Cylinder(new(0, RingRadius, -2.6f), new(0, RingRadius, 3), 1.7f, 7)
            .Paint(Shining(Violet)).Cylinder(new(0, RingRadius, 2.9f), new(0, RingRadius, 3.2f), 1, 7)
            .Paint(Edge).Crystal(new(0, RingRadius + 1, 0), new(0, RingRadius + 6.4f, -3), 0.9f, 4, 0.25f));
        return form.Build("Ring of launchers");
    }

    /// <summary>Along z; its shoulder is behind it.</summary>
    private static Mesh BuildArm()
    {
        var form = new MeshBuilder()
            .Paint(Plate).Lathe(new(0, 0, -7), new(0, 0, 5), 8, new(1.6f, 0), new(3.6f, 0.14f), new(4.1f, 0.5f), new(3.2f, 0.92f), new(1.8f, 1))
            .Paint(Hull).Crystal(new(0, 1.2f, -14), new(0, 0, -4), 1.9f, 6, 0.6f);
        // The ridges start on the diagonal and so stand at 45, 135, 225 and 315 degrees. That
        // leaves the quarters between them to the cells, which start straight up.
        form.Around(Vector3.UnitZ, 4, static part => part
            .Paint(Edge).Crystal(new(2.7f, 2.7f, 4), new(3.3f, 3.3f, -6), 0.8f, 4, 0.4f));
        return form.Build("Launcher arm");
    }

    /// <summary>
    /// Apart from the arm because MissileBossGuns hides the cells when the gun is shot off and
    /// shows them again later. They reach 3.5 + 1.9 = 5.4 from the axis, past the arm's widest 4.1.
    /// </summary>
    private static Mesh BuildArmCells() => new MeshBuilder().Paint(Shining(Amber))
        .Around(Vector3.UnitZ, 4, static part => part.Sphere(new(0, 3.5f, -0.8f), 1.9f, 1))
        .Build("Arm cells");

    /// <summary>
    /// MissileBossLife spins this mesh about z, so its parts have to lie evenly around that axis,
    /// or the barrels would wobble.
    /// </summary>
    private static Mesh BuildBarrels()
    {
        var form = new MeshBuilder().Paint(Edge).Cylinder(new(0, 0, 3), new(0, 0, 10), 0.8f, 6);
        // Six centres on a circle of 1.9 are also 1.9 apart. With a radius of 0.8 for each barrel,
        // 0.3 stays free between neighbours.
        form.Around(Vector3.UnitZ, 6, static part => part
            .Paint(Hull).Cylinder(new(0, 1.9f, 4), new(0, 1.9f, 13), 0.8f, 7)
            .Paint(Shining(Amber)).Cylinder(new(0, 1.9f, 12.9f), new(0, 1.9f, 13.2f), 0.5f, 7));
        return form.Paint(Plate).Torus(new(0, 0, 9), Vector3.UnitZ, 2.6f, 0.45f, 14, 5).Build("Launcher barrels");
    }

    /// <summary>A drum that opens forwards and upwards.</summary>
    private static Mesh BuildShoulder()
    {
        var form = new MeshBuilder()
            .Paint(Plate).Box(new(0, 0, 0), new(8.4f, 7.4f, 9), 1.4f)
            .Paint(Hull).Box(new(0, -4.4f, -1), new(4.6f, 3, 5), 0.8f)
            .Paint(Edge).Box(new(0, 3.9f, -1), new(3, 1, 8), 0.4f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-1.9f, -1.6f), (1.9f, -1.6f), (-1.9f, 1.8f), (1.9f, 1.8f)])
        {
            // The drum's front is at z = 4.5, so the tubes stick out by 0.7. Their lights end at
            // 5.3, just behind the closed lid, whose back lies at 5.4 + 0.4 - 0.45 = 5.35.
            form.Paint(Hull).Cylinder(new(x, y, 4), new(x, y, 5.2f), 1.5f, 8)
                .Paint(Shining(Violet)).Cylinder(new(x, y, 5.1f), new(x, y, 5.3f), 1.05f, 8);
        }
        return form.Build("Launcher shoulder");
    }

    /// <summary>
    /// The cells at the sides are centred on the drum's faces, at half its width of 8.4, so one
    /// half of each stands out. Like those of the arm they are hidden while the gun is a wreck.
    /// </summary>
    private static Mesh BuildShoulderCells() => new MeshBuilder().Paint(Shining(Amber))
        .Sphere(new(-4.2f, 0, -0.4f), 2.4f, 1).Sphere(new(4.2f, 0, -0.4f), 2.4f, 1)
        .Sphere(new(0, 0.4f, -4.4f), 2.2f, 1).Sphere(new(0, -5, 1), 1.8f, 1)
        .Build("Shoulder cells");

    /// <summary>Its hinge is the origin.</summary>
    private static Mesh BuildLid() => new MeshBuilder()
        .Paint(Plate).Box(new(0, -3.6f, 0.4f), new(8.6f, 7.4f, 0.9f), 0.35f)
        .Paint(Edge).Crystal(new(0, 0, 0.9f), new(0, -7.6f, 1.5f), 0.9f, 4, 0.5f)
        .Build("Launcher lid");
}
