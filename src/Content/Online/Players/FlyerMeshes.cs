/*
 * Builds the meshes of another player's figure once and holds the lengths that go with them.
 * FlyerTemplate hangs the meshes on objects and hands the limb lengths to FlyerLimb, which turns a
 * piece's z axis from joint to joint and scales it by distance over length. Forms that FlyerSuit
 * dresses have two sub-meshes, armour first and cloth second, so the place of NextSubMesh decides
 * which material a shape gets. Visor, jets, wings, beam and flame have a single sub-mesh and are
 * not dressed that way.
 */
namespace Vorax.Content.Online;

/// <summary>
/// Another player's parts, each with its joint in the origin and its length along z. White is his armour, which his suit colours; the
/// second part of a form wears his own colour.
/// </summary>
internal static class FlyerMeshes
{
    public const float TrunkLength = 0.42f;
    /// <summary>
    /// An arm reaches (0.3 + 0.3) * 0.995 = 0.597 before FlyerLimb lengthens it. A hand 0.9 away
    /// gives a stretch of about 1.51, which both pieces get as their z scale. The mesh must end at
    /// this length, or the pieces gap or overlap at the elbow.
    /// </summary>
    public const float UpperArm = 0.3f;
    public const float LowerArm = 0.3f;
    /// <summary>
    /// Thigh and shin together reach 0.76 * 0.995, about 0.756, before they stretch.
    /// </summary>
    public const float Thigh = 0.36f;
    public const float Shin = 0.4f;
    /// <summary>
    /// Serves twice: as the far end of the beam's mesh and, through FlyerSuit, as the alpha by
    /// which the light shader divides z. Were the two to differ, the light would die before the
    /// cone ends or be cut off there.
    /// </summary>
    public const float BeamLength = 6;

    private static readonly Color Plate = Color.White;
    private static readonly Color Joint = new(0.4f, 0.4f, 0.42f);
    /// <summary>
    /// Outline of one wing, which Wings mirrors for the other side. Static fields are set in the
    /// order they are written, so this and the two colours must stay above the meshes that use
    /// them.
    /// </summary>
    private static readonly Vector2[] Wing = [new(0.16f, 0.4f), new(0.74f, 0.5f), new(0.6f, 0.02f), new(0.5f, -0.55f), new(0.12f, -0.4f)];

    /// <summary>From the hips to the neck, back up.</summary>
    public static readonly Mesh Trunk = new MeshBuilder()
        .Paint(Plate).Cone(new(0, 0, -0.08f), new(0, 0, TrunkLength), 0.13f, 0.22f, 6)
        .Paint(Joint).Cone(new(0, 0, TrunkLength - 0.04f), new(0, 0, TrunkLength + 0.1f), 0.1f, 0.07f, 6)
        .Box(new(0, 0.21f, 0.2f), new(0.32f, 0.17f, 0.36f), 0.05f)
        .NextSubMesh()
        .Paint(Plate).Box(new(0, -0.14f, 0.24f), new(0.28f, 0.14f, 0.24f), 0.05f)
        .Box(new(0.27f, 0, 0.4f), new(0.2f, 0.24f, 0.17f), 0.06f).Box(new(-0.27f, 0, 0.4f), new(0.2f, 0.24f, 0.17f), 0.06f)
        .Box(new(0, 0.3f, 0.22f), new(0.08f, 0.06f, 0.34f), 0.02f)
        .Build("Flyer's trunk");

    /// <summary>Legs of one piece.</summary>
    public static readonly Mesh StiffLegs = new MeshBuilder()
        .Paint(Plate).Cone(new(0.1f, 0, -0.04f), new(0.12f, 0, -0.4f), 0.105f, 0.08f, 6)
        .Paint(Joint).Cone(new(0.12f, 0, -0.38f), new(0.12f, 0.02f, -0.74f), 0.085f, 0.06f, 6)
        .Mirror()
        .NextSubMesh()
        .Paint(Plate).Box(new(0.12f, -0.05f, -0.74f), new(0.13f, 0.28f, 0.1f), 0.03f).Box(new(0.12f, -0.08f, -0.4f), new(0.11f, 0.06f, 0.14f), 0.025f)
        .Box(new(-0.12f, -0.05f, -0.74f), new(0.13f, 0.28f, 0.1f), 0.03f).Box(new(-0.12f, -0.08f, -0.4f), new(0.11f, 0.06f, 0.14f), 0.025f)
        .Build("Flyer's legs");

