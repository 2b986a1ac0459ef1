namespace Vorax.Multiplayer;

// From the wish to play to a place on a server that the matchmaker finds.
public sealed partial class HeadlessNetworkManager
{
    /// <summary>A server may end, or give the place to somebody else, while the player is on his way: so often he asks for another.</summary>
    private const int MostFurtherSearches = 2;
    private const float SecondsBetweenSearches = 0.5f;

    private int furtherSearches;

    private void LookForPlace() => StartRoutine(matchmakingManager.StartMatchmaking(OnMatchmakingSuccess, OnMatchmakingFailed));

    /// <returns>False when he has tried often enough, or nobody knows another server.</returns>
    private bool LookAgain()
    {
        if (!matchmakingManager.hasService || Authenticator is null || furtherSearches >= MostFurtherSearches)
            return false;
        furtherSearches++;
        CallLater(LookForPlace, SecondsBetweenSearches);
        return true;
    }

    private void OnMatchmakingSuccess(ConnectionInfo info)
    {
        Log.Info($"Matchmaking successful! Ready to connect: {info.ipAddress}:{info.port}");
        if (info.playerSessionId == "")
            DisableAuthenticator();
        if (Authenticator is HostedSessionAuthenticator authenticator)
        {
            authenticator.OnClientRejected -= HostedSessionAuthenticator_OnClientRejected;
            authenticator.OnClientRejected += HostedSessionAuthenticator_OnClientRejected;
        }
        ConnectTo(new ServerAddress(info.ipAddress, info.port));
    }

    private void OnMatchmakingFailed(Exception fault)
    {
        Log.Error($"Matchmaking Failed: {fault.Message} {fault.StackTrace}");
        CallLater(ReturnToMainMenu, SecondsToReadRefusal);
    }

    private void HostedSessionAuthenticator_OnClientRejected(HostedSessionAuthenticator.AuthResponseCode code)
    {
        if (code == HostedSessionAuthenticator.AuthResponseCode.VersionMismatch)
            EndSearch(DisconnectReason.WrongVersion);
        else if (!LookAgain())
            EndSearch(DisconnectReason.Refused);
    }

    // Why stays in the lobby for a while, to be read.
    private void EndSearch(DisconnectReason reason)
    {
        OnVisitEnded?.Invoke(reason);
        CallLater(ReturnToMainMenu, SecondsToReadRefusal);
    }
}
