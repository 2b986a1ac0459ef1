namespace Vorax.Multiplayer;

/// <summary>
/// Brings one giant after the other into the bowl of a hub as long as somebody is there, in an order that is drawn anew each time. It lives
/// on the server.
/// </summary>
public sealed class GiantsBeacon : Component
{
    public const float SecondsOfCalm = 60;

    /// <summary>Seconds after which he leaves an empty hub, and one in which nobody hurts him.</summary>
    public const float LongestEmpty = 60;
    public const float LongestPeace = 300;

    /// <summary>Each comes alone.</summary>
    public IReadOnlyList<SpawnWaveData.SpawnDefinition> giants = [];

    public GiantsGround ground = null!;

    private readonly List<SpawnWaveData.SpawnDefinition> waiting = [];
    private SpawnWaveData.SpawnDefinition? last;
    private Spawned present;
    private double lastVisit = double.NegativeInfinity;
    private double next;

    /// <summary>No giant comes by himself into any hub of this world.</summary>
    public static bool isOff
    {
        get => World.Current.Shared<Choice>().IsOff;
        set => World.Current.Shared<Choice>().IsOff = value;
    }

    /// <summary>Who is there now.</summary>
    public GrappleEnemy? giant => present is { Entity: GrappleEnemy { lifeCycleState: not PlayerEntity.LifeCycleState.Inactive } who, IsSameLife: true } ? who : null;

    protected override void OnFrame()
    {
        if (isOff)
            return;
        double now = Clock.Time;
        bool isVisited = EntityManager.Instance is { players.Count: > 0 };
        if (isVisited)
            lastVisit = now;
        if (giant is not null)
        {
            if (now - lastVisit > LongestEmpty || now - ground.lastHarm > LongestPeace)
                SendAway();
            return;
        }
        if (ground.giant is not null || present.Entity is not null)
            (ground.giant, present, next) = (null, default, now + SecondsOfCalm);
        if (now - lastVisit > LongestEmpty)
            StartAnew();
        else if (isVisited && now >= next)
            Bring(TakeNext());
    }

    /// <summary>Whoever is there leaves, with all his own.</summary>
    public void SendAway() => EntityManager.Instance?.DespawnAllEnemies(silent: false, ground);

    /// <summary>Brings this one now.</summary>
    public void Bring(SpawnWaveData.SpawnDefinition which)
    {
        last = which;
        foreach (var spawned in ground.SpawnEntities(which))
        {
            present = new Spawned(spawned);
            ground.giant = giant;
        }
    }

    // The next visitor need not wait.
    private void StartAnew()
    {
        waiting.Clear();
        next = 0;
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
        var which = waiting[^1];
        waiting.RemoveAt(waiting.Count - 1);
        return which;
    }

    private sealed class Choice
    {
        public bool IsOff;
    }
}
