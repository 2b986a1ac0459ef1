namespace Vorax.Multiplayer;

/// <summary>What a client shows to be let in.</summary>
public readonly record struct AuthRequestMessage(int version, string? playerSessionId, string? playerId) : IWireValue<AuthRequestMessage>
{
    public void Write(NetworkWriter writer)
    {
        writer.Write(version);
        writer.Write(playerSessionId);
        writer.Write(playerId);
    }

    public static AuthRequestMessage Read(NetworkReader reader) => new(reader.ReadInt32(), reader.ReadString(), reader.ReadString());
}
