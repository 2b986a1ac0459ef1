namespace Vorax.Engine;

public partial class NetworkManager
{
    protected internal virtual void OnStartServer() { }

    protected internal virtual void OnStopServer() { }

    /// <summary>A client is in. It comes into the scene next.</summary>
    protected internal virtual void OnServerConnect(Connection connection) { }

    /// <summary>A client is in the server's scene and will hear of all objects.</summary>
    protected internal virtual void OnServerReady(Connection connection) { }

    /// <summary>A client without a player wants one.</summary>
    protected internal virtual void OnServerAddPlayer(Connection connection) { }

    /// <summary>A client that was in has gone. Its objects still live and go after this.</summary>
    protected internal virtual void OnServerDisconnect(Connection connection, DisconnectReason reason) { }

    /// <summary>Handling a client's message has failed; the client is sent away.</summary>
    protected internal virtual void OnServerError(Connection connection, Exception fault) => World.Report(fault, this);

    /// <summary>The server begins to change to a scene, and so do its clients.</summary>
    protected internal virtual void OnServerChangeScene(string name) { }

    protected internal virtual void OnServerSceneChanged(string name) { }

    protected internal virtual void OnStartClient() { }

    protected internal virtual void OnStopClient() { }

    /// <summary>The server has let this client in.</summary>
    protected internal virtual void OnClientConnect() { }

    /// <summary>The connection has failed or ended; the client stops after this. Not called for <see cref="StopClient"/>.</summary>
    protected internal virtual void OnClientDisconnect(DisconnectReason reason) { }

    /// <summary>Whether a client goes into that scene when the server wants it; otherwise it leaves.</summary>
    protected internal virtual bool FollowsTo(string scene) => true;

    /// <summary>The client begins to load the server's scene.</summary>
    protected internal virtual void OnClientChangeScene(string name) { }

    protected internal virtual void OnClientSceneChanged() { }

    /// <summary>Handling a message of the server's has failed; the client goes on.</summary>
    protected internal virtual void OnClientError(Exception fault) => World.Report(fault, this);
}
