using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>The glow around bright things: the scene is made smaller and smaller, then put together again.</summary>
internal sealed class Bloom
{
    private const int Levels = 5;
    private const float Threshold = 0.9f;

    // How much of the wider halo goes into the narrower one.
    private const float WiderShare = 0.8f;

    private static readonly ValueName Source = "source";

    private readonly GpuDevice device;
    private readonly FullScreen screen;
    private readonly GpuProgram shrink;
    private readonly GpuProgram spread;
    private readonly int shrinkTexelAt;
    private readonly int thresholdAt;
    private readonly int spreadTexelAt;
    private readonly int shareAt;
    private readonly Level[] levels = new Level[Levels];

    public Bloom(GpuDevice device, FullScreen screen)
    {
        this.device = device;
        this.screen = screen;
        shrink = screen.Load("shrink.frag");
        spread = screen.Load("spread.frag");
        shrinkTexelAt = shrink.Find("texel");
        thresholdAt = shrink.Find("threshold");
        spreadTexelAt = spread.Find("texel");
        shareAt = spread.Find("share");
    }

    public uint Texture => levels[0].Texture;

    public void Resize(int width, int height)
    {
        for (int i = 0; i < Levels; i++)
        {
            width = Math.Max(width / 2, 1);
            height = Math.Max(height / 2, 1);
            levels[i]?.Dispose();
            levels[i] = new Level(device, width, height);
        }
    }

    public void Draw(Frame frame, uint scene)
    {
        GlState.Set(device.Gl, testsDepth: false, writesDepth: false, blends: false, Sides.Both);
        uint source = scene;
        var texel = new Vector2(1f / frame.Width, 1f / frame.Height);
        for (int i = 0; i < Levels; i++)
        {
            levels[i].Begin();
            shrink.Use(frame);
            shrink.Set(Source, source);
            shrink.Set(shrinkTexelAt, texel);
            shrink.Set(thresholdAt, i == 0 ? Threshold : 0);
            screen.Draw(frame);
            source = levels[i].Texture;
            texel = levels[i].Texel;
        }
        GlState.Set(device.Gl, testsDepth: false, writesDepth: false, blends: true, Sides.Both);
        device.Gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
        for (int i = Levels - 1; i > 0; i--)
        {
            levels[i - 1].Begin();
            spread.Use(frame);
            spread.Set(Source, levels[i].Texture);
            spread.Set(spreadTexelAt, levels[i].Texel);
            spread.Set(shareAt, WiderShare);
            screen.Draw(frame);
        }
    }

    private sealed class Level : IDisposable
    {
        private readonly GpuDevice device;
        private readonly int width;
        private readonly int height;
        private readonly uint framebuffer;

        public Level(GpuDevice device, int width, int height)
        {
            this.device = device;
            this.width = width;
            this.height = height;
            var gl = device.Gl;
            Texture = device.CreateTexture(width, height, InternalFormat.R11fG11fB10f);
            framebuffer = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
        }

        ~Level() => Release();

        public void Dispose()
        {
            Release();
            GC.SuppressFinalize(this);
        }

        public uint Texture { get; }

        public Vector2 Texel => new(1f / width, 1f / height);

        public void Begin()
        {
            device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
            device.Gl.Viewport(0, 0, (uint)width, (uint)height);
        }

        private void Release()
        {
            device.Discard(GpuThing.Texture, Texture);
            device.Discard(GpuThing.Framebuffer, framebuffer);
        }
    }
}
