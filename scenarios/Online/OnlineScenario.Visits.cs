using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Scenarios;

// What many visits cost a server, and what they leave there.
public sealed partial class OnlineScenario
{
    private const int Visits = 100;
    private const int FullHouse = 16;
    private const int MostGarbage = 100;
    private const float LongestWay = 5;

    private void CountVisits()
    {
        using var house = new House(network);
        var visitor = house.Add(80);
        int before = house.Server.Roots.Count;
        int arrived = 0;
        for (int i = 0; i < Visits; i++)
        {
            Join(visitor.World);
            arrived += house.RunUntil(() => IsPlaying(visitor.World), LongestWay) ? 1 : 0;
            using (visitor.World.Enter())
            {
                visitor.Session.StopClient();
                visitor.Session.Object.Destroy();
            }
            house.RunUntil(() => house.Session.Connections.Count == 0, LongestWay);
        }
        house.Run(0.5f);
        using var turn = house.Server.Enter();
        int left = house.Session.Objects.Count + house.Session.Connections.Count + EntityManager.Instance!.networkedPlayers.Count
            + house.Server.Roots.Count - before;
        Figure("rejoin", arrived, $"of {Visits}");
        Figure("left_behind", left, "objects");
        Check("everybody_gets_in_again", arrived == Visits, $"{arrived} of {Visits}");
        Check("nothing_stays", left == 0, $"{left} objects are left on the server");
    }

    private void MeasureFullHouse()
    {
        using var house = new House(network);
        for (int i = 0; i < FullHouse; i++)
        {
            var guest = house.Add(i % 2 == 0 ? 60 : 72);
            Join(guest.World);
            guest.World.Create("Busy hands").Add<BusyHands>();
        }
        Raise(house.Server);
        bool isFull = house.RunUntil(() => house.Session.Objects.Count == 3 * FullHouse + 1, LongestWay);
        Check("house_is_full", isFull, $"{house.Session.PlayerCount} players");
        house.Run(IsShort ? 3 : 10);
        house.Bytes = house.Frames = 0;
        long sent = 0;
        long heard = 0;
        house.Session.MessageSent += bytes => sent += bytes;
        house.Session.MessageReceived += bytes => heard += bytes;
        float seconds = IsShort ? 3 : 20;
        house.Run(seconds);
        double garbage = house.Bytes / (double)house.Frames;
        Figure("garbage", garbage, "bytes");
        Figure("down", sent / seconds / FullHouse / 1000, "kB/s for each player");
        Figure("up", heard / seconds / FullHouse / 1000, "kB/s of each player");
        Check("little_garbage", garbage <= MostGarbage, $"{garbage:0} bytes a frame on the server's game thread");
    }

    /// <summary>A server and its guests without land and sky, stepped by themselves.</summary>
    private sealed class House : IDisposable
    {
        private const float StepSeconds = 1 / 80f;

        private readonly MemoryNetwork network;
        private readonly WorldBeside server;
        private readonly List<WorldBeside> guests = [];
        private readonly LogLevel loudness = Log.Least;
        private double now;

        // So many come and go that nobody would read of each.
        public House(MemoryNetwork like)
        {
            Log.Least = LogLevel.Warning;
            network = new MemoryNetwork { Delay = like.Delay, Jitter = like.Jitter, Loss = like.Loss };
            server = Make(80);
            using (server.World.Enter())
                Lobby.AddServer(LevelManager.Instance.plateauScene).Templates.Add(Beacon.Template);
            Run(0.2f);
        }

        public World Server => server.World;

        public HeadlessNetworkManager Session => server.Session;

        /// <summary>What the server's frames have made, without that of its guests.</summary>
        public long Bytes { get; set; }

        public long Frames { get; set; }

        public WorldBeside Add(float frameRate)
        {
            var guest = Make(frameRate);
            guests.Add(guest);
            return guest;
        }

        public void Run(float seconds) => RunUntil(static () => false, seconds);

        public bool RunUntil(Func<bool> condition, float longest)
        {
            for (double end = now + longest; now < end && !condition();)
            {
                now += StepSeconds;
                long before = GC.GetAllocatedBytesForCurrentThread();
                server.StepUntil(now);
                Bytes += GC.GetAllocatedBytesForCurrentThread() - before;
                Frames++;
                foreach (var guest in guests)
                    guest.StepUntil(now);
            }
            return condition();
        }

        public void Dispose()
        {
            guests.ForEach(static guest => guest.World.Dispose());
            server.World.Dispose();
            Log.Least = loudness;
        }

        private WorldBeside Make(float frameRate)
        {
            var made = new WorldBeside(network, seed: guests.Count + 1, frameRate, now);
            BareHub.Register(made.World);
            return made;
        }
    }

    /// <summary>Tells the server something new in each frame, as somebody does who flies.</summary>
    private sealed class BusyHands : Component
    {
        private ClientToServerDataSync? values;

        protected override void OnCreate() => Object.KeepAcrossScenes();

        protected override void OnFrame()
        {
            values ??= World.Network?.Objects.FirstOrDefault(static hub => hub.IsOwned && hub.Get<ClientToServerDataSync>() is not null)?.Get<ClientToServerDataSync>();
            values?.SetValue("velocity", new Vector3((float)Clock.Time, 0, 0), syncToServer: true);
        }
    }
}
