namespace Vorax.Scenarios;

/// <summary>Looks on all screens of a fight: what was hit, what hurt, and when it showed.</summary>
internal sealed class DuelWatch
{
    private readonly Bench bench;
    private readonly Dictionary<int, (double Time, uint Whom)> seen = [];
    private readonly HashSet<int> struck = [];
    private readonly List<(double Time, uint Whom, HashSet<Machine> Waiting)> hurts = [];
    private readonly Dictionary<(Machine, uint), float> shown = [];
    private readonly Dictionary<uint, double> downSince = [];

    /// <summary>Looked at after the server's frame, whose garbage is measured.</summary>
    private readonly List<(int Hash, GlobalEvents.Verdict Verdict)> verdicts = new(256);

    private int refused;
    private int lost;

    public DuelWatch(Bench bench)
    {
        this.bench = bench;
        using (bench.Server.World.Enter())
            GlobalEvents.Instance!.OnJudged += (hash, verdict) => verdicts.Add((hash, verdict));
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            GlobalEvents.Instance!.OnHit += (whom, hash) => seen[hash] = (bench.Now, whom.identity!.NetId);
        }
    }

    public Samples Delays { get; } = new();

    public int Seen => struck.Count + refused + lost;

    public double Fair => Seen == 0 ? 0 : (double)struck.Count / Seen;

    public int Ghosts { get; private set; }

    public int Kills { get; private set; }

    public double LongestDown { get; private set; }

    public void Look()
    {
        foreach (var (hash, verdict) in verdicts)
            Judge(hash, verdict);
        verdicts.Clear();
        foreach (var client in bench.Clients)
            LookAt(client);
        LookAtServer();
        // Whoever has not been answered by now never will be.
        foreach (var (hash, hit) in seen.Where(hit => bench.Now - hit.Value.Time > 2).ToArray())
        {
            seen.Remove(hash);
            lost++;
        }
        hurts.RemoveAll(hurt => hurt.Waiting.Count == 0 || bench.Now - hurt.Time > 3);
    }

    /// <summary>Each machine has the same kills in all records.</summary>
    public bool CountsAgree() => bench.RunUntil(() => HaveSameCounts, 10);

    private bool HaveSameCounts => CountKills().Distinct().Count() == 1;

    private IEnumerable<string> CountKills() =>
        bench.Clients.Append(bench.Server).Select(static machine =>
        {
            using var turn = machine.World.Enter();
            return string.Join(' ', EntityManager.Instance!.networkedPlayers
                .OrderBy(static player => player.Identity!.NetId).Select(static player => player.networkedPlayerData.playerKillCount.Value));
        });

    private void Judge(int hash, GlobalEvents.Verdict verdict)
    {
        bool wasSeen = seen.Remove(hash, out var hit);
        switch (verdict)
        {
            case GlobalEvents.Verdict.Struck when wasSeen && struck.Add(hash):
                hurts.Add((hit.Time, hit.Whom, [.. bench.Clients]));
                break;
            case GlobalEvents.Verdict.Struck:
                Ghosts++;
                break;
            case GlobalEvents.Verdict.Refused:
                refused++;
                break;
        }
    }

    private void LookAt(Machine client)
    {
        using var turn = client.World.Enter();
        foreach (var player in EntityManager.Instance!.networkedPlayers)
        {
            if (player.avatar?.Identity is not { } body)
                continue;
            var record = player.networkedPlayerData;
            float now = record.health + record.shield;
            if (shown.TryGetValue((client, body.NetId), out float before) && now < before)
                Note(client, body.NetId);
            shown[(client, body.NetId)] = now;
        }
    }

    private void Note(Machine client, uint whom)
    {
        foreach (var (time, hurt, waiting) in hurts)
        {
            if (hurt == whom && waiting.Remove(client))
                Delays.Add(bench.Now - time);
        }
    }

    private void LookAtServer()
    {
        using var turn = bench.Server.World.Enter();
        foreach (var player in EntityManager.Instance!.players)
        {
            uint name = player.Get<NetworkIdentity>()!.NetId;
            if (player is not RemotePlayer { isDown: true })
            {
                if (downSince.Remove(name, out double since))
                    LongestDown = Math.Max(LongestDown, bench.Now - since);
            }
            else if (downSince.TryAdd(name, bench.Now))
                Kills++;
        }
    }
}
