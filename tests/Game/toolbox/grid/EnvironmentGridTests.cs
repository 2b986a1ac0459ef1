namespace Vorax.Tests;

public class EnvironmentGridTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private static EnvironmentGrid Build(bool fillsOutside = false)
    {
        var carrier = new GameObject("Grid");
        var grid = carrier.Add<EnvironmentGrid>();
        grid.dimensions = new Cell(8, 8, 8);
        grid.cellSize = 2;
        grid.fillNegativeSpace = fillsOutside;
        carrier.Enter();
        World.Current.Frame(1 / 60f);
        return grid;
    }

    private static void AddRock(Mesh mesh, Vector3 place)
    {
        var rock = new GameObject("Rock") { Layer = Layers.Environment, LocalPosition = place };
        rock.Add<MeshCollider>().Mesh = mesh;
        rock.Enter();
    }

    [Fact]
    public void Neighbours_end_at_the_edge()
    {
        var grid = new Grid3D<int>(new Cell(4, 2, 3), 0);
        Assert.Equal((21, new Cell(1, 1, 2)), (grid.GetCoordsIndex(new Cell(1, 1, 2)), grid.GetIndexCoords(21)));
        int corner = grid.GetCoordsIndex(new Cell(3, 0, 2));
        Assert.Equal(Grid3D<int>.None, grid.GetNeighborIndex(corner, GridCellDirection.XPos));
        Assert.Equal(Grid3D<int>.None, grid.GetNeighborIndex(corner, GridCellDirection.ZPos));
        Assert.Equal(Grid3D<int>.None, grid.GetNeighborIndex(corner, GridCellDirection.YNeg));
        Assert.Equal(grid.GetCoordsIndex(new Cell(3, 0, 1)), grid.GetNeighborIndex(corner, GridCellDirection.ZNeg));
    }

    [Fact]
    public void What_is_built_together_with_the_grid_is_solid_in_it()
    {
        var level = new GameObject("Level");
        var grid = new GameObject("Grid", level).Add<EnvironmentGrid>();
        new GameObject("Rock", level) { Layer = Layers.Environment, LocalPosition = new Vector3(50) }.Add<BoxCollider>().Size = new Vector3(15);
        level.Enter();
        world.Frame(1 / 60f);
        Assert.Equal(27, Enumerable.Range(0, grid.grid.count).Count(grid.IsIndexOccupied));
    }

    [Fact]
    public void A_mesh_is_solid_all_through()
    {
        AddRock(new MeshBuilder().Sphere(Vector3.Zero, 4.9f).Build("Rock"), new Vector3(8, 8, 8));
        var grid = Build();
        Assert.True(grid.OverlapPoint(new Vector3(8, 8, 8)));
        Assert.True(grid.OverlapPoint(new Vector3(8, 11, 8)));
        Assert.False(grid.OverlapPoint(new Vector3(1.5f, 1.5f, 8)));
        Assert.False(grid.OverlapPoint(new Vector3(-30, 8, 8)));
    }

    [Fact]
    public void Below_the_ground_of_a_cave_and_above_its_ceiling_all_is_solid()
    {
        AddRock(new MeshBuilder().Box(Vector3.Zero, new Vector3(40, 1, 40)).Build("Ground"), new Vector3(8, 4, 8));
        AddRock(new MeshBuilder().Box(Vector3.Zero, new Vector3(40, 1, 40)).Build("Ceiling"), new Vector3(8, 12, 8));
        var grid = Build(fillsOutside: true);
        Assert.Equal(
            [true, true, true, false, false, true, true, true],
            Enumerable.Range(0, 8).Select(y => grid.grid[4, y, 4].HasFlag(CellStatus.Occupied)));
    }

    [Fact]
    public void A_place_that_was_looked_for_is_free_and_in_sight()
    {
        AddRock(new MeshBuilder().Box(Vector3.Zero, new Vector3(3, 30, 30)).Build("Wall"), new Vector3(8, 8, 8));
        var grid = Build();
        var from = new Vector3(3, 8, 8);
        for (int i = 0; i < 50; i++)
        {
            Vector3? found = null;
            grid.StartRoutine(grid.GetValidPosition(from, 9, place => found = place, 2, true, 100, 3));
            Assert.True(found!.Value.X < 6.6f, $"{found}");
        }
        Vector3? late = null;
        grid.StartRoutine(grid.GetValidPosition(from, 9, place => late = place, 2, true, 3, timeout: 0));
        Assert.Equal(from, late);
    }
}
