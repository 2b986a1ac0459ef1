namespace Vorax.Toolbox;

/// <summary>Which cell of a grid, or how many along each axis.</summary>
public readonly record struct Cell(int X, int Y, int Z)
{
    public Vector3 ToVector() => new(X, Y, Z);

    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
}
