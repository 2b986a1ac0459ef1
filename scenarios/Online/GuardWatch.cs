namespace Vorax.Scenarios;

/// <summary>Looks on all machines of a fight at shields, barriers and weak points: who hit them, what came through, when they were back.</summary>
internal sealed class GuardWatch
{
    /// <summary>Seconds in which a machine must have shown a shield that has grown back.</summary>
    private const double Patience = 2;

    private readonly Bench bench;
    private readonly CopyWatch copies;
    private readonly List<World> watching = [];
    private readonly Dictionary<int, double> seen = [];
    private readonly List<(int Hash, GlobalEvents.Verdict Verdict)> verdicts = new(256);

    /// <summary>Hits on somebody within whose shield the barrel was, as the shooter saw it.</summary>
    private readonly HashSet<int> shotWithin = [];
    private readonly Dictionary<uint, double> broken = [];
    private readonly List<Regrowth> regrowths = [];
    private string? behindShield;
    private int struck;
    private int missed;

    public GuardWatch(Bench bench)
    {
        this.bench = bench;
        copies = new CopyWatch(bench.Server.World, watching, ProtectionOf);
        foreach (var client in bench.Clients)
            Add(client);
        using var turn = bench.Server.World.Enter();
        GlobalEvents.Instance!.OnJudged += Server_OnJudged;
        EntityManager.Instance!.OnDamageReported += Server_OnDamage;
    }

    public IReadOnlyCollection<string> Apart => copies.Differences;

    /// <summary>Hits on shields and weak points that somebody has seen.</summary>
    public int Seen => struck + missed;

    public double Fair => Seen == 0 ? 0 : (double)struck / Seen;

    /// <summary>All that has hurt an enemy, and what of it should not have.</summary>
    public int Hurts { get; private set; }

    public List<string> Through { get; } = [];

    /// <summary>Seconds by which a shield was back too soon or too late on the server.</summary>
    public Samples Lateness { get; } = new();

    /// <summary>Seconds between the first and the last machine that had it back.</summary>
    public Samples Spread { get; } = new();

    /// <summary>Watches somebody, also if he comes later.</summary>
    public void Add(Machine client)
    {
        watching.Add(client.World);
        using var turn = client.World.Enter();
        GlobalEvents.Instance!.OnHit += (whom, hash) =>
        {
            if (whom is EnemyShield or Weakpoint)
                seen[hash] = bench.Now;
            else if (whom is GrappleEnemy { activeShield: { isAlive: true } shield } && shield.Holds(OriginOf(whom, hash)))
                shotWithin.Add(hash);
        };
    }

    public void Look()
    {
        copies.Look(bench.Now);
        foreach (var (hash, verdict) in verdicts)
        {
            if (!seen.Remove(hash))
                continue;
            struck += verdict == GlobalEvents.Verdict.Struck ? 1 : 0;
            missed += verdict == GlobalEvents.Verdict.Refused ? 1 : 0;
        }
        verdicts.Clear();
        foreach (var (hash, _) in seen.Where(hit => bench.Now - hit.Value > Patience).ToArray())
        {
            seen.Remove(hash);
            missed++;
        }
        LookAtShields();
    }

    private static Vector3 OriginOf(PlayerEntity struck, int hash) =>
        GlobalEvents.Instance!.bullets.First(bullet => bullet.data.HitHash(struck.identity!.NetId) == hash).way.From;

    private static object? ProtectionOf(NetworkIdentity thing) => thing.Get<GrappleEnemy>() is { } enemy
        ? new Protection(
            enemy.activeShield.OrNone() is { isAlive: true } shield ? shield.health : 0, enemy.shieldAmount, enemy is Weakpoint ? enemy.health : 0)
        : null;

    private void Server_OnDamage(PlayerEntity? by, PlayerEntity hurt, DamageTypes type, float damage, float timeScale)
    {
        if (hurt is not GrappleEnemy enemy || by?.owner is not PlayerBody || type is not (DamageTypes.Projectile or DamageTypes.Grenade or DamageTypes.Missile))
            return;
        Hurts++;
        if (enemy.activeShield.OrNone() is { isAlive: true } shield && !shield.Holds(by.owner.Position))
            TellOfShield(enemy, type);
        else if (enemy.weakpointsPreventDamage && enemy.weakpointMonitor is { remainingWeakPointCount: > 0 })
            Through.Add($"{enemy.Object.Name} beside weak points");
    }

    // A bullet may have left from within: its judgement, which follows at once, names it.
    private void TellOfShield(GrappleEnemy enemy, DamageTypes type)
    {
        if (type == DamageTypes.Projectile)
            behindShield = enemy.Object.Name;
        else
            Through.Add($"{enemy.Object.Name} behind its shield, by {type}");
    }

    private void Server_OnJudged(int hash, GlobalEvents.Verdict verdict)
    {
        verdicts.Add((hash, verdict));
        // His body may have stayed without while his hand reached in, or have left since.
        if (behindShield is not null && !shotWithin.Contains(hash))
            Through.Add($"{behindShield} behind its shield");
        behindShield = null;
    }

    private void LookAtShields()
    {
        foreach (var identity in bench.Server.World.Network!.Objects)
        {
            if (identity.Get<GrappleEnemy>() is not { activeShield: { canRevive: true } shield })
                continue;
            if (!shield.isAlive)
                broken.TryAdd(identity.NetId, bench.Now);
            else if (broken.Remove(identity.NetId, out double since))
                regrowths.Add(new Regrowth(identity.NetId, since + shield.reviveTime, bench.Now, [.. watching]));
        }
        for (int i = regrowths.Count - 1; i >= 0; i--)
        {
            var regrowth = regrowths[i];
            // Who breaks it again, or kills its bearer, before all have seen it spoils the measurement.
            if (bench.Server.World.Network.Find(regrowth.Bearer)?.Get<GrappleEnemy>() is not { activeShield.isAlive: true })
            {
                regrowths.RemoveAt(i);
                continue;
            }
            regrowth.Waiting.RemoveAll(client => client.Network?.Find(regrowth.Bearer)?.Get<GrappleEnemy>() is { activeShield.isAlive: true });
            if (regrowth.Waiting.Count > 0 && bench.Now - regrowth.Back < Patience)
                continue;
            Lateness.Add(Math.Abs(regrowth.Back - regrowth.Due));
            Spread.Add(bench.Now - regrowth.Back);
            regrowths.RemoveAt(i);
        }
    }

    /// <param name="Shield">What is left of it; 0: none stands.</param>
    private sealed record Protection(float Shield, float Barrier, float WeakPoint);

    private sealed record Regrowth(uint Bearer, double Due, double Back, List<World> Waiting);
}
