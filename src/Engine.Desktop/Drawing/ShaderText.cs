/*
 * Builds the GLSL text of a shader by replacing the "#include" markers in templates that are
 * embedded in the assembly. VertexOf fetches a record's values and hands them on flat; FragmentOf
 * declares the same names and types to receive them, so the two must change together.
 */
using System.Text;

namespace Vorax.Engine.Desktop;

/// <summary>Puts the code of a <see cref="Shader"/> into the frame that all meshes share.</summary>
internal static class ShaderText
{
    /// <summary>
    /// Static fields are set from top to bottom, so Common must stand above the templates that
    /// begin with it. A missing resource makes the first use of this class fail.
    /// </summary>
    private static readonly string Common = Read("common.glsl");
    private static readonly string MeshVertex = Common + Read("mesh.vert");
    private static readonly string Spine = Read("spine.glsl");
    private static readonly string MeshFragment = Common + Read("mesh.frag");

    public const string NoFragment = "#version 330 core\nvoid main() {}\n";

    public static string Read(string file)
    {
        using var stream = typeof(ShaderText).Assembly.GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"The program lacks its shader {file}.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    public static string VertexOf(Shader shader)
    {
        var declared = new StringBuilder();
        var fetched = new StringBuilder();
        // Values begin at texel 3 of a record and follow in the order of shader.Values, which the
        // records must share. A vector and then a matrix take texel 3 and texels 4 to 7.
        int texel = 3;
        foreach (var value in shader.Values)
        {
            string type = value.IsMatrix ? "mat4" : "vec4";
            declared.Append($"flat out {type} {value.Name};\n");
            fetched.Append(value.IsMatrix
                ? $"{value.Name} = mat4({Fetch(texel)}, {Fetch(texel + 1)}, {Fetch(texel + 2)}, {Fetch(texel + 3)});\n"
                : $"{value.Name} = {Fetch(texel)};\n");
            texel += value.Rows;
        }
        return MeshVertex
            .Replace("#include values", declared.ToString())
            .Replace("#include body", (shader.IsBent ? Spine : "") + Numbered(shader.Vertex))
            .Replace("#include fetch", fetched.ToString())
            .Replace("#include vertex", (shader.IsBent ? "followSpine(v);" : "") + (shader.Vertex is null ? "" : "vertex(v);"));
    }

    public static string FragmentOf(Shader shader, bool isOnScreen = false)
    {
        var declared = new StringBuilder();
        foreach (var value in shader.Values)
            declared.Append($"flat in {(value.IsMatrix ? "mat4" : "vec4")} {value.Name};\n");
        foreach (var texture in shader.Textures)
            declared.Append($"uniform sampler2D {texture};\n");
        return MeshFragment
            .Replace("#include values", declared.ToString())
            .Replace("#include body", Numbered(shader.Surface ?? "void surface(in Point p, inout Surface s) {}"))
            .Replace("#include shade", Shade(shader, isOnScreen));
    }

    // Faults then name the line as it is counted in the shader's own text.
    private static string Numbered(string? text) => $"#line 1\n{text}";

    private static string Fetch(int texel) => $"texelFetch(_Instances, record + {texel})";

    private static string Shade(Shader shader, bool isOnScreen)
    {
        string text = shader.IsLit
            ? "vec3 seen = mix(light(p, s), s.overlay.rgb, s.overlay.a) + s.emission;\n"
            : "vec3 seen = mix(s.emission, s.overlay.rgb, s.overlay.a);\n";
        // If fog lets 0.8 through and adds 0.1, an additive 0.5 becomes 0.5 - 0.1 = 0.4, and black
        // stays 0.
        if (shader.HasFog)
        {
            // What only adds light must not add the fog's own.
            text += shader.Blend == Blend.Additive
                ? "seen = throughFog(seen, position, s.fog) - throughFog(vec3(0.0), position, s.fog);\n"
                : "seen = throughFog(seen, position, s.fog);\n";
        }
        // No finish follows on the screen, so the color is clamped and encoded here: 0.5 becomes
        // about 0.73.
        if (isOnScreen)
            text += "seen = pow(clamp(seen, 0.0, 1.0), vec3(1.0 / 2.2));\ns.accent = 0.0;\n";
        // The switch binds tighter than the plus. GlState hears only whether to blend, so Alpha
        // and Additive differ just in the alpha written here; both colors are already multiplied
        // by s.alpha.
        return text + shader.Blend switch
        {
            Blend.Alpha => "result = vec4(seen * s.alpha, s.alpha);",
            Blend.Additive => "result = vec4(seen * s.alpha, 0.0);",
            _ => "result = vec4(seen, 1.0 - s.accent);",
        };
    }
}
