/*
 * Keeps a driver texture in step with the pixels of a game texture. Callers go through Of, which
 * looks for a copy in the texture's DeviceCopy, uploads again when the version numbers differ, and
 * makes a new copy when none belongs to this device. An upload binds to whichever texture unit is
 * active, so the caller must choose the unit first.
 */
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>The driver's copy of a <see cref="Texture"/>. It goes when the texture goes.</summary>
internal sealed class GpuTexture
{
    private readonly GpuDevice device;
    private int version;

    private GpuTexture(GpuDevice device)
    {
        this.device = device;
        Name = device.Gl.GenTexture();
    }

    ~GpuTexture() => device.Discard(GpuThing.Texture, Name);

    public uint Name { get; }

    public static GpuTexture Of(GpuDevice device, Texture texture)
    {
        // A copy that belongs to another device is passed over, and the new one takes its place in
        // DeviceCopy.
        if (texture.DeviceCopy is GpuTexture known && known.device == device)
        {
            if (known.version != texture.Version)
                known.Upload(texture);
            return known;
        }
        var made = new GpuTexture(device);
        made.Upload(texture);
        texture.DeviceCopy = made;
        return made;
    }

    private void Upload(Texture texture)
    {
        var gl = device.Gl;
        version = texture.Version;
        gl.BindTexture(TextureTarget.Texture2D, Name);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        // Stored as sRGB, colours become linear light when a shader samples them; a linear texture
        // gives its bytes merely scaled to 0 to 1.
        gl.TexImage2D<byte>(
            TextureTarget.Texture2D,
            0,
            texture.IsLinear ? InternalFormat.Rgba8 : InternalFormat.Srgb8Alpha8,
            (uint)texture.Width,
            (uint)texture.Height,
            0,
            PixelFormat.Rgba,
            PixelType.UnsignedByte,
            texture.Pixels);
        if (texture.HasMipmaps)
            gl.GenerateMipmap(TextureTarget.Texture2D);
        var wrap = texture.Repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        var near = texture.IsSmooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest;
        // With mipmaps, IsSmooth decides only how the texture looks enlarged.
        var far = texture.HasMipmaps ? TextureMinFilter.LinearMipmapLinear
            : texture.IsSmooth ? TextureMinFilter.Linear : TextureMinFilter.Nearest;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
    }
}
