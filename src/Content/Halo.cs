using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content;

/// <summary>
/// A soft disc of light about something that must be found from afar. It always faces the eye and never gets smaller in the
/// picture than a few pixels.
/// </summary>
internal static class Halo
{
    /// <summary>Metres across at the eye, and what comes on top for each metre of distance.</summary>
    private static readonly ValueName Size = "_Size";

    private static readonly Shader Shader = new("Halo")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Size, new Vector4(4, 0.012f, 0, 0))],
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
                float size = _Size.x + distance * _Size.y;
                // Who flies through it must not be blinded.
                size *= smoothstep(3.0, 16.0, distance);
                v.position = v.origin + way * 2.5 + (right * v.local.x + up * v.local.y) * size;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float away = length(p.local.xy);
                float soft = max(1.0 - away, 0.0);
                s.emission = _BaseColor.rgb * (soft * soft * 0.35 + pow(soft, 12.0) * 1.5);
                s.fog = 0.35;
            }
            """,
    };

    private static readonly Mesh Square = new MeshBuilder()
        .Face(new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0))
        .Build("Halo");

    public static Material Of(Color color, float metres, float perMetre) =>
        new Material(Shader).With(Shaders.BaseColor, color).With(Size, new Vector4(metres, perMetre, 0, 0));

    public static void AddTo(GameObject lit, Material halo) => new GameObject("Halo", lit).Add<MeshRenderer>().Show(Square, halo);
}
