namespace Vorax.Scenarios;

/// <summary>Counts what happens in a hub, and finds what never ends.</summary>
internal sealed class DayLife
{
    private const double BetweenLooks = 0.5;

    /// <summary>Whatever lasts longer never ends. No event runs for more than three minutes, and a giant whom nobody hurts goes after five.</summary>
    private const double LongestEvent = 300;
    private const double LongestPeace = 330;

    private readonly Bench bench;
    private readonly Dictionary<GameEvent, double> running = [];
    private readonly HashSet<string> endless = [];
    private readonly HashSet<Template?> came = [];
    private GrappleEnemy? giant;
    private double next;

    public DayLife(Bench bench)
    {
        this.bench = bench;
        bench.Stepped += Look;
    }

    public int Giants { get; private set; }

    public int Fallen { get; private set; }

    /// <summary>Each of the giants has come and is gone again.</summary>
    public bool HadAllGiants { get; private set; }

    public int Events { get; private set; }

    /// <summary>What has never come to its end, and what still runs although nobody is there.</summary>
    public IReadOnlyList<string> FindStuck()
    {
        using var turn = bench.Server.World.Enter();
        var events = GameEventManager.Instance!;
        return
        [
            .. endless,
            .. events.gameEvents.Where(static made => made.state != GameEventState.Inactive).Select(static made => $"{made.GetEventType()} {made.state}"),
            .. events.spawnHubs.Where(static hub => hub.spawnState == SpawnHub.SpawnState.Active).Select(static hub => $"{hub.Object.Name} with {hub.enemyCount} enemies"),
        ];
    }

    private void Look()
    {
        if (bench.Now < next || !bench.Server.Session.IsServer)
            return;
        next = bench.Now + BetweenLooks;
        using var turn = bench.Server.World.Enter();
        if (GameEventManager.Instance is not { } events || bench.Server.World.FindAny<GiantsBeacon>() is not { } beacon)
            return;
        if (beacon.giant != giant)
        {
            Giants += beacon.giant is null ? 0 : 1;
            Fallen += giant is { killed: true } ? 1 : 0;
            giant = beacon.giant;
            if (giant is not null)
                came.Add(giant.Object.Template);
            else
                HadAllGiants = beacon.giants.All(one => came.Contains(one.entityPrefab));
        }
        if (giant is not null && beacon.ground is GiantsGround { lastHarm: var harm } && giant.Clock.Time - harm > LongestPeace)
            endless.Add($"{giant.Object.Name}, whom nobody has hurt for {LongestPeace} s");
        foreach (var made in events.gameEvents)
        {
            if (made.state == GameEventState.Inactive)
                running.Remove(made);
            else if (running.TryAdd(made, bench.Now))
                Events++;
            else if (bench.Now - running[made] > LongestEvent)
                endless.Add($"{made.GetEventType()} {made.state} for {LongestEvent} s");
        }
    }
}
