namespace Vorax.Content.Style;

/// <summary>Bolts between two points, for weapons, rods and bosses: place them with <see cref="ChainTrail.SetStartEnd"/>.</summary>
internal static class Lightning
{
    private const int Corners = 4;

    /// <summary>A mere thread: what is seen of it is so many pixels wide.</summary>
    private const float Radius = 0.004f;

    /// <summary>Strands that wind about each other.</summary>
    private const int Strands = 2;

    // Every ring of a bolt is a kink. It wanders from place to place without a jump, so that nothing flashes.
    private const string Jagged = """
        float chance(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }

        vec2 kink(float ring, float moment)
        {
            float seed = mod(_Seed.x, 512.0) * 0.37 + _NoiseChannel.x * 7.1;
            return vec2(chance(vec2(ring + seed, moment)), chance(vec2(ring - seed, moment + 0.5))) * 2.0 - 1.0;
        }

        void vertex(inout Vertex v)
        {
            vec3 way = v.position - v.origin;
            float passed = length(way);
            vec3 ahead = way / max(passed, 0.001);
            float whole = passed / max(v.uv.y, 0.001);
            float ring = floor(v.uv.y * 64.0 + 0.5);
            float moment = _GameTime * 9.0 + ring * 0.37;
            vec2 aside = mix(kink(ring, floor(moment)), kink(ring, floor(moment) + 1.0), fract(moment));
            float free = min(passed, whole - passed);
            float away = length(v.position - _CameraPosition);
            // Thinner far away, yet never lost; and never a wall of light before the eye of its owner.
            aside *= min(min(free * 0.25, away * 0.03), clamp(whole * 0.035, 0.35, 2.2));
            vec3 right = normalize(cross(abs(ahead.y) > 0.95 ? vec3(1.0, 0.0, 0.0) : vec3(0.0, 1.0, 0.0), ahead));
            v.position += right * aside.x + cross(ahead, right) * aside.y;
            v.position = grown(v, _Thickness.x * clamp(45.0 / away, 0.7, 1.6));
        }
        """;

    private static readonly Shader Core = new("Lightning core")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), ("_Seed", 0), ("_NoiseChannel", 0), ("_Thickness", 2)],
        IsLit = false,
        Vertex = Jagged,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb;
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Shader Shine = new("Lightning shine")
    {
        Values = Core.Values,
        Blend = Blend.Additive,
        Vertex = Jagged,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float facing = abs(dot(p.normal, p.view));
                s.emission = _BaseColor.rgb * facing * facing;
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Length5 = Build(5, 4);
    private static readonly Mesh Length10 = Build(10, 6);
    private static readonly Mesh Length25 = Build(25, 11);
    private static readonly Mesh Length50 = Build(50, 18);

    private static readonly Mesh Star = new MeshBuilder()
        .Crystal(new(0, 0, -0.7f), new(0, 0, 0.7f), 0.09f, 4)
        .Crystal(new(0, -0.6f, 0), new(0, 0.6f, 0), 0.09f, 4)
        .Crystal(new(-0.5f, 0, 0), new(0.5f, 0, 0), 0.09f, 4)
        .Build("Spark");

    /// <param name="name">Of the template.</param>
    /// <param name="color">Of the light about the white core.</param>
    /// <param name="width">1 for a bolt that leaps from one thing to the next.</param>
    /// <param name="startSound">Heard for as long as the bolt stands, if any.</param>
    /// <param name="stopSound">Ends it.</param>
    /// <param name="isBrief">Gone by itself within a second; otherwise whoever spawned it takes it away.</param>
    public static Template Make(string name, Color color, float width = 1, string startSound = "", string stopSound = "", bool isBrief = false) => new(name, root =>
    {
        var bolt = root.Add<ChainTrail>();
        bolt.scale = width;
        // Light that goes on and off many times a second hurts some eyes.
        bolt.chainDepthOverlap = bolt.chainDepthFlickerGroups;
        bolt.soundObject = root;
        bolt.startSound = startSound;
        bolt.stopSound = stopSound;
        bolt.arcRendererParent = new GameObject("Arcs", root);
        var materials = Materials(color, width);
        AddStrands(bolt.length5Bolts, Length5);
        AddStrands(bolt.length10Bolts, Length10);
        AddStrands(bolt.length25Bolts, Length25);
        AddStrands(bolt.length50Bolts, Length50);
        var star = new GameObject("Spark", root);
        star.Add<MeshRenderer>().Show(Star, new Material(Shaders.Unlit) { Color = Color.Lerp(color, Color.White, 0.5f).Lit(5) });
        bolt.spikyBallTransforms.Add(star);
        if (!isBrief)
            return;
        var spark = root.Add<LightningSpark>();
        spark.xAxisPivot = star;
        spark.despawnAfterDelay = root.Add<DespawnAfterDelay>();
        spark.despawnAfterDelay.Enabled = false;

        void AddStrands(List<MeshRenderer> bolts, Mesh mesh)
        {
            for (int i = 0; i < Strands; i++)
                bolts.Add(new GameObject(mesh.Name, bolt.arcRendererParent).Add<MeshRenderer>().Show(mesh, materials));
        }
    });

    /// <summary>What bolts of a colour are drawn with.</summary>
    public static Material[] Materials(Color color, float width) =>
    [
        new Material(Core).With(Shaders.BaseColor, Color.Lerp(color, Color.White, 0.75f).Lit(5)).With("_Thickness", 1.5f * width),
        new Material(Shine).With(Shaders.BaseColor, color.Lit(0.9f)).With("_Thickness", 11 * width),
    ];

    /// <summary>A strand that stays between two points of an object. Those with other seeds have other kinks.</summary>
    public static MeshRenderer AddStrand(GameObject on, Vector3 from, Vector3 to, Material[] materials)
    {
        float length = Vector3.Distance(from, to);
        var (mesh, nominal) = length switch
        {
            < 7 => (Length5, 5),
            < 16 => (Length10, 10),
            < 36 => (Length25, 25),
            _ => (Length50, 50),
        };
        var strand = new GameObject("Strand", on) { LocalScale = new Vector3(1, 1, length / nominal) };
        strand.SetLocalPose(from, Maths.LookRotation(to - from));
        return strand.Add<MeshRenderer>().Show(mesh, materials);
    }

    /// <summary>A small arc that always stands between two points of a form.</summary>
    public static void AddArc(GameObject on, List<MeshRenderer> arcs, Vector3 from, Vector3 to, Color color)
    {
        var arc = new GameObject("Arc", on) { LocalPosition = from, LocalRotation = Maths.LookRotation(to - from) };
        arc.LocalScale = new Vector3(0.02f, 0.02f, Vector3.Distance(from, to) / 5);
        arcs.Add(arc.Add<MeshRenderer>().Show(
            Length5,
            new Material(Core) { Color = Color.Lerp(color, Color.White, 0.75f).Lit(4) }.With("_Thickness", 1),
            new Material(Shine) { Color = color }.With("_Thickness", 6)));
    }

    private static Mesh Build(float length, int kinks) => new MeshBuilder()
        .Lathe(default, new(0, 0, length), Corners, [.. Enumerable.Range(0, kinks + 1).Select(i => new Vector2(Radius, i / (float)kinks))])
        .Build($"Bolt of {length} metres");

    
}
