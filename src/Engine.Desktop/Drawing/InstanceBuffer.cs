/*
 * Holds four-float rows in a buffer that shaders read as a texture, provided once under the name
 * _Instances. Fill brings in new rows through the device's upload.
 */
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>The records of all objects in the picture, where every shader finds them.</summary>
internal sealed class InstanceBuffer
{
    private readonly GpuDevice device;
    private readonly uint buffer;
    private readonly uint texture;

    public InstanceBuffer(GpuDevice device)
    {
        this.device = device;
        var gl = device.Gl;
        buffer = gl.GenBuffer();
        texture = gl.GenTexture();
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        gl.BindTexture(TextureTarget.TextureBuffer, texture);
        // The texture refers to the buffer and holds no copy, so later fills reach shaders without
        // attaching it again. One texel is one Vector4.
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer);
        device.Provide("_Instances", TextureTarget.TextureBuffer, texture);
    }

    ~InstanceBuffer()
    {
        device.Discard(GpuThing.Texture, texture);
        device.Discard(GpuThing.Buffer, buffer);
    }

    public void Fill(ReadOnlySpan<Vector4> texels)
    {
        // With nothing to upload, the earlier rows stay in the buffer.
        if (texels.IsEmpty)
            return;
        device.Gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        device.Upload(BufferTargetARB.TextureBuffer, texels);
    }
}
