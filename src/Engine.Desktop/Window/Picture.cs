using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorax.Engine.Desktop;

/// <summary>Pictures to and from files.</summary>
public static class Picture
{
    private const int BytesPerPixel = 4;
    private const int BestQuality = 100;
    private const int MostPixelsAcross = 1024;

    /// <summary>None when the bytes hold no picture, or one so large that it was not meant for a game.</summary>
    public static Texture? Read(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width > MostPixelsAcross || codec.Info.Height > MostPixelsAcross)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = SKBitmap.Decode(codec, info);
        return bitmap is null ? null : new Texture("Picture", info.Width, info.Height, bitmap.GetPixelSpan().ToArray());
    }

    /// <summary>A texture as the bytes of a PNG file.</summary>
    public static byte[] Write(Texture texture)
    {
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        texture.Pixels.CopyTo(bitmap.GetPixelSpan());
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, BestQuality);
        return png.ToArray();
    }

    /// <summary>Keeps what a window shows as a PNG file. Call it after drawing and before <see cref="Window.Show"/>.</summary>
    public static void Save(Window window, string path)
    {
        var info = new SKImageInfo(window.Width, window.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var bitmap = new SKBitmap(info);
        CopyRows(Read(window, info), bitmap.GetPixelSpan(), info.RowBytes);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, BestQuality);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    private static byte[] Read(Window window, SKImageInfo info)
    {
        byte[] pixels = new byte[info.Width * info.Height * BytesPerPixel];
        var gl = window.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        gl.ReadPixels<byte>(
            0, 0, (uint)info.Width, (uint)info.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    // OpenGL begins at the bottom, pictures at the top.
    private static void CopyRows(ReadOnlySpan<byte> from, Span<byte> to, int row)
    {
        for (int end = from.Length; end > 0; end -= row)
        {
            from.Slice(end - row, row).CopyTo(to);
            to = to[row..];
        }
    }
}
