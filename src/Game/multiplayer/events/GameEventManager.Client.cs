namespace Vorax.Multiplayer;

// What this machine's player is offered and told. All of it follows from the events' own values: nothing has to be taken back when
// somebody vanishes.
public sealed partial class GameEventManager
{
    private const double SecondsOfOffer = 5;

    /// <summary>Who presses a key for something else has not read it yet.</summary>
    private const double SecondsToSee = 0.5;

    private const double SecondsOfDrop = 0.5;

    private readonly EventText status = new();
    private double lastShard;
    private double lastBunch;

    /// <summary>One after the other.</summary>
    private readonly List<GameEvent> invitations = [];
    private GameEvent? asking;
    private double askingSince;
    private (GameEvent Event, double Until) offer;
    private (EventLine Line, double Until) news;
    private GrapplePlayer? waiting;
    private bool isHeld;

    /// <summary>What HUD, list and menu show; none: he takes part in nothing.</summary>
    public IShownEvent? shownEvent => localEvent;

    /// <summary>An offer, an invitation, or how an event stands; none: there is nothing to say.</summary>
    public string? statusLine { get; private set; }

    /// <summary>That line waits for the player's answer.</summary>
    public bool isAsking { get; private set; }

    /// <summary>The same, with all that it knows.</summary>
    public GameEvent? localEvent { get; private set; }

    /// <summary>The local player flies through the ring of an event.</summary>
    internal void Meet(GameEvent met)
    {
        if (localEvent is not null)
            return;
        if (inviting is { } open)
            Invite(open);
        else if (met.state != GameEventState.Inactive || invitations.Count > 0)
            return;
        else if (CountFree() < met.minimumParticipants)
            Tell(new EventLine("online_event_lonely", met.GetEventType()), SecondsOfOffer);
        else
            offer = (met, Now + SecondsOfOffer);
    }

    internal void Invite(GameEvent open)
    {
        if (!invitations.Contains(open))
            invitations.Add(open);
    }

    internal void Tell(in EventLine line, double seconds) => news = (line, Now + seconds);

    /// <summary>Several that are thrown out together make one sound.</summary>
    internal void HearShard(NetworkedShard shard, double age)
    {
        if (age < SecondsOfDrop && Now - lastShard < SecondsOfDrop && Now - lastBunch > SecondsOfDrop)
        {
            lastBunch = Now;
            World.Sound.Post("Player_UI_Multiplier_Drop_Bunch", shard.Object);
        }
        lastShard = Now;
    }

    protected override void OnDestroy()
    {
        if (waiting.Exists())
            LetGo(waiting);
    }

    private void ShowToPlayer()
    {
        if (EntityManager.Instance is not { player: { } rig, networkedPlayer: { } own })
            return;
        localEvent = GetParticipatingGameEvent(own);
        Lock(rig);
        statusLine = ChooseLine(rig) is { } line ? status.Write(line) : null;
    }

    // Only what it has locked itself is freed again.
    private void Lock(GrapplePlayer rig)
    {
        bool isWaiting = localEvent is { isWaiting: true };
        if (isWaiting == waiting is not null)
            return;
        if (isWaiting)
            Catch(rig);
        else
            LetGo(rig);
    }

    private void Catch(GrapplePlayer rig)
    {
        waiting = rig;
        rig.pauseMenuController?.pauseEnabled = false;
        rig.RefillEnergy();
        isHeld = localEvent is { lockedPlayerStartSpeed: > 0 };
        if (isHeld)
            rig.Hold(GrapplePlayer.HeldBy.Event, isHeld: true);
    }

    private void LetGo(GrapplePlayer rig)
    {
        waiting = null;
        rig.pauseMenuController?.pauseEnabled = true;
        if (!isHeld)
            return;
        rig.Hold(GrapplePlayer.HeldBy.Event, isHeld: false);
        if (localEvent is { } starting && !rig.IsHeld)
            rig.StartPlayerWithVelocity(rig.hmdTransform.Forward * starting.lockedPlayerStartSpeed);
    }

    private EventLine? ChooseLine(GrapplePlayer rig)
    {
        if (rig.pauseMenuController is { isPaused: true })
            invitations.Clear();
        invitations.RemoveAll(static open => !open.Exists() || open.state != GameEventState.Inviting || open.remainingInviteTime <= 0);
        if (localEvent is not null)
            invitations.Clear();
        var said = localEvent?.GetStatus();
        var question = said is null ? AskToJoin() ?? AskToStart() : null;
        isAsking = question is not null;
        return said ?? question ?? AwaitAnswer() ?? (Now < news.Until ? news.Line : null);
    }

    private EventLine? AskToJoin()
    {
        var open = invitations.Count > 0 ? invitations[0] : null;
        if (open != asking)
            (asking, askingSince) = (open, Now);
        if (open is null)
            return null;
        if (World.Actions[PlayerAction.Answer].Pressed && Now - askingSince > SecondsToSee)
            open.Accept();
        int left = (int)Math.Ceiling(open.remainingInviteTime);
        return open.hostName is { } name
            ? new EventLine("online_event_invitation", open.GetEventType(), name, left)
            : new EventLine("online_event_open", open.GetEventType(), number: left);
    }

    // A hit of his was the offer of a duel: the other one has yet to say yes.
    private EventLine? AwaitAnswer()
    {
        foreach (var made in registered)
        {
            if (made is DuelGameEvent { state: GameEventState.Inviting, host.IsOwned: true } duel)
                return duel.GetChallenge();
        }
        return null;
    }

    private EventLine? AskToStart()
    {
        if (offer.Event is not { state: GameEventState.Inactive } offered || Now >= offer.Until)
            return null;
        if (World.Actions[PlayerAction.Answer].Pressed)
            offered.Offer();
        return new EventLine("online_event_offer", offered.GetEventType(), number: (int)Math.Ceiling(offer.Until - Now));
    }
}
