using System.Numerics;

namespace Vorax.Engine;

/// <summary>Where something was at some moments, and so where to show it: a little late, in straight lines.</summary>
internal sealed class PoseTrack
{
    private const int Kept = 16;

    /// <summary>Seconds by which everything shows later than it usually arrives, for poses that take longer or get lost.</summary>
    private const double Reserve = 0.06;
    private const double LearningShare = 0.05;

    /// <summary>Seconds for which a motion goes on by itself when nothing more is heard.</summary>
    private const double LongestGuess = 0.15;

    /// <summary>Metres a second that nothing flies at: it was put there.</summary>
    private const float FastestMotion = 400;

    private readonly Moment[] moments = new Moment[Kept];
    private int count;
    private double usualDelay;

    public bool IsEmpty => count == 0;

    public void Clear() => count = 0;

    /// <summary>Adds the next moment. False: it is known, or came too late.</summary>
    public bool Add(double time, Vector3 position, Quaternion rotation, double now)
    {
        if (count > 0 && time <= Newest.Time)
            return false;
        double delay = now - time;
        usualDelay = count == 0 ? delay : usualDelay + (delay - usualDelay) * LearningShare;
        moments[count++ % Kept] = new Moment(time, position, rotation);
        return true;
    }

    /// <summary>What to show now, and the moment that it shows.</summary>
    public Moment At(double now)
    {
        double time = now - usualDelay - Reserve;
        int newest = count - 1;
        int oldest = Math.Max(0, count - Kept);
        int later = newest;
        while (later > oldest + 1 && moments[(later - 1) % Kept].Time >= time)
            later--;
        if (later == oldest)
            return Newest with { Time = time };
        var (from, to) = (moments[(later - 1) % Kept], moments[later % Kept]);
        double seconds = to.Time - from.Time;
        if (Vector3.Distance(from.Position, to.Position) > FastestMotion * seconds)
            return (time < to.Time ? from : to) with { Time = time };
        float share = (float)(Math.Clamp(time - from.Time, 0, seconds + LongestGuess) / seconds);
        return new Moment(time, Vector3.Lerp(from.Position, to.Position, share), Quaternion.Slerp(from.Rotation, to.Rotation, Math.Min(share, 1)));
    }

    private Moment Newest => moments[(count - 1) % Kept];

    public readonly record struct Moment(double Time, Vector3 Position, Quaternion Rotation);
}
