namespace Vorax.Player;

/// <summary>
/// Judges on a server what strikes players, piece by piece of their ways, as soon as these have arrived. Whoever sends late is judged by
/// how he last moved. What has been judged stays judged.
/// </summary>
public sealed class Threats
{
    /// <summary>Seconds after which nobody waits for a player's places any more.</summary>
    public const double LongestWait = 0.3;

    /// <summary>Longer pieces begin anew: somebody was away.</summary>
    private const double LongestPiece = 1;

    private readonly List<Threat> threats = [];
    private readonly List<(PlayerBody Player, double Until, Vector3 Velocity)> judged = [];

    public int count => threats.Count;

    public void Add(Threat threat) => threats.Add(threat);

    /// <summary>Whether something dangerous passes there, as far as is known now.</summary>
    public bool Reach(in Way stay)
    {
        foreach (var threat in threats)
        {
            if (!threat.isSpent && stay.End >= threat.from && stay.Start <= threat.until && threat.Meets(stay))
                return true;
        }
        return false;
    }

    /// <summary>Once in each frame of the server.</summary>
    /// <param name="players">Who can be struck now.</param>
    /// <param name="now">Shared time.</param>
    /// <param name="late">How much later than the server somebody sees things, in seconds.</param>
    public void Judge(IReadOnlyList<PlayerBody> players, double now, Func<PlayerBody, double> late)
    {
        Forget(players);
        double least = now;
        for (int i = 0; i < players.Count; i++)
            least = Math.Min(least, JudgeOne(players[i], now, late));
        // One that is seen late meets players who are judged later than it was there.
        for (int i = threats.Count - 1; i >= 0; i--)
        {
            var threat = threats[i];
            if (!threat.isSpent && threat.until + (threat.isSeenLate ? LongestPiece : 0) >= least)
                continue;
            threats.RemoveAt(i);
            threat.End();
        }
    }

    private double JudgeOne(PlayerBody player, double now, Func<PlayerBody, double> late)
    {
        if (player.Object.Get<NetworkIdentity>() is not { } identity)
            return now;
        int place = Find(player);
        double known = Math.Min(now, Math.Max(identity.PlacesUntil, now - LongestWait));
        if (place < 0)
        {
            judged.Add((player, known, Vector3.Zero));
            return known;
        }
        var (_, until, velocity) = judged[place];
        if (known <= until)
            return until;
        if (player.isAside)
            velocity = Vector3.Zero;
        else if (known - until < LongestPiece)
            velocity = JudgeWay(player, identity, until, known, velocity, late(player));
        judged[place] = (player, known, velocity);
        return known;
    }

    // Nothing strikes whoever is put elsewhere on a way that he has not flown. But he was somewhere all the time, however often he jumps.
    private Vector3 JudgeWay(PlayerBody player, NetworkIdentity identity, double until, double known, Vector3 velocity, double late)
    {
        while (until < known)
        {
            double? put = identity.WhenPut(until, known);
            double next = Math.Min(put ?? known, known);
            if (identity.PlaceAt(until) is { } first && identity.PlaceAt(put is null ? known : Math.BitDecrement(next)) is { } last)
                velocity = JudgePiece(player, new Way(until, next, first.Position, last.Position), velocity, late);
            velocity = put is null ? velocity : Vector3.Zero;
            until = next;
        }
        return velocity;
    }

    // Two straight ones through a middle that lies off the chord halve the error in curves.
    private Vector3 JudgePiece(PlayerBody player, in Way whole, Vector3 before, double late)
    {
        double seconds = whole.End - whole.Start;
        var velocity = (whole.To - whole.From) / (float)seconds;
        var bend = before == Vector3.Zero ? Vector3.Zero : (velocity - before) * (float)(seconds / 8);
        var middle = (whole.From + whole.To) / 2 - bend;
        double half = whole.Start + seconds / 2;
        JudgeStraight(player, new Way(whole.Start, half, whole.From, middle), late);
        JudgeStraight(player, new Way(half, whole.End, middle, whole.To), late);
        return velocity;
    }

    private void JudgeStraight(PlayerBody player, in Way piece, double late)
    {
        for (int i = 0; i < threats.Count; i++)
        {
            var threat = threats[i];
            var seen = threat.isSeenLate ? piece.Earlier(late) : piece;
            if (!threat.isSpent && seen.End >= threat.from && seen.Start <= threat.until && threat.Meets(seen))
                threat.Strike(player, seen);
        }
    }

    private int Find(PlayerBody player)
    {
        for (int i = 0; i < judged.Count; i++)
        {
            if (judged[i].Player == player)
                return i;
        }
        return -1;
    }

    private void Forget(IReadOnlyList<PlayerBody> players)
    {
        for (int i = judged.Count - 1; i >= 0; i--)
        {
            if (!players.Contains(judged[i].Player))
                judged.RemoveAt(i);
        }
    }
}
