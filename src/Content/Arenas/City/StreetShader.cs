/*
 * Paints roads, markings and paving from the position on the ground alone, so the layout is held
 * here in numbers that must agree with the blocks, lamps and traffic placed elsewhere. The surface
 * function first lets glowing and plain colours go, then measures how far a point lies beyond the
 * nearest kerbs, and draws either paving or road.
 */
namespace Vorax.Content.Arenas;

/// <summary>
/// The ground of the city. Like other scenery, and a colour with half its opacity is paved: roads that glow between their
/// kerbs, lanes and crossings, and squares laid in stone. What is painted here costs no triangle and stays sharp from close by.
/// </summary>
internal static class StreetShader
{
    /// <summary>
    /// Must stay between 0.25 and 0.75: below, a colour only glows, above, it is plain, and in both
    /// cases the function returns before any road is drawn.
    /// </summary>
    public const float PavedOpacity = 0.5f;

    /// <summary>Between the kerbs.</summary>
    public static readonly ValueName Heat = "_Heat";

    /// <summary>Lanes and crossings.</summary>
    public static readonly ValueName Marks = "_Marks";

    /// <summary>Seams of the stone.</summary>
    public static readonly ValueName Seams = "_Seams";

    /// <summary>
    /// Within 322 metres, crossroads lie 95 apart from z = -195 and the avenue replaces the roads
    /// at x = -46 and 46; outside, roads lie 92 apart both ways. The value off is negative within a
    /// road, so at x = 137 it is 1 - 13 = -12, and edge is positive only outside both roads.
    /// Crossings, where both are negative, get heat but no marks. Zebra stripes lie 2 to 7 metres
    /// before them, and heat rises from 0.35 in the middle to 1 at the kerb.
    /// </summary>
    public static readonly Shader Shader = new("Streets")
    {
        Values = [new ShaderValue(Heat, Vector4.One), new ShaderValue(Marks, Vector4.One), new ShaderValue(Seams, Vector4.One)],
        CastsShadow = false,
        Surface = """
            // A line of some width at 0, as bright from afar as it is close by, but never flickering.
            float stripe(float at, float width)
            {
                float pixel = max(fwidth(at), 0.001);
                return clamp((width * 0.5 - abs(at)) / pixel + 0.5, 0.0, 1.0) * min(width / pixel, 1.0);
            }

            // Metres from the middle of the nearest of many lines.
            float nearest(float at, float apart)
            {
                return (fract(at / apart + 0.5) - 0.5) * apart;
            }

            void surface(in Point p, inout Surface s)
            {
                s.color = p.color.rgb * step(0.25, p.color.a);
                s.emission = p.color.rgb * step(p.color.a, 0.25);
                if (p.color.a < 0.25 || p.color.a > 0.75)
                    return;
                vec2 at = p.position.xz;
                bool inside = max(abs(at.x), abs(at.y)) < 322.0;
                bool avenue = inside && abs(at.x) < 69.0;
                // Beside the middle of the road along z, and of the one along x.
                vec2 beside = vec2(avenue ? at.x : nearest(at.x - 46.0, 92.0), inside ? nearest(at.y + 195.0, 95.0) : nearest(at.y - 46.0, 92.0));
                vec2 kerb = vec2(avenue ? 31.0 : 13.0, 13.0);
                vec2 off = abs(beside) - kerb;
                float edge = min(off.x, off.y);
                if (edge > 0.0 || p.position.y > 0.5)
                {
                    // Squares within squares, and a seam of light along the kerb.
                    float seams = stripe(nearest(edge, 6.0), 0.5) * 0.5 + stripe(edge - 1.5, 0.8);
                    s.emission += _Seams.rgb * seams;
                    s.color *= 0.8 + 0.35 * step(0.5, fract(edge / 12.0));
                    s.fog = 0.75;
                    return;
                }
                bool alongZ = off.x < 0.0;
                bool crossing = off.x < 0.0 && off.y < 0.0;
                float aside = alongZ ? beside.x : beside.y;
                float along = alongZ ? at.y : at.x;
                float half1 = alongZ ? kerb.x : kerb.y;
                float before = alongZ ? off.y : off.x;
                float warm = aside / half1;
                s.emission += _Heat.rgb * (0.35 + 0.65 * warm * warm);
                if (!crossing)
                {
                    float dashes = smoothstep(0.45, 0.55, abs(fract(along / 14.0) - 0.5) * 2.0);
                    float lanes = stripe(nearest(aside, half1 / (half1 > 20.0 ? 4.0 : 2.0)), 0.5) * dashes;
                    float zebra = step(2.0, before) * step(before, 7.0) * stripe(nearest(aside, 2.6), 1.3);
                    s.emission += _Marks.rgb * max(lanes, zebra * 0.7);
                }
                s.fog = 0.6;
            }
            """,
    };
}
