using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Where the world is drawn, in more light than a screen can show: with several samples a pixel, and then once more with
/// one, for what reads it.
/// </summary>
internal sealed class SceneTarget : IDisposable
{
    private const InternalFormat ColorFormat = InternalFormat.Rgba16f;
    private const InternalFormat DepthFormat = InternalFormat.DepthComponent24;

    private static readonly ValueName Source = "source";

    private readonly GpuDevice device;
    private readonly uint framebuffer;
    private readonly uint color;
    private readonly uint depth;
    private readonly uint readable;
    private readonly uint depthTexture;

    public SceneTarget(GpuDevice device, int width, int height, int samples)
    {
        this.device = device;
        Width = width;
        Height = height;
        Samples = samples;
        var gl = device.Gl;
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        color = AttachSamples(FramebufferAttachment.ColorAttachment0, ColorFormat);
        depth = AttachSamples(FramebufferAttachment.DepthAttachment, DepthFormat);
        readable = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, readable);
        Texture = AttachTexture(FramebufferAttachment.ColorAttachment0, ColorFormat);
        depthTexture = AttachTexture(FramebufferAttachment.DepthAttachment, DepthFormat);
        device.Provide(ValueNames.SceneDepth, TextureTarget.Texture2D, depthTexture);
    }

    ~SceneTarget() => Release();

    public int Width { get; }

    public int Height { get; }

    public int Samples { get; }

    /// <summary>The finished scene, one sample a pixel.</summary>
    public uint Texture { get; }

    public void Begin()
    {
        device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        device.Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Lets passes read the depth of what is drawn so far.</summary>
    public void PublishDepth()
    {
        var gl = device.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, readable);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
    }

    /// <summary>Puts the samples together into <see cref="Texture"/>.</summary>
    public void PublishColor(Frame frame, FullScreen screen, GpuProgram resolve)
    {
        device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, readable);
        GlState.Set(device.Gl, testsDepth: false, writesDepth: false, blends: false, Sides.Both);
        frame.Drawing.Globals.Set(ValueNames.Samples, Samples);
        resolve.Use(frame);
        resolve.Set(Source, color);
        screen.Draw(frame);
    }

    /// <summary>Frees it at once: a window that is being resized makes many, and they are large.</summary>
    public void Dispose()
    {
        Release();
        GC.SuppressFinalize(this);
    }

    private uint AttachSamples(FramebufferAttachment place, InternalFormat format)
    {
        var gl = device.Gl;
        uint made = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DMultisample, made);
        gl.TexImage2DMultisample(TextureTarget.Texture2DMultisample, (uint)Samples, format, (uint)Width, (uint)Height, true);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2DMultisample, made, 0);
        return made;
    }

    private uint AttachTexture(FramebufferAttachment place, InternalFormat format)
    {
        uint made = device.CreateTexture(Width, Height, format);
        device.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, made, 0);
        return made;
    }

    private void Release()
    {
        device.Discard(GpuThing.Framebuffer, framebuffer);
        device.Discard(GpuThing.Framebuffer, readable);
        device.Discard(GpuThing.Texture, color);
        device.Discard(GpuThing.Texture, depth);
        device.Discard(GpuThing.Texture, Texture);
        device.Discard(GpuThing.Texture, depthTexture);
    }
}
