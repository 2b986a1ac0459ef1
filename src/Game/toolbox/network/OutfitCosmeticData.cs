/*
 * Adds nothing to CosmeticData except a type of its own.
 */
namespace Vorax.Toolbox;

public sealed class OutfitCosmeticData(string name) : CosmeticData(name);
