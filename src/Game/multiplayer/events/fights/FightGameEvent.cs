namespace Vorax.Multiplayer;

/// <summary>Players against each other: each kill is a point. Nobody keeps his lead by flying away with it.</summary>
public abstract class FightGameEvent : GameEvent
{
    /// <summary>Seconds after which somebody who has left the place is brought back.</summary>
    private const double LongestOutside = 10;

    private readonly List<(NetworkedPlayer Player, double Since)> outside = [];

    /// <summary>Leads back whoever has left the place.</summary>
    public PointOfInterest? wayBack;

    /// <summary>On a client: since when its own player is outside.</summary>
    private double? outsideSince;

    internal override EventLine? GetStatus() => outsideSince is { } since && state == GameEventState.Started
        ? new EventLine("online_event_outside", GetEventType(), number: Math.Max(0, (int)Math.Ceiling(since + LongestOutside - Now)))
        : base.GetStatus();

    internal override void NoteKill(NetworkedPlayer killer) => ParticipantScored(killer, 1);

    /// <summary>Whether the fight is fought there.</summary>
    protected abstract bool Reaches(Vector3 place);

    protected override void Run(double now)
    {
        for (int i = 0; i < participants.Count; i++)
        {
            if (PlayerOf(participants[i].netIdentity) is { body: { } body } player && IsOutsideTooLong(player, body, now))
                BringBack(player, body);
        }
    }

    protected override void Clear() => outside.Clear();

    protected override void Show()
    {
        base.Show();
        // Nobody waits for him who is down: he comes back inside.
        bool isOutside = state == GameEventState.Started && Holds(Own) && EntityManager.Instance?.player.OrNone() is { IsHeld: false } rig && !Reaches(rig.Position);
        outsideSince = isOutside ? outsideSince ?? Now : null;
        wayBack?.Point(isOutside);
    }

    private bool IsOutsideTooLong(NetworkedPlayer player, RemotePlayer body, double now)
    {
        int known = outside.Count - 1;
        while (known >= 0 && outside[known].Player != player)
            known--;
        bool isOutside = !body.isDown && !Reaches(body.Position);
        if (isOutside && known < 0)
            outside.Add((player, now));
        else if (!isOutside && known >= 0)
            outside.RemoveAt(known);
        return isOutside && known >= 0 && now - outside[known].Since > LongestOutside;
    }

    private void BringBack(NetworkedPlayer player, RemotePlayer body)
    {
        outside.RemoveAll(left => left.Player == player);
        ParticipantScored(player, -1);
        if (ChoosePlace(player) is { } place)
            body.Warp(place, Vector3.Zero);
    }
}
