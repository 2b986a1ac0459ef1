using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>One input of a vertex shader: how many numbers of which kind. Bytes arrive as 0 to 1.</summary>
public readonly record struct VertexPart(int Count, VertexAttribPointerType Type = VertexAttribPointerType.Float)
{
    public static implicit operator VertexPart(int floats) => new(floats);

    internal int Bytes => Type == VertexAttribPointerType.UnsignedByte ? Count : Count * sizeof(float);

    internal bool IsNormalized => Type == VertexAttribPointerType.UnsignedByte;
}
