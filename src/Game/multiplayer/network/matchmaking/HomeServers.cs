using System.Diagnostics;
using System.Net.NetworkInformation;

namespace Vorax.Multiplayer;

/// <summary>Servers of this machine, for whoever plays without a service: the one that answers, or else this program, started once more.</summary>
public sealed class HomeServers : ManagedObject
{
    /// <summary>Free flight and arena have every other port, so that nobody lands in the wrong one.</summary>
    private const int Kinds = 2;

    /// <summary>Other programs may have the first ones.</summary>
    private const int PortsForEach = 5;

    private const int MillisecondsBetweenLooks = 10;

    /// <summary>Somebody may have begun to open a server there a moment ago.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(30);

    // A server ends as soon as nobody holds its input any more.
    private readonly List<(int Port, Process Program)> opened = [];
    private readonly Lock gate = new();

    /// <summary>Starts this program as a server, for the arena or for free flight, on that port. None where it cannot be one.</summary>
    public Func<bool, int, Process>? start;

    /// <summary>Where free flight is looked for first; the arena has the next.</summary>
    public int firstPort = ServerAddress.UsualPort;

    public static HomeServers Instance => Get<HomeServers>();

    /// <summary>Whoever asks while a server is being opened gets the same one.</summary>
    public Task<ServerAddress> Find(bool isArena)
    {
        // Before the visit begins nobody can say yet which servers would let him in.
        ulong? declarations = World.Current.Network?.Declarations;
        var levels = LevelManager.Instance;
        string scene = (isArena ? levels.multiplayerGameScene : levels.plateauScene).scenePath;
        return Task.Run(() =>
        {
            lock (gate)
                return ServerAddress.ThisMachine with { Port = FindPort(isArena, port => Suits(port, declarations, scene)) };
        });
    }

    protected override void Cleanup()
    {
        // A search that still runs ends with the program.
        if (!gate.TryEnter())
            return;
        opened.ForEach(static server => server.Program.StandardInput.Close());
        gate.Exit();
    }

    private int FindPort(bool isArena, Func<int, bool> suits)
    {
        int first = firstPort + (isArena ? 1 : 0);
        if (start is null)
            return first;
        for (int port = first; port < first + PortsForEach * Kinds; port += Kinds)
        {
            bool isOurs = opened.Exists(server => server.Port == port && !server.Program.HasExited);
            if (isOurs || (IsTaken(port) ? suits(port) : Open(isArena, port)))
                return port;
        }
        throw new IOException($"No server comes up on port {first} or on the next ones.");
    }

    // Players may come while it still builds its hub.
    private bool Open(bool isArena, int port)
    {
        var server = start!(isArena, port);
        opened.Add((port, server));
        // Somebody else may open one there at the same moment: then ours ends, and his takes the port.
        return Await(() => IsTaken(port) || server.HasExited, LongestStart) && Await(() => IsTaken(port), LongestSilence);
    }

    // To try the port itself would keep a server from it that begins just then.
    private static bool IsTaken(int port) => Array.Exists(IPGlobalProperties.GetIPGlobalProperties().GetActiveUdpListeners(), taken => taken.Port == port);

    // It may be full, of another version, or somebody's arena.
    private static bool Suits(int port, ulong? declarations, string scene)
    {
        using var question = new ServerQuestion(declarations);
        question.Ask(ServerAddress.ThisMachine.Host, port);
        var clock = Stopwatch.StartNew();
        // A server that has just begun is slow to answer, and does so twice.
        _ = Await(() => Ask() || question.IsThere, LongestSilence) && Await(Ask, LongestSilence);
        return declarations is null ? question.IsThere : question.Scene == scene;

        bool Ask()
        {
            question.Poll(clock.Elapsed.TotalSeconds);
            return question.IsAnswered;
        }
    }

    private static bool Await(Func<bool> condition, TimeSpan longest)
    {
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Sleep(MillisecondsBetweenLooks))
        {
            if (clock.Elapsed > longest)
                return false;
        }
        return true;
    }
}
