/*
 * Runs a full arena of shooting bots for 15 minutes, or one in the short form, and reports through
 * PayRecord what the best of them earns.
 */
namespace Vorax.Scenarios;

// Good fighters for as long as an evening lasts: do they get what they have fought for?
public sealed partial class DuelScenario
{
    private const double LongEvening = 900;
    private const double ShortEvening = 60;

    private void SpendEvening()
    {
        using var bench = Open(isArena: true, Players, roundTrip: 0.05f);
        for (int i = 0; i < Players; i++)
        {
            // Starts the bots 1.7 radians apart on their circle, so that they do not all make for
            // one point.
            float start = i * 1.7f;
            bench.Clients[i].Play((player, keys) => new DuelBot(player, keys, start).Play);
        }
        var pay = new PayRecord(bench);
        bench.Run(IsShort ? ShortEvening : LongEvening);
        foreach (int minutes in (int[])[1, 5, 15])
        {
            // A span in which nobody earned anything gives no figure.
            if (pay.BestOf(minutes) is > 0 and var best)
                Figure($"best_earns_{minutes}", best, "experience within so many minutes");
        }
        pay.Tell(Report);
        faults += bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
    }
}
