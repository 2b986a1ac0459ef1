namespace Vorax.Content.Arenas;

/// <summary>
/// The walls of the gorge: lines of light one below the other, and charges that race along them to the spire. Air lies thick over the
/// floor, so that anything darker than this would look like paint.
/// </summary>
internal static class GorgeShader
{
    private static readonly ValueName Current = "_Current";

    private static readonly Shader Shader = new("Gorge")
    {
        Values = [new ShaderValue(Current, Vector4.One)],
        CastsShadow = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float deep = clamp(-p.position.y / 70.0, 0.0, 1.0);
                float at = p.position.y / 11.0;
                float pixel = fwidth(at);
                // Each line pays for its width with its strength, so that none flickers from afar.
                float line = (1.0 - smoothstep(0.05, 0.05 + pixel, abs(fract(at) - 0.5))) * 0.1 / (0.1 + pixel);
                float own = fract(sin(floor(at) * 12.9898) * 43758.5453);
                float charge = fract(p.position.z / 520.0 - _Time.x * (0.35 + 0.2 * own) + own);
                charge = pow(charge, 10.0);
                s.color = p.color.rgb * (1.0 - deep);
                s.emission = _Current.rgb * (line * (0.35 + 3.0 * charge) * (1.0 - 0.6 * deep) + 0.05 * charge);
                s.fog = 0.15;
            }
            """,
    };

    public static Material Of(Color current) => new Material(Shader).With(Current, current);
}
