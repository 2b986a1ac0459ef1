namespace Vorax.Content.Arenas;

/// <summary>
/// Stone in layers, with sand, snow or ash on whatever lies flat, and the light of a glowing ground on whatever hangs over it.
/// Like other scenery, a colour without opacity shines by itself.
/// </summary>
internal static class RockShader
{
    /// <summary>Lies on the stone; its opacity tells how steep the ground may be that still carries it.</summary>
    private static readonly ValueName Cover = "_Cover";

    /// <summary>From below; its opacity tells how fast it fades with height.</summary>
    private static readonly ValueName GroundLight = "_GroundLight";

    /// <summary>Metres from layer to layer, and how much they differ.</summary>
    private static readonly ValueName Layers = "_Layers";

    private static readonly ValueName Sky = "_SkyLight";
    private static readonly ValueName WebMap = "_WebMap";

    private static readonly Shader Shader = new("Rock")
    {
        Values =
        [
            new ShaderValue(Cover, new Vector4(0, 0, 0, 1)),
            new ShaderValue(GroundLight, new Vector4(0, 0, 0, 1)),
            new ShaderValue(Layers, new Vector4(3, 0.2f, 0, 0)),
            new ShaderValue(Sky, Vector4.Zero),
        ],
        Textures = [WebMap],
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float metres = length(p.position - _CameraPosition);
                float near = clamp(1.4 - metres / 260.0, 0.0, 1.0);
                float bend = sin(p.position.x * 0.045) * 1.1 + sin(p.position.z * 0.06 + p.position.x * 0.02) * 0.9;
                float height = p.position.y / _Layers.x + bend * 0.35;
                float layer = fract(sin(floor(height) * 12.9898) * 43758.5453);
                float seam = smoothstep(0.0, 0.08, fract(height)) * 0.35 + 0.65;
                float lies = smoothstep(1.0 - _Cover.a, 1.08 - _Cover.a, p.normal.y);
                vec3 stone = p.color.rgb * (1.0 + _Layers.y * near * (layer * 1.6 * seam - 0.8));
                // Cracks, for whoever flies close by; over a glowing ground they glow, too.
                float along = dot(p.position.xz, normalize(vec2(-p.normal.z, p.normal.x) + 0.0001));
                vec2 web = texture(_WebMap, vec2(along, p.position.y) / vec2(96.0, 30.0)).rg;
                float close = clamp(1.3 - metres / 150.0, 0.0, 1.0);
                float crack = smoothstep(0.91, 0.98, web.r) * close;
                stone *= (1.0 - 0.22 * crack) * (1.0 + close * 0.5 * (web.g - 0.5));
                s.color = mix(stone, _Cover.rgb, lies) * p.color.a;
                s.emission = p.color.rgb * (1.0 - p.color.a);
                s.emission += _GroundLight.rgb * (exp(-max(p.position.y, 0.0) * _GroundLight.a) * (0.55 - 0.45 * p.normal.y + 0.8 * crack) * p.color.a);
                // Takes the light of the place out again, so that its own lies on it instead.
                vec3 around = mix(_AmbientBottom.rgb, _AmbientTop.rgb, p.normal.y * 0.5 + 0.5);
                s.emission += s.color * (_SkyLight.rgb - around) * _SkyLight.a;
            }
            """,
    };

    /// <param name="cover">With the share of slopes that it covers, 0 to 1, as its opacity.</param>
    /// <param name="groundLight">With its fading for each metre of height as its opacity.</param>
    /// <param name="sky">The light in its shadows, where that is not the light of the whole place.</param>
    public static Material Of(Color cover, Color groundLight, float layers = 3, float contrast = 0.2f, Color? sky = null) => new Material(Shader)
        .With(Cover, cover)
        .With(GroundLight, groundLight)
        .With(Layers, new Vector4(layers, contrast, 0, 0))
        .With(Sky, sky?.WithAlpha(1) ?? Color.Clear)
        .With(WebMap, SeaTextures.Web);
}
