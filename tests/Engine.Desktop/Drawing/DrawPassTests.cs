using Silk.NET.OpenGL;
using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class DrawPassTests
{
    [Fact]
    public void A_pass_draws_over_the_finished_picture_with_global_values_by_name()
    {
        using var window = OffscreenWindow.Open(64, 64);
        using var world = new World();
        using var renderer = new Renderer(window.Gl);
        renderer.Add(new HalfScreen(renderer.Device));
        world.Drawing.Globals.Set("_Tint", new Vector4(0, 1, 0, 1));
        renderer.Draw(world, 64, 64);
        var pixels = new byte[64 * 64 * 4];
        window.Gl.ReadPixels<byte>(0, 0, 64, 64, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        Assert.Equal([0, 255, 0], pixels[..3]);
        Assert.Equal([0, 0, 0], pixels[^4..^1]);
    }

    /// <summary>Covers the lower left half of the picture.</summary>
    private sealed class HalfScreen(GpuDevice device) : IDrawPass
    {
        private readonly VertexStream<Vector2> corners = new(device, perInstance: false, 2);
        private readonly GpuProgram program = new(
            device,
            "half screen",
            "#version 330 core\nlayout(location = 0) in vec2 place; void main() { gl_Position = vec4(place, 0, 1); }",
            "#version 330 core\nuniform vec4 _Tint; out vec4 color; void main() { color = _Tint; }");

        public DrawStage Stage => DrawStage.Screen;

        public void Draw(Frame frame)
        {
            program.Use(frame);
            corners.Draw(frame, [new Vector2(-1, 1), new Vector2(1, -1), new Vector2(-1, -1)]);
        }
    }
}
