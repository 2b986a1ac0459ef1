using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// A server and up to 16 whole clients in one process, each with its own frame rate, way to the network and hands. They are stepped in
/// the same order each time, so that equal runs are equal.
/// </summary>
internal sealed class Bench : IDisposable
{
    public const int MostClients = 16;

    private const float ServerRate = 80;
    private const float Unevenness = 0.004f;
    private const double LongestStart = 20;

    private readonly MemoryNetwork network;
    private readonly Rng seeds;
    private readonly Action<World> prepare;
    private readonly Template[] templates;
    private readonly List<Machine> clients = [];

    /// <param name="prepare">Registers scenes of the scenario's own.</param>
    /// <param name="templates">What the scenario spawns beside the game's own things.</param>
    public Bench(int seed, Action<World>? prepare = null, params Template[] templates) : this(seed, isArena: false, age: 0, prepare, templates) { }

    /// <param name="isArena">Players fight each other there.</param>
    /// <param name="age">Seconds for which the server has run already.</param>
    public Bench(int seed, bool isArena, double age = 0, Action<World>? prepare = null, params Template[] templates)
    {
        seeds = new Rng(seed);
        network = new MemoryNetwork(NextSeed) { Jitter = Unevenness };
        this.prepare = prepare ?? (static _ => { });
        this.templates = templates;
        Server = new Machine(NextSeed, ServerRate, Now, () => network.Link(worldBegan: -age), age);
        this.prepare(Server.World);
        using var turn = Server.World.Enter();
        // They come where they are measured.
        GiantsBeacon.isOff = true;
        var levels = LevelManager.Instance;
        Declare(Lobby.AddServer(isArena ? levels.multiplayerGameScene : levels.plateauScene), Server.Expense);
    }

    public Machine Server { get; }

    public IReadOnlyList<Machine> Clients => clients;

    /// <summary>The time of all.</summary>
    public double Now { get; private set; }

    /// <summary>Raised when all have come as far as <see cref="Now"/>.</summary>
    public event Action? Stepped;

    private bool ArePlaying => clients.TrueForAll(static client => IsPlaying(client.World));

    private int NextSeed => seeds.Range(0, int.MaxValue);

    /// <summary>Adds a machine that joins once <see cref="Join(Machine)"/> is called.</summary>
    /// <param name="roundTrip">Seconds to the server and back.</param>
    /// <param name="loss">Share of packets that get lost, each way.</param>
    public Machine Add(float roundTrip, float loss, float frameRate = 72)
    {
        double began = Now;
        string address = $"10.0.0.{clients.Count + 1}";
        var client = new Machine(NextSeed, frameRate, began, () => Line(address, began, roundTrip, loss));
        prepare(client.World);
        clients.Add(client);
        return client;
    }

    /// <summary>He is gone at once: his machine has lost its power.</summary>
    public void Remove(Machine client)
    {
        clients.Remove(client);
        client.World.Dispose();
    }

    /// <summary>A line for somebody who is no whole client.</summary>
    public ILink NewLine(string address) => network.Link(address);

    /// <summary>Steps all others with a world that somebody looks into, and lets it join like them.</summary>
    public void Accompany(World watched, float roundTrip, float loss)
    {
        watched.Shared<Lobby.LinkChoice>().Make = () => Line("10.0.1.1", began: 0, roundTrip, loss);
        var companion = watched.Create("Others").Add<Companion>();
        companion.Object.KeepAcrossScenes();
        companion.Bench = this;
    }

    /// <summary>Runs until the server's hub stands.</summary>
    public void Open() => RunUntil(() => Server.Session.IsServer && Server.World.Scenes.ActiveName != "", LongestStart);

    /// <summary>Neither giants nor waves nor traffic come where something is measured.</summary>
    public void Quieten()
    {
        using var turn = Server.World.Enter();
        var beacons = new List<SpawnHub>();
        Server.World.FindAll(beacons);
        beacons.ForEach(static beacon => beacon.Enabled = false);
        Server.World.FindAny<VoraxTrafficController>()!.Object.SetActive(false);
    }

    /// <summary>Runs until all play who have joined. False: somebody did not get in.</summary>
    public bool AwaitAll() => RunUntil(() => ArePlaying, LongestStart);

    /// <summary>Part of a routine: everybody joins, and with them the world that <see cref="Accompany"/> was told of.</summary>
    public IEnumerator<Wait> Gather(World watched)
    {
        while (!Server.Session.IsServer)
            yield return Wait.Frame;
        Join(watched);
        foreach (var client in clients)
            Join(client);
        while (!IsPlaying(watched) || !ArePlaying)
            yield return Wait.Frame;
    }

    public void Join(Machine client) => Join(client.World, client.Expense);

    public void Join(World world, Expense? expense = null)
    {
        using var turn = world.Enter();
        MatchmakingManager.Instance.useMatchmaking = false;
        HeadlessNetworkManager.connectOnStart = true;
        var session = Lobby.AddSession();
        Declare(session, expense);
        session.Object.Enter();
    }

    public static bool IsPlaying(World world)
    {
        using var turn = world.Enter();
        return EntityManager.Instance is { localMultiplayerAvatar: not null, networkedPlayer: not null };
    }

    public void Run(double seconds) => RunUntil(static () => false, seconds);

    /// <summary>False when that did not come true in time.</summary>
    public bool RunUntil(Func<bool> condition, double longest)
    {
        for (double end = Now + longest; Now < end && !condition();)
            StepUntil(Now + 1 / ServerRate);
        return condition();
    }

    public void StepUntil(double now)
    {
        Now = now;
        Server.StepUntil(now);
        foreach (var client in clients)
            client.StepUntil(now);
        Stepped?.Invoke();
    }

    public void Dispose()
    {
        clients.ForEach(static client => client.World.Dispose());
        Server.World.Dispose();
    }

    private MemoryLink Line(string address, double began, float roundTrip, float loss) =>
        network.Link(address, began, (roundTrip - Unevenness) / 2, loss);

    private void Declare(HeadlessNetworkManager session, Expense? expense)
    {
        foreach (var template in templates)
            session.Templates.Add(template);
        expense?.ListenTo(session);
    }

    private sealed class Companion : Component
    {
        public Bench Bench { get; set; } = null!;

        protected override void OnLateFrame() => Bench.StepUntil(Clock.UnscaledTime);
    }
}
