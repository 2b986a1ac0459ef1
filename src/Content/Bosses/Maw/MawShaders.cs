namespace Vorax.Content.Bosses;

/// <summary>What is soft and alive in the maw.</summary>
internal static class MawShaders
{
    /// <summary>It throbs. Where the mesh's paint is see-through it shines, and after hits all over.</summary>
    public static readonly Shader Brain = new("Maw brain")
    {
        Values = [("_EmissionColorOverlay", Vector4.Zero)],
        Vertex = """
            void vertex(inout Vertex v)
            {
                float beat = pow(0.5 + 0.5 * sin(_Time.x * 5.0 - v.local.z * 0.16), 6.0);
                v.position += v.normal * (beat * 0.9);
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float shine = 1.0 - p.color.a;
                float beat = pow(0.5 + 0.5 * sin(_Time.x * 5.0 - p.local.z * 0.16), 6.0);
                s.color = p.color.rgb * p.color.a;
                s.emission = p.color.rgb * shine * (1.6 + 4.0 * beat) + p.color.rgb * 0.12 + _EmissionColorOverlay.rgb * _EmissionColorOverlay.a;
            }
            """,
    };

    /// <summary>A skin of light, seen where it turns away from the eye.</summary>
    public static readonly Shader Bubble = new("Maw bubble")
    {
        Values = [("_FresnelColorTop", Vector4.One), ("_FresnelColorBottom", Vector4.One)],
        Blend = Blend.Additive,
        Vertex = """
            void vertex(inout Vertex v)
            {
                float wave = sin(v.local.y * 0.45 + _Time.x * 2.1) + sin(v.local.x * 0.5 - _Time.x * 1.6) + sin(v.local.z * 0.4 + _Time.x * 1.3);
                v.position += v.normal * (wave * 0.28);
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float edge = pow(1.0 - abs(dot(p.normal, p.view)), 2.5);
                vec4 tint = mix(_FresnelColorBottom, _FresnelColorTop, 0.5 + 0.5 * p.normal.y);
                float glint = pow(max(dot(p.normal, normalize(p.view + vec3(0.3, 0.9, 0.2))), 0.0), 60.0);
                s.emission = tint.rgb * tint.a * (0.05 + edge) + vec3(glint * 0.6);
            }
            """,
    };

    /// <summary>Lava glows where it is stirred, from the inner rim of a ring, 1 in the mesh's colour, to the outer one, 0.</summary>
    public static readonly Shader Shore = new("Maw shore")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float near = p.color.r;
                float turn = atan(p.local.z, p.local.x);
                float ripple = 0.5 + 0.5 * sin(near * 14.0 + _Time.x * 4.0 + sin(turn * 7.0 + _Time.x * 0.9) * 1.6);
                s.emission = _BaseColor.rgb * (near * near * near * (0.7 + 0.8 * ripple) + near * ripple * 0.18);
                s.fog = 0.4;
            }
            """,
    };

    /// <summary>Its breath over the open mouth: arms of light that turn and climb. Its progress is that of the gate below it.</summary>
    public static readonly Shader Whirl = new("Maw whirl")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One), ("_Progress", 0f)],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                float up = v.uv.y;
                v.position.xz += vec2(sin(_Time.x * 1.7 + up * 5.0), cos(_Time.x * 1.4 + up * 4.0)) * 7.0 * up * (1.0 - up) * 4.0;
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float open = 1.0 - abs(_Progress.x * 2.0 - 1.0);
                float turn = p.uv.x * 6.2831853;
                float broad = 0.5 + 0.5 * sin(turn * 3.0 + p.uv.y * 16.0 - _Time.x * 7.0);
                float fine = 0.5 + 0.5 * sin(turn * 8.0 + p.uv.y * 34.0 - _Time.x * 11.0);
                float ends = smoothstep(0.0, 0.12, p.uv.y) * smoothstep(1.0, 0.7, p.uv.y) * smoothstep(open, open - 0.25, p.uv.y * 0.75);
                float facing = abs(dot(p.normal, p.view));
                s.emission = (_BaseColor.rgb * broad * broad * 0.8 + _EmissionColor.rgb * pow(fine, 6.0) * 1.5) * (ends * open * (0.25 + 0.75 * facing));
                s.fog = 0.4;
            }
            """,
    };
}
