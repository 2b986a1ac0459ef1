namespace Vorax.Content.Arenas;

/// <summary>
/// What fills the air: sand, rain, sparks. It lies around the eye wherever that goes, so a few hundred grains fill an arena, and
/// whoever flies sees his speed in them.
/// </summary>
internal static class Weather
{
    /// <summary>Metres across of the space around the eye.</summary>
    private const float Room = 150;

    /// <summary>Metres a second.</summary>
    private static readonly ValueName Wind = "_Wind";

    /// <summary>Length and width of a grain, and how far it is carried to and fro.</summary>
    private static readonly ValueName Grain = "_Grain";

    private static readonly Shader Shader = new("Weather")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Wind, new Vector4(0, -10, 0, 0)), new ShaderValue(Grain, new Vector4(1, 0.1f, 0, 0))],
        IsLit = false,
        Vertex = $$"""
            void vertex(inout Vertex v)
            {
                const float Room = {{Room}}.0;
                vec3 home = fract(vec3(v.uv.y * 7.13, v.uv.y * 31.7 + v.uv.x, v.uv.y * 113.9)) * Room;
                vec3 sway = vec3(sin(_Time.x * 0.9 + v.uv.x * 90.0), sin(_Time.x * 0.7 + v.uv.y * 70.0), cos(_Time.x * 1.1 + v.uv.x * 50.0)) * _Grain.z;
                vec3 off = mod(home + _Wind.xyz * _Time.x + sway - _CameraPosition, Room) - Room * 0.5;
                // Grows out of nothing at the edge of the room, and never sits on the lens.
                float away = length(off);
                float size = smoothstep(Room * 0.5, Room * 0.35, away) * smoothstep(3.0, 12.0, away);
                vec3 along = normalize(_Wind.xyz);
                vec3 aside = normalize(cross(along, off));
                vec3 across = cross(aside, along);
                v.position = _CameraPosition + off + (along * (v.local.z * _Grain.x) + (aside * v.local.x + across * v.local.y) * _Grain.y) * size;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb;
                s.fog = 0.5;
            }
            """,
    };

    private static readonly Mesh Flake = new MeshBuilder().Crystal(new(0, 0, -0.5f), new(0, 0, 0.5f), 0.5f, 3).Build("Grain");

    /// <param name="length">Along the wind.</param>
    /// <param name="sway">Metres that each grain is carried to and fro.</param>
    public static void Build(string name, int grains, Color color, Vector3 wind, float length, float width, float sway = 0) =>
        Scenery.ShowFar(name, Swarm.Of(Flake, grains, 2000), new Material(Shader)
            .With(Shaders.BaseColor, color)
            .With(Wind, new Vector4(wind, 0))
            .With(Grain, new Vector4(length, width, sway, 0)));
}
