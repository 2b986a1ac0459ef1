namespace Vorax.Tests;

public sealed class CaveLightingGeneratorTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Lamps_hang_only_where_a_cave_is_closed()
    {
        var rock = new MeshBuilder().Box(Vector3.Zero, new Vector3(100, 20, 100)).Build("Cave");
        // Seen from inside.
        var mesh = new Mesh("Cave", rock.Vertices.ToArray(), [.. rock.Triangles.ToArray().Reverse()]);
        var cave = world.Create("Cave");
        var generator = cave.Add<CaveLightingGenerator>();
        generator.caveMeshCollider = cave.Add<MeshCollider>();
        generator.caveMeshCollider.Mesh = mesh;
        generator.GenerateLights();
        Assert.Equal(4, generator.lightDefinitions.Count);
        Assert.All(generator.lightDefinitions, static lamp => Assert.Equal(9, lamp.position.Y, 0.01f));

        var roof = new MeshBuilder().Face(new(-50, 0, -50), new(50, 0, -50), new(50, 0, 50), new(-50, 0, 50)).Build("Roof");
        generator.caveMeshCollider.Mesh = roof;
        generator.GenerateLights();
        Assert.Empty(generator.lightDefinitions);
    }
}
