/*
 * Writes a cosmetic as one string and looks it up again on reading; the trail methods share that
 * form and only narrow the type.
 */
namespace Vorax.Multiplayer;

/// <summary>A cosmetic travels as its name. Whoever does not know the name sees none.</summary>
public static class CosmeticSerializer
{
    /// <summary>
    /// A cosmetic with this very name would be read as none.
    /// </summary>
    private const string None = "null";

    public static void WriteCosmeticData(NetworkWriter writer, CosmeticData? cosmetic) => writer.Write(cosmetic?.Name ?? None);

    public static CosmeticData? ReadCosmeticData(NetworkReader reader) =>
        reader.ReadString() is { } name and not None ? CosmeticCatalogue.Find(name) : null;

    public static void WriteTrailCosmeticData(NetworkWriter writer, TrailCosmeticData? trailCosmetic) => WriteCosmeticData(writer, trailCosmetic);

    /// <summary>
    /// A known name of another kind gives null as well.
    /// </summary>
    public static TrailCosmeticData? ReadTrailCosmeticData(NetworkReader reader) => ReadCosmeticData(reader) as TrailCosmeticData;
}
