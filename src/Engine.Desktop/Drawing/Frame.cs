using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// What those who draw need to know about the present picture. Programs get all of it by name, too: see
/// <see cref="ValueNames"/>.
/// </summary>
public sealed class Frame(GpuDevice device)
{
    private const float FinestHeight = 2160;

    private readonly StrongestGlows glows = new();

    public GpuDevice Device { get; } = device;

    public GL Gl => Device.Gl;

    public World World { get; internal set; } = null!;

    public Drawing Drawing => World.Drawing;

    /// <summary>None in a world without one; then only screen passes are drawn.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>Pixels across, of what is being drawn: the world may have fewer than the window.</summary>
    public int Width { get; private set; }

    /// <summary>Pixels from top to bottom.</summary>
    public int Height { get; private set; }

    /// <summary>Colours arrive on the screen as they are; until then they are light.</summary>
    public bool IsFinished { get; internal set; }

    public Matrix4x4 View { get; internal set; }

    public Matrix4x4 Projection { get; internal set; }

    public Matrix4x4 ViewProjection { get; internal set; }

    public Vector3 CameraPosition { get; internal set; }

    /// <summary>Set once everything solid is drawn.</summary>
    internal SceneTarget? SolidScene { get; set; }

    internal int Calls { get; private set; }

    internal int Triangles { get; private set; }

    /// <summary>Tell every call to the driver that draws.</summary>
    public void Count(int triangles)
    {
        Calls++;
        Triangles += triangles;
    }

    /// <summary>Makes the depth ready for those who read it; in many pictures nobody does.</summary>
    internal void PublishDepth() => SolidScene?.PublishDepth();

    internal void Begin(World world, int width, int height)
    {
        World = world;
        IsFinished = false;
        Calls = 0;
        Triangles = 0;
        Resize(width, height);
        Drawing.Globals.Set(ValueNames.SoftensFlashes, Drawing.Screen.SoftensFlashes ? 1 : 0);
        Drawing.Globals.Set(ValueNames.Time, new Vector4(world.Clock.TimeSinceSceneLoad, world.Clock.UnscaledTimeSinceSceneLoad, 0, 0));
        Camera = Drawing.MainCamera;
        if (Camera is not null)
            LookThrough(Camera);
    }

    internal void Resize(int width, int height)
    {
        Width = width;
        Height = height;
        Drawing.Globals.Set(ValueNames.ScreenSize, new Vector4(width, height, 1f / width, 1f / height));
    }

    /// <summary>Draws from somewhere else than the camera until told otherwise.</summary>
    internal void Look(in Matrix4x4 viewProjection) => Drawing.Globals.Set(ValueNames.ViewProjection, viewProjection);

    /// <summary>Makes the light of the scene known to all programs.</summary>
    internal void Publish(in Matrix4x4 shadows)
    {
        var globals = Drawing.Globals;
        var sun = Drawing.Sun;
        globals.Set(ValueNames.SunDirection, sun is null ? Vector3.Zero : -sun.Direction);
        globals.Set(ValueNames.SunColor, sun?.Color ?? Color.Black);
        globals.Set(ValueNames.ShadowMatrix, shadows);
        glows.Choose(Drawing.Lights, CameraPosition);
        globals.Set(ValueNames.GlowCount, glows.Count);
        globals.Set(ValueNames.GlowPlaces, glows.Places);
        globals.Set(ValueNames.GlowColors, glows.Colors);
    }

    private void LookThrough(Camera camera)
    {
        View = camera.View;
        Projection = camera.Projection;
        ViewProjection = View * Projection;
        CameraPosition = camera.Position;
        var globals = Drawing.Globals;
        globals.Set(ValueNames.View, View);
        globals.Set(ValueNames.Projection, Projection);
        globals.Set(ValueNames.ViewProjection, ViewProjection);
        globals.Set(ValueNames.CameraPosition, CameraPosition);
        globals.Set(ValueNames.DepthRange, new Vector4(camera.Near, camera.Far, 0, 0));
        globals.Set(ValueNames.PixelSize, 2 / Projection.M22 / FinestHeight);
    }
}
