namespace Vorax.Places;

/// <summary>What a hit on a material sounds and looks like; one of each is chosen by chance.</summary>
public sealed class ImpactMaterialAsset
{
    /// <summary>Names of sound events.</summary>
    public IReadOnlyList<string> impactSounds { get; init; } = [];

    public IReadOnlyList<Template> impactPrefabs { get; init; } = [];
}
