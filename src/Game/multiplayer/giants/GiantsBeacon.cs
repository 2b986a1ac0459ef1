namespace Vorax.Multiplayer;

/// <summary>
/// The beacon in the middle of a hub. As long as somebody is in the hub it brings one giant after the other, in an order that is drawn anew
/// each time.
/// </summary>
public sealed class GiantsBeacon : SpawnHub
{
    private const double SecondsOfCalm = 57;

    /// <summary>He leaves an empty hub after a minute, and one in which nobody hurts him after five.</summary>
    private const double LongestEmpty = 60;
    private const double LongestPeace = 300 - LongestEmpty;

    /// <summary>Each comes alone.</summary>
    public IReadOnlyList<SpawnWaveData.SpawnDefinition> giants = [];

    /// <summary>Who comes to help one of them when he has fought for a while, and leaves with him.</summary>
    public IReadOnlyDictionary<Template, SpawnWaveData.SpawnDefinition[]> retinues = new Dictionary<Template, SpawnWaveData.SpawnDefinition[]>();

    private readonly List<SpawnWaveData.SpawnDefinition> waiting = [];
    private SpawnWaveData.SpawnDefinition? last;
    private SpawnWaveData.SpawnDefinition? wanted;
    private double calmUntil;

    public GiantsBeacon()
    {
        isGiant = true;
        (restSeconds, patience) = (SecondsOfCalm, LongestEmpty);
        OnSpawningStart += ChooseNext;
    }

    /// <summary>No giant comes by himself into any hub of this world.</summary>
    public static bool isOff
    {
        get => World.Current.Shared<Choice>().IsOff;
        set => World.Current.Shared<Choice>().IsOff = value;
    }

    /// <summary>On the server: who is there now.</summary>
    public GrappleEnemy? giant => bowl.giant is { lifeCycleState: not PlayerEntity.LifeCycleState.Inactive } here ? here : null;

    private GiantsGround bowl => (GiantsGround)ground;

    private static bool isHubEmpty => EntityManager.Instance is not { players.Count: > 0 };

    protected override bool MayBegin
    {
        get
        {
            if (isHubEmpty)
                calmUntil = 0;
            return !isOff && !isHubEmpty && Now >= calmUntil;
        }
    }

    /// <summary>Also from afar: whoever arrives has him before him. But nobody is there for whom he is nothing.</summary>
    public override bool IsVisited(GameEvent? of = null)
    {
        bool isVisited = !isHubEmpty && Clock.Time - bowl.lastHarm <= LongestPeace;
        if (!isVisited)
            calmUntil = Now + LongestEmpty;
        return isVisited;
    }

    /// <summary>On the server: this one comes now, whoever is there.</summary>
    public void Bring(SpawnWaveData.SpawnDefinition which)
    {
        wanted = which;
        BeginSpawning();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ground.OnEntitySpawned += spawned =>
        {
            // Some of them bring waves of their own.
            if (spawned.Template == last?.entityPrefab)
                bowl.giant = spawned.Get<GrappleEnemy>();
        };
    }

    private void ChooseNext()
    {
        last = wanted ?? TakeNext();
        wanted = null;
        var retinue = retinues.GetValueOrDefault(last.entityPrefab!) ?? [];
        spawnWaves = [new() { spawnDefinitions = [last, .. retinue], delayBeforeWave = 0, waveStyle = SpawnWaveData.WaveStyle.WaitUntilEntitiesClear }];
    }

    private SpawnWaveData.SpawnDefinition TakeNext()
    {
        if (waiting.Count == 0)
        {
            waiting.AddRange(giants);
            waiting.Shuffle();
            // Nobody comes twice in a row.
            if (waiting.Count > 1 && waiting[^1] == last)
                (waiting[0], waiting[^1]) = (waiting[^1], waiting[0]);
        }
        var next = waiting[^1];
        waiting.RemoveAt(waiting.Count - 1);
        return next;
    }

    private sealed class Choice
    {
        public bool IsOff;
    }
}
