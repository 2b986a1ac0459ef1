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

    private const int MapSize = 256;
    private const int BytesPerPixel = 4;

    public static readonly Shader Shader = new("Clouded sky")
    {
        Values = [new ShaderValue(CloudDark, Vector4.One), new ShaderValue(CloudLit, Vector4.One)],
        Textures = [CloudMap],
        IsLit = false,
        HasFog = false,
        CastsShadow = false,
        Sides = Sides.Both,
        Queue = DrawOrder.Sky,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec3 way = -p.view;
                s.emission = distantSky(way);
                if (way.y < 0.015)
                    return;
                vec2 at = way.xz / (way.y + 0.10) * vec2(0.055, 0.16) + vec2(_Time.x * 0.0009, _Time.x * 0.0004);
                // Blurred a little: the steps between the pixels of a map must not show.
                float here = texture(_CloudMap, at, 1.5).r;
                float thick = here * 0.7 + texture(_CloudMap, at * 3.1, 1.0).g * 0.3;
                float cover = smoothstep(1.0 - _CloudDark.a, 1.05 - _CloudDark.a, thick);
                // Two flat tones: the side towards the sun and the other.
                float towards = texture(_CloudMap, at + _MainLightDirection.xz * 0.03, 1.5).r;
                float lit = smoothstep(-0.01, 0.05, here - towards);
                float sun = max(dot(way, _MainLightDirection), 0.0);
                vec3 cloud = mix(_CloudDark.rgb, _CloudLit.rgb, lit * 0.55 + 0.3 * sun) + _FogLightColor.rgb * (pow(sun, 5.0) * (0.35 + 0.65 * lit));
                float height = smoothstep(0.015, 0.14, way.y) * (1.0 - groundFog(way * _FogLinearEnd, _FogLinearEnd));
                s.emission = mix(s.emission, cloud, cover * height);
            }
            """,
    };

    /// <summary>Red: large soft heaps. Green: finer ones. It repeats without a seam.</summary>
    public static Texture BuildClouds()
    {
        var pixels = new byte[MapSize * MapSize * BytesPerPixel];
        for (int y = 0; y < MapSize; y++)
        {
            for (int x = 0; x < MapSize; x++)
            {
                var place = new Vector2(x, y) / MapSize;
                int at = (y * MapSize + x) * BytesPerPixel;
                pixels[at] = ToByte(SeamlessNoise.At(place, 4) * 0.62f + SeamlessNoise.At(place, 9) * 0.28f + SeamlessNoise.At(place, 19) * 0.1f);
                pixels[at + 1] = ToByte(SeamlessNoise.At(place, 7) * 0.6f + SeamlessNoise.At(place, 15) * 0.4f);
                pixels[at + 3] = byte.MaxValue;
            }
        }
        return new Texture("Clouds", MapSize, MapSize, pixels) { Repeats = true, IsLinear = true };
    }

    private static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * byte.MaxValue);
}
