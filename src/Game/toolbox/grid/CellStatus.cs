namespace Vorax.Toolbox;

/// <summary>What is in a cell and on which sides its neighbours are occupied.</summary>
[Flags]
public enum CellStatus
{
    Empty = 1,
    Occupied = 2,
    XPosOccupied = 4,
    XNegOccupied = 8,
    YPosOccupied = 16,
    YNegOccupied = 32,
    ZPosOccupied = 64,
    ZNegOccupied = 128,
}
