namespace Vorax.Content.Arenas;

/// <summary>
/// Surfaces of arenas. A colour with opacity 1 takes the light of the scene, one with opacity 0 shines by itself, so that
/// walls and lamps are one mesh. What moves here moves on the graphics card alone.
/// </summary>
internal static class SceneryShaders
{
    /// <summary>Axis in the world, and turns a second.</summary>
    public static readonly ValueName Turn = "_Turn";

    /// <summary>Way that smoke drifts, and seconds that it lives.</summary>
    public static readonly ValueName Drift = "_Drift";

    /// <summary>Least and most metres across.</summary>
    public static readonly ValueName Sizes = "_Sizes";

    /// <summary>What stands in a road along z: its x and z, the metres that lanes keep away, and those before it in which they part.</summary>
    public static readonly ValueName Island = "_Island";

    private const string OwnLight = """
        void surface(in Point p, inout Surface s)
        {
            s.color = p.color.rgb * p.color.a;
            s.emission = p.color.rgb * (1.0 - p.color.a);
        }
        """;

    private const string TurnedAboutAxis = """
        vec3 turned(vec3 way, vec3 axis, float angle)
        {
            return way * cos(angle) + cross(axis, way) * sin(angle) + axis * (dot(axis, way) * (1.0 - cos(angle)));
        }

        """;

    /// <summary>Decks show their plates and walls their ribs to who is near: that tells how large they are, and how fast he is.</summary>
    public static readonly Shader Still = new("Scenery")
    {
        Surface = """
            float seam(float at, float apart, float width)
            {
                float away = (0.5 - abs(fract(at / apart) - 0.5)) * apart;
                return 1.0 - smoothstep(width, width + fwidth(at), away);
            }

            void surface(in Point p, inout Surface s)
            {
                s.color = p.color.rgb * p.color.a;
                s.emission = p.color.rgb * (1.0 - p.color.a);
                float near = clamp(1.5 - length(p.position - _CameraPosition) / 130.0, 0.0, 1.0);
                if (near <= 0.0)
                    return;
                // All in the mesh's own space: on a crane that turns, the seams turn with it.
                if (p.normal.y > 0.9)
                {
                    vec2 plate = floor(p.local.xz / vec2(5.0, 2.5));
                    float age = fract(sin(dot(plate, vec2(12.9898, 78.233))) * 43758.5453);
                    float seams = max(seam(p.local.x, 5.0, 0.05), seam(p.local.z, 2.5, 0.05));
                    s.color *= mix(1.0, (0.8 + 0.7 * age) * (1.0 - 0.45 * seams), near);
                }
                else if (abs(p.normal.y) < 0.1)
                {
                    vec3 facing = normalize(cross(dFdx(p.local), dFdy(p.local)));
                    float along = dot(p.local.xz, vec2(-facing.z, facing.x));
                    float seams = max(seam(along, 1.6, 0.12) * 0.5, seam(p.local.y, 6.0, 0.05));
                    s.color *= 1.0 - 0.3 * near * seams;
                }
            }
            """,
    };

    /// <summary>Turns about its object's place for ever: rotors, radars, birds.</summary>
    public static readonly Shader Turning = new("Turning scenery")
    {
        Values = [new ShaderValue(Turn, new Vector4(0, 1, 0, 0.1f))],
        Vertex = TurnedAboutAxis + """
            void vertex(inout Vertex v)
            {
                float angle = _Time.x * _Turn.w * 6.2831853;
                v.position = v.origin + turned(v.position - v.origin, _Turn.xyz, angle);
                v.normal = turned(v.normal, _Turn.xyz, angle);
            }
            """,
        Surface = OwnLight,
    };

