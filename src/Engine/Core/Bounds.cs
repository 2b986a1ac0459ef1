/*
 * Keeps a box as its two corners and works out centre and size from them when asked, so that
 * growing and testing need only a minimum and maximum per axis. Encapsulate changes the box in
 * place, while Transformed returns a new one. A default box is the point at the origin, not an
 * empty box, so growing it keeps the origin inside.
 */
namespace Vorax.Engine;

/// <summary>A box along the axes of the world.</summary>
public struct Bounds(Vector3 center, Vector3 size) : IEquatable<Bounds>
{
    public Vector3 Min = center - size / 2;
    public Vector3 Max = center + size / 2;

    public readonly Vector3 Center => (Min + Max) / 2;

    public readonly Vector3 Size => Max - Min;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new() { Min = min, Max = max };

    public void Encapsulate(Vector3 point)
    {
        Min = Vector3.Min(Min, point);
        Max = Vector3.Max(Max, point);
    }

    public void Encapsulate(Bounds other)
    {
        Min = Vector3.Min(Min, other.Min);
        Max = Vector3.Max(Max, other.Max);
    }

    /// <summary>
    /// Clamping leaves a point unchanged only if it lies within the box, faces included.
    /// </summary>
    public readonly bool Contains(Vector3 point) => ClosestPoint(point) == point;

    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The box along the axes that holds this one after it was moved and turned.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        var half = Size / 2;
        // Absolute values add up the half edges' shares on each world axis. Half sizes (2, 1, 1)
        // after a quarter turn about Z reach (1, 2, 1).
        var reach = new Vector3(
            MathF.Abs(matrix.M11) * half.X + MathF.Abs(matrix.M21) * half.Y + MathF.Abs(matrix.M31) * half.Z,
            MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + MathF.Abs(matrix.M32) * half.Z,
            MathF.Abs(matrix.M13) * half.X + MathF.Abs(matrix.M23) * half.Y + MathF.Abs(matrix.M33) * half.Z);
        var middle = Vector3.Transform(Center, matrix);
        return FromMinMax(middle - reach, middle + reach);
    }

    public readonly bool Equals(Bounds other) => Min == other.Min && Max == other.Max;

    public override readonly bool Equals(object? other) => other is Bounds bounds && Equals(bounds);

    public override readonly int GetHashCode() => HashCode.Combine(Min, Max);
}
