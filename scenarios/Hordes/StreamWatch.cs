using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Notes when each unit of a stream leaves the portal, and which of them explode.</summary>
internal sealed class StreamWatch : Component
{
    private readonly HashSet<VoraxUnit> seen = [];
    private double first;
    private double last;

    public VoraxEnemy? Stream;

    /// <summary>Numbers of those that explode, from 0.</summary>
    public List<int> Explosive { get; } = [];

    public int Units => seen.Count;

    /// <summary>Seconds from the first unit to the last.</summary>
    public double Seconds => last - first;

    protected override void OnLateFrame()
    {
        foreach (var unit in Stream!.activeVoraxUnits)
        {
            if (!seen.Add(unit))
                continue;
            last = Clock.Time;
            if (seen.Count == 1)
                first = last;
            if (unit.Object.Name.StartsWith(TracerTemplates.Explosive.Name, StringComparison.Ordinal))
                Explosive.Add(seen.Count - 1);
        }
    }
}
