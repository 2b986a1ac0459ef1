namespace Vorax.Multiplayer;

/// <summary>Whether a client may come in, and if not, why.</summary>
public readonly record struct AuthResponseMessage(HostedSessionAuthenticator.AuthResponseCode code, string? message) : IWireValue<AuthResponseMessage>
{
    public void Write(NetworkWriter writer)
    {
        writer.Write((ushort)code);
        writer.Write(message);
    }

    public static AuthResponseMessage Read(NetworkReader reader) =>
        new((HostedSessionAuthenticator.AuthResponseCode)reader.ReadUInt16(), reader.ReadString());
}
