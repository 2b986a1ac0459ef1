using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

// Somebody looks for one place after the other, asks again and again for those that he has, and never plays.
public sealed partial class FleetScenario
{
    private const int Minute = 60;
    private const int MinutesOfHoarding = 10;

    /// <summary>The service answers 240 a minute.</summary>
    private const int QuestionsPerSecond = 3;

    private async Task TryHoarding()
    {
        // It takes minutes until a place that nobody comes for is free again.
        if (IsShort)
            return;
        string own = Path.Combine(folder, "hoard");
        using var keys = new ClusterKeys(Path.Combine(own, "keys"));
        using var cluster = new ClusterStandIn(keys);
        using var fleet = new GameFleet(cluster, keys, Path.Combine(own, "servers"), Engine.Build.Version, buffer: 3);
        using var matchmakers = new Matchmakers(cluster, keys, own, count: 1);
        using var crowd = new Crowd();
        await Until(() => fleet.CountReady >= fleet.Buffer, seconds: 30);
        var from = crowd.NewAddress();
        var tickets = new Queue<string>();
        var (first, last) = (new Samples(), new Samples());
        for (int second = 0; second < (MinutesOfHoarding + 1) * Minute; second++)
        {
            var pause = Task.Delay(TimeSpan.FromSeconds(1));
            tickets.Enqueue(await matchmakers.Start(from));
            for (int i = 0; i < QuestionsPerSecond; i++)
            {
                string ticket = tickets.Dequeue();
                // Whoever has no place yet is worth no further question.
                if ((await matchmakers.Describe(from, ticket)).status == MatchmakingManager.Completed || tickets.Count == 0)
                    tickets.Enqueue(ticket);
            }
            int held = cluster.Store.All.Sum(static server => server.Players.Count);
            if (second / Minute == 1)
                first.Add(held);
            else if (second / Minute == MinutesOfHoarding)
                last.Add(held);
            await pause;
        }
        fleet.Drain();
        Figure("hoarded", last.Within(0.5), $"places that one address holds after {MinutesOfHoarding} minutes without playing, and {first.Within(0.5)} after the first");
        Check("hoarded", last.Within(0.5) <= first.Within(0.5), $"{last.Within(0.5)} instead of {first.Within(0.5)}");
    }
}
