namespace Vorax.Multiplayer;

/// <summary>
/// Something that players of a hub do together: one offers it, others join, it begins, ends and pays. The server decides all of it, and
/// clients show what its values say.
/// </summary>
public abstract partial class GameEvent : NetworkComponent, IShownEvent
{
    /// <summary>From the last moment to join until the start.</summary>
    public const double SecondsBeforeStart = 3;

    /// <summary>Seconds that it runs at most.</summary>
    public int timeoutTime = 180;

    /// <summary>Fewer do not begin, and do not go on.</summary>
    public int minimumParticipants = 1;

    /// <summary>Metres a second at which all leave their places; 0: they need not wait there.</summary>
    public float lockedPlayerStartSpeed;

    /// <summary>Whoever flies through it may begin the event; none: it begins otherwise.</summary>
    public Waypoint? eventStartWaypoint;

    private readonly Synced<double> sharedInviteStartTime;
    private readonly Synced<double> sharedStartTime;
    private readonly Synced<double> sharedEndTime;
    private readonly Synced<NetworkReference> sharedHost;
    private readonly Synced<GameEventState> sharedState;

    protected GameEvent()
    {
        sharedInviteStartTime = Sync<double>();
        sharedStartTime = Sync<double>(start: -1);
        sharedEndTime = Sync<double>(start: -1);
        sharedHost = Sync<NetworkReference>();
        sharedState = Sync<GameEventState>((old, now) => ShowState(old, now));
        participants = SyncList<GameEventParticipant>();
    }

    /// <summary>In the order in which they joined.</summary>
    public SyncedList<GameEventParticipant> participants { get; }

    public GameEventState state => sharedState;

    /// <summary>Shared time; -1 until it is known. It is known a moment before, so that all start at once.</summary>
    public double startTime => sharedStartTime;

    /// <summary>Shared time; -1 before.</summary>
    public double endTime => sharedEndTime;

    public double inviteStartTime => sharedInviteStartTime;

    public NetworkedPlayer? host => PlayerOf(sharedHost);

    public double remainingInviteTime => Math.Max(inviteStartTime + GetInviteTime() - Now, 0);

    public double remainingEventTime => Math.Max(startTime + timeoutTime - Now, 0);

    public float remainingTime => state == GameEventState.Started ? (float)remainingEventTime : -1;

    public bool isRace => GetEventType() == GameEventType.Race;

    public bool hasLeader
    {
        get
        {
            if (state < GameEventState.Started || isRace)
                return state >= GameEventState.Started;
            foreach (var participant in participants)
            {
                if (participant.score != 0)
                    return true;
            }
            return false;
        }
    }

    protected double Now => World.Network?.Time ?? 0;

    /// <summary>Whoever takes part hangs at his place until the start.</summary>
    internal bool isWaiting => state == GameEventState.Inviting || (state == GameEventState.Ready && Now < startTime);

    public abstract GameEventType GetEventType();

    /// <summary>Seconds for which others may join.</summary>
    public abstract double GetInviteTime();

    public virtual int GetPlayerScore(NetworkedPlayer player) => TryGetParticipant(player, out var participant) ? participant.score : 0;

    public int GetPlayerPosition(NetworkedPlayer player)
    {
        if (!TryGetParticipant(player, out var own))
            return -1;
        int ahead = 0;
        foreach (var other in participants)
            ahead += other.netIdentity != own.netIdentity && Compare(other, own) < 0 ? 1 : 0;
        return ahead;
    }

    public bool IsPlayerParticipating(NetworkedPlayer? player) => IndexOf(player) >= 0;

    public bool TryGetParticipant(NetworkedPlayer? player, out GameEventParticipant participant)
    {
        int place = IndexOf(player);
        participant = place < 0 ? default : participants[place];
        return place >= 0;
    }

    /// <summary>He takes part, and is free for nothing else.</summary>
    public bool Holds(NetworkedPlayer? player) => TryGetParticipant(player, out var participant) && !participant.isFinished;

    /// <summary>Nobody can get at who takes part, nor he at anybody: as long as he waits for the start, and in a race.</summary>
    internal bool KeepsAside(NetworkedPlayer player) => (isWaiting || (isRace && state < GameEventState.Ended)) && Holds(player);

    /// <summary>Those who take part hurt each other now.</summary>
    internal bool IsFight => state == GameEventState.Started && !isRace;

    /// <summary>Below 0: the first is ahead. Two who are equal keep the order of their names.</summary>
    protected virtual int Compare(in GameEventParticipant one, in GameEventParticipant other) =>
        one.score != other.score ? other.score.CompareTo(one.score) : string.CompareOrdinal(NameOf(one), NameOf(other));

    /// <summary>With most points, and more than none.</summary>
    protected IEnumerable<GameEventParticipant> Winners
    {
        get
        {
            int best = Math.Max(1, participants.Select(static participant => participant.score).DefaultIfEmpty().Max());
            return participants.Where(participant => participant.score == best);
        }
    }

    protected static NetworkedPlayer? PlayerOf(NetworkReference identity) => identity.Target?.Get<NetworkedPlayer>();

    protected static string NameOf(in GameEventParticipant participant) => PlayerOf(participant.netIdentity)?.networkedPlayerData.nickName.Value ?? "";

    protected int IndexOf(NetworkedPlayer? player) => player?.Identity is { IsSpawned: true } identity ? IndexOf(identity) : -1;

    protected int IndexOf(NetworkReference identity)
    {
        for (int i = 0; i < participants.Count; i++)
        {
            if (participants[i].netIdentity == identity)
                return i;
        }
        return -1;
    }

    protected override void OnStart() => GameEventManager.Instance?.RegisterGameEvent(this);

    protected override void OnDestroy() => GameEventManager.Instance?.UnregisterGameEvent(this);

    protected override void OnFrame()
    {
        if (IsServer)
            Advance(Now);
        else if (IsSpawned)
            Show();
    }
}
