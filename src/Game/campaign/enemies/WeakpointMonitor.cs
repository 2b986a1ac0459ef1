using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Knows the weak points of an enemy, in the order in which they were authored.</summary>
public class WeakpointMonitor : Component
{
    public List<Weakpoint> weakPoints { get; } = [];

    public List<Weakpoint> remainingWeakPoints => [.. weakPoints.Where(point => point.Exists() && !point.killed)];
}
