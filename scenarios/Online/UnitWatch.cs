namespace Vorax.Scenarios;

/// <summary>Compares the units of streams on all machines: where they are, what became of them, and whether shots at them counted.</summary>
internal sealed class UnitWatch
{
    private const int Units = 30;
    private const double BetweenLooks = 0.2;

    /// <summary>Seconds after which a machine must have heard of the end of a stream.</summary>
    private const double LatestWord = 2;

    private readonly Bench bench;
    private readonly Dictionary<int, (double Time, bool IsFar)> waiting = [];

    /// <summary>Looked at after the server's frame, whose garbage is measured.</summary>
    private readonly List<(int Hash, GlobalEvents.Verdict Verdict)> verdicts = new(256);

    private readonly Dictionary<uint, Ending> endings = [];

    /// <summary>The same: what each machine has noted in its own frame, and what it writes the next ones into.</summary>
    private readonly List<(World Where, uint Name, StreamAccount Account)> noted = new(256);
    private readonly Stack<StreamAccount> empty = new(256);

    private readonly HashSet<VoraxEnemy> known = [];
    private readonly List<(Vector3 Error, int Number)> errors = [];
    private double nextLook;

    public UnitWatch(Bench bench)
    {
        this.bench = bench;
        for (int i = 0; i < empty.Capacity; i++)
        {
            var account = new StreamAccount();
            account.Set(Units, UnitFate.Flies);
            empty.Push(account);
        }
        using (bench.Server.World.Enter())
        {
            GlobalEvents.Instance!.OnJudged += (hash, verdict) => verdicts.Add((hash, verdict));
            EntityManager.Instance!.OnKillReported += (_, killed, with, _) =>
            {
                Kills += killed is VoraxUnit ? 1 : 0;
                Rammed += killed is VoraxUnit && with == DamageTypes.Melee ? 1 : 0;
            };
        }
        ListenTo(bench.Server.World);
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            var client = bench.Clients[i].World;
            ListenTo(client);
            bool isFar = i >= bench.Clients.Count / 2;
            using var turn = client.Enter();
            GlobalEvents.Instance!.OnHit += (whom, hash) =>
            {
                if (whom is VoraxUnit)
                    waiting[hash] = (bench.Now, isFar);
            };
        }
    }

    public Samples Apart { get; } = new();

    public int MostUnits { get; private set; }

    public int Kills { get; private set; }

    /// <summary>Those of them whom somebody has struck with his body.</summary>
    public int Rammed { get; private set; }

    /// <summary>Streams that have ended on all machines.</summary>
    public int Accounts { get; private set; }

    public List<string> Wrong { get; } = [];

    /// <summary>Of players in the nearer half, and in the farther.</summary>
    public Hits Near { get; } = new();

    public Hits Far { get; } = new();

    public void Look()
    {
        JudgeHits();
        Gather();
        JudgeAccounts();
        if (bench.Now < nextLook)
            return;
        nextLook = bench.Now + BetweenLooks;
        Compare();
    }

    // Each machine's picture of a moment ago, against where the server has the unit at that very moment.
    private void Compare()
    {
        int units = 0;
        foreach (var stream in StreamsOn(bench.Server.World))
        {
            units += stream.voraxUnitsActive;
            if (stream.activeVoraxUnits.FirstOrDefault() is not { } any || stream.identity is not { } name)
                continue;
            errors.Clear();
            foreach (var client in bench.Clients)
            {
                if (client.World.Network!.Find(name.NetId)?.Get<VoraxEnemy>()?.FindUnit(any.number) is not { killed: false } shown)
                    continue;
                double time = client.Session.Time - client.Offset + bench.Server.Offset;
                if (stream.PlaceOf(any, time) is { } place)
                    errors.Add((shown.Position - place.Position, any.number));
            }
            for (int i = 1; i < errors.Count; i++)
                Apart.Add(Vector3.Distance(errors[i].Error, errors[i - 1].Error));
        }
        MostUnits = Math.Max(MostUnits, units);
    }

    private static IEnumerable<VoraxEnemy> StreamsOn(World world)
    {
        using var turn = world.Enter();
        return [.. EntityManager.Instance!.enemies.OfType<VoraxEnemy>()];
    }

    private void ListenTo(World world)
    {
        using var turn = world.Enter();
        EntityManager.Instance!.OnEnemyRegistered += enemy =>
        {
            // A pool lends the same one again.
            if (enemy is VoraxEnemy stream && known.Add(stream))
                ListenTo(world, stream);
        };
    }

    private void ListenTo(World world, VoraxEnemy stream) => stream.OnRunEnded += () => Note(world, stream);

    private void Note(World world, VoraxEnemy stream)
    {
        if (stream.identity is not { IsSpawned: true } name || !empty.TryPop(out var account))
            return;
        account.Take(stream.account);
        noted.Add((world, name.NetId, account));
    }

    private void Gather()
    {
        foreach (var (where, name, account) in noted)
        {
            if (!endings.TryGetValue(name, out var ending))
                endings[name] = ending = new Ending(bench.Now);
            ending.Accounts.Add((where, string.Concat(Enumerable.Range(1, Units).Select(number => (int)account[number]))));
            empty.Push(account);
        }
        noted.Clear();
    }

    private void JudgeAccounts()
    {
        foreach (var (name, ending) in endings.Where(ending => bench.Now - ending.Value.Time > LatestWord).ToArray())
        {
            endings.Remove(name);
            Accounts++;
            var kinds = ending.Accounts.Select(static seen => seen.Account).Distinct().ToArray();
            if (kinds is not [{ Length: > 0 } only] || only.Contains('0'))
                Wrong.Add(string.Join(" | ", kinds));
            else if (ending.Accounts.Select(static seen => seen.Where).Distinct().Count() != ending.Accounts.Count || ending.Accounts.Count != bench.Clients.Count + 1)
                Wrong.Add($"{ending.Accounts.Count} ends on {bench.Clients.Count + 1} machines");
        }
    }

    private void JudgeHits()
    {
        foreach (var (hash, verdict) in verdicts)
        {
            if (waiting.Remove(hash, out var hit))
                (hit.IsFar ? Far : Near).Add(verdict);
        }
        verdicts.Clear();
        // Whoever has not been answered by now never will be.
        foreach (var (hash, hit) in waiting.Where(hit => bench.Now - hit.Value.Time > 2).ToArray())
        {
            waiting.Remove(hash);
            (hit.IsFar ? Far : Near).Add(GlobalEvents.Verdict.Refused);
        }
    }

    /// <summary>Hits that somebody has seen on his screen.</summary>
    internal sealed class Hits
    {
        private int struck;

        /// <summary>Without those on whom somebody else had killed by then.</summary>
        public int Count { get; private set; }

        public double Fair => Count == 0 ? 0 : (double)struck / Count;

        /// <summary>Of a few hits one may miss by chance.</summary>
        public bool IsFair(double least) => Count > 0 && struck >= Math.Min(Count * least, Count - 1);

        public void Add(GlobalEvents.Verdict verdict)
        {
            Count += verdict == GlobalEvents.Verdict.Gone ? 0 : 1;
            struck += verdict == GlobalEvents.Verdict.Struck ? 1 : 0;
        }
    }

    private sealed record Ending(double Time)
    {
        public List<(World Where, string Account)> Accounts { get; } = [];
    }
}
