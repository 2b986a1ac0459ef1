namespace Vorax.Player;

/// <summary>How a hook follows what it bit: the one that takes its place goes on with it, or the rope would feel a jerk.</summary>
/// <param name="LastPlace">Where the bitten thing carried it to in the last frame.</param>
/// <param name="Velocity">How fast it did so.</param>
/// <param name="Start">How far the glide had come by then.</param>
/// <param name="Lag">Seconds by which it is late.</param>
/// <param name="MovesInSteps">The physics carries it, and it does not glide.</param>
public readonly record struct HookGlide(Vector3 LastPlace, Vector3 Velocity, Vector3 Start, float Lag, bool MovesInSteps);
