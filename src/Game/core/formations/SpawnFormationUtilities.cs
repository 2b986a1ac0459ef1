namespace Vorax;

/// <summary>Sets of points around the origin, for whoever places a group. Callers scale, turn and move them.</summary>
public static partial class SpawnFormationUtilities
{
    // The golden angle in radians: points turned by it never line up.
    private const float GoldenAngle = 2.3999631f;

    /// <summary>Evenly around the unit circle in the x-y plane, the first at (1, 0, 0).</summary>
    public static List<Vector3> GetUniformPointsOnCircle(int n)
    {
        var points = new List<Vector3>(Math.Max(0, n));
        for (int i = 0; i < n; i++)
            points.Add(GetUniformPointOnCircle(i, n));
        return points;
    }

    /// <summary>One of the points that <see cref="GetUniformPointsOnCircle"/> gives.</summary>
    public static Vector3 GetUniformPointOnCircle(int index, int n)
    {
        var (sin, cos) = MathF.SinCos(index / (float)n * MathF.Tau);
        return new Vector3(cos, sin, 0);
    }

    /// <summary>Evenly over the unit sphere, in a spiral from the bottom to the top.</summary>
    public static List<Vector3> GetUniformPointsOnSphere(int n)
    {
        var points = new List<Vector3>(Math.Max(0, n));
        for (int i = 0; i < n; i++)
        {
            float y = (2 * i + 1f) / n - 1;
            float radius = MathF.Sqrt(1 - y * y);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            points.Add(new Vector3(radius * cos, y, radius * sin));
        }
        return points;
    }

    public static List<Vector3> GetRandomPointsInSphere(int n)
    {
        var points = new List<Vector3>(Math.Max(0, n));
        for (int i = 0; i < n; i++)
            points.Add(World.Current.Random.InsideUnitSphere);
        return points;
    }

    /// <summary>
    /// Random points in a sphere that keep their distance: no place is taken twice before all are taken.
    /// </summary>
    public static List<Vector3> GetRandomPointsInSphere(int n, float sphereSize, float minimumDistance)
    {
        var places = World.Current.Shared<Lattice>().Fill(sphereSize, minimumDistance);
        var points = new List<Vector3>(Math.Max(0, n));
        int free = 0;
        for (int i = 0; i < n; i++)
        {
            if (free == 0)
                free = places.Count;
            int index = World.Current.Random.Range(0, free--);
            points.Add(places[index]);
            // Taken ones wait behind the free ones.
            (places[index], places[free]) = (places[free], places[index]);
        }
        return points;
    }

    /// <summary>
    /// Centres of the cells of the smallest square grid with room for that many, in the unit square around the origin, row
    /// by row. Always fills whole rows and columns: take the first ones.
    /// </summary>
    public static List<Vector2> GetUniformGrid(int numberOfPoints)
    {
        int side = 1;
        while (side * side < numberOfPoints)
            side++;
        var points = new List<Vector2>(side * side);
        for (int row = 0; row < side; row++)
        {
            for (int column = 0; column < side; column++)
                points.Add(new Vector2(MiddleOfCell(column, side), MiddleOfCell(row, side)));
        }
        return points;
    }

    private static float MiddleOfCell(int index, int side) => (index + 0.5f) / side - 0.5f;

    /// <summary>Turns a point about another one by degrees about x, y and z.</summary>
    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Vector3 angles) =>
        point.RotateAroundPivot(pivot, angles);

    /// <summary>Places in a sphere, a layer of rows above the other. Its list is used again for the next formation.</summary>
    private sealed class Lattice
    {
        private readonly List<Vector3> places = [];

        public List<Vector3> Fill(float sphereSize, float spacing)
        {
            places.Clear();
            int side = (int)MathF.Floor(sphereSize / spacing);
            for (int layer = 0; layer < side; layer++)
            {
                for (int cell = 0; cell < side * side; cell++)
                {
                    var place = new Vector3(MiddleOfCell(cell % side, side), MiddleOfCell(cell / side, side), layer / (float)side - 0.5f) * sphereSize;
                    if (place.Length() <= sphereSize * 0.5f)
                        places.Add(place);
                }
            }
            return places;
        }
    }
}
