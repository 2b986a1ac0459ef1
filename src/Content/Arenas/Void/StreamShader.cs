using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>Dust that circles a dark star in thin bright lanes, faster and hotter towards it.</summary>
internal static class StreamShader
{
    private static readonly ValueName Center = "_Center";
    private static readonly ValueName Cold = "_Cold";
    private static readonly ValueName Warm = "_Warm";
    private static readonly ValueName Hot = "_Hot";
    private static readonly ValueName WebMap = "_WebMap";

    private static readonly Shader Shader = new("Stream")
    {
        Values =
        [
            new ShaderValue(Center, Vector4.Zero), new ShaderValue(Cold, Vector4.One), new ShaderValue(Warm, Vector4.One), new ShaderValue(Hot, Vector4.One),
        ],
        Textures = [WebMap],
        IsLit = false,
        CastsShadow = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec2 off = p.position.xz - _Center.xz;
                float away = length(off);
                float angle = atan(off.x, -off.y);
                // Lanes are long around the star and narrow across. The texture repeats whole times about it: no seam.
                float turns = _Time.x * 7.0 / away;
                vec2 wide = texture(_WebMap, vec2(angle * 0.9549297 + turns, away / 690.0)).rg;
                vec2 fine = texture(_WebMap, vec2(angle * 3.8197186 + turns * 3.0, away / 170.0 + wide.g * 0.35)).rg;
                float lanes = smoothstep(0.25, 0.95, wide.r) * 0.6 + smoothstep(0.55, 1.0, fine.r) * 0.5;
                float heat = exp(-(away - 560.0) / 620.0);
                vec3 dust = mix(_Cold.rgb, _Warm.rgb, clamp(lanes * 0.75 + heat * 0.5 - 0.12, 0.0, 1.0));
                dust = mix(dust, _Hot.rgb, clamp(heat * (0.4 + lanes), 0.0, 1.0));
                s.emission = dust * (0.12 + lanes * (0.5 + 1.6 * heat)) * smoothstep(6500.0, 3200.0, away);
                s.fog = 0.0;
            }
            """,
    };

    public static Material Of(Vector3 center, Color cold, Color warm, Color hot) => new Material(Shader)
        .With(Center, new Vector4(center, 0)).With(Cold, cold).With(Warm, warm).With(Hot, hot).With(WebMap, SeaTextures.Web);
}
