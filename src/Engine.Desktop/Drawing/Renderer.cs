using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Makes the picture of a world.</summary>
public sealed class Renderer : IDisposable
{
    private readonly List<IDrawPass> passes = [];
    private readonly Frame frame;

    public Renderer(GL gl)
    {
        Device = new GpuDevice(gl);
        frame = new Frame(Device);
    }

    public GpuDevice Device { get; }

    /// <summary>Adds a pass behind those of the same stage.</summary>
    public void Add(IDrawPass pass) => passes.Add(pass);

    /// <summary>Draws into the window's own picture, ready to be shown or saved.</summary>
    public void Draw(World world, int width, int height)
    {
        Device.CollectGarbage();
        world.Drawing.Aspect = (float)width / height;
        frame.Begin(world, width, height);
        var gl = Device.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        DrawPasses(DrawStage.Screen);
    }

    public void Dispose()
    {
        foreach (var pass in passes)
            pass.Dispose();
    }

    private void DrawPasses(DrawStage stage)
    {
        foreach (var pass in passes)
        {
            if (pass.Stage != stage)
                continue;
            GlState.ForPass(Device.Gl, testsDepth: stage == DrawStage.World);
            pass.Draw(frame);
        }
    }
}
