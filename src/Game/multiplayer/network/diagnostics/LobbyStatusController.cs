/*
 * Turns matchmaking states and connection events into one localized line of text. OnStart
 * subscribes to both sources, and each event overwrites statusText, so the latest one wins.
 * ShowState hands a finished search to ShowConnecting and a refused one to ShowEnd, the same
 * methods that the session's own events call.
 */
using State = Vorax.Multiplayer.MatchmakingManager.MatchmakingClientState;

namespace Vorax.Multiplayer;

/// <summary>Tells whoever waits in the lobby how far the search has come, and why it came to nothing.</summary>
public sealed class LobbyStatusController : Component
{
    public ITextElement statusText = null!;

    private static MatchmakingManager matchmakingManager => MatchmakingManager.Instance;

    protected override void OnStart()
    {
        statusText.Text = "";
        matchmakingManager.OnMatchmakingStateChange += ShowState;
        // Without a session only the matchmaking states reach the text.
        if (HeadlessNetworkManager.singleton is { } session)
        {
            session.OnConnecting += ShowConnecting;
            session.OnVisitEnded += ShowEnd;
        }
    }

    /// <summary>
    /// The event sources hold references to this component, so its handlers are taken off here;
    /// otherwise they would go on writing to statusText after its end.
    /// </summary>
    protected override void OnDestroy()
    {
        matchmakingManager.OnMatchmakingStateChange -= ShowState;
        if (HeadlessNetworkManager.singleton is { } session)
        {
            session.OnConnecting -= ShowConnecting;
            session.OnVisitEnded -= ShowEnd;
        }
    }

    /// <summary>
    /// Completed needs connectionInfo to be set already. Failed appears twice: a known refusal
    /// gives its own reason, and without one the general failure text is used.
    /// </summary>
    private void ShowState(State state)
    {
        if (state == State.Completed)
            ShowConnecting(new ServerAddress(matchmakingManager.connectionInfo!.ipAddress, matchmakingManager.connectionInfo.port));
        else if (state == State.Failed && matchmakingManager.refusal is { } why)
            ShowEnd(why);
        else
            Show(state switch
            {
                State.LatencyCheck => "matchmaking_status_latency_check",
                State.Matchmaking => "matchmaking_status_matchmaking",
                State.Searching => "matchmaking_status_searching",
                State.Placing => "matchmaking_status_placing",
                State.Failed => "matchmaking_status_failed",
                _ => "",
            });
    }

    private void ShowConnecting(ServerAddress server)
    {
        // The variable has to be added before GetValue builds the text.
        var text = new LocalizableString("matchmaking_status_connecting");
        text.variables.Add(new LocalizableString.Variable("ADDRESSPORT", server.ToString()));
        statusText.Text = text.GetValue();
    }

    private void ShowEnd(DisconnectReason reason) => Show(VisitEnd.TextOf(reason));

    private void Show(string textId) => statusText.Text = new LocalizableString(textId).GetValue();
}
