namespace Vorax.Engine.Desktop;

/// <summary>Kinds of things that the driver keeps.</summary>
internal enum GpuThing
{
    Buffer,
    VertexArray,
    Texture,
    Program,
    Framebuffer,
    Renderbuffer,
}
