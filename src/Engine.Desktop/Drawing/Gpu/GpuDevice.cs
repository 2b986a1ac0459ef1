using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>One OpenGL context and what lives on it.</summary>
public sealed class GpuDevice
{
    // Drivers that work on a thread of their own take small pieces at once; for large ones they make the caller wait.
    private const int UploadPiece = 4096;

    /// <summary>What drivers without a graphics card call themselves.</summary>
    private static readonly string[] Processors = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "GDI Generic", "Software Renderer"];

    private readonly ConcurrentQueue<(GpuThing Kind, uint Name)> garbage = new();
    private readonly Dictionary<int, (TextureTarget Target, uint Name)> textures = [];

    public GpuDevice(GL gl)
    {
        Gl = gl;
        MostSamples = Math.Min(gl.GetInteger(GLEnum.MaxColorTextureSamples), gl.GetInteger(GLEnum.MaxDepthTextureSamples));
        string name = gl.GetStringS(StringName.Renderer);
        DrawsWithProcessor = Processors.Any(known => name.Contains(known, StringComparison.OrdinalIgnoreCase));
    }

    public GL Gl { get; }

    /// <summary>No graphics card helps.</summary>
    public bool DrawsWithProcessor { get; }

    /// <summary>Samples a pixel that the driver can keep in a texture.</summary>
    public int MostSamples { get; }

    /// <summary>Binds a texture of the driver to every program that declares a sampler of that name.</summary>
    public void Provide(ValueName name, TextureTarget target, uint texture) => textures[name.Index] = (target, texture);

    internal bool TryGetTexture(int name, out (TextureTarget Target, uint Name) texture) => textures.TryGetValue(name, out texture);

    /// <summary>An empty texture to draw into and read from, smooth and held at its edges.</summary>
    internal unsafe uint CreateTexture(int width, int height, InternalFormat format)
    {
        bool isDepth = format == InternalFormat.DepthComponent24;
        uint texture = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            format,
            (uint)width,
            (uint)height,
            0,
            isDepth ? PixelFormat.DepthComponent : PixelFormat.Rgba,
            isDepth ? PixelType.UnsignedInt : PixelType.Float,
            null);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        return texture;
    }

    /// <summary>Fills the bound buffer anew. It gets a fresh store each time: the driver may still read the last one.</summary>
    internal unsafe void Upload<T>(BufferTargetARB target, ReadOnlySpan<T> records) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(records);
        Gl.BufferData(target, (nuint)bytes.Length, null, BufferUsageARB.StreamDraw);
        for (int at = 0; at < bytes.Length; at += UploadPiece)
        {
            var piece = bytes.Slice(at, Math.Min(UploadPiece, bytes.Length - at));
            fixed (byte* first = piece)
                Gl.BufferSubData(target, at, (nuint)piece.Length, first);
        }
    }

    /// <summary>Marks something for removal. Finalizers call it, on any thread.</summary>
    internal void Discard(GpuThing kind, uint name) => garbage.Enqueue((kind, name));

    /// <summary>Frees what nobody refers to any more.</summary>
    internal void CollectGarbage()
    {
        while (garbage.TryDequeue(out var thing))
        {
            switch (thing.Kind)
            {
                case GpuThing.Buffer: Gl.DeleteBuffer(thing.Name); break;
                case GpuThing.VertexArray: Gl.DeleteVertexArray(thing.Name); break;
                case GpuThing.Texture: Gl.DeleteTexture(thing.Name); break;
                case GpuThing.Program: Gl.DeleteProgram(thing.Name); break;
                case GpuThing.Framebuffer: Gl.DeleteFramebuffer(thing.Name); break;
                case GpuThing.Renderbuffer: Gl.DeleteRenderbuffer(thing.Name); break;
            }
        }
    }
}
