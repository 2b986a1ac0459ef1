/*
 * Lays a drifting layer of cloud over the plain sky, all from one small repeating map that is
 * computed here. Clouds fills the map from Heap and SeamlessNoise: heights in two channels, slopes
 * in the other two. The shader projects the view direction onto a flat layer, reads the map at
 * several scales, and turns height into cover and slope into light. The shader only declares
 * _CloudMap, so a material that uses it has to be given the texture.
 */
using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>The usual sky with banks of cloud that drift over it, bright where the sun is behind them.</summary>
internal static class SkyShader
{
    public static readonly ValueName CloudMap = "_CloudMap";

    /// <summary>Of the side that looks away from the sun; the opacity is how much of the sky they cover.</summary>
    public static readonly ValueName CloudDark = "_CloudDark";
    public static readonly ValueName CloudLit = "_CloudLit";

    /// <summary>
    /// Also written into the shader text, where heapsAt finds the middles of texels with it; a map
    /// of another size would break the smoothing.
    /// </summary>
    private const int MapSize = 256;
    /// <summary>
    /// A share of the map's width: 0.03 of 256 is about 7.7 texels.
    /// </summary>
    private const float SlopeReach = 0.03f;
    /// <summary>
    /// A drop of 0.1 is stored as 0.5 + 0.3 = 0.8; differences beyond a sixth leave the range 0 to
    /// 1.
    /// </summary>
    private const float SlopeScale = 3;

    /// <summary>
    /// heapsAt blends 16 texels by a cubic curve with only four reads, so it relies on linear
    /// filtering. It passes the slopes of the smooth coordinate itself, because the read positions
    /// jump from texel to texel and would upset the choice of mip level. Cover follows the opacity
    /// of _CloudDark: at 0.6, clouds begin where the thickness passes 0.4 and are full from 0.45
    /// near the horizon.
    /// </summary>
    public static readonly Shader Shader = new("Clouded sky")
    {
        Values = [new ShaderValue(CloudDark, Vector4.One), new ShaderValue(CloudLit, Vector4.One)],
        Textures = [CloudMap],
        IsLit = false,
        HasFog = false,
        CastsShadow = false,
        Sides = Sides.Both,
        Queue = DrawOrder.Sky,
        Surface = $$"""
            // High above, a few points of the map span half the sky: a curve through them hides where they are.
            vec4 heapsAt(vec2 at)
            {
                vec2 place = at * {{MapSize}}.0 - 0.5;
                vec2 part = fract(place);
                vec2 point = place - part + 0.5;
                vec2 rest = 1.0 - part;
                vec2 first = rest * rest * rest / 6.0;
                vec2 last = part * part * part / 6.0;
                vec2 second = 2.0 / 3.0 - part * part * (1.0 - part * 0.5);
                vec2 low = first + second;
                vec2 high = 1.0 - low;
                vec2 from = (point - 1.0 + second / low) / {{MapSize}}.0;
                vec2 to = (point + 1.0 + last / high) / {{MapSize}}.0;
                vec2 dx = dFdx(at);
                vec2 dy = dFdy(at);
                return low.y * (low.x * textureGrad(_CloudMap, from, dx, dy) + high.x * textureGrad(_CloudMap, vec2(to.x, from.y), dx, dy))
                    + high.y * (low.x * textureGrad(_CloudMap, vec2(from.x, to.y), dx, dy) + high.x * textureGrad(_CloudMap, to, dx, dy));
            }

            void surface(in Point p, inout Surface s)
            {
                vec3 way = -p.view;
                s.emission = distantSky(way);
                if (way.y < 0.015)
                    return;
                vec2 at = way.xz / (way.y + 0.10) * vec2(0.055, 0.16) + vec2(_Time.x * 0.0009, _Time.x * 0.0004);
                vec4 heap = heapsAt(at);
                float finest = (texture(_CloudMap, at * 9.7 + heap.ba * 0.1).g - 0.5) * way.y * 0.35;
                float thick = heap.r * 0.7 + heapsAt(at * 3.1).g * 0.3 + finest;
                float cover = smoothstep(1.0 - _CloudDark.a, 1.05 + 0.1 * way.y - _CloudDark.a, thick);
                // Two flat tones: the side towards the sun and the other.
                float lit = smoothstep(-0.03, 0.15, dot(heap.ba - 0.5, _MainLightDirection.xz));
                float sun = max(dot(way, _MainLightDirection), 0.0);
                vec3 cloud = mix(_CloudDark.rgb, _CloudLit.rgb, lit * 0.55 + 0.3 * sun) + _FogLightColor.rgb * (pow(sun, 5.0) * (0.35 + 0.65 * lit));
                float height = smoothstep(0.015, 0.14, way.y) * (1.0 - groundFog(way * _FogLinearEnd, _FogLinearEnd));
                s.emission = mix(s.emission, cloud, cover * height);
            }
            """,
    };

    /// <summary>
    /// Red: large soft heaps. Green: finer ones. Blue and opacity: how the heaps slope along x and z, kept apart because the
    /// difference of two reds is too coarse to light them. It repeats without a seam.
    /// </summary>
    public static readonly Texture Clouds = PaintedMap.Paint("Clouds", MapSize, repeats: true, static place =>
    {
        float here = Heap(place);
        // Height here minus height further on: above 0.5 the heap falls towards +x or +z and so
        // faces that way. The shader takes the 0.5 off again before it compares the slope with the
        // light's direction.
        return new Vector4(
            here,
            SeamlessNoise.At(place, 7) * 0.6f + SeamlessNoise.At(place, 15) * 0.4f,
            0.5f + (here - Heap(place + new Vector2(SlopeReach, 0))) * SlopeScale,
            0.5f + (here - Heap(place + new Vector2(0, SlopeReach))) * SlopeScale);
    });

    /// <summary>
    /// The three weights add up to 1, so the sum keeps the range of the noise.
    /// </summary>
    private static float Heap(Vector2 place)
    {
        // Slope samples reach past the map's edge: 0.99 + 0.03 = 1.02 becomes 0.02, so slopes
        // there fit the heaps on the opposite side.
        place -= new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));
        return SeamlessNoise.At(place, 4) * 0.62f + SeamlessNoise.At(place, 9) * 0.28f + SeamlessNoise.At(place, 19) * 0.1f;
    }
}
