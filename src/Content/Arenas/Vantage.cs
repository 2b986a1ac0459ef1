namespace Vorax.Content.Arenas;

/// <summary>A place to look around from: where one stands and what one sees in the middle.</summary>
public readonly record struct Vantage(Vector3 Place, Vector3 Sight);
