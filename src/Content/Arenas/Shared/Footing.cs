namespace Vorax.Content.Arenas;

/// <summary>Where a player's feet stand when he begins, and the degrees clockwise from the z axis in which he looks.</summary>
internal readonly record struct Footing(Vector3 Place, float Turn);
