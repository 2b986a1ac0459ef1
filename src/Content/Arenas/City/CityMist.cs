using static Vorax.Content.Arenas.CityColors;

namespace Vorax.Content.Arenas;

/// <summary>Clouds that lie in the streets, lit by them from below: who falls into them is not seen again.</summary>
internal static class CityMist
{
    /// <summary>With its waves just below a <see cref="SafetyNet"/>.</summary>
    public const float Height = 10;

    /// <summary>Where the haze has swallowed the streets anyhow.</summary>
    private const float HalfWidth = 900;
    private const int Cells = 48;

    private static readonly Shader Shader = new("Street mist")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        Blend = Blend.Alpha,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec2 at = v.position.xz;
                float swell = sin(dot(at, vec2(0.021, 0.034)) + _Time.x * 0.22) + sin(dot(at, vec2(-0.047, 0.029)) - _Time.x * 0.31) * 0.8;
                v.position.y += swell * 1.8;
                v.uv.x = swell;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec3 facet = facet();
                vec2 at = p.position.xz;
                float drift = _Time.x * 0.05;
                float gaps = sin(at.x * 0.019 + drift) * sin(at.y * 0.023 - drift * 1.3) + 0.5 * sin(at.x * 0.051 + at.y * 0.037 + drift * 2.0);
                float lit = clamp(0.45 + p.uv.x * 0.2 + (facet.x + facet.z) * 1.6, 0.0, 1.0);
                s.emission = mix(_EmissionColor.rgb, _BaseColor.rgb, lit);
                // Looked at along its back it is thick, straight from above the streets shine through.
                float depth = 1.0 - 0.35 * abs(p.view.y);
                float away = distance(p.position, _CameraPosition);
                s.alpha = clamp(0.88 - 0.35 * smoothstep(0.2, 1.2, gaps), 0.0, 1.0) * depth * smoothstep(2.0, 25.0, away) * smoothstep(880.0, 500.0, length(at)) * p.color.a;
                s.fog = 0.6;
            }
            """,
    };

    public static void Build()
    {
        var mist = new MeshBuilder();
        for (int x = 0; x < Cells; x++)
        {
            for (int z = 0; z < Cells; z++)
            {
                mist.Face(Corner(x, z), Corner(x, z + 1), Corner(x + 1, z + 1));
                mist.Face(Corner(x, z), Corner(x + 1, z + 1), Corner(x + 1, z));
            }
        }
        Scenery.Show("Mist", mist.Build("Mist"), Of());
    }

    /// <summary>For any flat sheet; the opacity of its colours is that of the mist.</summary>
    public static Material Of() => new Material(Shader)
        .With(Shaders.BaseColor, Color.Lerp(Cobalt, Lilac, 0.45f))
        .With(Shaders.EmissionColor, Color.Lerp(Cobalt, Ember, 0.55f).Lit(0.9f));

    // Smaller cells in the middle, where one flies; every second row is shifted by half a cell.
    private static Vector3 Corner(int x, int z) => new(Spread(x + 0.5f * (z % 2)), Height, Spread(z));

    private static float Spread(float cell)
    {
        float share = cell / Cells * 2 - 1;
        return HalfWidth * (0.45f * share + 0.55f * share * share * share);
    }
}
