/*
 * Keeps the vertices and triangles of a mesh in buffers of the driver and draws its parts, many
 * instances at a time. Of is the way in: it returns the copy that the mesh holds for this device,
 * or makes and fills one. The vertex array remembers buffers and layout, so Draw binds nothing
 * else. Finalizers run on a thread without the OpenGL context, so the names go to the device's
 * garbage queue instead of being deleted at once.
 */
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>The driver's copy of a <see cref="Mesh"/>. It goes when the mesh goes.</summary>
internal sealed unsafe class GpuMesh
{
    // As mesh.vert has it.
    private const uint HullPlace = 2;

    private readonly GpuDevice device;
    private readonly uint array;
    private readonly uint vertices;
    private readonly uint triangles;
    private uint hull;

    private GpuMesh(GpuDevice device)
    {
        this.device = device;
        var gl = device.Gl;
        array = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        triangles = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, triangles);
        nint offset = 0;
        // Follows the fields of Vertex in their order: offsets 0, 12, 24 and 40, with 48 bytes for
        // a whole vertex. Place 2 is left out because the hull has a buffer of its own. A change
        // to Vertex must be made here, too.
        ReadOnlySpan<(uint Place, int Floats)> parts = [(0, 3), (1, 3), (3, 4), (4, 2)];
        foreach (var (place, floats) in parts)
        {
            gl.EnableVertexAttribArray(place);
            gl.VertexAttribPointer(place, floats, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), (void*)offset);
            offset += floats * sizeof(float);
        }
    }

    ~GpuMesh()
    {
        device.Discard(GpuThing.VertexArray, array);
        device.Discard(GpuThing.Buffer, vertices);
        device.Discard(GpuThing.Buffer, triangles);
        if (hull != 0)
            device.Discard(GpuThing.Buffer, hull);
    }

    public static GpuMesh Of(GpuDevice device, Mesh mesh)
    {
        if (mesh.DeviceCopy is GpuMesh known && known.device == device)
            return known;
        var made = new GpuMesh(device);
        made.Upload(mesh);
        mesh.DeviceCopy = made;
        return made;
    }

    public void Draw(SubMesh part, int instances)
    {
        var gl = device.Gl;
        gl.BindVertexArray(array);
        // Start counts indices, but the driver wants bytes: a part that starts at index 6 begins
        // at byte 24.
        gl.DrawElementsInstanced(
            PrimitiveType.Triangles, (uint)part.Count, DrawElementsType.UnsignedInt, (void*)(part.Start * sizeof(int)), (uint)instances);
    }

    /// <summary>Most forms never get an outline, and its way takes long to work out.</summary>
    public void AddHull(Mesh mesh)
    {
        // OpenGL never gives out 0 as the name of a buffer, so 0 means that there is no hull yet.
        if (hull != 0)
            return;
        var gl = device.Gl;
        hull = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, hull);
        gl.BufferData<Vector3>(BufferTargetARB.ArrayBuffer, MeshHull.Of(mesh), BufferUsageARB.StaticDraw);
        gl.EnableVertexAttribArray(HullPlace);
        gl.VertexAttribPointer(HullPlace, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Vector3), null);
    }

    private void Upload(Mesh mesh)
    {
        var gl = device.Gl;
        var all = new Vertex[mesh.Vertices.Length];
        for (int i = 0; i < all.Length; i++)
            all[i] = new Vertex(mesh.Vertices[i], mesh.Normals[i], mesh.Colors[i], mesh.Uvs[i]);
        // The binding of the index buffer belongs to the vertex array, so this one must be bound
        // for the triangles below to reach their own buffer.
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        fixed (Vertex* first = all)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(all.Length * sizeof(Vertex)), first, BufferUsageARB.StaticDraw);
        fixed (int* first = mesh.Triangles)
        {
            gl.BufferData(
                BufferTargetARB.ElementArrayBuffer, (nuint)(mesh.Triangles.Length * sizeof(int)), first, BufferUsageARB.StaticDraw);
        }
    }

    private readonly record struct Vertex(Vector3 Position, Vector3 Normal, Color Color, Vector2 Uv);
}
