using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>What the star of the storm wears: cloth, and hundreds of small mirrors that throw back lights of a hall that is not there.</summary>
internal static class DiscoSkin
{
    /// <summary>White, and seen as white in a storm at night.</summary>
    private static readonly Shader ClothShader = new("Stage cloth")
    {
        Values = EnemyShaders.BodyValues,
        Surface = EnemyShaders.BodySurface + """
            void surface(in Point p, inout Surface s)
            {
                body(p, s);
                s.emission += p.color.rgb * p.color.a * 0.2 * (1.0 - _GradientMapEnabled.x);
            }
            """,
    };

    public static readonly Material Cloth = new(ClothShader);

    private static readonly Shader MirrorShader = new("Mirrors")
    {
        Values = EnemyShaders.BodyValues,
        Surface = EnemyShaders.BodySurface + """
            // One lamp that wanders about: each mirror shows it for a moment.
            float lamp(vec3 way, float number)
            {
                float time = _Time.x * (0.5 + 0.13 * number) + number * 2.4;
                vec3 place = normalize(vec3(sin(time), 0.5 * sin(time * 0.7 + number), cos(time)));
                return smoothstep(0.9, 0.985, dot(way, place));
            }

            void surface(in Point p, inout Surface s)
            {
                body(p, s);
                vec3 way = reflect(-p.view, p.normal);
                vec3 glints = vec3(1.0, 0.95, 0.9) * lamp(way, 0.0)
                    + vec3(1.0, 0.1, 0.45) * lamp(way, 1.0) + vec3(0.15, 0.45, 1.0) * lamp(way, 2.0)
                    + vec3(0.6, 0.25, 1.0) * lamp(way, 3.0) + vec3(0.2, 0.9, 1.0) * lamp(way, 4.0);
                float sky = 0.12 + 0.2 * max(way.y, 0.0);
                s.emission += (glints * 2.2 + vec3(0.35, 0.4, 0.6) * sky) * p.color.a * (1.0 - _GradientMapEnabled.x);
            }
            """,
    };

    public static readonly Material Mirrors = new(MirrorShader);

    /// <summary>For what flies off him: his own turns black while he arrives.</summary>
    public static readonly Material Shards = new(MirrorShader);
}
