using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Vertices, or one record for each instance, that change every frame. The parts of the record are the inputs 0, 1, 2 ...
/// of the vertex shader.
/// </summary>
public sealed unsafe class VertexStream<T> where T : unmanaged
{
    private readonly GpuDevice device;
    private readonly uint array;
    private readonly uint buffer;

    /// <param name="perInstance">One record for each instance; the shader then tells corners apart by gl_VertexID.</param>
    public VertexStream(GpuDevice device, bool perInstance, params ReadOnlySpan<VertexPart> parts)
    {
        this.device = device;
        var gl = device.Gl;
        array = gl.GenVertexArray();
        buffer = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        nint offset = 0;
        for (uint i = 0; i < parts.Length; i++)
        {
            var part = parts[(int)i];
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribPointer(i, part.Count, part.Type, part.IsNormalized, (uint)sizeof(T), (void*)offset);
            gl.VertexAttribDivisor(i, perInstance ? 1u : 0);
            offset += part.Bytes;
        }
        if (offset > sizeof(T))
            throw new ArgumentException($"{typeof(T).Name} has {sizeof(T)} bytes; its parts need {offset}.");
    }

    ~VertexStream()
    {
        device.Discard(GpuThing.VertexArray, array);
        device.Discard(GpuThing.Buffer, buffer);
    }

    /// <summary>Draws all records in one call.</summary>
    public void Draw(Frame frame, ReadOnlySpan<T> vertices, PrimitiveType form = PrimitiveType.Triangles)
    {
        if (vertices.IsEmpty)
            return;
        Fill(vertices);
        device.Gl.DrawArrays(form, 0, (uint)vertices.Length);
        frame.Count(vertices.Length / 3);
    }

    /// <summary>Draws one form for each record, all in one call.</summary>
    public void DrawInstances(Frame frame, ReadOnlySpan<T> instances, int corners, PrimitiveType form = PrimitiveType.TriangleStrip)
    {
        if (instances.IsEmpty)
            return;
        Fill(instances);
        device.Gl.DrawArraysInstanced(form, 0, (uint)corners, (uint)instances.Length);
        frame.Count(instances.Length * Math.Max(1, corners - 2));
    }

    private void Fill(ReadOnlySpan<T> records)
    {
        var gl = device.Gl;
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        device.Upload(BufferTargetARB.ArrayBuffer, records);
    }
}
