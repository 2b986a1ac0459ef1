/*
 * Tests whether a player can join a server that is crowded by strangers and filled with things
 * that clients cannot make or that cannot be written. CountLockedOut builds its own hub, records
 * the visitor's first packet, lets strangers repeat it, and then has the same visitor come and go
 * while SpawnSomethingOdd adds one more thing before each visit. Visit tells whether he got in,
 * and Greet decides what a stranger sends.
 */
namespace Vorax.Scenarios;

// Who wants to play gets in, whatever else goes on.
public sealed partial class CastScenario
{
    private const int Visits = 500;
    private const int ShortVisits = 60;
    private const float LongestWay = 5;

    /// <summary>They connect and say nothing.</summary>
    private const int Silent = 64;

    /// <summary>They greet like players, and never come in.</summary>
    private const int Greeting = 16;
    private const int StrangersPerAddress = 4;

    private static readonly Template Unknown = new("Unknown to clients", static root => root.Add<NetworkIdentity>());

    /// <summary>
    /// Unlike Unknown it is handed to the bench below; its trouble comes only when its value is to
    /// be written.
    /// </summary>
    private static readonly Template Unspeakable = new("Unspeakable", static root =>
    {
        root.Add<NetworkIdentity>();
        root.Add<Riddle>();
    });

    private void CountLockedOut()
    {
        using var hub = new Bench(seed: 2, BareHub.Register, Unspeakable);
        var visitor = hub.Add(RoundTrip, LostShare);
        Wiretap? tap = null;
        using (visitor.World.Enter())
        {
            var line = visitor.World.Shared<Content.Online.Lobby.LinkChoice>();
            var make = line.Make;
            // Keeps one tap even if a line is made again, so its first packet is the visitor's
            // greeting. The usual maker is put back after this visit.
            line.Make = () => tap ??= new Wiretap(make(), most: 1);
            hub.Run(0.2);
            Visit(hub, visitor);
            line.Make = make;
        }
        byte[] greeting = tap!.Packets[0];
        var strangers = Enumerable.Range(0, Silent + Greeting)
            .Select(number => new Stranger(() => hub.NewLine($"10.1.0.{number / StrangersPerAddress}"), ServerAddress.UsualPort, (sent, packet) => Greet(greeting, number, sent, packet)))
            .ToList();
        // Ties the strangers to the hub's steps, so they go on while Visit waits.
        hub.Stepped += () => strangers.ForEach(stranger => stranger.Frame(hub.Now, packets: 1));
        int visits = IsShort ? ShortVisits : Visits;
        int locked = 0;
        for (int i = 0; i < visits; i++)
        {
            SpawnSomethingOdd(hub.Server.World, i);
            locked += Visit(hub, visitor) ? 0 : 1;
        }
        strangers.ForEach(static stranger => stranger.Dispose());
        int waiting = hub.Server.Session.Connections.Count - 1;
        Figure("locked_out", locked, $"of {visits}");
        // At least 58 must be waiting, or the visits prove nothing about a crowded door.
        Check("door_is_crowded", waiting >= Silent * 0.9, $"{waiting} strangers wait there");
        Check("everybody_gets_in", locked == 0, $"{locked} of {visits} did not get in");
    }

    private static bool Visit(Bench hub, Machine visitor)
    {
        hub.Join(visitor);
        bool isIn = hub.RunUntil(() => Bench.IsPlaying(visitor.World), LongestWay);
        using var turn = visitor.World.Enter();
        // He leaves whether or not he got in, so that the next visit begins with a new session.
        visitor.Session.StopClient();
        visitor.Session.Object.Destroy();
        return isIn;
    }

    private static int Greet(byte[] greeting, int number, int sent, byte[] packet)
    {
        // Numbers 0 to 63 send nothing; 64 to 79 send the greeting once, as their first packet.
        if (number < Silent || sent > 0)
            return 0;
        greeting.CopyTo(packet, 0);
        return greeting.Length;
    }

    private static void SpawnSomethingOdd(World server, int number)
    {
        using var turn = server.Enter();
        var odd = (number % 2 == 0 ? Unknown : Unspeakable).Create();
        server.Network!.Spawn(odd);
    }

    /// <summary>Has a value that cannot be written.</summary>
    private sealed class Riddle : NetworkComponent
    {
        private readonly Synced<Secret> answer;

        public Riddle() => answer = Sync<Secret>();
    }

    private readonly record struct Secret : IWireValue<Secret>
    {
        public void Write(NetworkWriter writer) => throw new InvalidOperationException("Nobody knows.");

        public static Secret Read(NetworkReader reader) => default;
    }
}
