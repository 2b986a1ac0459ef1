namespace Vorax.Multiplayer;

/// <summary>The way that this machine's own player flies, piece by piece.</summary>
internal sealed class OwnWay
{
    /// <summary>Metres that nobody flies between two steps of the physics: he was put there.</summary>
    private const float LongestStep = 10;

    /// <summary>Others know the middle of his body.</summary>
    private static readonly Vector3 Middle = new(0, GrapplePlayer.BodyHeight / 2, 0);

    private Way last;

    /// <summary>Call it in each step.</summary>
    /// <returns>None when he was elsewhere before.</returns>
    public Way? Next(GrapplePlayer player)
    {
        double now = player.World.Network?.Time ?? player.Clock.Time;
        var next = new Way(last.End, now, last.To, player.Position + Middle);
        bool isFlown = last.End > 0 && Vector3.Distance(next.From, next.To) <= LongestStep;
        last = next;
        return isFlown ? next : null;
    }
}
