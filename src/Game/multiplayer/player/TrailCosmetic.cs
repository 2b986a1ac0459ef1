namespace Vorax.Multiplayer;

/// <summary>The trail that a player has chosen, by its name; none by default.</summary>
public readonly record struct TrailCosmetic(string? Name) : IWireValue<TrailCosmetic>
{
    private const string None = "null";

    public void Write(NetworkWriter writer) => writer.Write(Name ?? None);

    public static TrailCosmetic Read(NetworkReader reader) => new(reader.ReadString() is { } name and not None ? name : null);
}
