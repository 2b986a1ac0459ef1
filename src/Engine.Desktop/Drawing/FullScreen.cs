using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Runs a program on every pixel of the target.</summary>
internal sealed class FullScreen
{
    private readonly GpuDevice device;
    private readonly uint array;

    public FullScreen(GpuDevice device)
    {
        this.device = device;
        array = device.Gl.GenVertexArray();
    }

    ~FullScreen() => device.Discard(GpuThing.VertexArray, array);

    /// <param name="fragment">The file.</param>
    /// <param name="form">Constants that stand in place of its line <c>#include form</c>.</param>
    public GpuProgram Load(string fragment, string form = "") =>
        new(device, fragment, ShaderText.Read("fullscreen.vert"), ShaderText.Read(fragment).Replace("#include form", form));

    public void Draw(Frame frame)
    {
        device.Gl.BindVertexArray(array);
        device.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        frame.Count(triangles: 1);
    }
}
