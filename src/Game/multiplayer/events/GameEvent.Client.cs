namespace Vorax.Multiplayer;

// A client: what its player is asked, and what he sees of an event.
public abstract partial class GameEvent
{
    /// <summary>Heard by those who take part.</summary>
    public string eventStartMusic = "UI_New_Wave_Approaching";
    public string eventEndMusic = "Player_UI_Play_Tutorial_Complete_Section";

    private readonly EventText heading = new();
    private readonly EventText ringTitle = new();
    private readonly EventText ringLine = new();

    /// <summary>One's own player took part in the last frame.</summary>
    private bool hasOwnPlayer;

    public string title => heading.Write(hostName is { } name
        ? new EventLine("online_event_title", GetEventType(), name)
        : new EventLine("online_ring_title", GetEventType()));

    /// <summary>None: who began it has left the server.</summary>
    internal string? hostName => host?.networkedPlayerData.nickName.Value;

    /// <summary>At most: it may end before its time is up.</summary>
    private double secondsUntilFree => Math.Max(0, (state == GameEventState.Ended ? endTime : startTime + timeoutTime) + SecondsOfResults - Now);

    protected static NetworkedPlayer? Own => EntityManager.Instance?.networkedPlayer;

    /// <summary>One's own player wants to begin it.</summary>
    public void Offer() => CmdActivate.Send(this);

    /// <summary>One's own player says yes to an invitation.</summary>
    public void Accept() => CmdParticipantJoined.Send(this);

    public void Quit() => CmdParticipantQuit.Send(this);

    /// <summary>What the line says to somebody who takes part; none: nothing.</summary>
    internal virtual EventLine? GetStatus() => state == GameEventState.Inviting
        ? new EventLine("online_event_waiting", GetEventType(), number: (int)Math.Ceiling(remainingInviteTime))
        : null;

    /// <summary>What its ring says as long as nobody has begun it.</summary>
    protected virtual EventLine GetOffer() => new("online_ring_through", GetEventType());

    /// <summary>Who has won.</summary>
    protected virtual EventLine GetResult()
    {
        var winners = Winners.ToList();
        return winners switch
        {
            [] => new EventLine("online_event_nobody", GetEventType()),
            [var winner] => new EventLine("online_event_won", GetEventType(), NameOf(winner), winner.score),
            _ => new EventLine("online_event_draw", GetEventType(), number: winners[0].score),
        };
    }

    /// <summary>Once in each frame.</summary>
    protected virtual void Show()
    {
        bool takesPart = IsPlayerParticipating(Own);
        if (hasOwnPlayer && !takesPart && state == GameEventState.Started)
        {
            World.Sound.Post(eventEndMusic, EntityManager.Instance?.player.OrNone()?.Object ?? Object);
            Manager.Tell(new EventLine("online_event_left", GetEventType()), SecondsOfResults);
        }
        hasOwnPlayer = takesPart;
        if (eventStartWaypoint is not { } ring)
            return;
        // Whoever takes part in something has no eye for more.
        ring.visible = Manager.localEvent is null;
        ringTitle.Write(new EventLine("online_ring_title", GetEventType()), ring.ringTitleText);
        var line = state switch
        {
            GameEventState.Inactive => GetOffer(),
            GameEventState.Inviting => new EventLine("online_ring_joining", GetEventType(), number: (int)Math.Ceiling(remainingInviteTime)),
            _ => new EventLine("online_ring_running", GetEventType(), number: (int)Math.Ceiling(secondsUntilFree)),
        };
        ringLine.Write(line, ring.ringPositionText);
    }

    protected override void OnStartClient() => eventStartWaypoint?.OnPlayerCrossed += TellCrossing;

    protected override void OnStopClient() => eventStartWaypoint?.OnPlayerCrossed -= TellCrossing;

    private void TellCrossing() => Manager.Meet(this);

    private void Invite() => Manager.Invite(this);

    // The list comes before the state: who has just been let go of is told as well.
    private void ShowState(GameEventState old, GameEventState now)
    {
        if (!hasOwnPlayer && !IsPlayerParticipating(Own))
            return;
        var rig = EntityManager.Instance?.player.OrNone();
        switch (now)
        {
            case GameEventState.Ready:
                rig?.hudController?.PlayCountdown(new LocalizableString("online_event_starting").GetValue(), (int)SecondsBeforeStart);
                break;
            case GameEventState.Started:
                AnalyticsManager.Instance?.MultiplayerGameStarted(GetEventType().ToString());
                World.Sound.Post(eventStartMusic, rig?.Object ?? Object);
                break;
            case GameEventState.Ended:
                AnalyticsManager.Instance?.MultiplayerGameEnded(GetEventType().ToString());
                // Whoever was through early and takes part in the next one would take it for the end of that.
                if (Manager.localEvent is { } next && next != this)
                    break;
                World.Sound.Post(eventEndMusic, rig?.Object ?? Object);
                Manager.Tell(GetResult(), SecondsOfResults);
                break;
            case GameEventState.Inactive when old is GameEventState.Inviting or GameEventState.Ready:
                if (old == GameEventState.Ready)
                    rig?.hudController?.StopCountdown();
                Manager.Tell(new EventLine("online_event_missing", GetEventType()), SecondsOfResults);
                break;
        }
    }
}
