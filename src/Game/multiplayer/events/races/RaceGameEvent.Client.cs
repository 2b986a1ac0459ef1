namespace Vorax.Multiplayer;

// A client shows the course, and at once how far its own player has come on it.
public sealed partial class RaceGameEvent
{
    /// <summary>What the course is shown with: a ring for each of its own.</summary>
    public readonly List<Waypoint> rings = [];

    // Next, after that, and left out.
    public Color nextColor = Color.White;
    public Color laterColor = Color.White;
    public Color missedColor = Color.White;

    /// <summary>For who is invited: he sees where it leads, and still what else is on.</summary>
    public Color offeredColor = Color.White;

    /// <summary>Metres. A ring that is nearer to who is only invited would stand between him and all else that is on.</summary>
    private const float NearestOffered = 260;

    private readonly OwnWay way = new();

    /// <summary>How far this machine's own player has come; none: he flies no race here.</summary>
    public RaceProgress? own { get; private set; }

    /// <summary>How he came through his last race.</summary>
    public RaceProgress? finished { get; private set; }

    private double toldFinish;

    protected override void Show()
    {
        base.Show();
        if (own is { isFinished: true })
            finished = own;
        TellFinish();
        if (!Holds(Own))
            own = null;
        else
            own ??= new RaceProgress(raceGameEventDefinition);
        for (int i = 0; i < rings.Count; i++)
        {
            bool isShown = own is null ? IsOffered(rings[i]) : state == GameEventState.Inviting || IsWorthSeeing(i);
            rings[i].visible = isShown;
            rings[i].color = ColorOf(i);
            rings[i].mark.Point(i == own?.passed);
            rings[i].ringTitleText.Text = hasLeader && i == own?.passed ? PlaceNames.Of(GetPlayerPosition(Own!)) : "";
        }
    }

    protected override void OnPhysicsStep()
    {
        if (EntityManager.Instance?.player.OrNone() is { } rig && way.Next(rig) is { } piece && own is not null && !isWaiting)
            own.Fly(piece);
    }

    internal override EventLine? GetStatus() => own is { penalty: > 0 } && state == GameEventState.Started
        ? new EventLine("online_event_penalty", GameEventType.Race, number: (int)own.penalty)
        : base.GetStatus();

    // There is more than one course: so many rings tell them apart.
    protected override EventLine GetOffer() => new("online_ring_course", GameEventType.Race, number: rings.Count);

    // He is free at once, and may read it wherever he flies.
    private void TellFinish()
    {
        double time = TryGetParticipant(Own, out var participant) && participant.isFinished ? participant.finishTime - startTime : 0;
        // The last one reads the results at once.
        if (time > toldFinish && state == GameEventState.Started)
        {
            Manager.Tell(new EventLine("online_event_finished", GameEventType.Race, time: time), SecondsOfResults);
            World.Sound.Post(eventEndMusic, EntityManager.Instance?.player.OrNone()?.Object ?? Object);
        }
        toldFinish = time;
    }

    protected override EventLine GetResult()
    {
        GameEventParticipant? winner = null;
        foreach (var participant in participants)
        {
            if (participant.isFinished && !(winner?.finishTime <= participant.finishTime))
                winner = participant;
        }
        return winner is { } first
            ? new EventLine("online_event_won_race", GameEventType.Race, NameOf(first), time: first.finishTime - startTime)
            : new EventLine("online_event_nobody", GameEventType.Race);
    }

    private bool IsOffered(Waypoint ring) => state == GameEventState.Inviting
        && EntityManager.Instance?.player.OrNone() is { } rig && Vector3.Distance(rig.Position, ring.Position) > NearestOffered;

    private bool IsWorthSeeing(int ring) =>
        ring == own!.passed || ring == own.passed + 1 || ring == rings.Count - 1 || own[ring] == RaceProgress.State.Missed;

    private Color ColorOf(int ring)
    {
        if (own?[ring] == RaceProgress.State.Missed)
            return missedColor;
        if (own is null)
            return offeredColor;
        return ring == own.passed ? nextColor : laterColor;
    }
}
