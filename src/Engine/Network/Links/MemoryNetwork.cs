namespace Vorax.Engine;

/// <summary>
/// Joins worlds of one process. Packets take their time, arrive unevenly and get lost, by chance from a seed and in the time of
/// the worlds: equal runs are equal to the last bit.
/// </summary>
public sealed class MemoryNetwork(int seed = 1)
{
    private const double ResendDelay = 0.015;
    private const double ResendRoundTrips = 1.1;

    private readonly Rng chance = new(seed);
    private readonly Dictionary<int, MemoryLink> listening = [];

    /// <summary>Seconds that a packet travels at least.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds that it may take longer.</summary>
    public float Jitter { get; set; }

    /// <summary>Share of packets that get lost, 0 to 1.</summary>
    public float Loss { get; set; }

    internal double Now { get; set; }

    /// <summary>A new end of the network, for one world.</summary>
    /// <param name="address">How others see it.</param>
    /// <param name="worldBegan">When the world's time was zero, in the time of all; none: they go on from now together.</param>
    /// <param name="delay">Seconds that the way between it and the network adds.</param>
    /// <param name="loss">Share of packets that get lost on that way.</param>
    public MemoryLink Link(string address = "127.0.0.1", double? worldBegan = null, float delay = 0, float loss = 0) =>
        new(this, address, worldBegan) { Delay = delay, Loss = loss };

    internal bool Open(int port, MemoryLink link) => listening.TryAdd(port, link);

    internal void Close(int port) => listening.Remove(port);

    internal MemoryLink? Find(int port) => listening.GetValueOrDefault(port);

    internal bool Loses(MemoryLink from, MemoryLink to) => chance.Chance(Loss + from.Loss + to.Loss);

    internal double ArrivalOf(double sent, MemoryLink from, MemoryLink to) => sent + DelayBetween(from, to) + Jitter * chance.Value;

    /// <summary>The same for one that is sent again until it gets through.</summary>
    internal double ReliableArrivalOf(double sent, MemoryLink from, MemoryLink to)
    {
        while (Loses(from, to))
            sent += ResendDelay + ResendRoundTrips * (2 * DelayBetween(from, to) + Jitter);
        return ArrivalOf(sent, from, to);
    }

    internal float DelayBetween(MemoryLink from, MemoryLink to) => Delay + from.Delay + to.Delay;
}
