namespace Vorax.Engine;

/// <summary>A point that a <see cref="Spline"/> passes, in the spline's own space.</summary>
/// <param name="Tangent">
/// The curve leaves the point towards <c>Position + Tangent</c>; the longer it is, the longer it keeps that way. Zero leaves
/// the way to the neighbours.
/// </param>
public readonly record struct SplinePoint(Vector3 Position, Vector3 Tangent = default)
{
    public static implicit operator SplinePoint(Vector3 position) => new(position);
}
