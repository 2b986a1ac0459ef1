/*
 * Numbers the sides in the order of the CellStatus flags, because EnvironmentGrid shifts
 * XPosOccupied by them: 4 << 5 is 128, ZNegOccupied.
 */
namespace Vorax.Toolbox;

public enum GridCellDirection
{
    XPos = 0,
    XNeg = 1,
    YPos = 2,
    YNeg = 3,
    ZPos = 4,
    ZNeg = 5,
}
