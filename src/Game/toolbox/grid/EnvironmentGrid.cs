namespace Vorax.Toolbox;

/// <summary>Knows, cube by cube, where a level is solid, so that flying enemies find a place that is free.</summary>
public sealed class EnvironmentGrid : Component
{
    public Cell dimensions = new(10, 10, 10);

    /// <summary>Edge of a cell in metres.</summary>
    public int cellSize = 10;
    public int environmentLayerMask = Layers.Mask(Layers.Environment);
    public bool voxelizeMeshColliders = true;
    public bool queryCellsForColliders = true;

    /// <summary>Counts what lies below the lowest ground and above the highest ceiling as solid, for levels inside a cave.</summary>
    public bool fillNegativeSpace;

    public Grid3D<CellStatus> grid { get; private set; } = new(default, CellStatus.Empty);

    public Bounds bounds { get; private set; }

    // Not when it is made: what a level is built of stands only once all of it is there.
    protected override void OnStart() => Generate();

    public void Generate()
    {
        grid = new Grid3D<CellStatus>(dimensions, CellStatus.Empty);
        bounds = grid.GetBounds(Position + dimensions.ToVector() * cellSize / 2, cellSize);
        if (voxelizeMeshColliders)
            FillFromMeshes();
        if (queryCellsForColliders)
            FillFromQueries();
        if (fillNegativeSpace)
            FillOutside();
        MarkNeighbors();
    }

    /// <summary>Whether a point lies in something solid. The first cell never counts.</summary>
    public bool OverlapPoint(Vector3 point)
    {
        var coords = GetGridCellCoords(point);
        return bounds.Contains(point) && grid.Contains(coords) && coords != default && IsIndexOccupied(grid.GetCoordsIndex(coords));
    }

    public int GetGridCellIndex(Vector3 position) => grid.GetCoordsIndex(GetGridCellCoords(position));

    public Cell GetGridCellCoords(Vector3 position)
    {
        var offset = position - Position + new Vector3(cellSize / 2f);
        return new Cell(Along(offset.X), Along(offset.Y), Along(offset.Z));

        int Along(float metres) => (int)MathF.Floor(metres) / cellSize;
    }

    /// <summary>The middle of the cell in which a point lies.</summary>
    public Vector3 GetGridCellPosition(Vector3 position) => CenterOf(GetGridCellCoords(position));

    public bool IsIndexEmpty(int index) => index >= 0 && grid[index].HasFlag(CellStatus.Empty);

    public bool IsIndexOccupied(int index) => index >= 0 && grid[index].HasFlag(CellStatus.Occupied);

    /// <summary>
    /// Looks for a free place around a centre, a few tries a frame, and calls back once; with the centre itself when the
    /// time is up.
    /// </summary>
    /// <param name="minRadius">Below 0: every place at exactly the radius.</param>
    /// <param name="checkForObstructions">The way from the centre must be free too.</param>
    public IEnumerator<Wait> GetValidPosition(
        Vector3 centre, float radius, Action<Vector3> callback, float minRadius, bool checkForObstructions, int attemptsPerFrame, float timeout)
    {
        double startTime = Clock.Time;
        while (Clock.Time - startTime < timeout)
        {
            for (int i = 0; i < attemptsPerFrame; i++)
            {
                float distance = minRadius >= 0 ? World.Random.Range(minRadius, radius) : radius;
                var direction = World.Random.OnUnitSphere;
                var candidate = centre + direction * distance;
                if (OverlapPoint(candidate)
                    || (checkForObstructions && World.Physics.Raycast(centre, direction, out _, distance, environmentLayerMask)))
                    continue;
                callback(candidate);
                yield break;
            }
            yield return Wait.Frame;
        }
        callback(centre);
    }

    private Vector3 CenterOf(Cell coords) => Position + coords.ToVector() * cellSize;

    private void FillFromMeshes()
    {
        var colliders = new List<MeshCollider>();
        World.FindAll(colliders);
        foreach (var collider in colliders)
        {
            if (!collider.Enabled || collider.Mesh is not { } mesh || !environmentLayerMask.Contains(collider))
                continue;
            var place = collider.Object;
            CPUVoxelizer.Voxelize(mesh, cellSize, place.Scale, out var voxels);
            foreach (var voxel in voxels)
            {
                // What sticks out of the grid must not come in again on its other side.
                var coords = GetGridCellCoords(place.Position + place.TransformDirection(voxel.position));
                if (grid.Contains(coords))
                    grid[coords] = CellStatus.Occupied;
            }
        }
    }

    private void FillFromQueries()
    {
        Span<Collider> found = new Collider[1];
        var half = new Vector3(cellSize / 2f);
        for (int i = 0; i < grid.count; i++)
        {
            if (IsIndexEmpty(i)
                && World.Physics.OverlapBox(CenterOf(grid.GetIndexCoords(i)), half, Quaternion.Identity, found, environmentLayerMask) > 0)
                grid[i] = CellStatus.Occupied;
        }
    }

    private void FillOutside()
    {
        for (int x = 0; x < grid.cellsX; x++)
        {
            for (int z = 0; z < grid.cellsZ; z++)
                FillOutside(x, z);
        }
    }

    private void FillOutside(int x, int z)
    {
        int ground = 0;
        while (ground < grid.cellsY && grid[x, ground, z] == CellStatus.Occupied)
            ground++;
        int ceiling = ground;
        while (ceiling < grid.cellsY && grid[x, ceiling, z] == CellStatus.Empty)
            ceiling++;
        for (int y = ground; y < ceiling; y++)
            grid[x, y, z] = CellStatus.Occupied;
        int top = ground;
        for (int y = ceiling; y < grid.cellsY; y++)
        {
            if (grid[x, y, z] == CellStatus.Occupied)
                top = y;
        }
        for (int y = top; y < grid.cellsY; y++)
            grid[x, y, z] = CellStatus.Occupied;
    }

    private void MarkNeighbors()
    {
        for (int i = 0; i < grid.count; i++)
        {
            for (var direction = GridCellDirection.XPos; direction <= GridCellDirection.ZNeg; direction++)
            {
                if (IsIndexOccupied(grid.GetNeighborIndex(i, direction)))
                    grid[i] |= (CellStatus)((int)CellStatus.XPosOccupied << (int)direction);
            }
        }
    }
}
