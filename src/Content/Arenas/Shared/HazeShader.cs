namespace Vorax.Content.Arenas;

/// <summary>
/// Clouds, mountains, whatever is so far away that air lies before it: two tones of the sun's light that melt into the sky
/// towards the horizon. All of it is worked out at the corners, so that a sky full of it costs next to nothing.
/// </summary>
internal static class HazeShader
{
    /// <summary>Of the sides that look away from the sun.</summary>
    private static readonly ValueName Dark = "_Dark";
    private static readonly ValueName Lit = "_Lit";

    /// <summary>Share that is seen through the haze at the horizon.</summary>
    private static readonly ValueName Clearness = "_Clearness";

    private static readonly Shader Shader = new("Haze")
    {
        Values = [new ShaderValue(Dark, Vector4.One), new ShaderValue(Lit, Vector4.One), new ShaderValue(Clearness, Vector4.Zero)],
        IsLit = false,
        HasFog = false,
        Queue = DrawOrder.Sky - 1,
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = normalize(v.position - _CameraPosition);
                float sun = max(dot(way, _MainLightDirection), 0.0);
                float facing = 0.5 + 0.5 * dot(v.normal, _MainLightDirection) + 0.2 * v.normal.y;
                float thin = 1.0 - abs(dot(v.normal, way));
                vec3 seen = mix(_Dark.rgb, _Lit.rgb, smoothstep(0.1, 0.75, facing)) * v.color.rgb;
                // Before the sun it takes its colour, and has a burning seam.
                seen = mix(seen, _FogLightColor.rgb * (0.24 + 1.4 * facing), 0.75 * pow(sun, 4.0));
                seen += _FogLightColor.rgb * (pow(sun, 16.0) * thin);
                // The haze of the horizon lies before what is seen from above, too.
                way.y = max(way.y, 0.0);
                vec3 fog = _FogHeightDefaultColor.rgb + _FogLightColor.rgb * towardsSun(way);
                vec3 air = mix(sky(way), fog, groundFog(way * _FogLinearEnd, _FogLinearEnd));
                v.color.rgb = mix(air, seen, mix(_Clearness.x, 0.9, smoothstep(0.0, 0.25, way.y)));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = p.color.rgb;
            }
            """,
    };

    public static Material Of(Color dark, Color lit, float clearness = 0) =>
        new Material(Shader).With(Dark, dark).With(Lit, lit).With(Clearness, clearness);

    /// <summary>What shines by itself, whatever the hour makes of the air.</summary>
    public const string Moon = "Moon";

    /// <summary>Colours all that is far away in the present place.</summary>
    public static void Colour(World world, Color tint)
    {
        var shown = new List<MeshRenderer>();
        world.FindAll(shown);
        shown.RemoveAll(static part => part.Object.Name == Moon);
        foreach (var material in shown.Select(static part => part.Material).Where(static material => material?.Shader == Shader).Distinct())
            material!.With(Dark, material.Values.Color(Dark) * tint).With(Lit, material.Values.Color(Lit) * tint);
    }
}
