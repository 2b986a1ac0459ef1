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

    /// <summary>Of the ground as it is drawn: between its corners the facets lie lower or higher than what formed them.</summary>
    /// <param name="at">In x and z.</param>
    public static float HeightOf(Mesh ground, Vector2 at)
    {
        var corners = ground.Vertices;
        var triangles = ground.Triangles;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]);
            float all = Side(a, b, c.X, c.Z);
            var (ofA, ofB, ofC) = (Side(b, c, at.X, at.Y) / all, Side(c, a, at.X, at.Y) / all, Side(a, b, at.X, at.Y) / all);
            if (ofA >= 0 && ofB >= 0 && ofC >= 0)
                return ofA * a.Y + ofB * b.Y + ofC * c.Y;
        }
        return 0;
    }

    // Twice the area between an edge and a place, seen from above.
    private static float Side(Vector3 from, Vector3 to, float x, float z) => (to.X - from.X) * (z - from.Z) - (to.Z - from.Z) * (x - from.X);

    private static float Stretch(float cell, float reach)
    {
        float share = cell / Cells * 2 - 1;
        return share * Inner + MathF.Pow(share, 5) * (reach - Inner);
    }
}
