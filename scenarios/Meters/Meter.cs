using System.Diagnostics;

namespace Vorax.Scenarios;

/// <summary>Measures what frames cost the main thread, from its creation on.</summary>
public sealed class Meter(Clock clock)
{
    private readonly long firstFrame = clock.FrameNumber;
    private readonly long firstTick = Stopwatch.GetTimestamp();
    private readonly long firstByte = GC.GetAllocatedBytesForCurrentThread();

    public Cost Read()
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread() - firstByte;
        double milliseconds = Stopwatch.GetElapsedTime(firstTick).TotalMilliseconds;
        double frames = Math.Max(1, clock.FrameNumber - firstFrame);
        return new Cost(bytes / frames, milliseconds / frames);
    }
}

/// <summary>Averages for a frame.</summary>
public readonly record struct Cost(double Bytes, double Milliseconds);
