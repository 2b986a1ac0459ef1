using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Where the world is drawn, in more light than a screen can show. With several samples a pixel they are put together
/// afterwards, for what reads it; a single one is read as it is.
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
    private bool isDepthCopied;

    public SceneTarget(GpuDevice device, int width, int height, int samples)
    {
        this.device = device;
        Width = width;
        Height = height;
        Samples = samples;
        var gl = device.Gl;
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        color = Attach(FramebufferAttachment.ColorAttachment0, ColorFormat);
        depth = Attach(FramebufferAttachment.DepthAttachment, DepthFormat);
        readable = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, readable);
        if (HasSamples)
        {
            Texture = AttachTexture(FramebufferAttachment.ColorAttachment0, ColorFormat);
            depthTexture = AttachTexture(FramebufferAttachment.DepthAttachment, DepthFormat);
        }
        else
        {
            (Texture, depthTexture) = (color, depth);
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, color, 0);
        }
        device.Provide(ValueNames.SceneDepth, TextureTarget.Texture2D, depthTexture);
    }

    ~SceneTarget() => Release();

    public int Width { get; }

    public int Height { get; }

    public int Samples { get; }

    private bool HasSamples => Samples > 1;

    /// <summary>The finished scene, one sample a pixel.</summary>
    public uint Texture { get; }

    /// <summary>Makes it empty and draws into it.</summary>
    public void Begin()
    {
        isDepthCopied = false;
        Bind();
        GlState.Set(device.Gl, testsDepth: true, writesDepth: true, blends: false, Sides.Both);
        device.Gl.ClearColor(0, 0, 0, 1);
        device.Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Draws into it with all that is there.</summary>
    public void Bind()
    {
        device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        device.Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>
    /// Lets a pass read the depth of what is drawn so far. A single sample is read where it lies, and so nothing is hidden
    /// from the pass until the next <see cref="Bind"/>: a copy would make drivers without a graphics card wait for all before it.
    /// </summary>
    public void PublishDepth()
    {
        if (!HasSamples)
            device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, readable);
        else if (!isDepthCopied)
            CopyDepth();
    }

    private void CopyDepth()
    {
        isDepthCopied = true;
        var gl = device.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, readable);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
    }

    /// <summary>Puts the samples together into <see cref="Texture"/>.</summary>
    public void PublishColor(Frame frame, FullScreen screen, GpuProgram resolve)
    {
        if (!HasSamples)
            return;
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

    private uint Attach(FramebufferAttachment place, InternalFormat format)
    {
        if (!HasSamples)
            return AttachTexture(place, format);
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
        if (!HasSamples)
            return;
        device.Discard(GpuThing.Texture, Texture);
        device.Discard(GpuThing.Texture, depthTexture);
    }
}
