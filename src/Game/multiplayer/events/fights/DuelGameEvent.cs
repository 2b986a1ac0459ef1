namespace Vorax.Multiplayer;

/// <summary>
/// Two fight each other. It begins with a hit that hurts nobody: that is only the offer, and whoever fired joins when it is accepted.
/// </summary>
public sealed class DuelGameEvent : FightGameEvent
{
    /// <summary>Metres about the place where it began.</summary>
    private const float Reach = 200;

    private const double SecondsOfNews = 4;

    // Metres from the other one at which somebody comes back.
    private const float NearestReturn = 110;
    private const float FarthestReturn = 160;

    private readonly Synced<NetworkReference> sharedChallenged;
    private readonly Synced<Vector3> sharedMiddle;

    public DuelGameEvent()
    {
        sharedChallenged = Sync<NetworkReference>();
        sharedMiddle = Sync<Vector3>((_, now) => Position = now);
    }

    /// <summary>On a client: its own player has fired, and nobody has said yes.</summary>
    private bool awaitsAnswer;

    private NetworkedPlayer? challenged => PlayerOf(sharedChallenged);

    public override GameEventType GetEventType() => GameEventType.Duel;

    public override double GetInviteTime() => 3;

    protected override bool IsComplete => participants.Count == 2;

    /// <summary>On the server, for a new one.</summary>
    public void Challenge(NetworkedPlayer challenger, NetworkedPlayer other)
    {
        sharedChallenged.Set(other.Identity);
        Activate(challenger);
    }

    /// <summary>Whether one of them has been asked and has not answered yet.</summary>
    internal bool Concerns(NetworkedPlayer player) => state == GameEventState.Inviting && (player == host || player == challenged);

    /// <summary>To whoever has fired: his hit was an offer.</summary>
    internal EventLine GetChallenge() => new("online_event_challenge", GetEventType(), NameOfChallenged, (int)Math.Ceiling(remainingInviteTime));

    private string NameOfChallenged => challenged?.networkedPlayerData.nickName.Value ?? "";

    protected override void Show()
    {
        base.Show();
        awaitsAnswer = state == GameEventState.Inviting ? host is { IsOwned: true } : state == GameEventState.Inactive && awaitsAnswer;
    }

    // The object goes with its end.
    protected override void OnStopClient()
    {
        base.OnStopClient();
        if (awaitsAnswer)
            GameEventManager.Instance?.Tell(new EventLine("online_event_unanswered", GetEventType(), NameOfChallenged), SecondsOfNews);
    }

    protected override void Welcome(NetworkedPlayer host) { }

    protected override bool Invites(NetworkedPlayer player) => player == challenged;

    // He has moved on to something else meanwhile: then there is no duel.
    protected override void Accept(NetworkedPlayer player)
    {
        if (host is not { } challenger || Manager.IsBusy(challenger))
            return;
        Join(challenger);
        Join(player);
    }

    // Both have flown on since the hit.
    protected override void Begin()
    {
        if (PlayerOf(participants[0].netIdentity)?.body is not { } one || PlayerOf(participants[^1].netIdentity)?.body is not { } other)
            return;
        Position = Vector3.Lerp(one.Position, other.Position, 0.5f);
        sharedMiddle.Set(Position);
    }

    protected override bool Reaches(Vector3 place) => Vector3.Distance(place, Position) < Reach;

    protected override Pose? ChoosePlace(NetworkedPlayer player)
    {
        foreach (var participant in participants)
        {
            if (PlayerOf(participant.netIdentity) is { body: { } other } opponent && opponent != player)
                return HubGrounds.Instance?.FindNear(Reaches(other.Position) ? other.Position : Position, NearestReturn, FarthestReturn, Reaches);
        }
        return null;
    }

    protected override void Leave(NetworkedPlayer player)
    {
        foreach (var other in participants)
        {
            Manager.partings.Add(player.Identity, other.netIdentity, Now);
            Manager.partings.Add(other.netIdentity, player.Identity, Now);
        }
        base.Leave(player);
    }

    protected override void Clear()
    {
        base.Clear();
        Object.Destroy();
    }
}
