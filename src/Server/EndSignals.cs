using System.Runtime.InteropServices;
using Vorax.Engine;

namespace Vorax.Server;

/// <summary>
/// Hears that the program shall end. The first time it may take its time, but not for ever; the second time it ends at once.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private static readonly TimeSpan Grace = TimeSpan.FromSeconds(15);

    private readonly PosixSignalRegistration[] registrations;
    private readonly ManualResetEventSlim asked = new();
    private readonly TimeSpan longestEnd;
    private Timer? watch;

    /// <param name="drainSeconds">What players get to finish.</param>
    public EndSignals(float drainSeconds)
    {
        longestEnd = TimeSpan.FromSeconds(drainSeconds) + Grace;
        registrations =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, Hear),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, Hear),
            // Its terminal closes.
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, Hear),
        ];
    }

    public bool IsAskedToEnd => asked.IsSet;

    public void Wait(TimeSpan longest) => asked.Wait(longest);

    public void Dispose()
    {
        foreach (var registration in registrations)
            registration.Dispose();
        watch?.Dispose();
    }

    // Comes on a thread of its own, whatever the game is doing.
    private void Hear(PosixSignalContext signal)
    {
        signal.Cancel = true;
        if (asked.IsSet)
            EndNow("The server ends at once: it was asked a second time.");
        asked.Set();
        watch = new Timer(_ => EndNow("The server ends at once: it did not come to its end by itself."), null, longestEnd, Timeout.InfiniteTimeSpan);
    }

    private static void EndNow(string why)
    {
        Log.Warning(why);
        Environment.Exit(1);
    }
}
