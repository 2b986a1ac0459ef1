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

    public GpuProgram Load(string fragment) => new(device, fragment, ShaderText.Read("fullscreen.vert"), ShaderText.Read(fragment));

    public void Draw(Frame frame)
    {
        device.Gl.BindVertexArray(array);
        device.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        frame.Count(triangles: 1);
    }
}
