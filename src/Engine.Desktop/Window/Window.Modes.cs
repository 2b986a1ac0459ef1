using SDL;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

// Window or full screen, and with how many pixels.
public sealed unsafe partial class Window
{
    private const int FewestPixelsAcross = 1280;
    private const int MostSizes = 4;
    private const int UsualWidth = 1280;
    private const int UsualHeight = 720;
    private const float SameShape = 0.02f;

    /// <summary>Of what panels leave free: a window has a title as well.</summary>
    private const float LargestShare = 0.9f;

    /// <summary>Takes on what the player wants.</summary>
    /// <param name="mode">Window or full screen, and its size.</param>
    /// <param name="isMeasured">As many pixels as asked for count more than room for the window's title.</param>
    public void Fill(ScreenMode mode, bool isMeasured = false)
    {
        var (width, height) = mode.Size;
        if (mode.IsFullScreen)
            ChooseDisplayMode(width, height);
        SDL_SetWindowFullscreen(window, mode.IsFullScreen);
        if (mode.IsFullScreen || width == 0)
            return;
        var (widest, highest) = RoomOnDesktop(isMeasured ? 1 : LargestShare);
        float scale = Math.Min(1 / Math.Max(1, SDL_GetWindowPixelDensity(window)), Math.Min(widest / width, highest / height));
        SDL_SetWindowSize(window, (int)(width * scale), (int)(height * scale));
        SDL_SetWindowPosition(window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    /// <summary>The largest sizes of the display that have its own shape, from small to large.</summary>
    public IReadOnlyList<(int Width, int Height)> SizesOfDisplay()
    {
        var display = SDL_GetDisplayForWindow(window);
        var own = SDL_GetDesktopDisplayMode(display);
        if (own is null)
            return [(Width, Height)];
        float aspect = own->w / (float)own->h;
        var sizes = new SortedSet<(int, int)> { PixelsOf(*own) };
        using var modes = SDL_GetFullscreenDisplayModes(display);
        for (int i = 0; i < (modes?.Count ?? 0); i++)
        {
            var size = PixelsOf(modes![i]);
            if (size.Width >= FewestPixelsAcross && Math.Abs(size.Width / (float)size.Height - aspect) < SameShape)
                sizes.Add(size);
        }
        return [.. sizes.TakeLast(MostSizes)];
    }

    // Where the system shows everything larger, the window is so as well, as far as there is room.
    private void FitToDisplay(WindowOptions options)
    {
        SDL_Rect free;
        if (options.IsFullScreen || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &free))
            return;
        float wanted = SDL_GetWindowDisplayScale(window) / Math.Max(1, SDL_GetWindowPixelDensity(window));
        float scale = Math.Min(wanted, LargestShare * Math.Min(free.w / (float)options.Width, free.h / (float)options.Height));
        if (scale <= 1)
            return;
        SDL_SetWindowSize(window, (int)(options.Width * scale), (int)(options.Height * scale));
        SDL_SetWindowPosition(window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    // Whoever chooses the display's own size still needs the title to move or close the window. The settings may also come from a
    // larger screen, and a full screen that is just being left may have had fewer pixels than the desktop.
    private (float Width, float Height) RoomOnDesktop(float share)
    {
        var desktop = SDL_GetDesktopDisplayMode(SDL_GetDisplayForWindow(window));
        return desktop is null ? (UsualWidth, UsualHeight) : (desktop->w, desktop->h * share);
    }

    // Without a wish the picture fills the desktop as it is.
    private void ChooseDisplayMode(int width, int height)
    {
        SDL_DisplayMode closest;
        bool isFound = width > 0 && SDL_GetClosestFullscreenDisplayMode(SDL_GetDisplayForWindow(window), width, height, 0, true, &closest);
        SDL_SetWindowFullscreenMode(window, isFound ? &closest : null);
    }

    private static (int Width, int Height) PixelsOf(SDL_DisplayMode mode) =>
        ((int)(mode.w * mode.pixel_density), (int)(mode.h * mode.pixel_density));
}
