using System.Text;

namespace Vorax.Multiplayer;

// The server: who is asked, who joins, and when it begins and ends.
public abstract partial class GameEvent
{
    /// <summary>Seconds in which a word still counts that was on its way when the time to join ended.</summary>
    private const double InviteTimeLeeway = 1;

    /// <summary>Whoever was asked for less can hardly have let it pass.</summary>
    private const double SecondsToAnswer = 3;

    internal const ulong XPForVictory = 500;

    private static readonly Call<GameEvent> CmdActivate = new("CmdActivate", From.Anybody, static (called, sender) => called.HearOffer(sender));

    private static readonly Call<GameEvent> CmdParticipantJoined = new("CmdParticipantJoined", From.Anybody, static (called, sender) => called.HearAnswer(sender));

    private static readonly Call<GameEvent> CmdParticipantQuit = new("CmdParticipantQuit", From.Anybody, static (called, sender) => called.HearQuit(sender));

    private static readonly Call<GameEvent> TargetInvitePlayer = new("TargetInvitePlayer", To.One, static called => called.Invite());

    private readonly List<(NetworkReference Player, double Since)> asked = [];

    /// <summary>Each place is dealt once, also when somebody leaves before the start.</summary>
    private readonly List<(NetworkReference Player, Pose Place)> dealt = [];
    private int firstPlace;

    protected GameEventManager Manager => GameEventManager.Instance!;

    /// <summary>Seconds for which the results are shown. Nobody can cut them off.</summary>
    protected virtual double SecondsOfResults => 5;

    /// <summary>Whether it can wait no longer for others.</summary>
    protected virtual bool IsComplete => false;

    /// <summary>Begins to invite.</summary>
    public void Activate(NetworkedPlayer host)
    {
        if (!OnlyOnServer() || state != GameEventState.Inactive)
            return;
        sharedHost.Set(host.Identity);
        sharedStartTime.Set(-1);
        sharedEndTime.Set(-1);
        sharedInviteStartTime.Set(Now);
        asked.Clear();
        SetState(GameEventState.Inviting);
        Welcome(host);
    }

    /// <summary>The one who began it counts at once.</summary>
    protected virtual void Welcome(NetworkedPlayer host) => Join(host);

    /// <summary>Whether he is one of those who may join.</summary>
    protected virtual bool Invites(NetworkedPlayer player) => true;

    /// <summary>Where all wait for the start; none: where they are.</summary>
    protected virtual IReadOnlyList<Pose> StartPlaces => [];

    /// <summary>Where he comes back while it runs; none: where everybody does.</summary>
    protected virtual Pose? ChoosePlace(NetworkedPlayer player) => null;

    /// <summary>Where he comes back while he takes part; none: where everybody does.</summary>
    internal Pose? ChooseReturn(NetworkedPlayer player) => isWaiting ? StartPlaceOf(player) : ChoosePlace(player);

    protected Pose? StartPlaceOf(NetworkedPlayer player)
    {
        foreach (var (who, place) in dealt)
        {
            if (who == player.Identity)
                return place;
        }
        return null;
    }

    /// <summary>He was asked, and comes.</summary>
    protected virtual void Accept(NetworkedPlayer player) => Join(player);

    /// <summary>One who takes part has killed another who does.</summary>
    internal virtual void NoteKill(NetworkedPlayer killer) { }

    /// <summary>Somebody or something has hurt one who takes part.</summary>
    internal virtual void NoteHurt(NetworkedPlayer player, RemotePlayer body) { }

    internal virtual void NoteDeath(NetworkedPlayer player, RemotePlayer body) { }

    /// <summary>An enemy has been killed whose beacon this event holds.</summary>
    internal virtual void NoteFallen(GrappleEnemy enemy) { }

    protected virtual void Begin() { }

    /// <summary>Once in each frame in which it runs.</summary>
    protected virtual void Run(double now) { }

    /// <summary>It lets go of what it held.</summary>
    protected virtual void Stop() { }

    /// <summary>It is over: whoever has earned something gets it.</summary>
    protected virtual void Pay()
    {
        foreach (var winner in Winners)
            Pay(winner, XPForVictory);
    }

    protected static void Pay(in GameEventParticipant participant, ulong xp) => PlayerOf(participant.netIdentity)?.controller?.xp.AddXP(xp);

    /// <summary>It has let go of everything.</summary>
    protected virtual void Clear() { }

    protected void Join(NetworkedPlayer player)
    {
        participants.Add(new GameEventParticipant(player.Identity, -1, 0));
        Log.Debug($"{player.networkedPlayerData.nickName.Value} has joined {LogName}", this);
        player.body?.Refresh();
        if (StartPlaces is not { Count: > 0 } places)
            return;
        // From anywhere in the row, so that nobody knows the best one.
        firstPlace = dealt.Count == 0 ? World.Random.Range(0, places.Count) : firstPlace;
        dealt.Add((player.Identity, places[(firstPlace + dealt.Count) % places.Count]));
        player.body?.Warp(dealt[^1].Place, Vector3.Zero);
    }

