/*
 * Builds the lantern as a fixed root with a separate moving part. The root holds the collider, the
 * kinematic body and the HookPoint, while the child "Swinging" has its own body and carries ring,
 * crystal and halo. HookPoint gets references to the collider, that body and the parent of the
 * meshes, so it can work on each alone. Materials and meshes are static and shared by all
 * lanterns, so changing one at run time would show on every lantern.
 */
using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>A lantern to swing from: a crystal of light in a ring, with a glow that keeps it in sight from afar.</summary>
public static class HookPointTemplate
{
    /// <summary>
    /// Encloses the crystal, which reaches 2.1 from the middle, and the ring, which reaches 2.26.
    /// The tips of the arms stick out a little.
    /// </summary>
    private const float Radius = 2.4f;

    public static readonly Template Template = new("Hook point", Build);

    private static readonly RendererColorData Colors = new()
    {
        defaultOutlineMaterial = new Material(Shaders.Outline, "Hook point outline").With(Shaders.OutlineWidth, 3),
        blackColor = TrainingColors.Night,
        hookTargetedOutlineColor = TrainingColors.Mint.Lit(5),
        hookZipTargetedOutlineColor = TrainingColors.Gold.Lit(6),
        hookZipInRangeOutlineGradient = new ColorGradient(TrainingColors.Gold.Lit(2), TrainingColors.Gold),
    };

    /// <summary>A soft disc that always faces the eye and never gets smaller in the picture than a few pixels.</summary>
    private static readonly Shader HaloShader = new("Halo")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        CastsShadow = false,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = _CameraPosition - v.origin;
                float distance = length(way);
                way /= distance;
                vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), way));
                vec3 up = cross(way, right);
                float size = 4.0 + distance * 0.016;
                v.position = v.origin + way * 2.5 + (right * v.local.x + up * v.local.y) * size;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float away = length(p.local.xy);
                float soft = max(1.0 - away, 0.0);
                s.emission = _BaseColor.rgb * (soft * soft * 0.35 + pow(soft, 12.0) * 2.5);
                s.fog = 0.2;
            }
            """,
    };

    /// <summary>A cut stone, bright where it faces the eye. Haze takes little of it: nothing in a picture is clearer.</summary>
    private static readonly Shader CrystalShader = new("Hook crystal")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        CastsShadow = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float facing = max(dot(p.normal, p.view), 0.0);
                s.emission = _BaseColor.rgb * (0.45 + 0.75 * facing * facing);
                s.fog = 0.2;
            }
            """,
    };

    /// <summary>
    /// The materials stand below the shaders they are made from, as static fields are set from top
    /// to bottom.
    /// </summary>
    private static readonly Material Light = new Material(CrystalShader).With(Shaders.BaseColor, TrainingColors.Mint.Lit(3.5f));
    private static readonly Material Halo = new Material(HaloShader).With(Shaders.BaseColor, TrainingColors.Mint);
    private static readonly Material Frame = new(Shaders.Lit, "Hook frame");

    private static readonly Mesh Crystal = new MeshBuilder()
        .Crystal(new(0, -2.1f, 0), new(0, 2.1f, 0), 1.05f, 6)
        .Build("Hook crystal");

    /// <summary>
    /// Its corners are only directions for the halo's vertex code, which turns them to the eye and
    /// multiplies them by 4 + 0.016 of the distance: 12 at a distance of 500. The glow ends at 1
    /// from the middle, so the corners stay dark and the square looks round. The code also moves it
    /// 2.5 towards the eye, past the 2.1 of the crystal.
    /// </summary>
    private static readonly Mesh Square = new MeshBuilder()
        .Face(new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0))
        .Build("Halo");

    private static readonly Mesh Ring = BuildRing();

    private static Mesh BuildRing()
    {
        var mesh = new MeshBuilder().Paint(TrainingColors.Dusk);
        mesh.Torus(Vector3.Zero, Vector3.UnitY, 2.1f, 0.16f, 20, 5);
        // Three arms rise from the ring and lean inwards. They begin at 2.1, the radius of the
        // torus above, so both numbers must change together.
        mesh.Around(Vector3.UnitY, 3, static arm => arm.Cone(new(0, 0, 2.1f), new(0, 2.4f, 1.5f), 0.22f, 0.03f, 5));
        return mesh.Build("Hook ring");
    }

    private static void Build(GameObject root)
    {
        root.Layer = Layers.HookPoint;
        // Kinematic, so that forces do not carry the lantern off its place.
        root.Add<Body>().Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = Radius;

        var swinging = new GameObject("Swinging", root);
        // This second body can give way while the collider on the root stays put. Without gravity,
        // rotation and collisions, it neither sinks, turns nor bumps into the root's own collider.
        var response = swinging.Add<Body>();
        response.UseGravity = false;
        response.FreezeRotation = true;
        response.DetectCollisions = false;
        swinging.Add<SpringBack>();
        // Parent of all that is seen. CourseLanterns reads a scale of zero on it as a lantern that
        // is out.
        var shown = new GameObject("Mesh", swinging);
        var ring = shown.Add<MeshRenderer>().Show(Ring, Frame);
        new GameObject("Crystal", shown).Add<MeshRenderer>().Show(Crystal, Light);
        new GameObject("Halo", shown).Add<MeshRenderer>().Show(Square, Halo);

        var colors = root.Add<RendererColorManager>();
        // Only the ring is handed over for recolouring, not the crystal or the halo.
        colors.renderers.Add(ring);
        colors.rendererColorData = Colors;
        var point = root.Add<HookPoint>();
        point.hookPointCollider = collider;
        point.physicsResponseRigidbody = response;
        point.meshParent = shown;
    }
}
