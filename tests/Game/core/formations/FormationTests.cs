namespace Vorax.Tests;

public class FormationTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Points_stand_where_the_formation_says()
    {
        AssertPoints([new(1, 0, 0), new(0, 1, 0), new(-1, 0, 0), new(0, -1, 0)], SpawnFormationUtilities.GetUniformPointsOnCircle(4));
        AssertPoints([new(1, 0, 0)], SpawnFormationUtilities.GetUniformPointsOnSphere(1));
        Assert.Equal([-0.5f, 0.5f], SpawnFormationUtilities.GetUniformPointsOnSphere(2).Select(static point => point.Y));
        var grid = SpawnFormationUtilities.GetUniformGrid(5);
        Assert.Equal(9, grid.Count);
        Assert.True(Vector2.Distance(new(-1 / 3f, -1 / 3f), grid[0]) < 1e-5f);
        Assert.True(Vector2.Distance(new(0, 0), grid[4]) < 1e-5f);
        Assert.True(Vector2.Distance(new(1 / 3f, -1 / 3f), grid[2]) < 1e-5f);
    }

    [Fact]
    public void No_place_in_a_cluster_is_taken_twice_before_all_are()
    {
        var places = SpawnFormationUtilities.GetRandomPointsInSphere(500, 12, 3).Distinct().ToList();
        Assert.Equal(places.Count, SpawnFormationUtilities.GetRandomPointsInSphere(places.Count, 12, 3).Distinct().Count());
        Assert.All(places, static place => Assert.True(place.Length() <= 6));
        Assert.Equal(Enumerable.Repeat(new Vector3(0, 0, -1.5f), 5), SpawnFormationUtilities.GetRandomPointsInSphere(5, 3, 3));
    }

    [Fact]
    public void Scattered_points_keep_their_distance_and_fill_the_ground()
    {
        var points = SpawnFormationUtilities.GetRandomPointsOnPlane(2, new Vector2(20, 10), 30);
        for (int i = 0; i < points.Count; i++)
        {
            Assert.InRange(points[i].X, 0, 20);
            Assert.InRange(points[i].Y, 0, 10);
            for (int j = 0; j < i; j++)
                Assert.True(Vector2.Distance(points[i], points[j]) >= 2);
        }
        Assert.True(points.Count > 25, $"only {points.Count}");
    }

    [Fact]
    public void A_knot_closes_and_winds_around_its_centre()
    {
        var center = new Vector3(10, 20, 30);
        var trefoil = KnotPositions.GetKnot3(center, 4, 120, 2, 3);
        Assert.Equal(120, trefoil.Count);
        for (int i = 0; i < trefoil.Count; i++)
            Assert.InRange(Vector3.Distance(trefoil[i], trefoil[(i + 1) % trefoil.Count]), 0.01f, 1.5f);
        Assert.All(trefoil, point => Assert.InRange(Vector3.Distance(point, center), 4 * 0.5f - 0.01f, 4 * 1.5f + 0.01f));
    }

    private static void AssertPoints(Vector3[] expected, List<Vector3> points)
    {
        Assert.Equal(expected.Length, points.Count);
        for (int i = 0; i < expected.Length; i++)
            Assert.True(Vector3.Distance(expected[i], points[i]) < 1e-5f, $"{points[i]}");
    }
}
