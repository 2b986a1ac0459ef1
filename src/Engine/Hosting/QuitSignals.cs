using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>
/// Hears when somebody wants the program to end: Ctrl+C, the system, or a terminal that closes. The first signal is only
/// noted, so that the program can finish in peace; a second one ends it at once.
/// </summary>
public sealed class QuitSignals : IDisposable
{
    // Windows ends the program when it has its answer, but waits for that so long at most.
    private static readonly TimeSpan TimeToFinish = TimeSpan.FromSeconds(5);

    private readonly PosixSignalRegistration[] registrations;
    private volatile bool isAsked;

    public QuitSignals() => registrations =
    [
        PosixSignalRegistration.Create(PosixSignal.SIGINT, Note),
        PosixSignalRegistration.Create(PosixSignal.SIGTERM, Note),
        PosixSignalRegistration.Create(PosixSignal.SIGHUP, Note),
    ];

    public bool IsAsked => isAsked;

    public void Dispose()
    {
        foreach (var registration in registrations)
            registration.Dispose();
    }

    // Called on a thread of its own.
    private void Note(PosixSignalContext signal)
    {
        if (isAsked)
            return;
        isAsked = true;
        signal.Cancel = true;
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
            Thread.Sleep(TimeToFinish);
    }
}
