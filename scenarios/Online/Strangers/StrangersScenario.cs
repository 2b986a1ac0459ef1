/*
 * Runs a server, two players and many strangers within one process, over a network in memory.
 * Build sets up the server; Script lets the players in, keeps packets of the first as material for
 * the attacks, measures the delay in calm, and then goes through the parts, or just the one that
 * Only names. Play moves this server and those on it: each round gives them one frame and notes
 * the worst delay that a player sees. The counters are shared fields, so whoever measures must
 * reset them first.
 */
using System.Text;
using Vorax.Content.Online;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// Two people play while strangers send random bytes, cut and altered messages, floods, and connections that say nothing; while others tremble,
/// make the server work, or speak in their names. The two must not notice. Nor may a hostile server harm its guest.
/// </summary>
public sealed partial class StrangersScenario : Scenario
{
    private const int Port = 7777;
    private const int Strangers = 48;
    private const float SecondsEach = 60;
    private const float ShortSecondsEach = 4;

    /// <summary>Nobody who says nothing stays longer.</summary>
    private const float SecondsToForget = 12;
    private const int PacketsPerFrame = 20;

    // More stand at the door than it has room for, and players want to get past them.
    private const int Loiterers = 80;
    private const int Guests = 50;
    private const int GuestsWhenShort = 5;
    private const float LongestWayIn = 5;

    /// <summary>Seconds by which others may seem to stand still longer than when nobody disturbs.</summary>
    private const double MostHitch = 0.03;
    private const double MostGrowth = 2_000_000;

    /// <summary>
    /// A fixed seed gives the same draws in each run, as long as the order in which they are made
    /// stays the same.
    /// </summary>
    private readonly Rng chance = new(7);
    /// <summary>
    /// Packets of the first player in the order in which the tap took them. The first three open a
    /// connection, so their places matter to MakeAltered and GreetOnly, which read them by index
    /// through Copy.
    /// </summary>
    private readonly List<byte[]> overheard = [];
    private readonly List<Visitor> players = [];
    private MemoryNetwork network = null!;
    private World server = null!;
    private HeadlessNetworkManager session = null!;
    /// <summary>
    /// The worst delay since it was last set to 0, not that of the whole scenario.
    /// </summary>
    private double worstHitch;
    private double usualHitch;
    private long sent;
    private long messages;
    private long read;
    private int visits;
    private byte[] sessionId = [];

    /// <summary>
    /// Make gets the number of a message and a buffer, and returns how many bytes it has filled; 0
    /// means that there is nothing to say.
    /// </summary>
    private (string Name, Func<int, byte[], int> Make)[] Attacks =>
        [("random", MakeRandom), ("altered", MakeAltered), ("floods", RepeatOverheard), ("half_open", static (_, _) => 0)];

    public override string Name => "strangers";

    public override string About => "a million hostile messages against a server on which two people play";

    public override float FrameRate => 80;

    public override float Seconds => 400;

    public override void Build()
    {
        network = new MemoryNetwork { Delay = 0.03f, Jitter = 0.01f };
        server = new World { Storage = new MemoryStorage() };
        using var turn = server.Enter();
        GameContent.Register(server);
        BareHub.Register(server);
        // Set before AddServer, so that the session finds a link into the memory network when it
        // asks for one.
        server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
        PlatformManager.launchDetails.arguments = ["-hosted"];
        session = Lobby.AddServer(Campaign.LevelManager.Instance.plateauScene);
    }

