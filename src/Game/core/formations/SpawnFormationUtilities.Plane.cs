namespace Vorax;

public static partial class SpawnFormationUtilities
{
    private const float SquareRootOfTwo = 1.4142135f;

    /// <summary>
    /// Random points in the rectangle from (0, 0) to <paramref name="sampleRegionSize"/>, none nearer to another than
    /// <paramref name="radius"/>.
    /// </summary>
    public static List<Vector2> GetRandomPointsOnPlane(float radius, Vector2 sampleRegionSize, int numSamplesBeforeRejection)
    {
        // A cell is so small that it holds one point at most.
        float cellSize = radius / SquareRootOfTwo;
        var grid = new int[(int)MathF.Ceiling(sampleRegionSize.X / cellSize), (int)MathF.Ceiling(sampleRegionSize.Y / cellSize)];
        var points = new List<Vector2>();
        var active = new List<Vector2> { sampleRegionSize / 2 };
        while (active.Count > 0)
        {
            int index = World.Current.Random.Range(0, active.Count);
            if (TryPointNear(active[index], radius, numSamplesBeforeRejection, sampleRegionSize, cellSize, points, grid) is { } found)
            {
                points.Add(found);
                active.Add(found);
                grid[(int)(found.X / cellSize), (int)(found.Y / cellSize)] = points.Count;
            }
            else
            {
                active.RemoveAt(index);
            }
        }
        return points;
    }

    /// <summary>Whether a point lies in the rectangle and far enough from all others.</summary>
    /// <param name="grid">For each cell the number of its point, counted from 1, or 0.</param>
    public static bool IsValid(Vector2 candidate, Vector2 sampleRegionSize, float cellSize, float radius, List<Vector2> points, int[,] grid)
    {
        if (candidate.X < 0 || candidate.X >= sampleRegionSize.X || candidate.Y < 0 || candidate.Y >= sampleRegionSize.Y)
            return false;
        int column = (int)(candidate.X / cellSize);
        int row = (int)(candidate.Y / cellSize);
        for (int x = Math.Max(0, column - 2); x <= Math.Min(column + 2, grid.GetLength(0) - 1); x++)
        {
            for (int y = Math.Max(0, row - 2); y <= Math.Min(row + 2, grid.GetLength(1) - 1); y++)
            {
                if (grid[x, y] > 0 && Vector2.DistanceSquared(candidate, points[grid[x, y] - 1]) < radius * radius)
                    return false;
            }
        }
        return true;
    }

    private static Vector2? TryPointNear(
        Vector2 center, float radius, int tries, Vector2 region, float cellSize, List<Vector2> points, int[,] grid)
    {
        var chance = World.Current.Random;
        for (int i = 0; i < tries; i++)
        {
            var (sin, cos) = MathF.SinCos(chance.Value * MathF.Tau);
            var candidate = center + new Vector2(sin, cos) * chance.Range(radius, 2 * radius);
            if (IsValid(candidate, region, cellSize, radius, points, grid))
                return candidate;
        }
        return null;
    }
}