    /// <summary>A swarm of puffs that rise from one place, swell into each other, drift downwind, pale and shrink away.</summary>
    public static readonly Shader Smoke = new("Smoke")
    {
        Values =
        [
            new ShaderValue(Shaders.BaseColor, Vector4.One),
            new ShaderValue(Drift, new Vector4(20, 30, 0, 10)),
            new ShaderValue(Sizes, new Vector4(2, 10, 0, 0)),
        ],
        IsLit = false,
        Vertex = """
            void vertex(inout Vertex v)
            {
                float age = fract(v.uv.x + _Time.x / _Drift.w);
                float size = mix(_Sizes.x, _Sizes.y, sqrt(age)) * (0.7 + 0.6 * v.uv.y) * smoothstep(0.0, 0.006, age) * smoothstep(1.0, 0.55, age);
                vec3 way = _Drift.xyz * vec3(age, sqrt(age), age);
                way += vec3(sin(v.uv.y * 40.0), sin(v.uv.y * 70.0) * 0.6, cos(v.uv.y * 55.0)) * size * 0.5;
                // Opens before whoever flies through: nobody may lose sight of the fight in here.
                size *= smoothstep(0.8, 3.5, distance(v.origin + way, _CameraPosition) / max(size, 0.01));
                v.position = v.origin + way + v.local * size;
                vec3 eye = normalize(v.position - _CameraPosition);
                float facing = 0.5 + 0.5 * dot(v.normal, normalize(_MainLightDirection + vec3(0.0, 0.6, 0.0)));
                float sun = max(dot(eye, _MainLightDirection), 0.0);
                vec3 smoke = _BaseColor.rgb * (0.4 + 1.4 * facing) + _FogLightColor.rgb * (0.22 * facing * facing * facing);
                smoke = mix(smoke, _FogLightColor.rgb * (0.04 + 0.3 * facing * facing), 0.85 * pow(sun, 4.0));
                v.color.rgb = mix(smoke, sky(eye), age * age * 0.8);
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = p.color.rgb;
            }
            """,
    };

