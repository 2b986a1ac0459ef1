/*
 * Draws the glow about a black star as one flat ring that the vertex shader keeps facing the
 * camera. Build makes the ring so that uv.x runs from 0 at its inner edge to 1 at its outer one,
 * and the surface shader shapes line, band and streaks from that number alone. Build adds only the
 * ring: the black body is shown by the caller, who uses Dark and has to pass the same centre and
 * radius.
 */
using static Vorax.Content.Arenas.VoidColors;

namespace Vorax.Content.Arenas;

/// <summary>The rings of light about a dark star: whoever looks at it sees them whole, wherever he is.</summary>
internal static class BentLight
{
    /// <summary>Swallows everything, the haze before it too.</summary>
    public static readonly Shader Dark = new("Dark star")
    {
        IsLit = false,
        HasFog = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = vec3(0.0);
            }
            """,
    };

    /// <summary>
    /// The vertex code reads only local x and y, measured from the object's origin, so the mesh
    /// must lie flat in its xy plane around zero. The factor side runs from 0.4 at the far -x end
    /// to 1.1 at the +x end.
    /// </summary>
    private static readonly Shader Ring = new("Bent light")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        // Turns towards the eye.
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = normalize(v.origin - _CameraPosition);
                vec3 aside = normalize(cross(vec3(0.0, 1.0, 0.0), way));
                vec3 above = cross(way, aside);
                v.position = v.origin + aside * v.local.x + above * v.local.y;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float angle = atan(p.local.y, p.local.x);
                float out1 = p.uv.x;
                // A thin bright line close to the star, then a broad band that thins outwards; one side comes towards us and is brighter.
                float line = exp(-out1 * 42.0);
                float band = smoothstep(0.0, 0.09, out1) * pow(max(1.0 - out1, 0.0), 2.5);
                float streaks = 0.72 + 0.28 * sin(out1 * 61.0 + sin(angle * 3.0 + _Time.x * 0.2) * 1.5);
                float side = 0.75 + 0.35 * p.local.x / length(p.local.xy);
                s.emission = mix(_BaseColor.rgb, _EmissionColor.rgb, out1) * (band * streaks * side) + _BaseColor.rgb * (line * 1.4);
            }
            """,
    };

    public static void Build(Vector3 star, float radius)
    {
        const int Parts = 72;
        var ring = new MeshBuilder();
        for (int i = 0; i < Parts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Parts);
            // For the last part i + 1 is 72, a full turn, which closes the ring on its first edge.
            var (nextSin, nextCos) = MathF.SinCos((i + 1) * MathF.Tau / Parts);
            Vector3 inner = new(cos * radius, sin * radius, 0), next = new(nextCos * radius, nextSin * radius, 0);
            // Starts just outside the star so that the body does not cut into it: for a radius of
            // 430 the ring spans 434.3 to 752.5.
            ring.Face([inner * 1.01f, next * 1.01f, next * 1.75f, inner * 1.75f], [new(0, 0), new(0, 0), new(1, 0), new(1, 0)]);
        }
        var mesh = ring.Build("Bent light");
        // The mesh is flat, but the shader turns it, so bounds taken from its points would not
        // hold what is drawn. This cube reaches at least 2 radii each way, beyond the ring's 1.75,
        // however it faces.
        mesh.Bounds = new Bounds(Vector3.Zero, new Vector3(radius * 4));
        Scenery.ShowFar("Bent light", mesh, new Material(Ring).With(Shaders.BaseColor, Peach.Lit(2.4f)).With(Shaders.EmissionColor, Magenta.Lit(1.1f)), star);
    }
}
