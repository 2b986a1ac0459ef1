namespace Vorax.Multiplayer;

/// <summary>Tells the server whom a player does not want to hear, so that it sends nothing of him.</summary>
/// <param name="player">His identity, or <see cref="Everybody"/>.</param>
public readonly record struct HearingMessage(ulong player, bool isMuted) : IWireValue<HearingMessage>
{
    public const ulong Everybody = 0;

    public void Write(NetworkWriter writer)
    {
        writer.Write(player);
        writer.Write(isMuted);
    }

    public static HearingMessage Read(NetworkReader reader) => new(reader.ReadUInt64(), reader.ReadBool());
}
