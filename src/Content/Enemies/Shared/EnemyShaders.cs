/*
 * Holds the shader source and the starting values for enemy bodies and for shield bubbles. The
 * body source is joined from text: ripples first, then body, which calls them, then a surface
 * function that calls body. The bubble has a wave of its own in the vertex stage and passes it to
 * the surface through the colour's alpha. Both read _RecentImpacts as four hits, with the place in
 * xyz and the time in w, where 0 or less marks an empty slot.
 */
namespace Vorax.Content.Enemies;

/// <summary>
/// Values are tied to the source by name alone, so renaming one means changing both the text and
/// the list. The bubble's wave runs at 12 units a second and is measured from the middle of a cell,
/// which gives all corners of that cell the same value.
/// </summary>
internal static class EnemyShaders
{
    /// <summary>
    /// Each hit adds a ring and a brief glow at its place. The ring runs at 8 units a second: after
    /// 0.5 seconds it is 4 units out, at about 0.41 strength. Its strength reaches zero at 1.2
    /// seconds, just where the hit is dropped, so it does not vanish abruptly.
    /// </summary>
    private const string Ripples = """
        // Rings that run out from the last hits.
        float ripples(vec3 place)
        {
            float sum = 0.0;
            for (int i = 0; i < 4; i++)
            {
                vec4 hit = _RecentImpacts[i];
                float age = _Time.x - hit.w;
                if (hit.w <= 0.0 || age < 0.0 || age > 1.2)
                    continue;
                float far = distance(place, hit.xyz);
                float ring = far - age * 8.0;
                sum += exp(-ring * ring * 14.0) * (1.0 - age / 1.2) * 0.7 + exp(-far * far * 5.0 - age * 7.0);
            }
            return sum;
        }

        """;

    /// <summary>
    /// Dark facets; where the mesh's paint is see-through it shines instead. A shield amount lies on the body as a sheen. A skin with
    /// more to it calls <c>body</c> first.
    /// </summary>
    public const string BodySurface = Ripples + """
        void body(in Point p, inout Surface s)
        {
            float shine = 1.0 - p.color.a;
            s.color = p.color.rgb * _BaseColor.rgb * p.color.a;
            s.emission = (p.color.rgb * 3.0 + _EmissionColor.rgb) * shine;
            s.overlay = _OverlayColor;
            // A boss that has just come: black, with a burning seam.
            if (_GradientMapEnabled.x > 0.5)
            {
                float seam = pow(1.0 - max(dot(p.normal, p.view), 0.0), 4.0);
                s.color *= 0.06;
                s.emission = s.emission * 0.35 + vec3(1.0, 0.16, 0.07) * seam * 0.8;
            }
            if (_ShieldHealth.x > 0.0)
            {
                float edge = 1.0 - max(dot(p.normal, p.view), 0.0);
                float bands = 0.6 + 0.4 * sin(p.local.z * 9.0 - _Time.x * 5.0);
                s.emission += vec3(0.05, 0.35, 1.0) * ((0.12 + edge * edge * bands) * (0.4 + _ShieldHealth.x) + 2.0 * ripples(p.position));
            }
        }

        """;

    /// <summary>
    /// Neutral at first: white base, no overlay, no added emission. Shield and gradient map are 0,
    /// which keeps both branches in body switched off. A skin that builds on BodySurface needs
    /// these too, since body reads them.
    /// </summary>
    public static readonly ShaderValue[] BodyValues =
    [
        new ShaderValue(Shaders.BaseColor, Vector4.One),
        new ShaderValue(Shaders.OverlayColor, Vector4.Zero),
        new ShaderValue(Shaders.EmissionColor, Vector4.Zero),
        ("_ShieldHealth", 0f),
        ("_GradientMapEnabled", 0f),
        ShaderValue.Matrix("_RecentImpacts"),
    ];

    /// <summary>
    /// Must stay below BodyValues, which it reads while being initialised. Paint with alpha 1 shows
    /// its colour and no light of its own; with alpha 0 it turns black and emits three times its
    /// colour. The shield's sheen is added after the darkening for a new boss, so that does not dim
    /// it.
    /// </summary>
    public static readonly Shader Body = new("Enemy")
    {
        Values = BodyValues,
        Surface = BodySurface + """
            void surface(in Point p, inout Surface s)
            {
                body(p, s);
            }
            """,
    };

    /// <summary>
    /// A ball of flat cells of light that dim with its health. A hit runs out over them: each lights up as one and jumps.
    /// </summary>
    public static readonly Shader Bubble = new("Shield")
    {
        Values =
        [
            new ShaderValue(Shaders.BaseColor, Vector4.One),
            ("_Health", 1f),
            ShaderValue.Matrix("_RecentImpacts"),
        ],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Vertex = """
            // Each cell flashes when the wave from a hit arrives, and fades.
            float wave(vec3 middle)
            {
                float sum = 0.0;
                for (int i = 0; i < 4; i++)
                {
                    vec4 hit = _RecentImpacts[i];
                    float far = distance(middle, hit.xyz);
                    float since = _Time.x - hit.w - far / 12.0;
                    if (hit.w > 0.0 && since > 0.0 && since < 1.0)
                        sum += exp(-since * 9.0 - far * 0.25) * smoothstep(0.0, 0.05, since);
                }
                return sum;
            }

            void vertex(inout Vertex v)
            {
                // The middle of the flat cell, whether it is an object of its own or part of a ball.
                vec3 middle = v.origin + v.normal * dot(v.position - v.origin, v.normal);
                float hit = wave(middle);
                v.position += v.normal * min(hit, 1.0) * 0.2;
                v.color.a = hit;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float edge = 1.0 - abs(dot(p.normal, p.view));
                float seam = smoothstep(0.72, 0.98, p.uv.x);
                float weak = 1.0 - _Health.x;
                vec3 tint = mix(_BaseColor.rgb, vec3(1.0, 0.25, 0.1), weak * weak);
                float flicker = 1.0 - weak * 0.5 * step(0.5, fract(_Time.x * 11.0 + p.uv.y * 7.0));
                s.emission = tint * (0.05 + pow(edge, 2.5) * 0.9 + seam * 0.35) * flicker
                    + mix(tint, vec3(1.0, 0.95, 0.85), 0.5) * p.color.a * (0.3 + 1.4 * seam);
                s.alpha = 1.0;
            }
            """,
    };
}
