using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class PictureTests
{
    [Fact]
    public void A_texture_comes_back_from_its_file_as_it_was()
    {
        var texture = new Texture("Stripes", 2, 3, [.. Enumerable.Range(0, 24).Select(static i => (byte)(i % 4 == 3 ? 255 : i * 10))]);
        var found = Picture.Read(Picture.Write(texture))!;
        Assert.Equal((2, 3), (found.Width, found.Height));
        Assert.Equal(texture.Pixels, found.Pixels);
    }
}
