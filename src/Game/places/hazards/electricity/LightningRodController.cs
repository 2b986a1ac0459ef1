/*
 * Runs one endless routine from the start of a match to its end, which strikes hook points in
 * turns. DoStrike waits, picks a set and hands over to Strike, or to StrikeByChance where there is
 * no set; both go through TryStrike, which electrifies a point and draws the bolt.
 * currentHookPointSet carries the choice from one strike to the next. End stops the routine and
 * clears the points, as their charge would not end with it.
 */
namespace Vorax.Places;

/// <summary>
/// Lets lightning strike hook points again and again while a match lasts: whoever hangs on one has to find another rope.
/// </summary>
public sealed class LightningRodController : Component
{
    public float startDelay;
    /// <summary>
    /// Seconds from the end of one strike to the beginning of the next. The first strike waits for
    /// it too, after startDelay.
    /// </summary>
    public float timeBetweenStrikes = 40;

    /// <summary>Where no set says which.</summary>
    public int hookpointsPerStrike = 8;
    public float hookpointElectrifyTime = 10;

    /// <summary>Seconds from one point of a strike to the next.</summary>
    public float strikeDelay = 0.9f;

    /// <summary>Takes any set in place of the next.</summary>
    public bool randomizeHookPointSets;

    /// <summary>The rods: a bolt leaves the one nearest to what it strikes.</summary>
    public List<GameObject> positions = [];

    /// <summary>Struck one after the other. In place of a missing one, points are struck by chance.</summary>
    public List<HookPointList?> hookPointSets = [];

    /// <summary>A bolt, with a <see cref="ChainTrail"/>.</summary>
    public Template? sparkPrefab;

    private Routine? strikeCoroutine;
    private int currentHookPointSet;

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

    private void GameManager_OnGameStart(LevelData? levelData) => Begin();

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition gameCompleteCondition) => End();

    public void Begin()
    {
        strikeCoroutine?.Stop();
        strikeCoroutine = StartRoutine(DoStrike());
    }

    public void End()
    {
        strikeCoroutine?.Stop();
        strikeCoroutine = null;
        // Goes through all registered points, whoever electrified them.
        foreach (var hookPoint in EntityManager.Instance?.hookPoints ?? [])
        {
            if (hookPoint.electrified)
                hookPoint.electrified = false;
        }
    }

    private IEnumerator<Wait> DoStrike()
    {
        yield return Wait.Seconds(startDelay);
        currentHookPointSet = randomizeHookPointSets ? AnySet : 0;
        while (true)
        {
            yield return Wait.Seconds(timeBetweenStrikes);
            // An index outside the list gives null, as an empty entry does, so both lead to a
            // strike by chance.
            var set = hookPointSets.ElementAtOrDefault(currentHookPointSet);
            // Waits until the whole strike is over. Eight points at 0.9 seconds take at least 7.2,
            // so strikes begin at least 47.2 seconds apart with a pause of 40.
            yield return Wait.Run(set is null ? StrikeByChance() : Strike(set.list));
            // Starts over after the last: of 3 sets, index 2 is followed by 0. Without sets the
            // remainder would divide by zero.
            if (hookPointSets.Count > 0)
                currentHookPointSet = randomizeHookPointSets ? AnySet : (currentHookPointSet + 1) % hookPointSets.Count;
        }
    }

    private int AnySet => World.Random.Range(0, hookPointSets.Count);

    private IEnumerator<Wait> Strike(List<HookPoint> set)
    {
        for (int i = 0; i < set.Count; i++)
        {
            // A point that can't be struck costs one frame and not the whole strikeDelay.
            if (TryStrike(set[i]))
                yield return Wait.Seconds(strikeDelay);
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> StrikeByChance()
    {
        // Only hits count down. If fewer points are free than remain, it keeps trying, one draw a
        // frame, until some are free again.
        for (int remaining = hookpointsPerStrike; remaining > 0;)
        {
            if (EntityManager.Instance is not { hookPoints.Count: > 0 } registry)
                yield break;
            if (TryStrike(registry.hookPoints.ElementAt(World.Random.Range(0, registry.hookPoints.Count))))
            {
                remaining--;
                yield return Wait.Seconds(strikeDelay);
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Returns false, with nothing changed, for a point that is missing or already electrified. The
    /// point is struck even where no bolt can be drawn.
    /// </summary>
    private bool TryStrike(HookPoint? hookPoint)
    {
        if (!hookPoint.Exists() || hookPoint.electrified)
            return false;
        hookPoint.Electrify(hookpointElectrifyTime);
        if (sparkPrefab is not null && positions.Count > 0)
        {
            var rod = NearestRod(hookPoint.Position);
            SimplePool.Spawn(sparkPrefab, rod, Quaternion.Identity).Get<ChainTrail>()?.SetStartEnd(rod, hookPoint.Position, 0, 0);
        }
        return true;
    }

    /// <summary>
    /// Needs at least one rod, which TryStrike checks. Squared distances give the same order
    /// without a root; on a tie the earlier rod stays.
    /// </summary>
    private Vector3 NearestRod(Vector3 place)
    {
        var nearest = positions[0].Position;
        foreach (var rod in positions)
        {
            if (Vector3.DistanceSquared(rod.Position, place) < Vector3.DistanceSquared(nearest, place))
                nearest = rod.Position;
        }
        return nearest;
    }
}
