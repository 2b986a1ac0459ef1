using Silk.NET.OpenGL;
using Vorax.Engine.Desktop;

namespace Vorax.Tests;

/// <summary>A small world with a camera at the origin that looks ahead, and what its picture shows.</summary>
public sealed class Shot : IDisposable
{
    private readonly int size;
    private readonly Window window;
    private readonly Renderer renderer;
    private readonly byte[] pixels;

    public Shot(Pace? pace = null, int size = 101)
    {
        this.size = size;
        window = OffscreenWindow.Open(size, size);
        pixels = new byte[size * size * 4];
        renderer = new Renderer(window.Gl) { Pace = pace };
        var camera = World.Create("Camera").Add<Camera>();
        camera.FieldOfView = 90;
        World.Drawing.Sky = null;
        World.Drawing.Screen.Vignette = 0;
        World.Drawing.Screen.Bloom = 0;
        var air = World.Drawing.Atmosphere;
        air.FogStart = 1e6f;
        air.FogEnd = 2e6f;
        air.GroundFogDensity = 0;
        air.AmbientTop = air.AmbientBottom = Color.White * 0.2f;
        air.Rim = air.FogLight = Color.Black;
    }

    public World World { get; } = new();

    public static Mesh Box { get; } = new MeshBuilder().Box(Vector3.Zero, Vector3.One).Build("Box");

    public static Material Paint(string color) => new(Shaders.Unlit) { Color = Color.Hex(color) };

    public MeshRenderer Put(Material material, Vector3 place, float scale = 1)
    {
        var made = World.Create("Box");
        made.Position = place;
        made.LocalScale = new Vector3(scale);
        return made.Add<MeshRenderer>().Show(Box, material);
    }

    public Shot Take()
    {
        World.Frame(0.01f);
        renderer.Draw(World, size, size);
        Assert.Equal(GLEnum.NoError, window.Gl.GetError());
        window.Gl.ReadPixels<byte>(0, 0, (uint)size, (uint)size, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return this;
    }

    /// <summary>The colour at a place of the picture, (-1, -1) at the lower left.</summary>
    public (int R, int G, int B) At(float x, float y)
    {
        int column = (int)((x + 1) / 2 * (size - 1));
        int row = (int)((y + 1) / 2 * (size - 1));
        var pixel = pixels.AsSpan((row * size + column) * 4);
        return (pixel[0], pixel[1], pixel[2]);
    }

    public void Dispose()
    {
        renderer.Dispose();
        World.Dispose();
        window.Dispose();
    }
}
