namespace Vorax.Content.Arenas;

/// <summary>Ground from the middle of an arena to its horizon, in facets that grow with the distance.</summary>
internal static class Terrain
{
    private const int Cells = 52;

    /// <summary>Of the area where people fly: all facets there have about the same size.</summary>
    private const float Inner = 640;

    /// <param name="reach">From the middle to the edge.</param>
    /// <param name="height">At a place in x and z.</param>
    public static Mesh Form(string name, float reach, Func<Vector2, float> height, Func<Vector3, Color> paint)
    {
        var points = new Vector3[Cells + 1, Cells + 1];
        Parallel.For(0, Cells + 1, x =>
        {
            var chance = new Rng(x);
            for (int z = 0; z <= Cells; z++)
            {
                var place = new Vector2(Stretch(x + chance.Range(-0.3f, 0.3f), reach), Stretch(z + chance.Range(-0.3f, 0.3f), reach));
                points[x, z] = new Vector3(place.X, height(place), place.Y);
            }
        });
        var mesh = new MeshBuilder();
        for (int x = 0; x < Cells; x++)
        {
            for (int z = 0; z < Cells; z++)
            {
                var (a, b, c, d) = (points[x, z], points[x, z + 1], points[x + 1, z + 1], points[x + 1, z]);
                // Turning every other diagonal hides the rows.
                if ((x + z) % 2 == 0)
                {
                    mesh.Paint(paint((a + b + c) / 3)).Face(a, b, c);
                    mesh.Paint(paint((a + c + d) / 3)).Face(a, c, d);
                }
                else
                {
                    mesh.Paint(paint((a + b + d) / 3)).Face(a, b, d);
                    mesh.Paint(paint((b + c + d) / 3)).Face(b, c, d);
                }
            }
        }
        return mesh.Build(name);
    }

    private static float Stretch(float cell, float reach)
    {
        float share = cell / Cells * 2 - 1;
        return share * Inner + MathF.Pow(share, 5) * (reach - Inner);
    }
}
