/*
 * Copies the picture being drawn into a framebuffer of its own, reads it back as floats and counts
 * the pixels that are not finite. Prepare makes the buffers at the first Draw, in the size of that
 * picture, so later ones must have the same size. Draw leaves the scene's framebuffer bound again
 * for whatever is drawn next.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Counts the pixels of the world that are endless or no number, before its glow is made of them.</summary>
internal sealed class BrokenPixels : IDrawPass
{
    private float[] light = [];
    private uint framebuffer;

    public DrawStage Stage => DrawStage.Front;

    /// <summary>Of the last picture.</summary>
    public int Count { get; private set; }

    public void Draw(Frame frame)
    {
        var (gl, width, height) = (frame.Gl, frame.Width, frame.Height);
        // Asked before Prepare, which binds another framebuffer.
        gl.GetInteger(GetPName.DrawFramebufferBinding, out int scene);
        if (light.Length == 0)
            Prepare(gl, width, height);
        // One broken sample of a pixel breaks their mean.
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, framebuffer);
        // Reads from whatever is bound for reading, and turns several samples of a pixel into one.
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgb, PixelType.Float, light.AsSpan());
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (uint)scene);
        Count = 0;
        // One sum tests all three channels: an endless or undefined one spoils it, and endless
        // values of opposite sign add up to no number.
        foreach (var pixel in MemoryMarshal.Cast<float, System.Numerics.Vector3>(light.AsSpan()))
            Count += float.IsFinite(pixel.X + pixel.Y + pixel.Z) ? 0 : 1;
    }

    private void Prepare(GL gl, int width, int height)
    {
        light = new float[width * height * 3];
        framebuffer = gl.GenFramebuffer();
        uint picture = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, picture);
        // Half floats can hold endless values and no number; a format of whole steps from 0 to 1
        // would lose them.
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba16f, (uint)width, (uint)height);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, framebuffer);
        gl.FramebufferRenderbuffer(FramebufferTarget.DrawFramebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, picture);
    }
}
