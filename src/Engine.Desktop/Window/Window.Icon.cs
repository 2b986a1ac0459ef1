using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

public sealed unsafe partial class Window
{
    private void ShowIcon(Stream png)
    {
        using var file = SKCodec.Create(png);
        using var picture = SKBitmap.Decode(file, new SKImageInfo(file.Info.Width, file.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var surface = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
