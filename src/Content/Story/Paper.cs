namespace Vorax.Content.Story;

/// <summary>
/// What the pictures of the story are made of: flat paper that fades into mist towards its foot and takes on the glow of lamps
/// nearby, a painted sky, and light that is added to both. Everything comes out of the dark from one place, as when a lamp is lit.
/// </summary>
internal static class Paper
{
    public static readonly ValueName Ink = "_Ink";
    public static readonly ValueName Mist = "_Mist";

    /// <summary>Heights in the picture at which nothing but mist is left, and at which it ends; how much of nearby lamps it takes.</summary>
    public static readonly ValueName MistHeights = "_MistHeights";

    /// <summary>Along upper edges.</summary>
    public static readonly ValueName Rim = "_Rim";

    /// <summary>Where the picture comes out of the dark; how far the light reaches, and over how much it fades.</summary>
    public static readonly ValueName Lit = "_StoryLit";

    private static readonly ValueName Top = "_Top";
    private static readonly ValueName Middle = "_Middle";
    private static readonly ValueName Bottom = "_Bottom";
    private static readonly ValueName Disc = "_Disc";
    private static readonly ValueName DiscColor = "_DiscColor";
    private static readonly ValueName Weather = "_Weather";

    private const string Common = """
        uniform vec4 _StoryLit;

        // Where a point of any layer shows in the picture.
        vec2 inPicture(vec3 place)
        {
            return place.xy * (27.5 / (27.5 + place.z));
        }

        float lit(vec2 at)
        {
            return 1.0 - smoothstep(_StoryLit.z - _StoryLit.w, _StoryLit.z, distance(at, _StoryLit.xy));
        }

        float grain(vec2 at)
        {
            return fract(sin(dot(floor(at), vec2(12.9898, 78.233))) * 43758.5453);
        }

        """;

