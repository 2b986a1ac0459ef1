namespace Vorax.Scenarios;

/// <summary>Looks at a giant on the server and on all screens: what he does, where his parts are, and what he has for each player.</summary>
internal sealed class GiantWatch
{
    /// <summary>A state that lasts as long must be seen by all.</summary>
    private const double ShortestState = 0.1;
    private const double Patience = 1;
    private const float SecondsBetweenLooks = 0.25f;

    private readonly GiantFight fight;
    private readonly GrappleEnemy giant;
    private readonly uint number;
    private readonly PartTrack truth = new();
    private readonly BossWatch states;
    private readonly List<Change> changes = [];
    private readonly Dictionary<Machine, BossWatch> lulls = [];
    private readonly Dictionary<int, double> seenHits = [];
    private readonly List<Vector3> places = [];
    private LateComer? late;
    private int hits;
    private int fairHits;

    /// <param name="states">Has noted what he did as he came.</param>
    public GiantWatch(GiantFight fight, BossWatch states)
    {
        (this.fight, this.states, giant) = (fight, states, fight.Giant!);
        number = giant.Get<NetworkIdentity>()!.NetId;
        using (fight.Server.Enter())
            GlobalEvents.Instance!.OnJudged += Judge;
        foreach (var client in fight.Bench.Clients)
            Follow(client);
    }

    public GiantWarnings Warnings { get; } = new();

    /// <summary>What somebody who came late saw otherwise.</summary>
    public IReadOnlyCollection<string> Late => late?.Differences ?? [];

    /// <summary>Seconds from a new state to the last client that shows it.</summary>
    public Samples Apart { get; } = new();

    /// <summary>Times that a client showed another state a second later.</summary>
    public int Different { get; private set; }

    /// <summary>Metres from the shown parts to where they truly were.</summary>
    public Samples PartErrors { get; } = new();

    /// <summary>Of all players together, while they were where he hunts.</summary>
    public double MinutesHunted { get; private set; }

    public IReadOnlySet<Type> States => states.States;

    public double FairHits => hits == 0 ? double.NaN : (double)fairHits / hits;

    public int Hits => hits;

    /// <summary>Seconds for which somebody had nothing to hurt or to dodge.</summary>
    public float LongestLull => lulls.Values.Select(static watch => watch.LongestLull).DefaultIfEmpty().Max();

    public string LullDuring => lulls.Values.MaxBy(static watch => watch.LongestLull)?.LullDuring ?? "";

    /// <summary>Somebody who comes later is looked at, too.</summary>
    public void Follow(Machine client)
    {
        Warnings.ListenTo(fight.BodyOf(client), client.World);
        using var turn = client.World.Enter();
        lulls[client] = new BossWatch(client.World);
        GlobalEvents.Instance!.OnHit += (whom, hash) =>
        {
            if (whom is FactoryBossGun || whom.Object.IsBelow(client.World.Network!.Find(number)?.Object ?? whom.Object))
                seenHits[hash] = fight.Bench.Now;
        };
    }

    /// <summary>From now on he must see everything as it is.</summary>
    public void Compare(Machine client) => late = new LateComer(client.World);

    /// <summary>Call it once a step, as long as he lives.</summary>
    public void Look()
    {
        double now = fight.Bench.Now;
        using (fight.Server.Enter())
        {
            states.NoteStates();
            Warnings.LookAtServer();
            MinutesHunted += giant.ground!.company * fight.Server.Clock.DeltaTime / 60;
            PartTrack.Collect(giant, places);
            truth.Add(fight.Server.Network!.Time, places);
        }
        NoteChange(now);
        foreach (var client in fight.Bench.Clients)
        {
            LookAt(client, now);
            Warnings.Look(client.World);
        }
        if (!fight.HasFallen)
            late?.Look(giant, now);
        changes.RemoveAll(change => IsOver(change, now));
    }

    private void NoteChange(double now)
    {
        if (changes.Count > 0 && changes[^1].Until is null)
        {
            if (giant.activity.Continues(changes[^1].What))
                return;
            changes[^1].Until = now;
        }
        changes.Add(new Change(giant.activity, now, [.. lulls.Keys]));
    }

    private void LookAt(Machine client, double now)
    {
        using var turn = client.World.Enter();
        if (client.World.Network is not { IsClient: true } session || session.Find(number)?.Get<GrappleEnemy>() is not { } copy)
            return;
        // Whoever shows something newer has not missed what was before.
        int shown = changes.FindLastIndex(change => change.What.Continues(copy.activity));
        for (int i = 0; i <= shown; i++)
            changes[i].Waiting.Remove(client);
        if (copy.Get<NetworkPose>() is { ShownTime: > 0 } pose && copy.isAlive)
        {
            PartTrack.Collect(copy, places);
            truth.Compare(pose.ShownTime, places, PartErrors);
        }
        if (lulls.TryGetValue(client, out var lull) && EntityManager.Instance is { player: not null })
            lull.Look();
    }

    private bool IsOver(Change change, double now)
    {
        double lasted = (change.Until ?? now) - change.Since;
        if (change.Waiting.Count == 0)
        {
            if (lasted < ShortestState)
                return change.Until is not null;
            if (!change.IsTold)
                Apart.Add(now - change.Since);
            change.IsTold = true;
            return change.Until is not null;
        }
        if (lasted < ShortestState)
            return change.Until is not null;
        if (now - change.Since <= Patience)
            return false;
        if (!change.IsTold)
            Different += change.Waiting.Count;
        change.IsTold = true;
        return change.Until is not null;
    }

    private void Judge(int hash, GlobalEvents.Verdict verdict)
    {
        if (!seenHits.Remove(hash) || verdict == GlobalEvents.Verdict.Gone)
            return;
        hits++;
        fairHits += verdict == GlobalEvents.Verdict.Struck ? 1 : 0;
    }

    /// <param name="Waiting">Clients that have not shown it yet.</param>
    private sealed record Change(Activity What, double Since, HashSet<Machine> Waiting)
    {
        public double? Until { get; set; }

        public bool IsTold { get; set; }
    }
}
