namespace Vorax.Content.Arenas;

/// <summary>Molten rock under a crust that drifts and breaks, and the same rock falling from a wall.</summary>
internal static class LavaShader
{
    private static readonly ValueName Hot = "_Hot";
    private static readonly ValueName Hottest = "_Hottest";
    private static readonly ValueName WebMap = "_WebMap";

    private static readonly Shader Lake = Of("Lava", """
        uniform float _LavaCosRotation;
        uniform float _LavaSinRotation;

        // All drifts follow one current; where no place tells its way, it runs along x.
        vec2 drift(vec2 speed)
        {
            vec2 way = vec2(_LavaCosRotation, _LavaSinRotation);
            if (dot(way, way) < 0.5)
                way = vec2(1.0, 0.0);
            return -_Time.x * (speed.x * way + speed.y * vec2(-way.y, way.x));
        }

        void surface(in Point p, inout Surface s)
        {
            vec2 at = p.position.xz;
            vec2 lanes = texture(_WebMap, at / 860.0 + drift(vec2(0.0028, 0.0004))).rg;
            vec2 web = texture(_WebMap, at / 210.0 + (lanes - 0.5) * 0.4 + drift(vec2(0.0085, -0.0016))).rg;
            vec2 fine = texture(_WebMap, at / 47.0 + web * 0.35 + drift(vec2(0.022, 0.005))).rg;
            // Open where two drifts part, and towards the middle of the crater.
            float middle = exp(-dot(at, at) / 6000.0);
            float open = smoothstep(0.6, 0.78, lanes.g + (web.g - 0.5) * 0.35 + middle * 0.16);
            float crack = smoothstep(0.84, 0.98, web.r + (fine.r - 0.7) * 0.16);
            float thin = smoothstep(0.86, 0.99, fine.r) * 0.5;
            float heat = max(max(crack, thin), open * (0.45 + 0.55 * fine.r));
            float beat = 0.85 + 0.15 * sin(_Time.x * 0.8 + web.g * 12.0);
            s.color = p.color.rgb * (0.5 + fine.g);
            s.emission = mix(_Hot.rgb, _Hottest.rgb, heat * heat * heat) * (heat * beat) + _Hot.rgb * (0.05 + 0.16 * web.r * web.r);
            s.fog = 0.75;
        }
        """);

    private static readonly Shader Fall = Of("Lava fall", """
        void surface(in Point p, inout Surface s)
        {
            vec2 slow = texture(_WebMap, vec2(p.uv.x * 0.35, p.position.y / 300.0 + _Time.x * 0.05)).rg;
            vec2 fast = texture(_WebMap, vec2(p.uv.x * 0.8 + slow.g * 0.2, p.position.y / 190.0 + _Time.x * 0.13)).rg;
            float edge = 1.0 - abs(p.uv.x * 2.0 - 1.0);
            float heat = clamp(0.35 + edge * 0.5 + (fast.r - 0.7) * 1.2 + (slow.g - 0.5) * 0.5, 0.0, 1.0);
            s.color = vec3(0.0);
            s.emission = mix(_Hot.rgb, _Hottest.rgb, heat * heat * heat) * (0.25 + heat);
            s.fog = 0.5;
        }
        """);

    public static Material OfLake(Color hot, Color hottest) => Fill(Lake, hot, hottest);

    /// <summary>For meshes whose uv.x runs from one edge of the stream to the other.</summary>
    public static Material OfFall(Color hot, Color hottest) => Fill(Fall, hot, hottest);

    private static Material Fill(Shader shader, Color hot, Color hottest) =>
        new Material(shader).With(Hot, hot).With(Hottest, hottest).With(WebMap, SeaTextures.Web);

    private static Shader Of(string name, string surface) => new(name)
    {
        Values = [new ShaderValue(Hot, Vector4.One), new ShaderValue(Hottest, Vector4.One)],
        Textures = [WebMap],
        CastsShadow = false,
        Surface = surface,
    };
}
