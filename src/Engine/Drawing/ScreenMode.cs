namespace Vorax.Engine;

/// <summary>How much of the display the picture fills, and with how many pixels. The host makes it so.</summary>
public sealed class ScreenMode
{
    private bool isFullScreen;
    private (int Width, int Height) size;

    public event Action? Changed;

    /// <summary>The player wants it otherwise from now on.</summary>
    public event Action<bool>? FullScreenSwitched;

    public bool IsFullScreen
    {
        get => isFullScreen;
        set
        {
            if (isFullScreen == value)
                return;
            isFullScreen = value;
            FullScreenSwitched?.Invoke(value);
            Changed?.Invoke();
        }
    }

    /// <summary>Pixels; (0, 0) leaves it to the display and to whoever draws at the window's edges.</summary>
    public (int Width, int Height) Size
    {
        get => size;
        set
        {
            if (size == value)
                return;
            size = value;
            Changed?.Invoke();
        }
    }

    /// <summary>How this run of the program begins. Nobody is told, so the player's own choice is kept.</summary>
    public void BeginWith(bool isFullScreen, (int Width, int Height) size) => (this.isFullScreen, this.size) = (isFullScreen, size);

    /// <summary>Sizes worth offering, from the smallest to the display's own.</summary>
    public IReadOnlyList<(int Width, int Height)> Sizes { get; set; } = [(1280, 720), (1920, 1080), (2560, 1440), (3840, 2160)];
}
