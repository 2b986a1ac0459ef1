namespace Vorax.Multiplayer;

/// <summary>Tells players that the server ends soon.</summary>
public readonly record struct ServerClosingMessage(float seconds) : IWireValue<ServerClosingMessage>
{
    public void Write(NetworkWriter writer) => writer.Write(seconds);

    public static ServerClosingMessage Read(NetworkReader reader) => new(reader.ReadFloat());
}
