namespace Vorax.Enemies;

/// <summary>Lets one group of streams after the other come through a place, again and again, for as long as a match runs.</summary>
public sealed class VoraxTrafficController : Component
{
    public float timeBetweenTrafficGroups = 3;

    private Routine? traffic;

    public List<TrafficGroup> trafficGroups { get; } = [];

    protected override void OnStart()
    {
        if (IMatch.Now is not { } match)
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

    private void GameManager_OnGameStart(LevelData? level)
    {
        traffic?.Stop();
        traffic = StartRoutine(DoTraffic());
    }

    private void GameManager_OnGameComplete(LevelData? level, GameManager.GameCompleteCondition condition)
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
