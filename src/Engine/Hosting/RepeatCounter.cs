using System.Diagnostics;

namespace Vorax.Engine;

/// <summary>
/// Keeps lines out of a log that come again and again, such as a fault in every frame: after the first time only the 2nd,
/// 4th, 8th... is written, with its number. A line that has not come for a while counts as new.
/// </summary>
public sealed class RepeatCounter
{
    private const int MostKnown = 1000;
    private static readonly TimeSpan Forgotten = TimeSpan.FromSeconds(10);

    private readonly Dictionary<string, (long Times, long Last)> known = [];

    /// <summary>What to write of the line; null when it is only counted.</summary>
    public string? Count(string line)
    {
        long now = Stopwatch.GetTimestamp();
        bool isRepeated = known.TryGetValue(line, out var seen) && Stopwatch.GetElapsedTime(seen.Last, now) < Forgotten;
        long times = isRepeated ? seen.Times + 1 : 1;
        if (known.Count >= MostKnown)
            known.Clear();
        known[line] = (times, now);
        if (times == 1)
            return line;
        return long.IsPow2(times) ? $"{line.AsSpan(0, LengthOfFirstLine(line))} ({times} times by now)" : null;
    }

    private static int LengthOfFirstLine(string text) => text.AsSpan().IndexOfAny('\r', '\n') is >= 0 and var end ? end : text.Length;
}
