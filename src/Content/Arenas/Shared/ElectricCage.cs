using Vorax.Content.Sounds;

namespace Vorax.Content.Arenas;

/// <summary>Arcs all about a hook point that lightning has struck: nobody should take it for a safe one.</summary>
internal static class ElectricCage
{
    private const int Arcs = 5;
    private const float Radius = 3.6f;

    private static readonly Color Color = EnemyPalette.Electric;
    private static readonly Material Glow = Halo.Of(Color.Lit(2.2f), 13, 0.03f);

    private static readonly Shader Shader = new("Electric cage")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        Vertex = """
            float chance(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }

            void vertex(inout Vertex v)
            {
                // Each ring of an arc leaps to another place a few times a second.
                float arc = v.color.r * 17.0;
                float moment = floor(_GameTime * 11.0 + arc);
                vec2 at = vec2(floor(v.uv.y * 40.0 + 0.5) + arc, moment + fract(v.origin.x));
                vec3 aside = vec3(chance(at), chance(at + 3.1), chance(at + 7.7)) - 0.5;
                v.position += aside * 1.7;
                v.position = grown(v, 1.6);
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb;
                s.fog = 0.2;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Material Arc = new Material(Shader) { Color = Color.Lerp(Color, Color.White, 0.4f).Lit(4.5f) };
    private static readonly Mesh Cage = Build();

    /// <summary>Hidden until somebody switches it on.</summary>
    public static GameObject AddTo(GameObject shown)
    {
        var cage = new GameObject("Sparks", shown);
        cage.SetActive(false);
        cage.Add<MeshRenderer>().Show(Cage, Arc);
        Halo.AddTo(cage, Glow);
        PlaceSounds.AddHum(cage);
        return cage;
    }

    private static Mesh Build()
    {
        const int Kinks = 9;
        var cage = new MeshBuilder();
        var chance = new Rng(4);
        Span<Vector3> path = stackalloc Vector3[Kinks];
        for (int arc = 0; arc < Arcs; arc++)
        {
            var turn = chance.Rotation;
            for (int i = 0; i < Kinks; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 0.42f);
                path[i] = Vector3.Transform(new Vector3(cos, sin, 0) * Radius, turn);
            }
            // Tells the shader which arc it is.
            cage.Paint(new Color((float)arc / Arcs, 0, 0)).Tube(path, 0.07f, 3);
        }
        return cage.Build("Electric cage");
    }
}
