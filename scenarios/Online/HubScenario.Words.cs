/*
 * Lets four clients take part in the hub's events for half an hour, or 15 seconds when short,
 * while a `WordsWatch` on each world follows along and reports at the end. The seed is random, so
 * runs differ.
 */
namespace Vorax.Scenarios;

// What players read there who take part in whatever is on, some for the first time.
public sealed partial class HubScenario
{
    private const int Readers = 4;
    private const double SecondsOfReading = 1800;
    private const double ShortReading = 15;

    private void ReadWords()
    {
        using var bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Open();
        for (int i = 0; i < Readers; i++)
            bench.Join(bench.Add(RoundTrip, LostShare));
        bench.AwaitAll();
        for (int i = 0; i < Readers; i++)
        {
            // A copy for each turn, as the closure would otherwise share the loop's variable.
            // Guests 0 and 2 are new, 1 and 3 are not.
            int who = i;
            bench.Clients[i].Play((rig, keys) => new EventGuest(rig, keys, who, isNew: who % 2 == 0).Play);
        }
        var readers = bench.Clients.Select(static client => new WordsWatch(client.World)).ToList();
        bench.Run(IsShort ? ShortReading : SecondsOfReading);
        WordsWatch.Tell(Report, readers);
    }
}
