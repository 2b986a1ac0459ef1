namespace Vorax.Enemies;

/// <summary>
/// Lets one group of streams after the other come through a place, again and again: for as long as a match runs or, where many share the
/// place, while somebody is there.
/// </summary>
public sealed class VoraxTrafficController : Component
{
    public float timeBetweenTrafficGroups = 3;

    private Routine? traffic;

    public List<TrafficGroup> trafficGroups { get; } = [];

    private bool isShared => World.Network is not null;

    protected override void OnStart()
    {
        if (isShared || IMatch.Now is not { } match)
            return;
        match.OnGameStart += GameManager_OnGameStart;
        match.OnGameComplete += GameManager_OnGameComplete;
    }

    protected override void OnDestroy()
    {
        if (IMatch.Now is not { } match)
            return;
        match.OnGameStart -= GameManager_OnGameStart;
        match.OnGameComplete -= GameManager_OnGameComplete;
    }

    // A shared place begins and ends no match.
    protected override void OnFrame()
    {
        if (!isShared || !IsDecidedHere)
            return;
        bool isPlayed = EntityManager.Instance is { players.Count: > 0 };
        if (isPlayed == traffic is { IsRunning: true })
            return;
        if (isPlayed)
            Begin();
        else
            End();
    }

    private void GameManager_OnGameStart(LevelData? level) => Begin();

    private void GameManager_OnGameComplete(LevelData? level, GameManager.GameCompleteCondition condition) => End();

    private void Begin()
    {
        traffic?.Stop();
        traffic = StartRoutine(DoTraffic());
    }

    private void End()
    {
        traffic?.Stop();
        foreach (var group in trafficGroups)
        {
            foreach (var stream in group.voraxs)
                stream.DespawnVoraxUnits();
        }
    }

    private IEnumerator<Wait> DoTraffic()
    {
        while (trafficGroups.Count > 0)
        {
            foreach (var group in trafficGroups)
            {
                yield return Wait.Seconds(timeBetweenTrafficGroups);
                foreach (var stream in group.voraxs)
                    stream.SpawnUnits(force: false, prewarm: false);
                yield return Wait.Seconds(group.duration);
                foreach (var stream in group.voraxs)
                    stream.StopSpawning();
            }
        }
    }
}

/// <summary>Streams that come together.</summary>
public sealed class TrafficGroup
{
    public List<VoraxEnemy> voraxs { get; init; } = [];

    /// <summary>Seconds for which they send units.</summary>
    public float duration { get; init; } = 20;
}
