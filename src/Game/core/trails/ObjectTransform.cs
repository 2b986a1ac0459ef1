namespace Vorax;

/// <summary>A pose that the head of an <see cref="ObjectTrail"/> had.</summary>
/// <param name="distance">From the pose before it.</param>
public readonly record struct ObjectTransform(Vector3 position, Quaternion rotation, float distance);