    public override IEnumerator<Wait> Script()
    {
        session.MessageReceived += _ => read++;
        var tap = new Wiretap(network.Link("10.0.0.1"), most: 400);
        players.Add(new Visitor(() => tap, ServerAddress.ThisMachine, static time => Circle(time, 40), isHosted: true));
        players.Add(new Visitor(() => network.Link("10.0.0.2"), ServerAddress.ThisMachine, static time => Circle(-time, 25), isHosted: true));
        yield return Wait.Run(Play(4, []));
        // What he says when he turns to something else.
        players[0].World.Headset.HasFocus = false;
        yield return Wait.Run(Play(1.5f, []));
        players[0].World.Headset.HasFocus = true;
        overheard.AddRange(tap.Packets);
        using (players[0].World.Enter())
            sessionId = Encoding.ASCII.GetBytes(MatchmakingManager.Instance.playerSessionId!);
        // Forgets the delays of coming in and of the lost focus; the next 4 s give the usual delay
        // by which the attacks are judged.
        worstHitch = 0;
        yield return Wait.Run(Play(4, []));
        Figure("usual_delay", usualHitch = worstHitch, "s");
        Check("both_play", players.TrueForAll(static player => player.IsPlaying), "somebody did not get in");
        if (Only is null or "crowd")
            yield return Wait.Run(Crowd());
        if (Only is null or "tremble")
            yield return Wait.Run(Tremble());
        if (Only is null or "leaps")
            yield return Wait.Run(Leap());
        if (Only is null or "guests")
            VisitHostileServers();
        if (Only is null or "streams")
            SendEndlessRuns();
        // The parts before and after this run to their end without yielding, so a frame is given
        // back between them.
        yield return Wait.Frame;
        if (Only is null or "freeze")
            Freeze();
        yield return Wait.Frame;
        if (Only is null or "forgeries")
            Forge();
    }

    private IEnumerator<Wait> Crowd()
    {
        // Once through everything, so that memory holds what it needs for it.
        foreach (var (_, make) in Attacks)
            yield return Wait.Run(Attack(make, seconds: 1));
        // Lets the server forget silent strangers first. The second measurement waits equally
        // long, so that both are taken in the same state.
        yield return Wait.Run(Play(SecondsToForget, []));
        double before = Memory();
        foreach (var (name, make) in Attacks)
            yield return Wait.Run(Attack(name, make));
        yield return Wait.Run(CrowdDoor());
        yield return Wait.Run(Play(SecondsToForget, []));
        double growth = Memory() - before;
        Figure("messages", sent, "messages");
        Figure("memory_growth", growth / 1000, "kB");
        Check("memory_steady", growth < MostGrowth, $"{growth / 1e6:0.0} MB more");
        // With two players there must be 2 connections and 6 objects, three for each.
        Check("strangers_leave_nothing", session.Connections.Count == players.Count && session.Objects.Count == 3 * players.Count,
            $"{session.Connections.Count} connections, {session.Objects.Count} objects");
        Check("server_without_faults", server.Faults == 0, $"{server.Faults} faults");
    }

    public override void Finish()
    {
        players.ForEach(static player => player.Dispose());
        server.Dispose();
    }

    /// <summary>
    /// Sets the counters to 0 before it begins, so that the warm-up rounds of Crowd are not
    /// counted.
    /// </summary>
    private IEnumerator<Wait> Attack(string name, Func<int, byte[], int> make)
    {
        (worstHitch, visits, messages, read) = (0, 0, 0, 0);
        yield return Wait.Run(Attack(make, IsShort ? ShortSecondsEach : SecondsEach));
        sent += messages;
        Figure($"{name}_visits", visits, "visits");
        Figure($"{name}_messages", messages, "messages");
        Figure($"{name}_read", read, "messages");
        Figure($"{name}_delay", worstHitch, "s");
        Check($"{name}_unnoticed", worstHitch < usualHitch + MostHitch && players.TrueForAll(static player => player.IsPlaying), $"others were seen {worstHitch:0.00} s late");
    }

    private IEnumerator<Wait> Attack(Func<int, byte[], int> make, float seconds)
    {
        var strangers = new List<Stranger>();
        for (int i = 0; i < Strangers; i++)
        {
            // Three share an address, so 48 strangers come from 16 addresses.
            string address = $"10.1.0.{i / 3}";
            strangers.Add(new Stranger(() => network.Link(address), Port, make));
        }
        yield return Wait.Run(Play(seconds, strangers));
        foreach (var stranger in strangers)
        {
            visits += stranger.Visits;
            messages += stranger.Sent;
            stranger.Dispose();
        }
    }

