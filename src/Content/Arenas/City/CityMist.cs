using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.CityColors;

namespace Vorax.Content.Arenas;

/// <summary>Clouds that lie in the streets. The lamps shine through where they part.</summary>
internal static class CityMist
{
    private const float Height = 11;
    private const float HalfWidth = 1500;

    private static readonly ValueName Lamps = "_Lamps";
    private static readonly ValueName WebMap = "_WebMap";

    private static readonly Shader Shader = new("Mist")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Lamps, Vector4.One)],
        Textures = [WebMap],
        IsLit = false,
        CastsShadow = false,
        Blend = Blend.Alpha,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec2 at = p.position.xz;
                vec2 wide = texture(_WebMap, at / 540.0 + _Time.x * vec2(0.006, 0.0035)).rg;
                vec2 fine = texture(_WebMap, at / 170.0 + wide * 0.3 + _Time.x * vec2(0.011, -0.004)).rg;
                float cloud = smoothstep(0.3, 0.6, wide.g * 0.62 + fine.g * 0.38);
                // Steps instead of a soft edge: a heap has facets like everything else here.
                float heap = floor(cloud * 4.0 + 0.5 * fine.r) / 4.0;
                float far = smoothstep(1500.0, 900.0, length(p.position - _CameraPosition));
                s.emission = mix(_Lamps.rgb, _BaseColor.rgb, clamp(0.25 + heap * 0.7, 0.0, 1.0));
                s.alpha = clamp(heap, 0.0, 1.0) * 0.78 * far * smoothstep(0.0, 9.0, abs(_CameraPosition.y - p.position.y));
            }
            """,
    };

    private static readonly Mesh Sheet = new MeshBuilder()
        .Face(new(-HalfWidth, 0, -HalfWidth), new(-HalfWidth, 0, HalfWidth), new(HalfWidth, 0, HalfWidth), new(HalfWidth, 0, -HalfWidth))
        .Build("Mist");

    public static void Build() => Scenery.ShowFar("Mist", Sheet, new Material(Shader)
        .With(Shaders.BaseColor, Color.Lerp(Cobalt, Lilac, 0.45f).Lit(0.75f))
        .With(Lamps, Color.Lerp(Ember, Lilac, 0.35f).Lit(0.6f))
        .With(WebMap, SeaTextures.Web), new Vector3(0, Height, 0));
}
