namespace Vorax.Engine;

/// <summary>Where a <see cref="Spline"/> is at one distance, in its own space.</summary>
internal readonly record struct SplineSample(Vector3 Position, Vector3 Direction, Vector3 Up);
