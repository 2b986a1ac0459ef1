/*
 * Holds a color texture and the framebuffer that draws into it. Begin directs drawing there, and
 * Enlarge copies the result to the window, after which the window is what is drawn into. It has no
 * depth, so it suits passes over the full screen.
 */
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>A finished picture that is not on the screen yet, mostly with fewer pixels than the window.</summary>
internal sealed class SmallPicture : IDisposable
{
    private readonly GpuDevice device;
    private readonly uint framebuffer;

    public SmallPicture(GpuDevice device, int width, int height)
    {
        this.device = device;
        Width = width;
        Height = height;
        var gl = device.Gl;
        Texture = device.CreateTexture(width, height, InternalFormat.Rgba8);
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
    }

    /// <summary>
    /// Only for a picture that nobody disposed of; Dispose suppresses it, so the names are not
    /// discarded twice.
    /// </summary>
    ~SmallPicture() => Release();

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    /// <summary>
    /// Clears nothing: what is drawn next must cover the whole picture, or old pixels remain.
    /// </summary>
    public void Begin()
    {
        device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        device.Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Fills the window with it.</summary>
    public void Enlarge(int width, int height)
    {
        var gl = device.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        // Linear filtering blends neighbouring pixels where the two sizes differ.
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    public void Dispose()
    {
        Release();
        GC.SuppressFinalize(this);
    }

    private void Release()
    {
        device.Discard(GpuThing.Framebuffer, framebuffer);
        device.Discard(GpuThing.Texture, Texture);
    }
}
