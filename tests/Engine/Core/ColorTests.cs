namespace Vorax.Tests;

public class ColorTests
{
    [Theory]
    [InlineData("#FF0000", 0, 1, 1)]
    [InlineData("#00ff00", 1 / 3f, 1, 1)]
    [InlineData("0000FF80", 2 / 3f, 1, 1)]
    [InlineData("#FF00FF", 5 / 6f, 1, 1)]
    [InlineData("#FFFFFF", 0, 0, 1)]
    [InlineData("#000000", 0, 0, 0)]
    public void HueSaturationAndValueGoThereAndBack(string text, float hue, float saturation, float value)
    {
        var color = Color.Hex(text);
        var hsv = color.ToHsv();
        Assert.Equal((hue, saturation, value), (hsv.Hue, hsv.Saturation, hsv.Value));
        var back = Color.FromHsv(hsv.Hue, hsv.Saturation, hsv.Value, color.A);
        Assert.True(((System.Numerics.Vector4)back - color).Length() < 1e-5f, $"{color} came back as {back}");
    }

    [Theory]
    [InlineData("")]
    [InlineData("#12345")]
    [InlineData("#GG0000")]
    public void RefusesWhatIsNoColour(string text) => Assert.Throws<FormatException>(() => Color.Hex(text));
}
