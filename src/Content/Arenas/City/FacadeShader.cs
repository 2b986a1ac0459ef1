namespace Vorax.Content.Arenas;

/// <summary>
/// Walls of the city. Like other scenery, and a colour with half its opacity is a wall full of windows, some of them lit.
/// </summary>
internal static class FacadeShader
{
    public const float WallOpacity = 0.5f;

    /// <summary>Of lit windows; the opacity is the share of them.</summary>
    public static readonly ValueName Windows = "_Windows";

    /// <summary>At the foot of the walls; the opacity tells how fast it fades with height.</summary>
    public static readonly ValueName StreetLight = "_StreetLight";

    public static readonly ValueName Sheen = "_Sheen";

    public static readonly Shader Shader = new("Facade")
    {
        Values = [new ShaderValue(Windows, new Vector4(1, 1, 1, 0.4f)), new ShaderValue(StreetLight, new Vector4(0, 0, 0, 1)), new ShaderValue(Sheen, Vector4.Zero)],
        Surface = """
            float chance(vec2 at)
            {
                return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453);
            }

            // Plates of different age with seams between them, and here and there a skylight.
            void roof(in Point p, inout Surface s)
            {
                vec2 at = p.position.xz / 4.6;
                vec2 cell = floor(at);
                vec2 pixel = max(fwidth(at), 0.0001);
                vec2 fromSeam = 0.5 - abs(fract(at) - 0.5);
                float near = clamp(0.25 / max(pixel.x, pixel.y), 0.0, 1.0);
                vec2 plate = smoothstep(vec2(0.02), vec2(0.02) + pixel, fromSeam);
                s.color *= mix(0.92, (0.55 + 0.45 * plate.x * plate.y) * (0.72 + 0.4 * chance(cell)), near);
                vec2 pane = step(0.22, fromSeam);
                s.emission += _Windows.rgb * (pane.x * pane.y * step(0.95, chance(cell + 31.0)) * 0.5 * near);
            }

            void surface(in Point p, inout Surface s)
            {
                s.color = p.color.rgb * step(0.25, p.color.a);
                s.emission = p.color.rgb * step(p.color.a, 0.25);
                if (p.color.a >= 0.25 && p.normal.y > 0.6)
                {
                    roof(p, s);
                    return;
                }
                if (p.color.a < 0.25 || p.color.a > 0.75 || p.normal.y < -0.6)
                    return;
                // Light of the streets climbs the walls.
                s.emission = _StreetLight.rgb * exp(-p.position.y * _StreetLight.a);
                vec2 at = vec2(dot(p.position, normalize(vec3(-p.normal.z, 0.0, p.normal.x))) / 2.4, p.position.y / 5.6);
                vec2 cell = floor(at);
                float metres = length(p.position - _CameraPosition);
                // Ribbons of glass; far away only their average is left.
                float ribbon = mix(0.22, step(0.66, fract(at.y)) * step(fract(at.y), 0.88), clamp(1.8 - metres / 400.0, 0.0, 1.0));
                float floors = chance(vec2(cell.y, 7.0));
                float rooms = chance(vec2(cell.y, floor(cell.x / (2.0 + floor(floors * 9.0)))));
                // The higher, the earlier they sleep. Distant ones are dim: what flies before them must be seen.
                float light = step(1.0 - _Windows.a * (0.2 + 1.4 * floors) * max(1.35 - p.position.y / 190.0, 0.4), rooms);
                light *= 0.28 + 0.72 * clamp(1.35 - metres / 280.0, 0.0, 1.0);
                // From close by one sees frames, lamps under the ceiling, and who has drawn his blind.
                float close = clamp(1.3 - metres / 80.0, 0.0, 1.0);
                vec2 frame = smoothstep(vec2(0.03), vec2(0.03) + max(fwidth(at), vec2(0.001)), 0.5 - abs(fract(at * vec2(1.0, 2.0)) - 0.5));
                float lamp = 0.45 + 0.9 * smoothstep(0.66, 0.88, fract(at.y));
                float blind = 1.0 - 0.6 * step(0.72, chance(cell + 5.0));
                // Who sleeps leaves a night light on.
                light = mix(light, frame.x * lamp * blind * (light + 0.09), close);
                s.emission += _Sheen.rgb * (0.25 * close * close * (1.0 - frame.x * frame.y));
                s.emission += _Windows.rgb * (ribbon * light * (0.4 + 0.8 * rooms));
                s.color *= (1.0 - 0.45 * ribbon) * (0.84 + 0.32 * chance(floor(at * vec2(0.5, 1.0)) + 11.0));
                // Glass shines for whoever flies along it.
                float grazing = 1.0 - abs(dot(p.normal, p.view));
                s.emission += _Sheen.rgb * (grazing * grazing * grazing * (0.25 + ribbon));
            }
            """,
    };
}
