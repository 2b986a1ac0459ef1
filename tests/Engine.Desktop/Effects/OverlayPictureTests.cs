using Silk.NET.OpenGL;
using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class OverlayPictureTests
{
    private const int Width = 192;
    private const int Height = 108;

    [Fact]
    public void Forms_and_letters_stand_upright_where_the_canvas_says()
    {
        using var window = OffscreenWindow.Open(Width, Height);
        using var world = new World();
        using var renderer = new Renderer(window.Gl);
        var canvas = world.Overlay.Hud;
        canvas.Box(new Rect(0, 0, 100, 100), Color.White);
        canvas.Text("L", new Vector2(500, 900), new TextStyle(800) { Weight = TextWeight.Bold });
        renderer.Draw(world, Width, Height);
        Assert.Equal(255, At(window, 5, 5));
        Assert.Equal(0, At(window, 15, 5));
        Assert.Equal(255, At(window, 61, 40));
        Assert.Equal(255, At(window, 75, 85));
        Assert.Equal(0, At(window, 75, 40));
    }

    [Fact]
    public void A_space_that_holds_a_line_together_shows_nothing()
    {
        using var window = OffscreenWindow.Open(Width, Height);
        using var world = new World();
        using var renderer = new Renderer(window.Gl);
        world.Overlay.Hud.Text("\u00A0\u202F", new Vector2(200, 600), new TextStyle(800) { Weight = TextWeight.Heavy });
        renderer.Draw(world, Width, Height);
        for (int i = 0; i < Width * Height; i++)
            Assert.Equal(0, At(window, i % Width, i / Width));
    }

    // From the upper left, as on the canvas.
    private static byte At(Window window, int x, int y)
    {
        Span<byte> pixel = stackalloc byte[4];
        window.Gl.ReadPixels(x, Height - 1 - y, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixel);
        return pixel[0];
    }
}
