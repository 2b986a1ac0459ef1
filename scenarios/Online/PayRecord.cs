namespace Vorax.Scenarios;

/// <summary>What each guest of a hub earns, minute by minute.</summary>
internal sealed class PayRecord
{
    private const double Minute = 60;

    private readonly Bench bench;
    private readonly List<ulong>[] earned;
    private double next;

    public PayRecord(Bench bench)
    {
        this.bench = bench;
        earned = [.. bench.Clients.Select(static _ => new List<ulong>())];
        next = bench.Now;
        bench.Stepped += Note;
    }

    /// <summary>Experience that the best of them has got within so many minutes, whenever those were.</summary>
    public ulong BestOf(int minutes)
    {
        ulong best = 0;
        foreach (var guest in earned)
        {
            for (int i = minutes; i < guest.Count; i++)
                best = Math.Max(best, guest[i] - guest[i - minutes]);
        }
        return best;
    }

    private void Note()
    {
        if (bench.Now < next)
            return;
        next += Minute;
        for (int i = 0; i < earned.Length; i++)
        {
            using var turn = bench.Clients[i].World.Enter();
            earned[i].Add(PersistentData.data.playerLevel.totalXP);
        }
    }
}
