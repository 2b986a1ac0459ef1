using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

/// <summary>
/// The outer side of a mesh, for level geometry that stands still: moving many triangles is dear. Bodies and queries come
/// through it from behind.
/// </summary>
public sealed class MeshCollider : Collider
{
    private RigidBodyShape[] triangles = [];

    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    private protected override RigidBodyShape[] Shapes => triangles;

    // Around the turned box of the mesh: a little large, and known without a look at each triangle.
    private protected override Bounds FindBounds() => Mesh!.Bounds.Transformed(Matrix4x4.CreateTranslation(Center) * Object.LocalToWorld);

    private protected override bool Fit(in Matrix4x4 placement)
    {
        Lift();
        triangles = Mesh is null ? [] : Build(Mesh, placement);
        return triangles.Length > 0;
    }

    private RigidBodyShape[] Build(Mesh mesh, in Matrix4x4 placement)
    {
        var vertices = new Vector3[mesh.Vertices.Length];
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = Vector3.Transform(mesh.Vertices[i], placement);
        var surface = TriangleMesh.Create(vertices, mesh.Triangles, ignoreDegenerated: true);
        var shapes = new RigidBodyShape[surface.Indices.Length];
        for (int i = 0; i < shapes.Length; i++)
            shapes[i] = new MeshTriangle(this, surface, i);
        return shapes;
    }
}