    private IEnumerator<Wait> CrowdDoor()
    {
        var loiterers = new List<Stranger>();
        for (int i = 0; i < Loiterers; i++)
        {
            string address = $"10.2.{i}.1";
            loiterers.Add(new Stranger(() => network.Link(address), Port, GreetOnly));
        }
        yield return Wait.Run(Play(1, loiterers));
        int guests = IsShort ? GuestsWhenShort : Guests;
        int lockedOut = 0;
        for (int i = 0; i < guests; i++)
        {
            string address = $"10.3.{i}.1";
            // Disposed at the end of each round, so guests come one after the other and none finds
            // an earlier one still there.
            using var guest = new Visitor(() => network.Link(address), ServerAddress.ThisMachine, static time => Circle(time, 60), isHosted: true);
            yield return Wait.Run(Play(LongestWayIn, loiterers, guest));
            lockedOut += guest.IsPlaying ? 0 : 1;
        }
        loiterers.ForEach(static loiterer => loiterer.Dispose());
        Figure("locked_out", lockedOut, $"of {guests}");
        Check("everybody_gets_past_loiterers", lockedOut == 0, $"{lockedOut} of {guests} stayed outside");
    }

    /// <param name="guest">It ends early when he has come in.</param>
    private IEnumerator<Wait> Play(float seconds, List<Stranger> strangers, Visitor? guest = null)
    {
        float step = 1 / FrameRate;
        // The scenario's own clock sets the end. Without a guest the pattern is true, so that only
        // the time ends the loop.
        for (double end = World.Clock.UnscaledTime + seconds; World.Clock.UnscaledTime < end && guest is not { IsPlaying: true };)
        {
            server.Frame(step);
            guest?.World.Frame(step);
            foreach (var player in players)
                player.World.Frame(step);
            foreach (var stranger in strangers)
                stranger.Frame(World.Clock.UnscaledTime, PacketsPerFrame);
            // Max fails on an empty list, so players must be there before Play is called.
            worstHitch = Math.Max(worstHitch, players.Max(HitchOf));
            yield return Wait.Frame;
        }
    }

    // How old the newest pose of the other one is that a player sees, beyond what the line takes.
    private static double HitchOf(Visitor player) => player.Other is { } other ? player.Session.Time - other.ShownTime : 0;

    private int MakeRandom(int number, byte[] packet)
    {
        int length = chance.Range(1, packet.Length + 1);
        for (int i = 0; i < length; i++)
            packet[i] = (byte)chance.Range(0, 256);
        return length;
    }

    // The opening is right, so that he comes in; then come messages of a player, cut or changed.
    private int MakeAltered(int number, byte[] packet)
    {
        // Messages 0 to 2 go out in their order, with nothing changed but the session id; later
        // ones are drawn from all that was overheard.
        int length = Copy(number < 3 ? number : chance.Range(0, overheard.Count), packet);
        if (number < 3)
            return length;
        // One to three bytes are overwritten, and a place may be drawn twice. About three messages
        // in ten are then cut to a length between 1 byte and the whole.
        for (int changes = chance.Range(1, 4); changes > 0; changes--)
            packet[chance.Range(0, length)] = (byte)chance.Range(0, 256);
        return chance.Chance(0.3f) ? chance.Range(1, length + 1) : length;
    }

    // Like a player who then never comes into the scene.
    private int GreetOnly(int number, byte[] packet) => number < 2 ? Copy(number, packet) : 0;

    /// <summary>
    /// Starts again from the opening after the last: with 400 packets, number 401 is packet 1.
    /// </summary>
    private int RepeatOverheard(int number, byte[] packet) => Copy(number % overheard.Count, packet);

    // The session id of somebody who plays would let nobody else in: each visit brings one of its own.
    private int Copy(int index, byte[] packet)
    {
        // The buffer must hold the longest overheard packet, or CopyTo throws.
        overheard[index].CopyTo(packet, 0);
        int length = overheard[index].Length;
        // Overwrites the first id in place with as many letters, so that the length and the other
        // bytes stay as they were. -1 means that the packet holds no id, and the loop is skipped.
        int at = packet.AsSpan(0, length).IndexOf(sessionId);
        for (int i = 0; i < sessionId.Length && at >= 0; i++)
            packet[at + i] = (byte)('a' + chance.Range(0, 26));
        return length;
    }

    /// <summary>
    /// One radian for each second: a full round takes about 6.3 s, and the speed in m/s equals the
    /// radius, 30 for a radius of 30.
    /// </summary>
    private static Vector3 Circle(double time, float radius) =>
        new((float)Math.Cos(time) * radius, 20, (float)Math.Sin(time) * radius);

    /// <summary>
    /// Collects garbage first, so that only what is still held counts.
    /// </summary>
    private static double Memory() => GC.GetTotalMemory(forceFullCollection: true);
}
