using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class WindowModeTests
{
    /// <summary>Of the display that is only thought of.</summary>
    private const int Width = 1024;
    private const int Height = 768;

    [Theory]
    [InlineData(true, Width, Height)]
    [InlineData(false, 921, 691)]
    public void A_window_leaves_room_for_its_title_unless_it_is_measured(bool isMeasured, int width, int height)
    {
        using var window = OffscreenWindow.Open();
        var mode = new ScreenMode();
        mode.BeginWith(isFullScreen: false, (Width, Height));
        window.Fill(mode, isMeasured);
        Assert.Equal((width, height), (window.Width, window.Height));
    }
}
