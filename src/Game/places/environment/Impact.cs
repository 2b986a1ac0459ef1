namespace Vorax.Places;

/// <summary>One hit on a surface.</summary>
/// <param name="hitPoints">How hard it was.</param>
public sealed record Impact(Vector3 point, Vector3 normal, float hitPoints);
