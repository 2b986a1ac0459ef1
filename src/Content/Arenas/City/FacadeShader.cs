/*
 * Draws the city's walls and roofs from position, normal and vertex opacity alone, without
 * textures. The surface function sorts each point in order: glowing colours leave first, then
 * roofs go to roof, then plain walls and undersides leave, and only the rest is given street
 * light, sheen and glass. Random looks come from chance, a hash of the cell's number, so a pane
 * keeps its state from frame to frame. Detail is faded with distance to keep far walls calm.
 */
namespace Vorax.Content.Arenas;

/// <summary>
/// Walls of the city. Like other scenery, and a colour with half its opacity is a wall full of windows, some of them lit.
/// </summary>
internal static class FacadeShader
{
    /// <summary>
    /// Lies in the middle of the range for windows: up to 0.25 a colour glows, above 0.75 a wall is
    /// plain. Roofs get their plates at any opacity above 0.25, since they are tested before plain
    /// walls.
    /// </summary>
    public const float WallOpacity = 0.5f;

    /// <summary>Of lit windows; the opacity is the share of them.</summary>
    public static readonly ValueName Windows = "_Windows";

    /// <summary>At the foot of the walls; the opacity tells how fast it fades with height.</summary>
    public static readonly ValueName StreetLight = "_StreetLight";

    /// <summary>
    /// Added where a wall is seen at a flat angle, with the third power of that grazing, and on the
    /// frames between panes from close by. It defaults to zero, so a material that does not set it
    /// gets none.
    /// </summary>
    public static readonly ValueName Sheen = "_Sheen";

    /// <summary>
    /// A pane is 2.4 metres wide and a storey 5.6 high, with glass from 0.66 to 0.88 of it; that is
    /// 0.22 of the wall, the average that replaces the ribbon between 320 and 720 metres. Groups of
    /// 2 to 10 panes light up together. With a share of 0.34 and a middling storey, about 41
    /// percent are lit at the ground and 12 percent above 180 metres. Street light falls as e to
    /// the minus height times its opacity: at 0.02, to 37 percent after 50 metres.
    /// </summary>
    public static readonly Shader Shader = new("Facade")
    {
        Values = [new ShaderValue(Windows, new Vector4(1, 1, 1, 0.4f)), new ShaderValue(StreetLight, new Vector4(0, 0, 0, 1)), new ShaderValue(Sheen, Vector4.Zero)],
        Surface = """
            float chance(vec2 at)
            {
                vec3 mixed = fract(at.xyx * vec3(0.1031, 0.1030, 0.0973));
                mixed += dot(mixed, mixed.yzx + 33.33);
                return fract((mixed.x + mixed.y) * mixed.z);
            }

            // Plates of different age with seams between them, and here and there a skylight.
            void roof(vec2 at, vec2 pixel, inout Surface s)
            {
                float near = clamp(0.25 / max(pixel.x, pixel.y), 0.0, 1.0);
                vec2 fromSeam = 0.5 - abs(fract(at) - 0.5);
                vec2 plate = smoothstep(vec2(0.02), vec2(0.02) + pixel, fromSeam);
                float age = chance(floor(at));
                s.color *= mix(0.92, (0.55 + 0.45 * plate.x * plate.y) * (0.72 + 0.4 * age), near);
                vec2 pane = step(0.22, fromSeam);
                s.emission += _Windows.rgb * (pane.x * pane.y * step(0.95, age) * 0.5 * near);
            }

            // Ribbons of glass, and behind some of them light.
            void glass(in Point p, vec2 at, float ribbon, float metres, float close, float frame, inout Surface s)
            {
                float storey = floor(at.y);
                float floors = chance(vec2(storey, 7.0));
                float rooms = chance(vec2(storey, floor(floor(at.x) / (2.0 + floor(floors * 9.0)))));
                // The higher, the earlier they sleep. Distant ones are dim: what flies before them must be seen.
                float light = step(1.0 - _Windows.a * (0.2 + 1.4 * floors) * max(1.35 - p.position.y / 190.0, 0.4), rooms);
                light *= 0.28 + 0.72 * clamp(1.35 - metres / 280.0, 0.0, 1.0);
                // From close by one sees lamps under the ceiling, and who has drawn his blind.
                if (close > 0.0)
                {
                    float lamp = 0.45 + 0.9 * smoothstep(0.66, 0.88, fract(at.y));
                    float blind = 1.0 - 0.6 * step(0.72, chance(floor(at) + 5.0));
                    // Who sleeps leaves a night light on.
                    light = mix(light, frame * lamp * blind * (light + 0.09), close);
                }
                s.emission += _Windows.rgb * (ribbon * light * (0.4 + 0.8 * rooms));
                s.color *= 1.0 - 0.45 * ribbon;
            }

            void surface(in Point p, inout Surface s)
            {
                bool isRoof = p.normal.y > 0.6;
                vec2 across = vec2(-p.normal.z, p.normal.x);
                vec2 at = isRoof ? p.position.xz / 4.6 : vec2(dot(p.position.xz, across) * inversesqrt(max(dot(across, across), 0.01)) / 2.4, p.position.y / 5.6);
                // Before any branch: beyond one its neighbours may not know the answer.
                vec2 pixel = max(fwidth(at), vec2(0.001));
                float shines = step(p.color.a, 0.25);
                s.color = p.color.rgb * (1.0 - shines);
                s.emission = p.color.rgb * shines;
                if (shines > 0.0)
                    return;
                if (isRoof)
                {
                    roof(at, pixel, s);
                    return;
                }
                if (p.color.a > 0.75 || p.normal.y < -0.6)
                    return;
                float metres = length(p.position - _CameraPosition);
                // Most of a wall is no glass, and costs next to nothing. Far away only the average is left.
                float height = fract(at.y);
                float ribbon = mix(0.22, step(0.66, height) * step(height, 0.88), clamp(1.8 - metres / 400.0, 0.0, 1.0));
                // It shines for whoever flies along it, and the light of the streets climbs the walls.
                float grazing = 1.0 - abs(dot(p.normal, p.view));
                s.emission = _StreetLight.rgb * exp2(-1.4427 * p.position.y * _StreetLight.a) + _Sheen.rgb * (grazing * grazing * grazing * (0.25 + ribbon));
                s.color *= 0.84 + 0.32 * chance(floor(vec2(at.x * 0.5, at.y)));
                // The frames between the panes are seen from close by.
                float close = clamp(1.3 - metres / 80.0, 0.0, 1.0);
                vec2 frame = smoothstep(vec2(0.03), vec2(0.03) + pixel, 0.5 - abs(fract(at * vec2(1.0, 2.0)) - 0.5));
                s.emission += _Sheen.rgb * (0.25 * close * close * (1.0 - frame.x * frame.y));
                if (ribbon > 0.0)
                    glass(p, at, ribbon, metres, close, frame.x, s);
            }
            """,
    };
}
