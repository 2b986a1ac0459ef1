namespace Vorax.Player;

/// <summary>Straight and even from one place to another: a bullet from its barrel to a wall, or a body between two moments.</summary>
public readonly record struct Way(double Start, double End, Vector3 From, Vector3 To)
{
    public Vector3 At(double time) => Vector3.Lerp(From, To, ShareAt(time));

    /// <summary>The same way, flown that much earlier.</summary>
    public Way Earlier(double seconds) => this with { Start = Start - seconds, End = End - seconds };

    /// <summary>When it passes nearest to a point.</summary>
    /// <param name="beside">How far from it then.</param>
    public double MomentAt(Vector3 point, out float beside)
    {
        var along = To - From;
        float length = along.LengthSquared();
        float share = length > 0 ? Math.Clamp(Vector3.Dot(point - From, along) / length, 0, 1) : 0;
        beside = Vector3.Distance(From + along * share, point);
        return Start + (End - Start) * share;
    }

    /// <summary>How near both come to each other in the time that they share; endlessly far without any.</summary>
    public float Nearest(in Way other) => Nearest(other, out _);

    public float Nearest(in Way other, out double moment)
    {
        double from = moment = Math.Max(Start, other.Start);
        double until = Math.Min(End, other.End);
        if (until < from)
            return float.PositiveInfinity;
        var apart = At(from) - other.At(from);
        var change = At(until) - other.At(until) - apart;
        float length = change.LengthSquared();
        float share = length > 0 ? Math.Clamp(-Vector3.Dot(apart, change) / length, 0, 1) : 0;
        moment = from + (until - from) * share;
        return (apart + change * share).Length();
    }

    private float ShareAt(double time) => End > Start ? (float)Math.Clamp((time - Start) / (End - Start), 0, 1) : 0;
}