    private static readonly Shader Cut = new("Story paper")
    {
        Values = [new ShaderValue(Ink, Vector4.UnitW), new ShaderValue(Mist, Vector4.UnitW), new ShaderValue(MistHeights, new Vector4(-20, -19, 0.5f, 0)), new ShaderValue(Rim, Vector4.Zero)],
        IsLit = false,
        HasFog = false,
        Sides = Sides.Both,
        // Scarves, weed and ropes wave as far as they are loose.
        Vertex = """
            void vertex(inout Vertex v)
            {
                float loose = v.uv.x * v.uv.x * distance(v.position, v.origin);
                v.position.y += sin(_Time.x * 5.0 - v.uv.x * 5.0) * 0.16 * loose;
                v.position.x += sin(_Time.x * 2.1 - v.uv.x * 3.0) * 0.05 * loose;
            }
            """,
        Surface = Common + """
            void surface(in Point p, inout Surface s)
            {
                vec2 at = inPicture(p.position);
                float mist = 1.0 - smoothstep(_MistHeights.x, _MistHeights.y, at.y);
                vec3 color = mix(_Ink.rgb, _Mist.rgb, mist);
                for (int i = 0; i < int(_GlowCount); i++)
                {
                    vec3 way = _GlowPlaces[i].xyz - p.position;
                    way.z *= 0.3;
                    float near = max(1.0 - dot(way, way) * _GlowPlaces[i].w, 0.0);
                    color += _GlowColors[i].rgb * (near * near * near * _MistHeights.z);
                }
                // Flat forms carry their edge in uv, round ones turn away from the eye.
                float edge = pow(max(p.uv.y, 0.0), 8.0) + pow(1.0 - abs(dot(p.normal, p.view)), 3.0) * _MistHeights.w;
                color += _Rim.rgb * edge * (1.0 - mist);
                color *= 0.97 + 0.06 * grain(gl_FragCoord.xy * 0.5);
                s.emission = mix(p.color.rgb * 2.2, color, p.color.a) * lit(at);
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Shader Sky = new("Story sky")
    {
        Values = [new ShaderValue(Top, Vector4.UnitW), new ShaderValue(Middle, Vector4.UnitW), new ShaderValue(Bottom, Vector4.UnitW), new ShaderValue(Disc, new Vector4(0, 0, -1, 0.2f)), new ShaderValue(DiscColor, Vector4.Zero), new ShaderValue(Weather, Vector4.Zero)],
        IsLit = false,
        HasFog = false,
        Sides = Sides.Both,
        Surface = Common + """
            float noise(vec2 at)
            {
                vec2 cell = floor(at);
                vec2 f = at - cell;
                f = f * f * (3.0 - 2.0 * f);
                return mix(mix(grain(cell), grain(cell + vec2(1.0, 0.0)), f.x), mix(grain(cell + vec2(0.0, 1.0)), grain(cell + vec2(1.0, 1.0)), f.x), f.y);
            }

            void surface(in Point p, inout Surface s)
            {
                vec2 at = inPicture(p.position);
                float up = at.y / 10.0;
                vec3 color = up > 0.0 ? mix(_Middle.rgb, _Top.rgb, smoothstep(0.0, 1.0, up)) : mix(_Middle.rgb, _Bottom.rgb, smoothstep(0.0, -1.0, up));
                // Long banks of cloud that drift slowly, brighter towards the sun or the moon.
                float away = distance(at, _Disc.xy);
                float near = exp(-away * _Disc.w);
                if (_Weather.x > 0.0)
                {
                    vec2 flow = vec2(at.x * 0.12 + _Time.x * _Weather.y, at.y * 0.42);
                    float cloud = noise(flow) * 0.6 + noise(flow * 2.3 + 7.0) * 0.28 + noise(flow * 5.1 + 3.0) * 0.12;
                    float bank = smoothstep(0.45, 0.8, cloud) * _Weather.x;
                    color = mix(color, mix(_Top.rgb * 0.6, _Middle.rgb * 1.25 + _DiscColor.rgb * 0.35, near), bank);
                }
                if (_Weather.z > 0.0)
                {
                    vec2 cell = floor(at * 2.2);
                    float chance = grain(cell + 3.0);
                    vec2 place = vec2(grain(cell + 11.0), grain(cell + 23.0)) * 0.8 + 0.1;
                    float star = max(1.0 - distance(at * 2.2 - cell, place) * 14.0, 0.0) * step(0.72, chance);
                    color += star * _Weather.z * (0.6 + 0.4 * sin(_Time.x * (1.0 + chance * 4.0) + chance * 90.0)) * smoothstep(-0.3, 0.6, up);
                }
                color += _DiscColor.rgb * (near * 0.55);
                color = mix(color, _DiscColor.rgb * 1.6, smoothstep(_Disc.z + 0.06, _Disc.z - 0.06, away));
                // A fine grain hides the steps of long gradients.
                color *= 0.985 + 0.03 * grain(gl_FragCoord.xy);
                s.emission = color * lit(at);
                s.accent = 1.0;
            }
            """,
    };

    /// <summary>Adds its colour, strongest where the mesh's own is; soft towards the sides that uv.x = 0 and 1 name.</summary>
    private static readonly Shader Ray = new("Story ray")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        Sides = Sides.Both,
        Blend = Blend.Additive,
        Surface = Common + """
            void surface(in Point p, inout Surface s)
            {
                float across = 1.0 - abs(p.uv.x * 2.0 - 1.0);
                float along = 1.0 - p.uv.y;
                s.emission = _BaseColor.rgb * (across * across * (3.0 - 2.0 * across) * along * along) * lit(inPicture(p.position));
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Shader Shine = new("Story glow")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        Sides = Sides.Both,
        Blend = Blend.Additive,
        Surface = Common + """
            void surface(in Point p, inout Surface s)
            {
                float soft = max(1.0 - length(p.uv * 2.0 - 1.0), 0.0);
                s.emission = _BaseColor.rgb * (soft * soft * 0.5 + pow(soft, 9.0) * 1.6) * lit(inPicture(p.position));
                s.accent = 1.0;
            }
            """,
    };

    /// <param name="mistFrom">Height in the picture below which only mist is left.</param>
    /// <param name="mistTo">Height at which it ends.</param>
    public static Material Of(Color ink, Color mist, float mistFrom, float mistTo, Color rim = default, float roundness = 0, float takesGlow = 0.5f) =>
        new Material(Cut).With(Ink, ink).With(Mist, mist).With(MistHeights, new Vector4(mistFrom, mistTo, takesGlow, roundness)).With(Rim, rim);

    public static Material OfSky(SkyLook look) => new Material(Sky)
        .With(Top, look.Top)
        .With(Middle, look.Middle)
        .With(Bottom, look.Bottom)
        .With(Disc, new Vector4(look.DiscPlace, look.DiscRadius, look.DiscFocus))
        .With(DiscColor, look.DiscColor)
        .With(Weather, new Vector4(look.Clouds, look.Wind, look.Stars, 0));

    public static Material OfRay(Color color) => new Material(Ray).With(Shaders.BaseColor, color);

    public static Material OfGlow(Color color) => new Material(Shine).With(Shaders.BaseColor, color);
}

/// <summary>Three colours from top to bottom, a sun or moon, clouds and stars.</summary>
internal sealed record SkyLook(Color Top, Color Middle, Color Bottom)
{
    public Vector2 DiscPlace { get; init; }

    /// <summary>Below 0 there is none, only its light.</summary>
    public float DiscRadius { get; init; } = -1;

    /// <summary>How closely its light keeps to it.</summary>
    public float DiscFocus { get; init; } = 0.2f;

    public Color DiscColor { get; init; }

    public float Clouds { get; init; } = 0.7f;

    public float Wind { get; init; } = 0.012f;

    public float Stars { get; init; }
}