    public static readonly Mesh ThighMesh = new MeshBuilder()
        .Paint(Plate).Cone(Vector3.Zero, new(0, 0, Thigh), 0.11f, 0.08f, 6)
        .NextSubMesh()
        .Paint(Plate).Box(new(0, 0.07f, Thigh), new(0.12f, 0.07f, 0.15f), 0.025f)
        .Build("Flyer's thigh");

    public static readonly Mesh ShinMesh = new MeshBuilder()
        .Paint(Joint).Cone(Vector3.Zero, new(0, 0, Shin), 0.085f, 0.06f, 6)
        .NextSubMesh()
        .Paint(Plate).Box(new(0, 0.06f, Shin), new(0.13f, 0.27f, 0.1f), 0.03f)
        .Build("Flyer's shin");

    public static readonly Mesh UpperArmMesh = new MeshBuilder()
        .Paint(Plate).Cone(Vector3.Zero, new(0, 0, UpperArm), 0.085f, 0.07f, 6)
        .NextSubMesh()
        .Paint(Plate).Box(new(0, 0, UpperArm * 0.45f), new(0.17f, 0.17f, 0.08f), 0.03f)
        .Build("Flyer's upper arm");

    public static readonly Mesh LowerArmMesh = new MeshBuilder()
        .Paint(Joint).Cone(Vector3.Zero, new(0, 0, LowerArm), 0.075f, 0.055f, 6)
        .NextSubMesh()
        .Paint(Plate).Cone(new(0, 0, LowerArm * 0.45f), new(0, 0, LowerArm), 0.085f, 0.075f, 6)
        .Build("Flyer's lower arm");

    public static readonly Mesh Head = new MeshBuilder()
        .Paint(Plate).Box(new(0, 0.02f, -0.03f), new(0.27f, 0.3f, 0.31f), 0.09f)
        .NextSubMesh()
        .Paint(Plate).Box(new(0, 0.16f, -0.06f), new(0.09f, 0.14f, 0.36f), 0.03f)
        .Build("Flyer's head");

    public static readonly Mesh Visor = new MeshBuilder().Box(new(0, 0.03f, 0.1f), new(0.29f, 0.1f, 0.13f), 0.03f).Build("Flyer's visor");

    public static readonly Mesh Jets = new MeshBuilder()
        .Cone(new(0.1f, 0.23f, 0.03f), new(0.1f, 0.23f, -0.05f), 0.07f, 0.045f, 6)
        .Mirror()
        .Build("Flyer's jets");

    /// <summary>Cloth between arms and legs.</summary>
    public static readonly Mesh Wings = new MeshBuilder()
        .At(Vector3.Zero, Maths.Euler(90, 0, 0)).Extrude(Wing, 0.03f, 0.95f)
        .At(Vector3.Zero).Mirror()
        .Build("Flyer's wings");

    /// <summary>A cone of light ahead of his eyes.</summary>
    public static readonly Mesh Beam = new MeshBuilder().Cone(new(0, 0.03f, 0.15f), new(0, 0.03f, BeamLength), 0.08f, 0.8f, 10).Build("Flyer's beam");

    /// <summary>What his booster throws behind him, a metre long.</summary>
    public static readonly Mesh Flame = new MeshBuilder()
        .Cone(new(0.1f, 0.23f, 0), new(0.1f, 0.23f, -0.12f), 0.07f, 0.15f, 7).Cone(new(0.1f, 0.23f, -0.12f), new(0.1f, 0.23f, -1), 0.15f, 0, 7)
        .Mirror()
        .Build("Flyer's flame");
}
