/*
 * Adds up message sizes between frames and files the sums in rolling lists, one entry at a time.
 * The network's events feed two running counters; OnFrame moves them into the lists once a second
 * has passed, adds the current round trip and then raises OnUpdate. The figures are computed from
 * the lists whenever they are read, so listeners see the new entry already included.
 */
using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>Counts what comes and goes, and how long it takes, second by second for the last minute.</summary>
public sealed class NetworkDiagnosticsManager : PerformantSingleton<NetworkDiagnosticsManager>
{
    /// <summary>
    /// The most entries a list holds; NetworkDiagnosticsController sizes its array of points by it.
    /// </summary>
    public const int BUFFER = 60;

    private int currentBytesReceived;
    private int currentBytesSent;
    /// <summary>
    /// Remembered so that OnDestroy unsubscribes from the very object that Initialize subscribed
    /// to, whatever World.Network is by then.
    /// </summary>
    private NetworkManager? counted;

    /// <summary>Bytes of each second, the oldest first.</summary>
    public readonly List<int> bytesReceived = new(BUFFER);
    public readonly List<int> bytesSent = new(BUFFER);

    /// <summary>Round trips in milliseconds.</summary>
    public readonly List<int> ping = new(BUFFER);

    /// <summary>Raised after each second.</summary>
    public event Action? OnUpdate;

    public int currentSecond { get; private set; }

    public int lastReceived => Last(bytesReceived);

    public int minReceived => Least(bytesReceived);

    public int avgReceived => Average(bytesReceived);

    public int maxReceived => Most(bytesReceived);

    public int lastSent => Last(bytesSent);

    public int minSent => Least(bytesSent);

    public int avgSent => Average(bytesSent);

    public int maxSent => Most(bytesSent);

    public int lastPing => Last(ping);

    public int minPing => Least(ping);

    public int avgPing => Average(ping);

    public int maxPing => Most(ping);

    public int maxSentOrReceived => Math.Max(maxSent, maxReceived);

    private double now => World.Clock.UnscaledTime;

    /// <summary>
    /// The invariant culture fixes the comma as separator: 1234567 gives "1,234,567 Bps".
    /// </summary>
    public static string FormatBytes(int bytes) => bytes.ToString("#,##0", CultureInfo.InvariantCulture) + " Bps";

    /// <summary>Begins a new second; what was counted stays.</summary>
    public void Reset() => currentSecond = (int)now;

    protected override void Initialize()
    {
        counted = World.Network;
        if (counted is null)
            return;
        counted.MessageReceived += CountReceived;
        counted.MessageSent += CountSent;
    }

    protected override void OnDestroy()
    {
        if (counted is null)
            return;
        counted.MessageReceived -= CountReceived;
        counted.MessageSent -= CountSent;
    }

    protected override void OnFrame()
    {
        if (now - currentSecond < 1)
            return;
        // Cutting off the fraction ties entries to whole seconds of the clock: a frame at 12.3
        // stores 12, so the next entry is due at 13, not 13.3.
        currentSecond = (int)now;
        Keep(bytesReceived, currentBytesReceived);
        Keep(bytesSent, currentBytesSent);
        // Cleared only after both sums are filed, so that no byte counts in two entries.
        currentBytesReceived = currentBytesSent = 0;
        // RoundTrip is scaled by 1000, so 0.047 is kept as 47; without a network the entry is 0.
        Keep(ping, (int)Math.Round((World.Network?.RoundTrip ?? 0) * 1000));
        OnUpdate?.Invoke();
    }

    private void CountReceived(int bytes) => currentBytesReceived += bytes;

    private void CountSent(int bytes) => currentBytesSent += bytes;

    private static void Keep(List<int> values, int value)
    {
        // Dropping the oldest entry before adding keeps the count from ever passing BUFFER.
        if (values.Count >= BUFFER)
            values.RemoveAt(0);
        values.Add(value);
    }

    /// <summary>
    /// An empty list gives 0 here and in the three methods below, where indexing, Min, Max and
    /// Average would throw. This matters to a reader that comes before the first second is filed.
    /// </summary>
    private static int Last(List<int> values) => values.Count > 0 ? values[^1] : 0;

    private static int Least(List<int> values) => values.Count > 0 ? values.Min() : 0;

    private static int Most(List<int> values) => values.Count > 0 ? values.Max() : 0;

    /// <summary>
    /// Math.Round takes halves to the even number: 2 and 3 average 2.5, which gives 2.
    /// </summary>
    private static int Average(List<int> values) => values.Count > 0 ? (int)Math.Round(values.Average()) : 0;
}