    /// <summary>Flames lick upwards from the lowest point of their mesh.</summary>
    public static readonly Shader Flame = new("Flame")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        IsLit = false,
        Vertex = """
            void vertex(inout Vertex v)
            {
                float up = v.local.y;
                float time = _Time.x * 7.0;
                vec2 lick = vec2(sin(time - up * 0.14), cos(time * 1.3 - up * 0.12)) + vec2(sin(time * 2.1 - up * 0.24), cos(time * 1.7 - up * 0.28)) * 0.5;
                v.position.xz += lick * (0.0016 * up * up + 0.04 * up) + vec2(0.003, -0.005) * up * up;
                v.position.y += up * 0.22 * sin(time * 0.9 + v.local.x);
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = mix(_BaseColor.rgb, _EmissionColor.rgb, p.color.r) * (1.1 + 0.6 * p.normal.y);
                s.fog = 0.4;
            }
            """,
    };

    /// <summary>A swarm of birds that circle around their object, wings beating.</summary>
    public static readonly Shader Birds = new("Birds")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Sizes, new Vector4(40, 120, 0, 0))],
        IsLit = false,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                float time = _Time.x + v.uv.x * 40.0;
                float away = mix(_Sizes.x, _Sizes.y, fract(v.uv.y * 7.0));
                float angle = v.uv.x * 6.2831853 + _Time.x * 11.0 / away + sin(time * 0.3) * 0.3;
                vec3 outwards = vec3(cos(angle), 0.0, sin(angle));
                vec3 ahead = vec3(-outwards.z, 0.0, outwards.x);
                float beat = sin(time * 7.0) * smoothstep(-0.3, 0.5, sin(time * 0.7));
                vec3 place = v.origin + outwards * away + vec3(0.0, sin(time * 0.4) * 9.0 + v.uv.y * 30.0, 0.0);
                vec3 form = outwards * v.local.x + ahead * v.local.z + vec3(0.0, v.local.y + abs(v.local.x) * (0.15 + 0.55 * beat), 0.0);
                // Whoever flies among them sees no wing sweep across his view.
                v.position = place + form * smoothstep(15.0, 45.0, distance(place, _CameraPosition));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb;
            }
            """,
    };

    /// <summary>
    /// A swarm that runs along the drift, one behind the other, and begins anew at its start. Its sizes: metres that they spread
    /// to the sides, share of the whole way that one may lag.
    /// </summary>
    public static readonly Shader Traffic = new("Traffic")
    {
        Values =
        [
            new ShaderValue(Drift, new Vector4(0, 0, 100, 10)),
            new ShaderValue(Sizes, Vector4.Zero),
            new ShaderValue(Island, new Vector4(0, 0, 0, 1)),
        ],
        IsLit = false,
        Vertex = """
            // Lanes part before an island in their road and meet again behind it.
            vec3 onRoad(vec3 place)
            {
                vec2 off = place.xz - _Island.xy;
                float beside = 1.0 - smoothstep(0.0, _Island.w, abs(off.y));
                off.x = sign(off.x) * sqrt(off.x * off.x + _Island.z * _Island.z * beside * beside);
                return vec3(_Island.x + off.x, place.y, place.z);
            }

            void vertex(inout Vertex v)
            {
                vec3 straight = normalize(_Drift.xyz);
                float along = fract(v.uv.x + v.uv.y * _Sizes.y + _Time.x / _Drift.w);
                // Comes out of the haze and goes back into it.
                float size = smoothstep(0.0, 0.02, along) * smoothstep(1.0, 0.98, along);
                vec3 lane = v.origin + _Drift.xyz * along + cross(vec3(0.0, 1.0, 0.0), straight) * ((fract(v.uv.y * 9.0) - 0.5) * _Sizes.x);
                vec3 place = onRoad(lane);
                vec3 ahead = normalize(onRoad(lane + straight) - place);
                vec3 aside = cross(vec3(0.0, 1.0, 0.0), ahead);
                // Seen from the roofs each is a streak.
                float longer = 1.0 + 0.003 * distance(place, _CameraPosition);
                v.position = place + (aside * v.local.x + vec3(0.0, v.local.y, 0.0) + ahead * (v.local.z * longer)) * size;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = p.color.rgb;
                s.fog = 0.7;
            }
            """,
    };

    /// <summary>A cone of light that sweeps to and fro; it fades where the colours of its mesh lose their opacity.</summary>
    public static readonly Shader Beam = LightCone("Beam", "sin(_Time.x * _Turn.w * 6.2831853 + v.origin.x) * 0.35");

    /// <summary>The same, going round and round.</summary>
    public static readonly Shader Beacon = LightCone("Beacon", "_Time.x * _Turn.w * 6.2831853");

    /// <summary>A screen as large as a house.</summary>
    public static readonly Shader Screen = new("Screen")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        IsLit = false,
        Vertex = """
            void vertex(inout Vertex v)
            {
                v.uv = v.local.xy;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                // Waves of light that climb, each column a little later than its neighbour.
                float column = floor(p.uv.x / 3.2);
                float climb = fract(p.uv.y * 0.028 - _Time.x * 0.16 + sin(column * 0.9 + _Time.x * 0.3) * 0.12);
                float gap = step(0.14, fract(p.uv.x / 3.2));
                s.emission = mix(_BaseColor.rgb, _EmissionColor.rgb, climb * climb * climb) * ((0.15 + 0.85 * climb) * gap);
                s.fog = 0.8;
            }
            """,
    };

    private static Shader LightCone(string name, string angle) => new(name)
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Turn, new Vector4(0, 0, 1, 0.05f))],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Vertex = TurnedAboutAxis + $$"""
            void vertex(inout Vertex v)
            {
                float angle = {{angle}};
                v.position = v.origin + turned(v.position - v.origin, _Turn.xyz, angle);
                v.normal = turned(v.normal, _Turn.xyz, angle);
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float facing = abs(dot(p.normal, p.view));
                s.emission = _BaseColor.rgb * (facing * facing);
                s.alpha = p.color.a;
            }
            """,
    };
}
