namespace Vorax.Engine;

/// <summary>
/// Decides who gets in. It stands beside the <see cref="NetworkManager"/>; without one everybody of the same version does. Its
/// messages are registered as such that pass before authentication; no others do.
/// </summary>
public abstract class NetworkAuthenticator : Component
{
    protected NetworkManager Manager => Object.Get<NetworkManager>()!;

    protected internal virtual void OnStartServer() { }

    protected internal virtual void OnStopServer() { }

    /// <summary>Somebody has connected and waits for <see cref="ServerAccept"/>; not for long, then he is sent away.</summary>
    protected internal virtual void OnServerAuthenticate(Connection connection) { }

    protected internal virtual void OnStartClient() { }

    protected internal virtual void OnStopClient() { }

    /// <summary>The server can be reached and waits to be convinced.</summary>
    protected internal virtual void OnClientAuthenticate() { }

    protected void ServerAccept(Connection connection) => Manager.Accept(connection);

    protected void ServerReject(Connection connection) => connection.Disconnect(DisconnectReason.Refused);

    protected void ClientAccept()
    {
        if (Manager.ServerConnection is { } server)
            Manager.Accept(server);
    }

    protected void ClientReject() => Manager.ServerConnection?.Disconnect(DisconnectReason.Refused);
}
