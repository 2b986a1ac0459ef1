using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>The driver's copy of a <see cref="Mesh"/>. It goes when the mesh goes.</summary>
internal sealed unsafe class GpuMesh
{
    private readonly GpuDevice device;
    private readonly uint array;
    private readonly uint vertices;
    private readonly uint triangles;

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
        ReadOnlySpan<int> parts = [3, 3, 3, 4, 2];
        for (uint i = 0; i < parts.Length; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribPointer(i, parts[(int)i], VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), (void*)offset);
            offset += parts[(int)i] * sizeof(float);
        }
    }

    ~GpuMesh()
    {
        device.Discard(GpuThing.VertexArray, array);
        device.Discard(GpuThing.Buffer, vertices);
        device.Discard(GpuThing.Buffer, triangles);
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
        gl.DrawElementsInstanced(
            PrimitiveType.Triangles, (uint)part.Count, DrawElementsType.UnsignedInt, (void*)(part.Start * sizeof(int)), (uint)instances);
    }

    private void Upload(Mesh mesh)
    {
        var gl = device.Gl;
        var all = new Vertex[mesh.Vertices.Length];
        var hull = MeshHull.Of(mesh);
        for (int i = 0; i < all.Length; i++)
            all[i] = new Vertex(mesh.Vertices[i], mesh.Normals[i], hull[i], mesh.Colors[i], mesh.Uvs[i]);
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

    private readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector3 Hull, Color Color, Vector2 Uv);
}
