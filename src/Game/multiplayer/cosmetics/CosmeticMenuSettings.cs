namespace Vorax.Multiplayer;

/// <summary>A page of the shop.</summary>
/// <param name="menuName">A text by its id.</param>
/// <param name="cosmetics">In the order in which they stand there.</param>
public sealed record CosmeticMenuSettings(string menuName, IReadOnlyList<CosmeticData> cosmetics);
