using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Many small pictures on one texture, placed in rows as they come.</summary>
public sealed class TextureAtlas
{
    // A clear seam keeps neighbours apart when they are drawn smaller or smoothed.
    private const int Seam = 1;

    private readonly GpuDevice device;
    private readonly PixelFormat format;
    private readonly PixelType type;
    private int x = Seam;
    private int y = Seam;
    private int rowHeight;

    /// <param name="bytesPerPixel">4 for a colour; 1 or 2 for a single measure, read as red.</param>
    public TextureAtlas(GpuDevice device, int size, int bytesPerPixel)
    {
        this.device = device;
        Size = size;
        format = bytesPerPixel == 4 ? PixelFormat.Rgba : PixelFormat.Red;
        type = bytesPerPixel == 2 ? PixelType.UnsignedShort : PixelType.UnsignedByte;
        var stored = bytesPerPixel switch
        {
            1 => InternalFormat.R8,
            2 => InternalFormat.R16,
            _ => InternalFormat.Rgba8,
        };
        var gl = device.Gl;
        Name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Name);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, stored, (uint)size, (uint)size, 0, format, type, new byte[size * size * bytesPerPixel]);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
    }

    ~TextureAtlas() => device.Discard(GpuThing.Texture, Name);

    /// <summary>Pixels along each side.</summary>
    public int Size { get; }

    /// <summary>The driver's name of the texture, for <see cref="GpuDevice.Provide"/>.</summary>
    public uint Name { get; }

    /// <summary>Puts a picture in. False when there is no room left.</summary>
    public bool TryAdd(int width, int height, ReadOnlySpan<byte> pixels, out (int X, int Y) place)
    {
        place = default;
        if (x + width + Seam > Size)
        {
            x = Seam;
            y += rowHeight + Seam;
            rowHeight = 0;
        }
        if (x + width + Seam > Size || y + height + Seam > Size)
            return false;
        place = (x, y);
        x += width + Seam;
        rowHeight = Math.Max(rowHeight, height);
        if (width > 0 && height > 0)
            Upload(place, width, height, pixels);
        return true;
    }

    /// <summary>Forgets all pictures; the room is free again.</summary>
    public void Clear() => (x, y, rowHeight) = (Seam, Seam, 0);

    private void Upload((int X, int Y) place, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var gl = device.Gl;
        gl.BindTexture(TextureTarget.Texture2D, Name);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, place.X, place.Y, (uint)width, (uint)height, format, type, pixels);
    }
}
