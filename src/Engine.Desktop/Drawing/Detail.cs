namespace Vorax.Engine.Desktop;

/// <summary>How finely the world is drawn. Texts, HUD and menus do not follow it.</summary>
/// <param name="Size">Share of the window's width and height.</param>
/// <param name="IsSmooth">Whether edges get the samples that the player chose.</param>
/// <param name="Work">What a picture takes, compared with one of full size without samples.</param>
public readonly record struct Detail(float Size, bool IsSmooth, float Work)
{
    public static readonly Detail Finest = new(1, true, 2);

    /// <summary>Pixels of the world's picture in a window.</summary>
    public (int Width, int Height) Of(int width, int height) =>
        (Math.Max((int)(width * Size), 1), Math.Max((int)(height * Size), 1));
}
