namespace Vorax.Engine;

/// <summary>Where something was in the last second, in straight lines between some moments, and so where to show it: a little late.</summary>
internal sealed class PoseTrack
{
    private const int Kept = 32;

    /// <summary>Seconds by which everything shows later than it usually arrives, for poses that take longer or get lost.</summary>
    private const double Reserve = 0.06;
    private const double LearningShare = 0.05;

    /// <summary>Seconds in which two thirds of what was learnt show: a late pose would stop everybody for a frame.</summary>
    private const double Patience = 0.15;

    /// <summary>Seconds for which a motion goes on by itself when nothing more is heard.</summary>
    private const double LongestGuess = 0.15;

    /// <summary>Metres a second that nothing flies at: it was put there.</summary>
    private const float FastestMotion = 400;

    private readonly PoseMoment[] moments = new PoseMoment[Kept];
    private int count;
    private double? usualDelay;
    private double? shownDelay;
    private double shownAt;

    /// <summary>The newest moment; 0: none.</summary>
    public double Until => IsEmpty ? 0 : Newest.Time;

    public bool IsEmpty => count == 0;

    /// <summary>Not to be asked of an empty one.</summary>
    public PoseMoment Newest => moments[(count - 1) % Kept];

    public void Clear() => (count, usualDelay, shownDelay) = (0, null, null);

    /// <summary>Adds a moment of which this peer has just heard. False: it is known, or came too late.</summary>
    public bool Hear(in PoseMoment moment, double now)
    {
        if (!Add(moment))
            return false;
        double delay = now - moment.Time;
        usualDelay = usualDelay is { } usual ? usual + (delay - usual) * LearningShare : delay;
        return true;
    }

    /// <summary>Adds the next moment. False: it is no later than the newest.</summary>
    public bool Add(in PoseMoment moment)
    {
        if (moment.Time <= Until)
            return false;
        moments[count++ % Kept] = moment;
        return true;
    }

    /// <summary>What to show now, and the moment that it shows.</summary>
    public PoseMoment Show(double now)
    {
        if (usualDelay is not { } usual)
            return At(now - Reserve);
        double last = shownDelay ?? usual;
        double delay = usual + (last - usual) * Math.Exp(-Math.Max(0, now - shownAt) / Patience);
        (shownDelay, shownAt) = (delay, now);
        return At(now - delay - Reserve);
    }

    /// <summary>Where it truly was. After the newest moment it goes on for a while, then stands. None: too long ago.</summary>
    public PoseMoment? PlaceAt(double time) => IsEmpty || (count > Kept && time < moments[count % Kept].Time) ? null : At(time);

    /// <summary>The first moment after another at which it was elsewhere without having flown there; until then it stayed.</summary>
    /// <returns>None: it flew all the way.</returns>
    public double? WhenPut(double from, double to)
    {
        double? first = null;
        for (int later = count - 1; later > Math.Max(0, count - Kept) && moments[later % Kept].Time > from; later--)
        {
            if (moments[(later - 1) % Kept].Time < to && IsPut(moments[(later - 1) % Kept], moments[later % Kept]))
                first = moments[later % Kept].Time;
        }
        return first;
    }

    /// <summary>A moment on the way from one to the other, or soon after.</summary>
    public static PoseMoment Between(in PoseMoment from, in PoseMoment to, double time)
    {
        double seconds = to.Time - from.Time;
        if (IsPut(from, to))
            return (time < to.Time ? from : to) with { Time = time };
        float share = (float)(Math.Clamp(time - from.Time, 0, seconds + LongestGuess) / seconds);
        return new PoseMoment(time, Vector3.Lerp(from.Position, to.Position, share), Quaternion.Slerp(from.Rotation, to.Rotation, Math.Min(share, 1)));
    }

    private static bool IsPut(in PoseMoment from, in PoseMoment to) =>
        Vector3.Distance(from.Position, to.Position) > FastestMotion * (to.Time - from.Time);

    private PoseMoment At(double time)
    {
        int oldest = Math.Max(0, count - Kept);
        int later = count - 1;
        while (later > oldest + 1 && moments[(later - 1) % Kept].Time >= time)
            later--;
        return later == oldest ? Newest with { Time = time } : Between(moments[(later - 1) % Kept], moments[later % Kept], time);
    }
}
