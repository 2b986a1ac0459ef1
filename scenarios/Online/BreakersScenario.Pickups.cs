/*
 * Spawns crystals midway between two players with different round trips and checks that all
 * machines name the same taker. The handler on Stepped notes in chosen whom each machine shows,
 * while taken counts on the server whether the pickup was collected. Both are keyed by the
 * pickup's network id and are filled by the spawning loop before the bench steps on. When the last
 * pickups have had time to end, the two are held together.
 */
using Vorax.Content.Match;

namespace Vorax.Scenarios;

// Two reach for the same thing at the same moment: one gets it, and all see who.
public sealed partial class BreakersScenario
{
    private const int ManyPickups = 1000;
    private const int FewPickups = 60;
    /// <summary>
    /// Shorter than a pickup may take to settle, so several can be under way at once; the ids keep
    /// them apart.
    /// </summary>
    private const double BetweenPickups = 0.1;
    private const double MostUnseen = 0.02;

    private void ReachForPickups()
    {
        var place = new Vector3(0, 150, 0);
        using var bench = Open([.. RoundTrips.Select(static roundTrip => (roundTrip, UsualFrameRate))]);
        for (int i = 0; i < 2; i++)
        {
            var stand = place + new Vector3(i * 20 - 10, 0, 0);
            bench.Clients[i].Play((player, keys) => new Holder(player, keys, stand, place).Play);
        }
        bench.Run(3);
        var chosen = new Dictionary<uint, Dictionary<Machine, uint>>();
        var taken = new Dictionary<uint, int>();
        bench.Stepped += () =>
        {
            foreach (var machine in bench.Clients.Append(bench.Server))
            {
                foreach (var thing in machine.World.Network!.Objects)
                {
                    // An Id of 0 means that nobody is chosen yet. Later steps overwrite earlier
                    // ones, so the last taker a machine showed is what counts.
                    if (thing.Get<SharedPickup>() is { chosen.Id: not 0 } pickup)
                        chosen[thing.NetId][machine] = pickup.chosen.Id;
                }
            }
        };
        int count = IsShort ? FewPickups : ManyPickups;
        for (int i = 0; i < count; i++)
        {
            using (bench.Server.World.Enter())
            {
                // Both stand 10 to the side of the middle, so whatever z comes out, the way is
                // equally long for them: 10 at z = 0, about 14.1 at z = 10.
                var pickup = SimplePool.Spawn(Pickups.Crystal, place + new Vector3(0, 0, World.Random.Range(-10f, 10f)), Quaternion.Identity)!.Get<Pickup>()!;
                // Runs a frame of no length before the id is read. The id must be in chosen before
                // the next step, or the handler's lookup throws.
                bench.Server.World.Frame(0);
                uint name = pickup.Get<NetworkIdentity>()!.NetId;
                chosen[name] = [];
                taken[name] = 0;
                void Count(GameObject by)
                {
                    taken[name]++;
                    // Stops listening after the first collection, because Count belongs to this
                    // name and the pickup came from a pool.
                    pickup.onCollection.Remove(Count);
                }
                pickup.onCollection.Add(Count);
            }
            bench.Run(BetweenPickups);
        }
        // Lets the last pickups be collected and shown everywhere before counting.
        bench.Run(4);
        // A line that loses a message may bring its coming and its end at once: then that machine has shown nothing, and nothing else.
        int won = chosen.Count(pickup => taken[pickup.Key] == 1 && pickup.Value.Values.Distinct().Count() == 1);
        // Three machines are expected: the two clients and the server.
        int unseen = chosen.Count(static pickup => pickup.Value.Count < 3);
        Figure("one_winner", won, $"of {count} pickups that two reached for at once");
        Figure("unseen", unseen, "of them, by one of the machines");
        Check("one_gets_it", won == count, $"{won} of {count}");
        // Allows 20 of 1000; of 60 the share would be 1.2, so the floor of 2 holds.
        Check("all_see_it", unseen <= Math.Max(2, count * MostUnseen), $"{unseen} of {count} come and go within a frame");
        CountFaults(bench);
    }
}
