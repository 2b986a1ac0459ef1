/*
 * Writes a line to the log about once a minute with players, waiting connections, traffic,
 * processor time and memory. The constructor subscribes to the network's two events, which add up
 * bytes; Update turns the sums into rates and starts the next interval from zero.
 */
using System.Diagnostics;

namespace Vorax.Content.Online;

/// <summary>Tells the operator each minute who is there and what it costs.</summary>
internal sealed class StatusLine
{
    private static readonly TimeSpan Interval = TimeSpan.FromMinutes(1);

    private readonly NetworkManager network;
    private readonly Stopwatch sinceLast = Stopwatch.StartNew();
    private TimeSpan workedBefore = WorkedSoFar;
    private long received;
    private long sent;

    public StatusLine(NetworkManager network)
    {
        this.network = network;
        network.MessageReceived += bytes => received += bytes;
        network.MessageSent += bytes => sent += bytes;
    }

    private static TimeSpan WorkedSoFar => Environment.CpuUsage.TotalTime;

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        if (sinceLast.Elapsed < Interval)
            return;
        // The time that really passed, since a frame seldom falls on the full minute. For 60
        // seconds, 6,000,000 bytes give 100.0 kB/s, and 90 seconds of processor time give 150 % of
        // a core.
        double seconds = sinceLast.Elapsed.TotalSeconds;
        var worked = WorkedSoFar;
        Log.Info(FormattableString.Invariant(
            $"{network.PlayerCount} players, {network.Connections.Count - network.PlayerCount} waiting; {received / seconds / 1000:0.0} kB/s in, {sent / seconds / 1000:0.0} kB/s out; {(worked - workedBefore).TotalSeconds / seconds * 100:0} % of a core, {Environment.WorkingSet / 1_000_000} MB"));
        workedBefore = worked;
        received = sent = 0;
        sinceLast.Restart();
    }
}
