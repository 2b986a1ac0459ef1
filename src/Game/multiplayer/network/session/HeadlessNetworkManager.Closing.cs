namespace Vorax.Multiplayer;

// A server that was asked to end lets its players finish.
public sealed partial class HeadlessNetworkManager
{
    private bool isClosing;

    /// <summary>Lets nobody in any more, tells the players, and ends when they have gone or the time is over.</summary>
    public void CloseWithin(float seconds)
    {
        if (isClosing)
            return;
        isClosing = true;
        if (!IsServer)
        {
            World.Quit();
            return;
        }
        // At once, so that nobody is sent here while players finish.
        if (useHostedSession)
            hostedSessionServer.EndSession();
        Log.Info($"The server ends: {PlayerCount} players have {seconds:0} seconds to finish.");
        foreach (var connection in Connections)
        {
            if (connection.IsAuthenticated)
                connection.Send(new ServerClosingMessage(seconds));
        }
        GameEventManager.Instance?.closingTime = Time + seconds;
        StartRoutine(EndWithin(seconds));
    }

    private IEnumerator<Wait> EndWithin(float seconds)
    {
        double end = Clock.UnscaledTime + seconds;
        while (PlayerCount > 0 && Clock.UnscaledTime < end)
            yield return Wait.Frame;
        DisconnectPlayersAndShutdownServer();
    }
}
