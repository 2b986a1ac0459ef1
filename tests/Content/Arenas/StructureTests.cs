using Vorax.Content.Arenas;

namespace Vorax.Tests;

public class StructureTests : IDisposable
{
    private const float Away = 10;

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Round_forms_are_solid_where_they_are_seen()
    {
        Vector3 foot = new(0, -30, 0);
        Check(new Structure("Rock").Rock([foot, Vector3.Zero, -foot], [12, 12, 12], 9, new Rng(3)), atMostBefore: 1.3f);
        Check(new Structure("Column").Column(default, foot, -foot, 12, 12, sides: 9), atMostBefore: 0.05f);
    }

    private void Check(Structure structure, float atMostBefore)
    {
        var built = structure.Build();
        world.Frame(1 / 60f);
        var mesh = built.Get<MeshRenderer>()!.Mesh!;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var middle = (mesh.Vertices[mesh.Triangles[i]] + mesh.Vertices[mesh.Triangles[i + 1]] + mesh.Vertices[mesh.Triangles[i + 2]]) / 3;
            var outwards = Vector3.Normalize(middle with { Y = 0 });
            if (MathF.Abs(middle.Y) > 25)
                continue;
            Assert.True(world.Physics.Raycast(middle + outwards * Away, -outwards, out var hit));
            Assert.InRange(hit.Distance, Away - atMostBefore, Away + 0.3f);
        }
        built.Destroy();
        world.Frame(1 / 60f);
    }
}
