namespace Vorax.Content.Arenas;

/// <summary>The flat piece of water that the sea is laid with.</summary>
internal static class SeaTile
{
    private const int Cells = 20;
    private const float Width = 8;

    /// <summary>Tiles of different size share only their corners; a little more than their width leaves no gaps between them.</summary>
    private const float Overlap = 1.002f;

    /// <summary>For where no wave reaches.</summary>
    public static Mesh BuildFlat()
    {
        const float Half = Width / 2 * Overlap;
        return new Mesh("Flat sea tile", [new(-Half, 0, -Half), new(Half, 0, -Half), new(-Half, 0, Half), new(Half, 0, Half)], [0, 2, 3, 0, 3, 1]);
    }

    public static Mesh Build()
    {
        var points = new List<Vector3>();
        var triangles = new List<int>();
        for (int z = 0; z <= Cells; z++)
        {
            for (int x = 0; x <= Cells; x++)
                points.Add(new Vector3((float)x / Cells - 0.5f, 0, (float)z / Cells - 0.5f) * Width);
        }
        for (int z = 0; z < Cells; z++)
        {
            for (int x = 0; x < Cells; x++)
            {
                int corner = z * (Cells + 1) + x;
                int beyond = corner + Cells + 1;
                // Turning every other diagonal hides the rows.
                triangles.AddRange((x + z) % 2 == 0
                    ? [corner, beyond, beyond + 1, corner, beyond + 1, corner + 1]
                    : [corner, beyond, corner + 1, corner + 1, beyond, beyond + 1]);
            }
        }
        return new Mesh("Sea tile", [.. points], [.. triangles]);
    }
}
