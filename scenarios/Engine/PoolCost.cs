using System.Diagnostics;

namespace Vorax.Scenarios;

/// <summary>What it costs to take a thousand objects from their pool and to give them back, while ten thousand others of the kind are out.</summary>
internal static class PoolCost
{
    private const int Others = 10_000;
    private const int Taken = 1000;
    private const int WarmUpRounds = 1000;
    private const int Rounds = 201;

    private static readonly Template Thing = new("Thing", static _ => { });

    /// <summary>Milliseconds in the middle of many rounds.</summary>
    public static double Measure()
    {
        using var world = new World();
        using var turn = world.Enter();
        for (int i = 0; i < Others; i++)
            SimplePool.Spawn(Thing);
        var taken = new GameObject[Taken];
        var rounds = new double[Rounds];
        for (int round = -WarmUpRounds; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Taken; i++)
                taken[i] = SimplePool.Spawn(Thing, Vector3.Zero, Quaternion.Identity);
            foreach (var thing in taken)
                SimplePool.Despawn(thing);
            if (round >= 0)
                rounds[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            world.Frame(1 / 80f);
        }
        Array.Sort(rounds);
        return rounds[Rounds / 2];
    }
}
