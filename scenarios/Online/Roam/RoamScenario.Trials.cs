/*
 * Holds the two trials that need no comparison with home: one throws a body at the hub's walls in
 * a world without a server, the other lets many clients roam a hub of their own. Both build their
 * own machines and run them to the end inside one call, so the scenario's script stands still
 * meanwhile.
 */
namespace Vorax.Scenarios;

public sealed partial class RoamScenario
{
    private const int Tries = 2000;
    private const int TriesInShort = 200;
    private const float SecondsToRoam = 600;
    private const float ShortSecondsToRoam = 30;

    private void CountHoles()
    {
        var machine = new Machine(World.Random.Range(0, int.MaxValue), FrameRate, now: 0, static () => throw new InvalidOperationException("Nobody plays with others here."));
        using var world = machine.World;
        var trial = new WallTrial(world, machine.Keys);
        trial.Run(IsShort ? TriesInShort : Tries);
        Figure("walked", trial.Walked, "m");
        Figure("holes", trial.Holes.Count, "holes");
        // A walker who never moved would find no holes either, so the count below means something
        // only if he walked.
        Check("walks", trial.Walked > 3, $"{trial.Walked} m in a try");
        Check("holes", trial.Holes.Count == 0, string.Join("; ", trial.Holes.Take(10)));
    }

    /// <summary>Many roam the hub by themselves.</summary>
    private void CountStuck()
    {
        using var hub = new Bench(World.Random.Range(0, int.MaxValue));
        hub.RunUntil(() => hub.Server.Session.IsServer, 20);
        // The round trips repeat in turn: four clients get 0, 0.1, 0.2 and 0 seconds.
        for (int i = 0; i < (IsShort ? 4 : Bench.MostClients); i++)
            hub.Join(hub.Add(RoundTrips[i % RoundTrips.Length], LostShare));
        Check("all_roam", hub.RunUntil(() => hub.Clients.All(static client => Bench.IsPlaying(client.World)), 60), "not all have come in");
        hub.Run(1);
        var pilots = new List<RoamingPilot>();
        foreach (var client in hub.Clients)
        {
            client.Play((player, keys) =>
            {
                // The count so far serves as seed, so each pilot chooses goals of his own.
                var pilot = new RoamingPilot(player, keys, seed: pilots.Count);
                pilots.Add(pilot);
                return pilot.Play;
            });
        }
        hub.Run(IsShort ? ShortSecondsToRoam : SecondsToRoam);
        var stuck = pilots.FindAll(static pilot => pilot.StuckAt is not null);
        Figure("stuck", stuck.Count, $"of {pilots.Count}");
        // Nobody is stuck among pilots who never began, hence the second condition.
        Check("stuck", stuck.Count == 0 && pilots.Count == hub.Clients.Count, string.Join("; ", stuck.Select(static pilot => pilot.StuckAt)));
    }
}
