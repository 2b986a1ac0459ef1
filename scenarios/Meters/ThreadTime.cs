using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorax.Scenarios;

/// <summary>
/// Processor time of the present thread. It leaves out waiting for a driver that draws in software, and other programs.
/// Only Linux tells it; elsewhere it is the time of the clock.
/// </summary>
internal static partial class ThreadTime
{
    private const int OfThisThread = 3;

    public static double Milliseconds
    {
        get
        {
            if (!OperatingSystem.IsLinux() || ClockGetTime(OfThisThread, out var time) != 0)
                return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
            return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ClockGetTime(int clock, out TimeOfClock time);

    [StructLayout(LayoutKind.Sequential)]
    private struct TimeOfClock
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