    /// <summary>A point more, or fewer, but never fewer than none. What stands at the end stays.</summary>
    public void ParticipantScored(NetworkedPlayer? player, int change)
    {
        if (state == GameEventState.Started && IndexOf(player) is >= 0 and var place && !participants[place].isFinished && change != 0)
            participants[place] = participants[place] with { score = Math.Max(0, participants[place].score + change) };
    }

    protected void EndEvent()
    {
        if (state != GameEventState.Started)
            return;
        sharedEndTime.Set(Now);
        Stop();
        SetState(GameEventState.Ended);
        Log.Debug(Report, this);
        Pay();
    }

    private string Report
    {
        get
        {
            string by = host is { } named ? $"{named.networkedPlayerData.nickName.Value}'s " : "";
            var report = new StringBuilder($"{by}{LogName} Event Report: \n* Start Time: {startTime}\n* End Time: {endTime}\n* Participants: \n");
            foreach (var participant in participants)
                report.Append($"  * Player {NameOf(participant)}: score {participant.score}, time: {(participant.isFinished ? participant.finishTime - startTime : " N/A")}\n");
            return report.ToString();
        }
    }

    private void Advance(double now)
    {
        ForgetWhoLeft();
        bool isLast = now >= Manager.closingTime - SecondsOfResults;
        switch (state)
        {
            case GameEventState.Inviting or GameEventState.Ready when isLast:
                Deactivate();
                break;
            case GameEventState.Inviting:
                AskAround(now);
                if (IsComplete || now >= inviteStartTime + GetInviteTime() + InviteTimeLeeway)
                    CloseDoor(now);
                break;
            case GameEventState.Ready when participants.Count < minimumParticipants:
                Deactivate();
                break;
            case GameEventState.Ready when now >= startTime:
                SetState(GameEventState.Started);
                Begin();
                break;
            case GameEventState.Started when isLast || participants.Count < minimumParticipants || remainingEventTime <= 0:
                EndEvent();
                break;
            case GameEventState.Started:
                Run(now);
                break;
            case GameEventState.Ended when now >= endTime + SecondsOfResults:
                Deactivate();
                break;
        }
    }

    private void CloseDoor(double now)
    {
        foreach (var (player, since) in asked)
        {
            if (now - since > SecondsToAnswer && IndexOf(player) < 0)
                Manager.refusals.Add(player, sharedHost, now);
        }
        if (participants.Count < minimumParticipants)
        {
            string whose = host is { } named ? named.networkedPlayerData.nickName.Value + "'s" : "the";
            Log.Debug($"Minimum participant count not reached for {whose} {LogName}. (have: {participants.Count} need: {minimumParticipants})", this);
            Deactivate();
            return;
        }
        sharedStartTime.Set(now + SecondsBeforeStart);
        SetState(GameEventState.Ready);
    }

    /// <summary>As players read it in English: "Shard Rush".</summary>
    protected string LogName => GetEventType() == GameEventType.ShardRush ? "Shard Rush" : GetEventType().ToString();

    private void Deactivate()
    {
        SetState(GameEventState.Inactive);
        sharedHost.Set(default);
        participants.Clear();
        dealt.Clear();
        Clear();
    }

    private void SetState(GameEventState next)
    {
        // Where many play, one begins every half a minute: all steps of each would bury the rest.
        Log.Write(next == GameEventState.Ended ? LogLevel.Info : LogLevel.Debug, $"{LogName} Event {next}", this);
        sharedState.Set(next);
    }

    // Also those who come, or become free, while it still invites.
    private void AskAround(double now)
    {
        foreach (var player in EntityManager.Instance?.networkedPlayers ?? [])
        {
            if (player.Identity is not { Owner: { } connection } identity || WasAsked(identity) || !Invites(player)
                || Manager.IsBusy(player) || Manager.refusals.Has(identity, sharedHost, now))
                continue;
            asked.Add((identity, now));
            TargetInvitePlayer.Send(this, connection);
        }
    }

    private bool WasAsked(NetworkReference player)
    {
        foreach (var (who, _) in asked)
        {
            if (who == player)
                return true;
        }
        return false;
    }

    private void ForgetWhoLeft()
    {
        for (int i = participants.Count - 1; i >= 0; i--)
        {
            if (participants[i].netIdentity.Target is null)
                participants.RemoveAt(i);
        }
    }

    private void HearOffer(Connection sender)
    {
        if (PlayerOf(sender) is { } player && state == GameEventState.Inactive && eventStartWaypoint is not null
            && !Manager.IsBusy(player) && Manager.inviting is null && Manager.CountFree() >= minimumParticipants)
            Activate(player);
    }

    private void HearAnswer(Connection sender)
    {
        if (PlayerOf(sender) is { } player && state == GameEventState.Inviting && Invites(player) && !Manager.IsBusy(player))
            Accept(player);
    }

    private void HearQuit(Connection sender)
    {
        if (PlayerOf(sender) is { } player && state == GameEventState.Started && Holds(player))
            Leave(player);
    }

    protected virtual void Leave(NetworkedPlayer player)
    {
        participants.RemoveAt(IndexOf(player));
        Log.Debug($"{player.networkedPlayerData.nickName.Value} has left {LogName}", this);
    }

    private static NetworkedPlayer? PlayerOf(Connection sender) => sender.Player?.Get<PlayerAvatar>()?.player;
}
