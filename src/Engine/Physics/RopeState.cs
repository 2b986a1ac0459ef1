namespace Vorax.Engine;

/// <summary>What a rope did in the last physics step.</summary>
public readonly record struct RopeState(bool IsSet, bool IsTaut, float Distance);
