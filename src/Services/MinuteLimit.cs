namespace Vorax.Services;

/// <summary>How often somebody may do something within any minute.</summary>
internal sealed class MinuteLimit<T>(int most) where T : notnull
{
    private const int PeopleBeforeCleaning = 10_000;
    private static readonly long Minute = (long)TimeSpan.FromMinutes(1).TotalMilliseconds;

    private readonly Dictionary<T, Queue<long>> times = [];
    private int cleanAt = PeopleBeforeCleaning;

    /// <returns>False when he has to wait.</returns>
    public bool Take(T who)
    {
        long now = Environment.TickCount64;
        lock (times)
        {
            if (!times.TryGetValue(who, out var own))
                times[who] = own = new Queue<long>();
            Forget(own, now);
            if (own.Count >= most)
                return false;
            own.Enqueue(now);
            Clean(now);
            return true;
        }
    }

    /// <summary>He did not get what he took a turn for.</summary>
    public void GiveBack(T who)
    {
        lock (times)
        {
            if (times.TryGetValue(who, out var own))
                own.TryDequeue(out _);
        }
    }

    private static void Forget(Queue<long> own, long now)
    {
        while (own.TryPeek(out long first) && now - first >= Minute)
            own.Dequeue();
    }

    private void Clean(long now)
    {
        if (times.Count < cleanAt)
            return;
        foreach (var (who, own) in times)
        {
            Forget(own, now);
            if (own.Count == 0)
                times.Remove(who);
        }
        cleanAt = Math.Max(PeopleBeforeCleaning, times.Count * 2);
    }
}
