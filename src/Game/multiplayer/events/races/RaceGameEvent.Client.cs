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

    /// <summary>Seconds after the race for which its portal stays open.</summary>
    private const double SecondsOfPortal = 8;

    private const int LongestSign = 32;

    /// <summary>Brings racers back to where all arrive. None: they fly.</summary>
    public VoraxPortal? warpPortal;

    private readonly EventText startSign = new();
    private readonly EventText finishSign = new();
    private readonly OwnWay way = new();
    private double portalUntil;
    private bool isPortalOpen;

    /// <summary>How far this machine's own player has come; none: he flies no race here.</summary>
    public RaceProgress? own { get; private set; }

    /// <summary>How he came through his last race.</summary>
    public RaceProgress? finished { get; private set; }

    /// <summary>Seconds that he has taken, as the server has judged; 0: he has not finished.</summary>
    private double toldFinish;
    private double finishShownUntil;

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
            bool isShown = own is null ? IsOffered(rings[i]) || IsJustFinished(i) : state == GameEventState.Inviting || IsWorthSeeing(i);
            rings[i].visible = isShown;
            rings[i].color = ColorOf(i);
            rings[i].mark.Point(i == own?.passed);
            if (isShown)
                Label(i);
        }
        ShowPortal();
    }

    // Which ring it is, and for who races how long he has been on his way, and his place.
    private void Label(int ring)
    {
        var words = new LetterWriter(stackalloc char[LongestSign]);
        // Before the start the countdown stands there.
        if (state == GameEventState.Ready)
            rings[ring].ringTitleText.Write(default);
        else if (ring == rings.Count - 1)
            finishSign.Write(new EventLine("online_ring_finish"), rings[ring].ringTitleText);
        else if (ring == 0)
            startSign.Write(new EventLine("online_ring_start"), rings[ring].ringTitleText);
        else
        {
            words.Add(ring);
            rings[ring].ringTitleText.Write(words.Written);
        }
        words = new LetterWriter(stackalloc char[LongestSign]);
        if (state >= GameEventState.Started && TimeAt(ring) is { } time)
        {
            AddTime(ref words, time);
            if (hasLeader && own is not null)
            {
                words.Add("  ");
                words.Add(PlaceNames.Of(GetPlayerPosition(Own!)));
            }
        }
        rings[ring].ringPositionText.Write(words.Written);
    }

    // His own screen knows it first. Whoever skims the finish may be through for the server alone.
    private double? TimeAt(int ring) => Racing switch
    {
        { isFinished: true } way => way.crossedAt + way.penalty - startTime,
        { } way => ring == way.passed ? Now - startTime : null,
        _ => toldFinish > 0 ? toldFinish : null,
    };

    private static void AddTime(ref LetterWriter words, double time)
    {
        int hundredths = (int)(Math.Max(0, time) * 100);
        words.Add(hundredths / 6000, "00");
        words.Add(":");
        words.Add(hundredths / 100 % 60, "00");
        words.Add(":");
        words.Add(hundredths % 100, "00");
    }

    // It opens with the results, for all who see it, and stays a while.
    private void ShowPortal()
    {
        if (warpPortal is not { } portal)
            return;
        if (state == GameEventState.Ended)
            portalUntil = Now + SecondsOfPortal;
        if (Now < portalUntil == isPortalOpen)
            return;
        isPortalOpen = !isPortalOpen;
        if (isPortalOpen)
            portal.OpenPortal();
        else
            portal.ClosePortal();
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
        if (time > toldFinish)
            finishShownUntil = Now + SecondsOfResults;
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

    private bool IsOffered(Waypoint ring) => state == GameEventState.Inviting && Manager.localEvent is null
        && EntityManager.Instance?.player.OrNone() is { } rig && Vector3.Distance(rig.Position, ring.Position) > NearestOffered;

    /// <summary>How he flies it, or has just flown it.</summary>
    private RaceProgress? Racing => own ?? (finished is { } way && Now - way.crossedAt < SecondsOfResults ? way : null);

    // Whoever looks back reads his time.
    private bool IsJustFinished(int ring) => ring == rings.Count - 1 && (Racing is not null || Now < finishShownUntil);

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
