using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>
/// Walls of the city. Like other scenery, and a colour with half its opacity is a wall full of windows, some of them lit.
/// </summary>
internal static class FacadeShader
{
    public const float WallOpacity = 0.5f;

    /// <summary>Of lit windows; the opacity is the share of them.</summary>
    public static readonly ValueName Windows = "_Windows";

    public static readonly Shader Shader = new("Facade")
    {
        Values = [new ShaderValue(Windows, new Vector4(1, 1, 1, 0.4f))],
        Surface = """
            float chance(vec2 at)
            {
                return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453);
            }

            void surface(in Point p, inout Surface s)
            {
                s.color = p.color.rgb * step(0.25, p.color.a);
                s.emission = p.color.rgb * step(p.color.a, 0.25);
                if (p.color.a < 0.25 || p.color.a > 0.75 || abs(p.normal.y) > 0.4)
                    return;
                vec2 at = vec2(dot(p.position, normalize(vec3(-p.normal.z, 0.0, p.normal.x))) / 3.4, p.position.y / 3.9);
                vec2 cell = floor(at) + floor(p.normal.xz * 4.0) * 37.0;
                vec2 inside = fract(at);
                float metres = length(p.position - _CameraPosition);
                float pane = step(0.16, inside.x) * step(0.3, inside.y) * step(inside.y, 0.86);
                pane = mix(0.47, pane, clamp(1.7 - metres / 260.0, 0.0, 1.0));
                // Whole floors are awake, others sleep.
                float awake = chance(vec2(cell.y, floor(cell.x / 9.0)));
                float light = step(1.0 - _Windows.a * (0.3 + 1.4 * awake * awake), chance(cell));
                s.emission = _Windows.rgb * (pane * light * (0.35 + 0.9 * chance(cell + 3.0)));
                s.color = mix(s.color, s.color * 0.35, pane);
            }
            """,
    };
}
