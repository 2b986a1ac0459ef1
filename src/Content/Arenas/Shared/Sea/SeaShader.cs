namespace Vorax.Content.Arenas;

/// <summary>Facets of water that rise and fall, mirror the sky, glitter towards the sun and foam where they meet steel.</summary>
internal static class SeaShader
{
    /// <summary>Metres around the eye in which it rises and falls. Tiles of different size must only meet beyond, where it lies flat.</summary>
    public const float SwellReach = 300;

    public static readonly ValueName Crest = "_Crest";
    public static readonly ValueName Foam = "_Foam";
    public static readonly ValueName Glitter = "_Glitter";
    public static readonly ValueName FoamMap = "_FoamMap";
    public static readonly ValueName ShoreMap = "_ShoreMap";

    public static readonly Shader Shader = new("Sea")
    {
        Values =
        [
            new ShaderValue(Shaders.BaseColor, Vector4.One),
            new ShaderValue(Crest, Vector4.One),
            new ShaderValue(Foam, Vector4.One),
            new ShaderValue(Glitter, Vector4.One),
        ],
        Textures = [FoamMap, ShoreMap],
        IsLit = false,
        Vertex = $$"""
            void vertex(inout Vertex v)
            {
                vec2 at = v.position.xz;
                float calm = 1.0 - clamp(length(v.position - _CameraPosition) / {{SwellReach}}.0, 0.0, 1.0);
                v.position.xz += (fract(sin(vec2(dot(at, vec2(12.9898, 78.233)), dot(at, vec2(39.346, 11.135)))) * 43758.5) - 0.5) * (3.2 * min(calm * 4.0, 1.0));
                float swell = sin(dot(at, vec2(0.031, 0.052)) - _Time.x * 0.75) * 1.5
                    + sin(dot(at, vec2(-0.083, 0.061)) - _Time.x * 1.1) * 0.7
                    + sin(dot(at, vec2(0.17, 0.21)) - _Time.x * 1.7) * 0.35;
                v.position.y += swell * calm;
                v.uv = vec2(swell * 0.2 + 0.5, calm);
            }
            """,
        Surface = $$"""
            void surface(in Point p, inout Surface s)
            {
                float metres = length(p.position - _CameraPosition);
                vec2 at = p.position.xz;
                vec2 lanes = texture(_FoamMap, at / vec2(760.0, 410.0) + _Time.x * vec2(0.0011, 0.0017)).rg;
                vec2 web = texture(_FoamMap, at / 95.0 + vec2(_Time.x * 0.006, lanes.g * 0.3)).rg;

                vec3 facet = facet();
                vec3 ripple = vec3((web.g - 0.5) * 0.22, 1.0, (web.r - 0.5) * 0.10);
                vec3 normal = normalize(mix(ripple, facet, p.uv.y));
                vec3 mirrored = reflect(-p.view, normal);
                mirrored.y = abs(mirrored.y);
                float grazing = 1.0 - max(dot(normal, p.view), 0.0);
                grazing *= grazing;
                float tone = (p.uv.x - 0.5 + (facet.x + facet.z) * 1.4) * p.uv.y + (lanes.g - 0.5) * 1.5 + 0.4;
                vec3 water = mix(_BaseColor.rgb, _Crest.rgb, clamp(tone, 0.0, 1.0));
                s.emission = mix(water, sky(mirrored), 0.06 + 0.74 * grazing * grazing);
                s.emission += _Glitter.rgb * pow(max(dot(mirrored, _MainLightDirection), 0.0), 110.0);

                float shore = texture(_ShoreMap, at / {{SeaTextures.ShoreMapWidth}} + 0.5).r;
                float caps = smoothstep(0.88, 0.93, web.r) * smoothstep(0.46, 0.68, lanes.g) * smoothstep(500.0, 60.0, metres) * 0.5;
                float streaks = smoothstep(0.91, 0.96, lanes.r + (web.r - 0.75) * 0.22) * mix(0.1, 0.3, smoothstep(800.0, 200.0, metres));
                float lap = shore * 4.0 + _Time.x * 0.35 + web.r * 0.4;
                float rings = smoothstep(0.74, 0.8, fract(lap)) * smoothstep(0.1, 0.6, shore);
                float foam = caps + streaks + rings + smoothstep(0.86, 0.93, shore);
                s.emission = mix(s.emission, _Foam.rgb, clamp(foam, 0.0, 1.0) * _Foam.a);
            }
            """,
    };
}
