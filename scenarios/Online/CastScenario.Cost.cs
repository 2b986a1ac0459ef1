using Vorax.Campaign;
using Vorax.Content.Online;
using Vorax.Engine;

namespace Vorax.Scenarios;

public sealed partial class CastScenario
{
    private IEnumerator<Wait> Probe()
    {
        foreach (var kind in Cast.All)
        {
            using (Server.Enter())
                for (int i = 0; i < 20; i++)
                    SimplePool.Spawn(kind, SpawnManager.Instance!.GetSpawnPosition(SpawnWaveData.Position.Random), Server.Random.Rotation);
            yield return Wait.RealSeconds(4);
            bench.Server.Expense.Reset();
            yield return Wait.RealSeconds(6);
            var e = bench.Server.Expense;
            int count = bench.Server.Session.Objects.Count(static o => o.Get<PlayerEntity>() is not null);
            Console.WriteLine($"PROBE {kind.Name,-30} median {e.Milliseconds.Within(0.5):0.00} p99 {e.Milliseconds.Within(0.99):0.00} ms garbage {e.Garbage:0} sent {e.Sent/6.0/2/1000:0.0} kB/s things {count}");
            for (double end = Now + LongestDeath; Now < end && KillAll() > 0;)
                yield return Wait.Frame;
            yield return Wait.RealSeconds(1);
        }
    }
}
