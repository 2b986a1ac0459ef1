/*
 * Opens benches with a bare hub, apart from the one that the rest of the scenario uses, and steps
 * them to the end without yielding. CountVisits lets one machine join and leave again and again,
 * then looks for what stayed on the server. MeasureFullHouse fills a server with guests whose
 * BusyHands have news in each frame, and measures garbage and traffic.
 */
using Vorax.Content.Online;

namespace Vorax.Scenarios;

// What many visits cost a server, and what they leave there.
public sealed partial class OnlineScenario
{
    private const int Visits = 100;
    private const int MostGarbage = 100;
    private const float LongestWay = 5;

    private void CountVisits()
    {
        using var bench = OpenBareHub();
        var (server, visitor) = (bench.Server, bench.Add(RoundTrip, LostShare, frameRate: 80));
        var leftovers = new Leftovers(server.World);
        int arrived = 0;
        for (int i = 0; i < Visits; i++)
        {
            bench.Join(visitor);
            arrived += bench.RunUntil(() => Bench.IsPlaying(visitor.World), LongestWay) ? 1 : 0;
            using (visitor.World.Enter())
            {
                visitor.Session.StopClient();
                // The machine stays for the next visit; only its session is stopped and destroyed.
                visitor.Session.Object.Destroy();
            }
            // Visits must not overlap, and the last one must be gone before anything counts as
            // left behind.
            bench.RunUntil(() => server.Session.Connections.Count == 0, LongestWay);
        }
        bench.Run(0.5);
        var left = leftovers.Find();
        Figure("rejoin", arrived, $"of {Visits}");
        Figure("left_behind", left.Count, "objects");
        Check("everybody_gets_in_again", arrived == Visits, $"{arrived} of {Visits}");
        Check("nothing_stays", left.Count == 0, string.Join(", ", left));
    }

    private void MeasureFullHouse()
    {
        using var bench = OpenBareHub();
        for (int i = 0; i < Bench.MostClients; i++)
        {
            var guest = bench.Add(RoundTrip, LostShare, i % 2 == 0 ? 60 : 72);
            bench.Join(guest);
            guest.World.Create("Busy hands").Add<BusyHands>();
        }
        Raise(bench.Server.World);
        var session = bench.Server.Session;
        // Three objects for each player and one for the beacon: 8 guests would make 25.
        bool isFull = bench.RunUntil(() => session.Objects.Count == 3 * Bench.MostClients + 1, LongestWay);
        Check("house_is_full", isFull, $"{session.PlayerCount} players");
        bench.Run(IsShort ? 3 : 10);
        var expense = bench.Server.Expense;
        // Drops what joining and settling cost, so that the figures cover just the seconds that
        // follow.
        expense.Reset();
        float seconds = IsShort ? 3 : 20;
        bench.Run(seconds);
        Figure("garbage", expense.Garbage, "bytes");
        // For example, 4,800,000 bytes in 20 s to 8 guests are 30 kB/s.
        Figure("down", expense.Sent / seconds / Bench.MostClients / 1000, "kB/s for each player");
        Figure("up", expense.Heard / seconds / Bench.MostClients / 1000, "kB/s of each player");
        Check("little_garbage", expense.Garbage <= MostGarbage, $"{expense.Garbage:0} bytes a frame on the server's game thread");
    }

    private static Bench OpenBareHub()
    {
        var bench = new Bench(seed: 1, BareHub.Register, Beacon.Template);
        bench.Run(0.2);
        return bench;
    }

    /// <summary>Tells the server something new in each frame, as somebody does who flies.</summary>
    private sealed class BusyHands : Component
    {
        private NetworkedPlayerData? own;

        /// <summary>
        /// It is made right after Join, so it has to outlive a change of scene on the way in.
        /// </summary>
        protected override void OnCreate() => Object.KeepAcrossScenes();

        protected override void OnFrame()
        {
            // Looked for again in each frame until his own object is there, then kept.
            own ??= World.Network?.Objects.FirstOrDefault(static player => player.IsOwned && player.Get<NetworkedPlayerData>() is not null)?.Get<NetworkedPlayerData>();
            own?.velocity.Set(new Vector3((float)Clock.Time, 0, 0));
        }
    }
}
