namespace Vorax.Multiplayer;

/// <summary>
/// Remembers for a while who has done how much harm. By it a company fells a giant as fast as its best fighter would alone, and nobody's
/// company slows that down.
/// </summary>
public sealed class HarmShares
{
    private const double Remembered = 10;

    /// <summary>More harm than this counts for nobody, as long as it is remembered.</summary>
    public float limit { get; set; } = float.PositiveInfinity;

    private readonly Queue<(PlayerEntity By, double At, float Amount)> blows = [];
    private readonly List<(PlayerEntity Who, double Sum)> sums = [];

    public void Clear()
    {
        blows.Clear();
        sums.Clear();
    }

    /// <summary>Adds a blow.</summary>
    /// <returns>What it counts: the harm of whoever did most, divided by that of all.</returns>
    public float Add(PlayerEntity by, float amount, double now)
    {
        while (blows.TryPeek(out var oldest) && oldest.At < now - Remembered)
        {
            blows.Dequeue();
            Change(oldest.By, -oldest.Amount);
        }
        blows.Enqueue((by, now, amount));
        Change(by, amount);
        double most = 0;
        double all = 0;
        foreach (var (_, sum) in sums)
        {
            most = Math.Max(most, sum);
            all += sum;
        }
        return all > 0 ? (float)(Math.Min(most, limit) / all) : 1;
    }

    private void Change(PlayerEntity who, float amount)
    {
        for (int i = 0; i < sums.Count; i++)
        {
            if (sums[i].Who != who)
                continue;
            sums[i] = (who, sums[i].Sum + amount);
            // What rounding leaves of somebody who has stopped is nothing.
            if (sums[i].Sum < 0.001)
                sums.RemoveAt(i);
            return;
        }
        if (amount > 0)
            sums.Add((who, amount));
    }
}
