/*
 * Keeps a depth texture of the world as seen along the sunlight, around a point ahead of the
 * camera. Aim comes first for each picture: it picks the size and computes the view that ToTexture
 * and Reaches rely on. The casters are then drawn between Begin and End.
 */
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>What the sun sees of the surroundings of the camera.</summary>
internal sealed class ShadowMap
{
    private const int FinestSize = 2048;
    private const int CoarseSize = 1024;

    // Metres around the camera that have shadows; the middle lies ahead of it.
    private const float Reach = 180;
    /// <summary>
    /// For a camera that looks across the light, shadows go from 70 metres behind it to 290 ahead.
    /// </summary>
    private const float Ahead = 110;
    private const float Depth = 700;

    private readonly GpuDevice device;
    private readonly uint framebuffer;
    private uint texture;
    private int size;
    /// <summary>
    /// In the sun's own axes, not the world's; right and up are those axes in the world.
    /// </summary>
    private Vector3 middle;
    private Quaternion toSun;
    private Vector3 right;
    private Vector3 up;

    public ShadowMap(GpuDevice device)
    {
        this.device = device;
        framebuffer = device.Gl.GenFramebuffer();
        Resize(CoarseSize);
    }

    /// <summary>
    /// Finalizers run on a thread of their own, without the OpenGL context, so the names go to the
    /// device.
    /// </summary>
    ~ShadowMap()
    {
        device.Discard(GpuThing.Texture, texture);
        device.Discard(GpuThing.Framebuffer, framebuffer);
    }

    /// <summary>For a picture without shadows.</summary>
    public static Matrix4x4 Nowhere => Matrix4x4.CreateScale(0) * Matrix4x4.CreateTranslation(2, 2, 2);

    public Matrix4x4 ViewProjection { get; private set; }

    /// <summary>The way that the light goes.</summary>
    public Vector3 Sunlight { get; private set; }

    /// <summary>From the world to places on the texture and depths, all from 0 to 1.</summary>
    public Matrix4x4 ToTexture => ViewProjection * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);

    public void Aim(Camera camera, Vector3 sunlight, bool isFine)
    {
        Resize(isFine ? FinestSize : CoarseSize);
        // A nearly vertical light would be parallel to the usual up, which leaves the turn
        // undefined. The limit expects a direction of length 1.
        var turn = Maths.LookRotation(sunlight, MathF.Abs(sunlight.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        Sunlight = sunlight;
        toSun = Quaternion.Conjugate(turn);
        right = Vector3.Transform(Vector3.UnitX, turn);
        up = Vector3.Transform(Vector3.UnitY, turn);
        middle = Vector3.Transform(camera.Position + camera.Object.Forward * Ahead, toSun);
        // Moving by whole pixels of the texture keeps the edges of shadows from crawling.
        float pixel = 2 * Reach / size;
        // At 2048 a pixel is 360 / 2048, about 0.176 metres, so 10.1 becomes 57 pixels, about
        // 10.02. Depth needs no rounding, as it does not move the edges.
        middle.X = MathF.Round(middle.X / pixel) * pixel;
        middle.Y = MathF.Round(middle.Y / pixel) * pixel;
        ViewProjection = Matrix4x4.CreateFromQuaternion(toSun)
            * Matrix4x4.CreateTranslation(-middle)
            * Matrix4x4.CreateScale(1 / Reach, 1 / Reach, 1 / Depth);
    }

    /// <summary>
    /// Compares along each of the sun's axes: 200 metres to the side still counts for a box that
    /// reaches 30 that way, as 200 &lt; 210. Depth takes the coarser Radius.
    /// </summary>
    public bool Reaches(in PlacedBox box)
    {
        var away = Vector3.Abs(Vector3.Transform(box.Center, toSun) - middle);
        return away.X < Reach + box.ReachAlong(right) && away.Y < Reach + box.ReachAlong(up) && away.Z < Depth + box.Radius;
    }

    public void Begin()
    {
        var gl = device.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        GlState.Set(gl, testsDepth: true, writesDepth: true, blends: false, Sides.Front);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        // Pushes the stored depths away from the sun, so that lit surfaces do not shade
        // themselves. End must follow, or later meshes are pushed too.
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(2, 4);
    }

    public void End() => device.Gl.Disable(EnableCap.PolygonOffsetFill);

    /// <summary>
    /// The size is 0 at first, so the constructor's call makes a texture. A new texture has a new
    /// name and must be attached and provided again.
    /// </summary>
    private void Resize(int wanted)
    {
        if (size == wanted)
            return;
        size = wanted;
        device.Discard(GpuThing.Texture, texture);
        var gl = device.Gl;
        texture = device.CreateTexture(size, size, InternalFormat.DepthComponent24);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        // There is no color attachment to draw to or read from.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
        device.Provide("_ShadowMap", TextureTarget.Texture2D, texture);
    }
}
