namespace Vorax.Content.Arenas;

/// <summary>A lantern to swing from: a crystal of light in a ring, with a glow that keeps it in sight from afar.</summary>
public static class HookPointTemplate
{
    private const float Radius = 2.4f;

    public static readonly Template Template = new("Hook point", Build);

    private static readonly RendererColorData Colors = new()
    {
        defaultOutlineMaterial = new Material(Shaders.Outline, "Hook point outline").With(Shaders.OutlineWidth, 3),
        blackColor = PlayerColors.DarkMetal,
        hookTargetedOutlineColor = HookColors.Light.Lit(5),
        hookZipTargetedOutlineColor = HookColors.Zip.Lit(6),
        hookZipInRangeOutlineGradient = new ColorGradient(HookColors.Zip.Lit(2), HookColors.Zip),
    };

    /// <summary>Shrinks away from an eye that comes near: one flies through lanterns all the time.</summary>
    private static readonly Shader LightShader = new("Hook light")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        Vertex = """
            void vertex(inout Vertex v)
            {
                float near = smoothstep(2.5, 14.0, distance(v.origin, _CameraPosition));
                v.position = mix(v.origin, v.position, near);
                // Those that are too far to hook leave the eye to whoever shoots.
                v.color.rgb = _BaseColor.rgb * mix(1.0, 0.5, smoothstep(80.0, 220.0, distance(v.origin, _CameraPosition)));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                // A cut stone, brightest where it faces the eye; haze takes little of it.
                float facing = max(dot(p.normal, p.view), 0.0);
                s.emission = p.color.rgb * (0.45 + 0.75 * facing * facing);
                s.fog = 0.2;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Material Light = new Material(LightShader).With(Shaders.BaseColor, HookColors.Light.Lit(3.5f));
    private static readonly Material Glow = Halo.Of(HookColors.Light, 4, 0.014f, reach: 120);
    private static readonly Material Frame = new(Shaders.Lit, "Hook frame");

    private static readonly Mesh Crystal = new MeshBuilder()
        .Crystal(new(0, -2.1f, 0), new(0, 2.1f, 0), 1.05f, 6)
        .Build("Hook crystal");

    /// <summary>An arena has a hundred of them, most of them far away.</summary>
    private static readonly Mesh Ring = BuildRing("Hook ring", 15, 4, distant: BuildRing("Distant hook ring", 10, 3));

    /// <summary>Hangs one at each place of the lines that lead through an arena.</summary>
    internal static void Hang(params ReadOnlySpan<Vector3[]> lines)
    {
        foreach (var line in lines)
        {
            foreach (var place in line)
                Template.Create(place);
        }
    }

    private static Mesh BuildRing(string name, int corners, int sides, Mesh? distant = null)
    {
        var mesh = new MeshBuilder().Paint(PlayerColors.Metal);
        mesh.Torus(Vector3.Zero, Vector3.UnitY, 2.1f, 0.16f, corners, sides);
        mesh.Around(Vector3.UnitY, 3, arm => arm.Cone(new(0, 0, 2.1f), new(0, 2.4f, 1.5f), 0.22f, 0.03f, sides + 1));
        var ring = mesh.Build(name);
        ring.Distant = distant;
        return ring;
    }

    private static void Build(GameObject root)
    {
        root.Layer = Layers.HookPoint;
        root.Add<Body>().Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = Radius;

        var swinging = new GameObject("Swinging", root);
        var response = swinging.Add<Body>();
        response.UseGravity = false;
        response.FreezeRotation = true;
        response.DetectCollisions = false;
        swinging.Add<SpringBack>();
        var shown = new GameObject("Mesh", swinging);
        // A light throws no shadow; that of so thin a ring could hardly be seen.
        var ring = shown.Add<MeshRenderer>().Show(Ring, Frame);
        ring.CastsShadow = false;
        new GameObject("Crystal", shown).Add<MeshRenderer>().Show(Crystal, Light);
        Halo.AddTo(shown, Glow);

        var colors = root.Add<RendererColorManager>();
        colors.renderers.Add(ring);
        colors.rendererColorData = Colors;
        var point = root.Add<HookPoint>();
        point.hookPointCollider = collider;
        point.physicsResponseRigidbody = response;
        point.meshParent = shown;
        ZipWave.AddTo(point);
        point.sparks = [ElectricCage.AddTo(shown)];
    }
}
