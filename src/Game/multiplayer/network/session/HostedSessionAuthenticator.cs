namespace Vorax.Multiplayer;

/// <summary>Lets those in for whom the hosting service has a place, if they play the same version.</summary>
public sealed class HostedSessionAuthenticator : NetworkAuthenticator
{
    public enum AuthResponseCode : ushort
    {
        Success = 100,
        VersionMismatch = 200,
        InvalidCredentials = 201,
    }

    public const int NETWORK_VERSION = 12;

    /// <summary>So that the answer arrives before the end.</summary>
    private const float SecondsToRead = 1;

    // One answer each: a stranger may go on asking until he is sent away.
    private readonly HashSet<Connection> heard = [];

    /// <summary>Raised on a client that was refused.</summary>
    public event Action<AuthResponseCode>? OnClientRejected;

    private static HostedSessionServer hostedSessionServer => HostedSessionServer.Instance;

    private static MatchmakingManager matchmakingManager => MatchmakingManager.Instance;

    protected override void OnStartServer() => Manager.Handle<AuthRequestMessage>(OnAuthRequestMessage, beforeAuthentication: true);

    protected override void OnStopServer() => Manager.StopHandling<AuthRequestMessage>();

    protected override void OnStartClient() => Manager.Handle<AuthResponseMessage>(OnAuthResponseMessage, beforeAuthentication: true);

    protected override void OnStopClient() => Manager.StopHandling<AuthResponseMessage>();

    protected override void OnClientAuthenticate() => Manager.ServerConnection?.Send(
        new AuthRequestMessage(NETWORK_VERSION, matchmakingManager.playerSessionId, matchmakingManager.playerId));

    // A game that knows no matchmaker has nothing to show, and says nothing after its greeting.
    protected override void OnServerAuthenticate(Connection connection)
    {
        if (!hostedSessionServer.service.checksPlayers)
            StartRoutine(AdmitSilent(connection));
    }

    private IEnumerator<Wait> AdmitSilent(Connection connection)
    {
        yield return Wait.Frame;
        if (!connection.IsOpen || connection.IsAuthenticated || heard.Contains(connection))
            yield break;
        if (connection.SpeaksOurVersion)
            hostedSessionServer.AcceptPlayerSession($"{Guid.NewGuid()}", place => Admit(connection, new AuthData(place!, "", place!, isShown: false)));
        else
            connection.Disconnect(DisconnectReason.WrongVersion);
    }

    private void OnAuthRequestMessage(Connection connection, AuthRequestMessage request)
    {
        if (connection.IsAuthenticated || !heard.Add(connection))
            return;
        VisitorLog.Write($"Authentication Request for playerSessionId: {StrangeText.Mask(request.playerSessionId)} playerId: {StrangeText.Clean(request.playerId)}");
        if (request.version != NETWORK_VERSION || !connection.SpeaksOurVersion)
        {
            Refuse(connection, AuthResponseCode.VersionMismatch,
                $"Client-Server Version Mismatch - server version is {NETWORK_VERSION} but client version is {request.version}");
        }
        else
            connection.IsExpected = hostedSessionServer.AcceptPlayerSession(request.playerSessionId, place => Answer(connection, request, place));
    }

    private void Answer(Connection connection, AuthRequestMessage request, string? place)
    {
        if (place is null)
        {
            Refuse(connection, AuthResponseCode.InvalidCredentials, "Invalid Credentials");
            return;
        }
        Admit(connection, new AuthData(request.playerSessionId!, request.playerId ?? "", place));
    }

    private void Admit(Connection connection, AuthData shown)
    {
        heard.Remove(connection);
        if (!connection.IsOpen)
        {
            hostedSessionServer.RemovePlayerSession(shown.playerSessionId, shown.playerId, mayReturn: true);
            return;
        }
        EndFormerVisit(shown.place);
        connection.AuthenticationData = shown;
        connection.Send(new AuthResponseMessage(AuthResponseCode.Success, "Success"));
        ServerAccept(connection);
        // The server has no room for him: nobody would hear of his end.
        if (!connection.IsAuthenticated)
            hostedSessionServer.RemovePlayerSession(shown.playerSessionId, shown.playerId, mayReturn: false);
    }

    // Who lost his connection may be back before anybody here has noticed.
    private void EndFormerVisit(string place)
    {
        foreach (var connection in Manager.Connections)
        {
            if (connection.AuthenticationData is not AuthData shown || shown.place != place)
                continue;
            connection.Disconnect();
            return;
        }
    }

    private void Refuse(Connection connection, AuthResponseCode code, string message)
    {
        connection.IsExpected = false;
        connection.Send(new AuthResponseMessage(code, message));
        StartRoutine(DelayedDisconnect(connection, SecondsToRead));
    }

    private IEnumerator<Wait> DelayedDisconnect(Connection connection, float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        heard.Remove(connection);
        ServerReject(connection);
    }

    private void OnAuthResponseMessage(Connection server, AuthResponseMessage response)
    {
        if (response.code == AuthResponseCode.Success)
        {
            server.AuthenticationData = new AuthData(matchmakingManager.playerSessionId ?? "", matchmakingManager.playerId ?? "", "");
            ClientAccept();
            return;
        }
        Log.Error($"Authentication Response: {response.message}");
        Log.Error($"PlayerSessionId={StrangeText.Mask(matchmakingManager.playerSessionId)} and playerId={matchmakingManager.playerId}");
        ClientReject();
        OnClientRejected?.Invoke(response.code);
    }

    /// <summary>The session id that has let the client in, the same on both ends; empty where none was asked for.</summary>
    internal static string ShownOn(Connection line) => line.AuthenticationData is AuthData { isShown: true } shown ? shown.playerSessionId : "";

    /// <summary>What an admitted connection showed; with it the place is given back.</summary>
    internal sealed record AuthData(string playerSessionId, string playerId, string place, bool isShown = true);
}
