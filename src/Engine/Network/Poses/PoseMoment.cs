namespace Vorax.Engine;

/// <summary>Where something was at a moment of the shared time.</summary>
public readonly record struct PoseMoment(double Time, Vector3 Position, Quaternion Rotation);
