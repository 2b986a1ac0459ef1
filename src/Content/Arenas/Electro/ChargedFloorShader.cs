namespace Vorax.Content.Arenas;

/// <summary>Plates under current: waves of light run outwards along their seams, some plates flare up, and sparks crawl over all.</summary>
internal static class ChargedFloorShader
{
    private static readonly ValueName Current = "_Current";
    private static readonly ValueName WebMap = "_WebMap";

    /// <summary>Flares a second, share of the plates that do not flare, and how far plates are apart in time.</summary>
    private static readonly ValueName Flares = "_Flares";

    /// <summary>What it is called in the scene.</summary>
    public const string Floor = "Charged floor";

    private static readonly Vector4 AtRandom = new(0.8f, 0.94f, 29, 0);

    private static readonly Shader Shader = new("Charged floor")
    {
        Values = [new ShaderValue(Current, Vector4.One), new ShaderValue(Flares, AtRandom)],
        Textures = [WebMap],
        CastsShadow = false,
        Surface = """
            const vec2 Rows = vec2(1.0, 1.7320508);

            // From a place to the middle of its plate in a honeycomb.
            vec2 intoPlate(vec2 at)
            {
                vec2 one = mod(at, Rows) - Rows * 0.5;
                vec2 other = mod(at - Rows * 0.5, Rows) - Rows * 0.5;
                return dot(one, one) < dot(other, other) ? one : other;
            }

            void surface(in Point p, inout Surface s)
            {
                float metres = length(p.position - _CameraPosition);
                vec2 at = p.position.xz / 34.0;
                vec2 inside = intoPlate(at);
                // In whole numbers: what is left over would give each pixel a chance of its own.
                vec2 plate = round((at - inside) / Rows * 2.0);
                vec2 corner = abs(inside);
                float toSeam = 0.5 - max(dot(corner, Rows * 0.5), corner.x);
                float pixel = max(length(fwidth(at)) * 0.7, 0.0005);
                float seam = (1.0 - smoothstep(0.022, 0.022 + pixel, toSeam)) / (1.0 + pixel * 10.0);
                float bolt = (1.0 - smoothstep(0.006, 0.006 + pixel, abs(toSeam - 0.085))) / (1.0 + pixel * 30.0);
                float own = fract(sin(dot(plate, vec2(12.9898, 78.233))) * 43758.5453);

                float wave = fract(length(p.position.xz) / 240.0 - _Time.x * 0.33);
                wave = wave * wave * wave;
                float beat = _Time.x * _Flares.x + own * _Flares.z;
                float flare = step(_Flares.y, fract(sin(floor(beat) * 7.31 + own * 91.0) * 437.58)) * (1.0 - fract(beat));

                vec2 drift = texture(_WebMap, at / 9.0 + _Time.x * vec2(0.02, -0.013)).rg;
                float sparks = texture(_WebMap, at / 3.1 + drift * 0.5 + floor(_Time.x * 12.0) * vec2(0.017, 0.041)).r;
                sparks = smoothstep(0.9, 0.97, sparks) * smoothstep(0.45, 0.7, drift.g) * smoothstep(700.0, 100.0, metres);

                s.color = p.color.rgb * (0.7 + 0.6 * own) * (1.0 - 0.5 * bolt);
                // Between two waves it lies dark, or nobody would find an enemy above it.
                s.emission = _Current.rgb * (seam * (0.10 + 1.9 * wave) + 0.07 * wave + flare * (0.4 - toSeam * 0.5) + sparks * 0.9);
                s.fog = 0.8;
            }
            """,
    };

    public static Material Of(Color current) => new Material(Shader).With(Current, current).With(WebMap, SeaTextures.Web);

    /// <summary>A floor to dance on: one plate in five flares up, all at once.</summary>
    /// <param name="name">Of the template, for the level that wants it.</param>
    /// <param name="pace">Flares a second.</param>
    public static Template InTime(string name, float pace) => new(name, root => root.Add<FloorInTime>().Pace = pace);

    private sealed class FloorInTime : Component
    {
        public float Pace;

        protected override void OnStart()
        {
            var shown = new List<MeshRenderer>();
            World.FindAll(shown);
            shown.Find(static part => part.Object.Name == Floor)?.Material?.With(Flares, new Vector4(Pace, 0.8f, 0, 0));
        }
    }
}
