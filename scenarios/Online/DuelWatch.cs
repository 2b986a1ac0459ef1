namespace Vorax.Scenarios;

/// <summary>Looks on all screens of a fight: what was hit, what hurt, and when it showed.</summary>
internal sealed class DuelWatch
{
    private const string HitSound = "Play_Impact_Hit_Other_Player";
    private const string Flash = "Online hit";
    private const float NearBody = 5;
    private const double MostUnfair = 0.02;

    /// <summary>Seconds from a body's middle until a bullet has left it: who flies into its way meets no more than its end.</summary>
    private const double Passage = 2 / GlobalEvents.BulletSpeed;

    /// <summary>Seconds after which a hit will not be felt or answered any more.</summary>
    private const double LongestWait = 2;

    private readonly Bench bench;
    private readonly Dictionary<int, (double Time, uint Whom)> seen = [];
    private readonly HashSet<int> struck = [];
    private readonly List<(double Time, uint Whom, HashSet<Machine> Waiting)> hurts = [];
    private readonly Dictionary<(Machine, uint), float> shown = [];
    private readonly Dictionary<uint, double> downSince = [];
    private readonly List<(Machine Client, GameObject Struck, double Arrival)> unfelt = [];
    private readonly HashSet<GameObject> sounding = [];
    private readonly List<DespawnAfterDelay> flashes = [];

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
            var hub = GlobalEvents.Instance!;
            hub.OnHit += (whom, hash) =>
            {
                seen[hash] = (bench.Now, whom.identity!.NetId);
                if (BulletOf(hash, NameOf(whom)) is { } bullet)
                    unfelt.Add((client, whom.Object, bullet.way.MomentAt(whom.Position, out _) + Passage));
            };
            client.World.Sound.Posted += (name, on) =>
            {
                if (name == HitSound && on is not null)
                    sounding.Add(on);
            };
        }
    }

    /// <summary>Frames from a bullet's arrival on its shooter's screen until he sees the flash and hears the hit.</summary>
    public Samples Felt { get; } = new();

    public Samples Delays { get; } = new();

    public int Seen => struck.Count + refused + lost;

    public double Fair => Seen == 0 ? 0 : (double)struck.Count / Seen;

    /// <summary>One miss among few says nothing.</summary>
    public bool IsFair => refused + lost <= Math.Max(1, MostUnfair * Seen);

    public int Ghosts { get; private set; }

    public int Kills { get; private set; }

    public double LongestDown { get; private set; }

    /// <summary>In hits a player goes by his record.</summary>
    public static uint NameOf(PlayerEntity struck) => (struck.Get<PlayerAvatar>()?.player?.Identity ?? struck.identity)!.NetId;

    /// <summary>The player's own bullet behind a hit on his screen.</summary>
    public static BulletProjectile? BulletOf(int hash, uint struck) =>
        GlobalEvents.Instance!.bullets.FirstOrDefault(bullet => bullet.isOwn && bullet.data.HitHash(struck) == hash);

    public void Look()
    {
        unfelt.RemoveAll(IsFelt);
        if (unfelt.Count == 0)
            sounding.Clear();
        foreach (var (hash, verdict) in verdicts)
            Judge(hash, verdict);
        verdicts.Clear();
        foreach (var client in bench.Clients)
            LookAt(client);
        LookAtServer();
        // Whoever has not been answered by now never will be.
        foreach (var (hash, hit) in seen.Where(hit => bench.Now - hit.Value.Time > LongestWait).ToArray())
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

    private bool IsFelt((Machine Client, GameObject Struck, double Arrival) hit)
    {
        var (client, struck, arrival) = hit;
        double since = client.World.Network!.Time - arrival;
        flashes.Clear();
        client.World.FindAll(flashes);
        bool isFelt = sounding.Contains(struck)
            && flashes.Exists(flash => flash.Object.Name.StartsWith(Flash, StringComparison.Ordinal) && Vector3.Distance(flash.Position, struck.Position) < NearBody);
        if (isFelt || since > LongestWait)
            Felt.Add(since * client.FrameRate);
        return isFelt || since > LongestWait;
    }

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
