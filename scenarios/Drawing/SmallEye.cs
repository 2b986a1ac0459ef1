using Silk.NET.OpenGL;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Draws a world off screen while a scenario measures, and hands over what can be seen as colours of the screen.</summary>
internal sealed class SmallEye(int width, int height) : IDisposable
{
    private const int BytesPerPixel = 4;

    private readonly byte[] bytes = new byte[width * height * BytesPerPixel];
    private Window? window;
    private Renderer? renderer;

    public int Width => width;

    public int Height => height;

    /// <summary>The present frame, from the lower left on, each part from 0 to 1.</summary>
    public void Look(World world, Vector3[] pixels)
    {
        // Not before: to list the scenarios one of each is made, and none of them may open a window for that.
        window ??= new Window(new WindowOptions { Width = width, Height = height, IsOffscreen = true });
        renderer ??= new Renderer(window.Gl);
        renderer.Draw(world, width, height);
        window.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        window.Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        window.Gl.ReadPixels<byte>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, bytes);
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = new Vector3(bytes[i * BytesPerPixel], bytes[i * BytesPerPixel + 1], bytes[i * BytesPerPixel + 2]) / byte.MaxValue;
    }

    public Vector3[] NewPicture() => new Vector3[width * height];

    public void Dispose()
    {
        renderer?.Dispose();
        window?.Dispose();
    }
}
