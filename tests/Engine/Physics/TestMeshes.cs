namespace Vorax.Tests;

internal static class TestMeshes
{
    /// <summary>A flat square of squares from the origin, facing up.</summary>
    public static Mesh Grid(int squares, float side)
    {
        var vertices = new List<Vector3>();
        var triangles = new List<int>();
        int row = squares + 1;
        for (int i = 0; i < row * row; i++)
            vertices.Add(new Vector3(i % row * side, 0, i / row * side));
        for (int i = 0; i < row * squares; i++)
        {
            if (i % row < squares)
                triangles.AddRange([i, i + row, i + 1, i + 1, i + row, i + row + 1]);
        }
        return new Mesh("grid", [.. vertices], [.. triangles]);
    }
}
