using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// What those who draw need to know about the present picture. Programs get all of it by name, too: see
/// <see cref="ValueNames"/>.
/// </summary>
public sealed class Frame(GpuDevice device)
{
    public GpuDevice Device { get; } = device;

    public GL Gl => Device.Gl;

    public World World { get; internal set; } = null!;

    public Drawing Drawing => World.Drawing;

    /// <summary>None in a world without one; then only screen passes are drawn.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>Pixels across.</summary>
    public int Width { get; internal set; }

    /// <summary>Pixels from top to bottom.</summary>
    public int Height { get; internal set; }

    public Matrix4x4 View { get; internal set; }

    public Matrix4x4 Projection { get; internal set; }

    public Matrix4x4 ViewProjection { get; internal set; }

    public Vector3 CameraPosition { get; internal set; }

    internal int Calls { get; private set; }

    internal int Triangles { get; private set; }

    /// <summary>Tell every call to the driver that draws.</summary>
    public void Count(int triangles)
    {
        Calls++;
        Triangles += triangles;
    }

    internal void Begin(World world, int width, int height)
    {
        World = world;
        Width = width;
        Height = height;
        Calls = 0;
        Triangles = 0;
    }
}
