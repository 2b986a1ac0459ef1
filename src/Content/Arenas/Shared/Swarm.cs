namespace Vorax.Content.Arenas;

/// <summary>Many copies of a form in one mesh, for shaders that move each on its own.</summary>
internal static class Swarm
{
    /// <summary>Each copy has its share of the row, 0 to 1, in uv.x and a chance number in uv.y.</summary>
    /// <param name="reach">How far the shader may carry them, so that they are drawn when they are in view.</param>
    public static Mesh Of(Mesh one, int count, float reach, int seed = 1)
    {
        var chance = new Rng(seed);
        int size = one.Vertices.Length;
        var places = new Vector3[size * count];
        var normals = new Vector3[size * count];
        var colors = new Color[size * count];
        var marks = new Vector2[size * count];
        var triangles = new int[one.Triangles.Length * count];
        for (int i = 0; i < count; i++)
        {
            one.Vertices.CopyTo(places.AsSpan(i * size));
            one.Normals.CopyTo(normals.AsSpan(i * size));
            one.Colors.CopyTo(colors.AsSpan(i * size));
            marks.AsSpan(i * size, size).Fill(new Vector2((float)i / count, chance.Value));
            for (int k = 0; k < one.Triangles.Length; k++)
                triangles[i * one.Triangles.Length + k] = one.Triangles[k] + i * size;
        }
        return new Mesh($"{count} x {one.Name}", places, triangles, normals, colors, marks)
        {
            Bounds = new Bounds(Vector3.Zero, new Vector3(reach * 2)),
        };
    }
}
