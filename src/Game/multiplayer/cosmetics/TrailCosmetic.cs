namespace Vorax.Multiplayer;

/// <summary>The trail that a player wears, as his record holds it; none by default.</summary>
public readonly record struct TrailCosmetic(TrailCosmeticData? Worn) : IWireValue<TrailCosmetic>
{
    /// <summary>What this machine's player has put on.</summary>
    public static TrailCosmetic equipped => new(CosmeticCatalogue.known.OfType<TrailCosmeticData>().FirstOrDefault(static trail => trail.isEquipped));

    public void Write(NetworkWriter writer) => CosmeticSerializer.WriteTrailCosmeticData(writer, Worn);

    public static TrailCosmetic Read(NetworkReader reader) => new(CosmeticSerializer.ReadTrailCosmeticData(reader));
}
