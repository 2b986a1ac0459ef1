namespace Vorax.Engine;

/// <summary>A key went down.</summary>
/// <param name="Key">Where it lies.</param>
/// <param name="Written">What it writes in the player's own layout, with the keys that he holds besides; 0 for nothing.</param>
public readonly record struct KeyStroke(Control Key, char Written);
