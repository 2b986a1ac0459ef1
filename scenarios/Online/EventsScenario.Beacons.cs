using Vorax.Content.Online;

namespace Vorax.Scenarios;

// Who comes to the beacons, how long a few players fight there, and how often that costs one of them his life.
public sealed partial class EventsScenario
{
    private const int AtEachBeacon = 2;
    private const double LongestSiege = 300;
    private const double LongestRush = 150;

    private static HashSet<Template> KindsIn(IEnumerable<IEnumerable<SpawnWaveData>> beacons) =>
        beacons.SelectMany(static waves => waves).SelectMany(static wave => wave.spawnDefinitions)
            .Append(BeaconWaves.Thieves).Select(static entry => entry.entityPrefab!).ToHashSet();

    private void FightForBeacons()
    {
        int beacons = BeaconWaves.All.Length;
        var bench = Open(beacons * AtEachBeacon, static _ => RoundTripShown);
        var hubs = GetBeacons(bench);
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            var hub = hubs[i % beacons];
            PlayerPlace.Put(bench.Clients[i].World, hub.Position + new Vector3(0, 45, 0), hub.Position);
            bench.Clients[i].Play((rig, keys) => new FightBot(rig, keys) { Goal = hub.Position + new Vector3(0, 15, 0), BulletSpeed = GlobalEvents.BulletSpeed, ShunsElectricity = true }.Play);
        }
        var watch = new EventWatch(bench);
        var ends = new double[beacons];
        var waves = new string[beacons];
        var deaths = new int[beacons];
        using (bench.Server.World.Enter())
            EntityManager.Instance!.OnKillReported += CountDeath;
        // Each begins when its players are there.
        bench.RunUntil(() => hubs.All(static hub => hub.spawnState == SpawnHub.SpawnState.Active), LongestSiege);
        double began = bench.Now;
        bench.RunUntil(() =>
        {
            for (int i = 0; i < beacons; i++)
            {
                if (ends[i] == 0 && hubs[i].spawnState == SpawnHub.SpawnState.Complete)
                    ends[i] = bench.Now - began;
                if (hubs[i].waveCount > 0 && waves[i]?.EndsWith($"{hubs[i].waveCount}", StringComparison.Ordinal) != true)
                    waves[i] += $" {bench.Now - began:0} s: {hubs[i].waveCount}";
            }
            return ends.All(static end => end > 0);
        }, LongestSiege);
        for (int i = 0; i < beacons; i++)
        {
            Figure($"beacon_{i + 1}", ends[i], $"s until {AtEachBeacon} have won it, with {deaths[i]} deaths; waves:{waves[i]}");
            Check($"beacon_{i + 1}_is_won", ends[i] > 0, $"not within {LongestSiege} s");
        }
        Begin<ShardRushGameEvent>(bench);
        bench.RunUntil(() => watch.Met.Contains(BeaconWaves.Thieves.entityPrefab!), LongestRush);
        var unmet = KindsIn(BeaconWaves.All).Except(watch.Met).Select(static kind => kind.Name).ToList();
        Figure("kinds_met", watch.Met.Count, "kinds of enemies at beacons");
        Check("all_are_met", unmet.Count == 0, string.Join(", ", unmet));
        Close(bench);

        void CountDeath(PlayerEntity? by, PlayerEntity whom, DamageTypes with, float timeScale)
        {
            if (whom is RemotePlayer)
                deaths[Array.IndexOf(hubs, hubs.MinBy(hub => Vector3.Distance(hub.Position, whom.Position)))]++;
        }
    }

    private static SpawnHub[] GetBeacons(Bench bench)
    {
        using var turn = bench.Server.World.Enter();
        return [.. GameEventManager.Instance!.spawnHubs.Where(static hub => !hub.isGiant)];
    }
}
