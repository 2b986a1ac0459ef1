/*
 * Adds only a type, by which Wardrobe swaps one outfit for another.
 */
namespace Vorax.Multiplayer;

public sealed class OutfitCosmeticData(string name) : CosmeticData(name);
