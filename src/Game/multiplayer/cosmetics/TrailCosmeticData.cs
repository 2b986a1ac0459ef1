namespace Vorax.Multiplayer;

/// <summary>What a player leaves behind him in the air.</summary>
public sealed class TrailCosmeticData(string name, Template trailPrefab) : CosmeticData(name)
{
    public readonly Template trailPrefab = trailPrefab;
}
