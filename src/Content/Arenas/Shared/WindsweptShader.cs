namespace Vorax.Content.Arenas;

/// <summary>Sand or snow: rippled by the wind, which drives thin veils over it.</summary>
internal static class WindsweptShader
{
    private static readonly ValueName Veil = "_Veil";
    private static readonly ValueName Sky = "_SkyLight";
    private static readonly ValueName WebMap = "_WebMap";

    private static readonly Shader Shader = new("Windswept ground")
    {
        Values = [new ShaderValue(Veil, Vector4.One), new ShaderValue(Sky, Vector4.Zero)],
        Textures = [WebMap],
        CastsShadow = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float metres = length(p.position - _CameraPosition);
                vec2 at = p.position.xz;
                vec2 wide = texture(_WebMap, at / 620.0 + _Time.x * vec2(0.012, 0.005)).rg;
                vec2 web = texture(_WebMap, at / vec2(64.0, 190.0) + wide.g * 0.5 + _Time.x * vec2(0.16, 0.03)).rg;
                float near = clamp(1.3 - metres / 190.0, 0.0, 1.0);
                float ripple = sin((at.x + at.y * 0.45) * 0.9 + wide.r * 9.0 + web.g * 0.6);
                s.color = p.color.rgb * (1.0 + near * 0.10 * ripple);
                s.normal = normalize(p.normal + vec3(ripple * 0.12 * near, 0.0, 0.0));
                float veil = smoothstep(0.42, 0.75, wide.g) * smoothstep(0.62, 0.95, web.r) * smoothstep(900.0, 250.0, metres);
                s.color = mix(s.color, _Veil.rgb, veil * _Veil.a);
                // Takes the light of the place out again, so that its own lies on it instead.
                vec3 around = mix(_AmbientBottom.rgb, _AmbientTop.rgb, s.normal.y * 0.5 + 0.5);
                s.emission = s.color * (_SkyLight.rgb - around) * _SkyLight.a;
            }
            """,
    };

    /// <param name="veil">Of what the wind carries; its opacity is that of the veils.</param>
    /// <param name="sky">The light in its shadows, where that is not the light of the whole place.</param>
    public static Material Of(Color veil, Color? sky = null) =>
        new Material(Shader).With(Veil, veil).With(Sky, sky?.WithAlpha(1) ?? Color.Clear).With(WebMap, SeaTextures.Web);
}
