namespace Vorax.Toolbox;

/// <summary>A box of cells: x runs fastest, then z, then y, so that level layers lie one on the other.</summary>
public sealed class Grid3D<T>
{
    /// <summary>Where a neighbour would lie outside the grid.</summary>
    public const int None = -1;

    private T[] data = [];

    public Grid3D(Cell dimensions, T initialValue) => Resize(dimensions, initialValue);

    /// <summary>Cells along each axis.</summary>
    public Cell Dimensions { get; private set; }

    public int cellsX => Dimensions.X;

    public int cellsY => Dimensions.Y;

    public int cellsZ => Dimensions.Z;

    public int count => data.Length;

    public T this[int index]
    {
        get => data[index];
        set => data[index] = value;
    }

    public T this[int x, int y, int z]
    {
        get => data[GetCoordsIndex(new Cell(x, y, z))];
        set => data[GetCoordsIndex(new Cell(x, y, z))] = value;
    }

    public T this[Cell coords]
    {
        get => data[GetCoordsIndex(coords)];
        set => data[GetCoordsIndex(coords)] = value;
    }

    public void Resize(Cell dimensions, T initialValue)
    {
        data = new T[dimensions.X * dimensions.Y * dimensions.Z];
        Dimensions = dimensions;
        Fill(initialValue);
    }

    public void Fill(T value) => Array.Fill(data, value);

    public int GetCoordsIndex(Cell coords) => coords.X + cellsX * (coords.Z + cellsZ * coords.Y);

    public Cell GetIndexCoords(int index)
    {
        int row = index / cellsX;
        return new Cell(index % cellsX, row / cellsZ, row % cellsZ);
    }

    public Bounds GetBounds(Vector3 origin, float cellSize) => new(origin, Dimensions.ToVector() * cellSize);

    /// <summary>Index of the cell next to this one, or <see cref="None"/> at the edge.</summary>
    public int GetNeighborIndex(int index, GridCellDirection direction)
    {
        var coords = GetIndexCoords(index);
        var neighbor = direction switch
        {
            GridCellDirection.XPos => coords with { X = coords.X + 1 },
            GridCellDirection.XNeg => coords with { X = coords.X - 1 },
            GridCellDirection.YPos => coords with { Y = coords.Y + 1 },
            GridCellDirection.YNeg => coords with { Y = coords.Y - 1 },
            GridCellDirection.ZPos => coords with { Z = coords.Z + 1 },
            _ => coords with { Z = coords.Z - 1 },
        };
        return Contains(neighbor) ? GetCoordsIndex(neighbor) : None;
    }

    /// <summary>A part of this grid; what lies outside this one gets the initial value.</summary>
    public Grid3D<T> Sub(Cell startCoords, Cell dimensions, T initialValue)
    {
        var part = new Grid3D<T>(dimensions, initialValue);
        for (int i = 0; i < part.count; i++)
        {
            var source = startCoords + part.GetIndexCoords(i);
            if (Contains(source))
                part[i] = this[source];
        }
        return part;
    }

    public bool Contains(Cell coords) =>
        (uint)coords.X < (uint)cellsX && (uint)coords.Y < (uint)cellsY && (uint)coords.Z < (uint)cellsZ;
}
