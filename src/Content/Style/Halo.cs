namespace Vorax.Content.Style;

/// <summary>
/// A soft disc of light about something that must be found from afar. It always faces the eye and never gets smaller in the
/// picture than a few pixels.
/// </summary>
internal static class Halo
{
    /// <summary>
    /// Metres across at the eye; what comes on top for each metre of distance; metres before what it belongs to; how fast it
    /// pales, as 1 by the metres after which half is left.
    /// </summary>
    private static readonly ValueName Size = "_Size";

    private const float InFront = 2.5f;

    private static readonly Shader Shader = Make("Halo", Blend.Additive, """
        void surface(in Point p, inout Surface s)
        {
            s.emission = halo(p);
            s.fog = 0.35;
        }
        """);

    private static readonly Shader ShadedShader = Make("Shaded halo", Blend.Alpha, """
        uniform float _DangerShade;

        void surface(in Point p, inout Surface s)
        {
            // Far away it matters most; close by it would be a black cloud.
            float far = smoothstep(40.0, 130.0, distance(p.position, _CameraPosition));
            // As air that it lights up: before a bright sky it would look like soot. Only air of its own colour stays dark, and farther out.
            vec3 air = distantSky(-p.view);
            float alike = smoothstep(0.76, 0.86, dot(normalize(air + 0.0001), normalize(p.color.rgb + 0.0001)));
            float inside = max(1.0 - dot(p.local.xy, p.local.xy), 0.0);
            s.alpha = max(_DangerShade * far * min(pow(inside, 3.0 - alike) * 1.3, 1.0), 0.001);
            s.emission = air * p.color.rgb * (0.25 * (1.0 - alike)) + halo(p) / s.alpha;
            s.fog = 0.35 * s.alpha;
        }
        """);

    private static readonly Mesh Square = new MeshBuilder()
        .Face(new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0))
        .Build("Halo");

    /// <param name="color">Above 1 it outshines what it lies before.</param>
    /// <param name="metres">Across, at the eye.</param>
    /// <param name="perMetre">What comes on top for each metre of distance.</param>
    /// <param name="isBehind">Leaves the form before it dark, so that its outline is seen.</param>
    /// <param name="reach">Metres at which half of its light is left; none: it never pales.</param>
    /// <param name="isShaded">Where the ground glows, it lies in a dark disc, as <see cref="SceneAir.dangerShade"/> tells.</param>
    public static Material Of(
        Color color, float metres, float perMetre, bool isBehind = false, float reach = float.PositiveInfinity, bool isShaded = false) =>
        new Material(isShaded ? ShadedShader : Shader).With(Shaders.BaseColor, color).With(Size, new Vector4(metres, perMetre, isBehind ? -InFront : InFront, 1 / reach));

    public static void AddTo(GameObject lit, Material halo) => new GameObject("Halo", lit).Add<MeshRenderer>().Show(Square, halo);

    private static Shader Make(string name, Blend blend, string surface) => new(name)
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Size, new Vector4(4, 0.012f, InFront, 0))],
        Blend = blend,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = _CameraPosition - v.origin;
                float distance = length(way);
                way /= distance;
                vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), way));
                vec3 up = cross(way, right);
                float size = _Size.x + distance * _Size.y;
                // Who flies through it must not be blinded.
                size *= smoothstep(3.0, 16.0, distance);
                v.position = v.origin + way * _Size.z + (right * v.local.x + up * v.local.y) * size;
                float paling = distance * _Size.w;
                v.color.rgb = _BaseColor.rgb / (1.0 + paling * paling);
            }
            """,
        Surface = """
            vec3 halo(in Point p)
            {
                float soft = max(1.0 - length(p.local.xy), 0.0);
                return p.color.rgb * (soft * soft * 0.35 + pow(soft, 12.0) * 1.5);
            }

            """ + surface,
    };
}
