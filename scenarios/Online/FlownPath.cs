/*
 * Keeps timed places in rising order of time, and derives from them the mean speed and, by
 * interpolation, the place between two of them.
 */
namespace Vorax.Scenarios;

/// <summary>Where somebody really was at each moment.</summary>
internal sealed class FlownPath
{
    private readonly List<(double Time, Vector3 Place)> moments = [];

    /// <summary>Metres a second, on average.</summary>
    public double Speed
    {
        get
        {
            double metres = 0;
            for (int i = 1; i < moments.Count; i++)
                metres += Vector3.Distance(moments[i - 1].Place, moments[i].Place);
            return moments.Count > 1 ? metres / (moments[^1].Time - moments[0].Time) : 0;
        }
    }

    public void Add(double time, Vector3 place)
    {
        // Times rise strictly, so neither division in this class can be by zero.
        if (moments.Count == 0 || time > moments[^1].Time)
            moments.Add((time, place));
    }

    /// <summary>None for a moment before or after the flight.</summary>
    public Vector3? At(double time)
    {
        // With moments at 1, 2 and 4, time 3 gives next 2 and a place halfway along the last leg;
        // time 4 gives 3, the count, so null.
        int next = moments.FindLastIndex(moment => moment.Time <= time) + 1;
        if (next == 0 || next == moments.Count)
            return null;
        var (from, to) = (moments[next - 1], moments[next]);
        return Vector3.Lerp(from.Place, to.Place, (float)((time - from.Time) / (to.Time - from.Time)));
    }
}
