using Silk.NET.OpenGL;
using SkiaSharp;
using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class PictureTests
{
    [Fact]
    public void A_picture_needs_no_display_and_stands_upright()
    {
        using var window = OffscreenWindow.Open(301, 180);
        var gl = window.Gl;
        gl.ClearColor(0, 0, 1, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(0, 90, 100, 90);
        gl.ClearColor(1, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        string path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");
        try
        {
            Picture.Save(window, path);
            using var seen = SKBitmap.Decode(path);
            Assert.Equal((301, 180), (seen.Width, seen.Height));
            Assert.Equal(SKColors.Red, seen.GetPixel(2, 2));
            Assert.Equal(SKColors.Blue, seen.GetPixel(298, 2));
            Assert.Equal(SKColors.Blue, seen.GetPixel(2, 177));
        }
        finally
        {
            File.Delete(path);
        }
    }
}
