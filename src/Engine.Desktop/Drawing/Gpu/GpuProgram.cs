using System.Runtime.CompilerServices;
using System.Text;
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Code that the graphics card runs. Its uniforms are filled by name: from the world's global values and from the textures
/// that the <see cref="GpuDevice"/> provides. Whatever is only this program's is set through <see cref="Set(int, float)"/>.
/// </summary>
public sealed unsafe class GpuProgram
{
    private const int LongestName = 128;

    private readonly GpuDevice device;
    private readonly GL gl;
    private readonly uint program;
    private readonly List<Uniform> uniforms = [];
    private readonly List<Sampler> samplers = [];
    private ValueBlock? lastGlobals;
    private int lastVersion;

    public GpuProgram(GpuDevice device, string name, string vertex, string fragment)
    {
        this.device = device;
        gl = device.Gl;
        program = gl.CreateProgram();
        uint vertexPart = Compile(ShaderType.VertexShader, name, vertex);
        uint fragmentPart = Compile(ShaderType.FragmentShader, name, fragment);
        gl.AttachShader(program, vertexPart);
        gl.AttachShader(program, fragmentPart);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new ShaderFault($"Shader {name} does not link: {gl.GetProgramInfoLog(program)}");
        gl.DeleteShader(vertexPart);
        gl.DeleteShader(fragmentPart);
        FindUniforms();
    }

    ~GpuProgram() => device.Discard(GpuThing.Program, program);

    /// <summary>Where a uniform of this program's own is; -1, which is harmless to set, when the code does not use it.</summary>
    public int Find(string uniform) => gl.GetUniformLocation(program, uniform);

    /// <summary>Whether the code makes use of that value of each vertex.</summary>
    public bool Reads(string attribute) => gl.GetAttribLocation(program, attribute) >= 0;

    /// <summary>Makes it the one that draws, with all values by name up to date.</summary>
    public void Use(Frame frame)
    {
        gl.UseProgram(program);
        var globals = frame.Drawing.Globals;
        if (globals != lastGlobals || globals.Version != lastVersion)
            Upload(globals);
        foreach (var sampler in samplers)
        {
            if (sampler.Name.Equals(ValueNames.SceneDepth))
                frame.PublishDepth();
            if (device.TryGetTexture(sampler.Name.Index, out var texture))
                Bind(sampler.Unit, texture.Target, texture.Name);
            else if (sampler.Target == TextureTarget.Texture2D)
                Bind(sampler.Unit, globals.Texture(sampler.Name) ?? Texture.White);
        }
    }

    /// <summary>Gives one of the program's samplers a picture of the game's.</summary>
    public void Set(ValueName sampler, Texture texture)
    {
        foreach (var known in samplers)
        {
            if (known.Name.Equals(sampler))
                Bind(known.Unit, texture);
        }
    }

    /// <summary>Gives one of the program's samplers a texture of the driver's.</summary>
    public void Set(ValueName sampler, uint texture)
    {
        foreach (var known in samplers)
        {
            if (known.Name.Equals(sampler))
                Bind(known.Unit, known.Target, texture);
        }
    }

    public void Set(int uniform, int value) => gl.Uniform1(uniform, value);

    public void Set(int uniform, float value) => gl.Uniform1(uniform, value);

    public void Set(int uniform, Vector2 value) => gl.Uniform2(uniform, value);

    public void Set(int uniform, Vector3 value) => gl.Uniform3(uniform, value);

    public void Set(int uniform, Vector4 value) => gl.Uniform4(uniform, value);

    public void Set(int uniform, in Matrix4x4 value) =>
        gl.UniformMatrix4(uniform, 1, false, (float*)Unsafe.AsPointer(ref Unsafe.AsRef(in value)));

    public void Set(int uniform, ReadOnlySpan<Matrix4x4> values)
    {
        fixed (Matrix4x4* first = values)
            gl.UniformMatrix4(uniform, (uint)values.Length, false, (float*)first);
    }

    private void Bind(int unit, Texture texture)
    {
        // A texture that is used for the first time is made in the unit that is active.
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        Bind(unit, TextureTarget.Texture2D, GpuTexture.Of(device, texture).Name);
    }

    private void Bind(int unit, TextureTarget target, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(target, texture);
    }

    private void Upload(ValueBlock globals)
    {
        lastGlobals = globals;
        lastVersion = globals.Version;
        Span<Vector4> rows = stackalloc Vector4[4];
        foreach (var uniform in uniforms)
        {
            for (int i = 0; i < uniform.Rows; i++)
                globals.TryGet(uniform.Name, i, out rows[i]);
            switch (uniform.Type)
            {
                case UniformType.Float: gl.Uniform1(uniform.Location, rows[0].X); break;
                case UniformType.FloatVec2: gl.Uniform2(uniform.Location, rows[0].X, rows[0].Y); break;
                case UniformType.FloatVec3: gl.Uniform3(uniform.Location, rows[0].X, rows[0].Y, rows[0].Z); break;
                case UniformType.FloatVec4: gl.Uniform4(uniform.Location, rows[0]); break;
                case UniformType.FloatMat4:
                    fixed (Vector4* first = rows)
                        gl.UniformMatrix4(uniform.Location, 1, false, (float*)first);
                    break;
            }
        }
    }

    // Names with a leading underscore are filled by name; the others belong to whoever wrote the program.
    private void FindUniforms()
    {
        gl.UseProgram(program);
        int count = gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms);
        byte* text = stackalloc byte[LongestName];
        for (uint i = 0; i < count; i++)
        {
            uint length;
            int size;
            UniformType type;
            gl.GetActiveUniform(program, i, LongestName, &length, &size, &type, text);
            string name = Encoding.ASCII.GetString(text, (int)length);
            int location = gl.GetUniformLocation(program, name);
            if (TargetOf(type) is { } target)
            {
                gl.Uniform1(location, samplers.Count);
                samplers.Add(new Sampler(name, samplers.Count, target));
            }
            else if (name.StartsWith('_'))
            {
                uniforms.Add(new Uniform(name, location, type, type == UniformType.FloatMat4 ? 4 : 1));
            }
        }
    }

    private static TextureTarget? TargetOf(UniformType type) => type switch
    {
        UniformType.Sampler2D or UniformType.Sampler2DShadow => TextureTarget.Texture2D,
        UniformType.Sampler2DMultisample => TextureTarget.Texture2DMultisample,
        UniformType.Sampler2DArray => TextureTarget.Texture2DArray,
        UniformType.SamplerBuffer => TextureTarget.TextureBuffer,
        _ => null,
    };

    private uint Compile(ShaderType type, string name, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0)
            return shader;
        throw new ShaderFault($"Shader {name} does not compile: {gl.GetShaderInfoLog(shader)}");
    }

    private readonly record struct Uniform(ValueName Name, int Location, UniformType Type, int Rows);

    private readonly record struct Sampler(ValueName Name, int Unit, TextureTarget Target);
}
