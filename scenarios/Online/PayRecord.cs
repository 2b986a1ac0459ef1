namespace Vorax.Scenarios;

/// <summary>What each guest of a server earns, minute by minute, and how much of it he gets.</summary>
internal sealed class PayRecord
{
    private const double Minute = 60;

    /// <summary>Seconds in which the last award arrives.</summary>
    private const double LongestWay = 5;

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

    /// <summary>Share of what the server has awarded that has not arrived.</summary>
    public double LostShare
    {
        get
        {
            double awarded = bench.Clients.Sum(client => (double)AwardedTo(client));
            double received = bench.Clients.Sum(static client => (double)ReceivedBy(client));
            return awarded == 0 ? 1 : 1 - received / awarded;
        }
    }

    /// <summary>Experience that the best of them has earned within so many minutes, whenever those were.</summary>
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

    /// <summary>At the end, while the last awards may still be on their way.</summary>
    public void Tell(Report report)
    {
        bench.RunUntil(() => LostShare == 0, LongestWay);
        report.Figure("lost_awards", LostShare, "of the experience that honest players have earned");
        report.Check("lost_awards", LostShare == 0, $"{LostShare:0.000}");
    }

    private void Note()
    {
        if (bench.Now < next)
            return;
        next += Minute;
        for (int i = 0; i < earned.Length; i++)
            earned[i].Add(AwardedTo(bench.Clients[i]));
    }

    private ulong AwardedTo(Machine guest)
    {
        uint name;
        using (guest.World.Enter())
            name = EntityManager.Instance!.networkedPlayer!.Identity!.NetId;
        using var turn = bench.Server.World.Enter();
        return bench.Server.World.Network!.Find(name)!.Get<NetworkedPlayer>()!.controller!.xp.awardedXP;
    }

    private static ulong ReceivedBy(Machine guest)
    {
        using var turn = guest.World.Enter();
        return PersistentData.data.playerLevel.totalXP;
    }
}
