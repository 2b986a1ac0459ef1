namespace Vorax.UI;

// What the steps of several lessons practise alike.
public abstract partial class TutorialBase
{
    private const float PauseBeforePickups = 0.5f;
    private const float PauseBeforeTurning = 1;

    /// <summary>Metres to a pickup that flees.</summary>
    private const float FleeDistance = 100;
    private const float SecondsBeforeFleeing = 4;
    private const float HeightOverPlace = 10;

    /// <summary>Fetched in steps that ask for pickups. It must earn one level point, which the counters show.</summary>
    public Template? pickup;

    /// <summary>Says that the next pickup is behind the player.</summary>
    public Animator? turnAroundAnimator;

    /// <summary>The start menu goes, and the first part of the arena comes.</summary>
    protected void LeaveStartMenu()
    {
        startMenuAnimator?.SetBool(AnimatorHashes.IsActive, false);
        SetStartMenuButtonsVisible(false);
        arenaAnimator?.SetBool(AnimatorHashes.MainLevel, true);
    }

    /// <summary>The present step begins with the player's first hook.</summary>
    protected void StartOnHook(Func<IEnumerator<Wait>> practice)
    {
        grappleToStartAnimator?.SetBool(AnimatorHashes.IsActive, true);
        playerStartActions.Add(() =>
        {
            grappleToStartAnimator?.SetBool(AnimatorHashes.IsActive, false);
            tutorialRoutine = StartRoutine(practice());
        });
    }

    /// <summary>Hangs up one group of pickups after the other, each when the one before is fetched.</summary>
    /// <param name="groups">Where they hang.</param>
    /// <param name="isBehind">The second group is behind whoever has fetched the first.</param>
    protected IEnumerator<Wait> CollectInTurn(IReadOnlyList<Vector3[]> groups, bool isBehind = false)
    {
        yield return Wait.Seconds(PauseBeforePickups);
        for (int i = 0; i < groups.Count; i++)
        {
            bool mustTurn = isBehind && i == 1;
            turnAroundAnimator?.SetBool(AnimatorHashes.IsActive, mustTurn);
            if (mustTurn)
                yield return Wait.Seconds(PauseBeforeTurning);
            Pickup[] group = [.. groups[i].Select(place => Hang(pickup!, place))];
            while (Array.Exists(group, IsWaiting))
            {
                // Whoever has turned is not sent back.
                if (mustTurn && IsAhead(group[0]))
                {
                    mustTurn = false;
                    turnAroundAnimator?.SetBool(AnimatorHashes.IsActive, false);
                }
                yield return Wait.Frame;
            }
        }
        turnAroundAnimator?.SetBool(AnimatorHashes.IsActive, false);
    }

    private bool IsAhead(Pickup pickup) => player.eyes.InverseTransformPoint(pickup.Position).Z > 0;

    /// <summary>Pickups that move to another place whenever the player is too slow for them.</summary>
    protected IEnumerator<Wait> CatchFleeing(int count, IReadOnlyList<Vector3> places)
    {
        for (int caught = 0; caught < count; caught++)
        {
            var prey = Hang(pickup!, GetPickupPositionAwayFromPlayer(places));
            for (double movedAt = Clock.Time; IsWaiting(prey);)
            {
                if (Clock.Time - movedAt >= SecondsBeforeFleeing && !prey.isGettingCollected)
                {
                    prey.Position = GetPickupPositionAwayFromPlayer(places);
                    PlayPickupTeleportSound(prey.Object);
                    movedAt = Clock.Time;
                }
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>Fight until so many points are earned.</summary>
    protected static IEnumerator<Wait> ScorePoints(LevelData level, int requirement)
    {
        SpawnManager.Instance!.BeginSpawning(level.spawnWaves, 0);
        while (ScoreManager.Instance!.points < requirement)
            yield return Wait.Frame;
    }

    /// <summary>Fight until the pickup that ends it is fetched.</summary>
    /// <param name="beginsOnHook">The waves wait until the player hooks on, and he is told so.</param>
    protected IEnumerator<Wait> FightUntilCollected(LevelData level, Template pickupComplete, Vector3 place, bool beginsOnHook)
    {
        var end = Hang(pickupComplete, place);
        if (beginsOnHook)
        {
            grappleToStartAnimator?.SetBool(AnimatorHashes.IsActive, true);
            playerStartActions.Add(() => grappleToStartAnimator?.SetBool(AnimatorHashes.IsActive, false));
            while (!player.isStarted)
                yield return Wait.Frame;
        }
        SpawnManager.Instance!.BeginSpawning(level.spawnWaves, 0);
        while (IsWaiting(end))
            yield return Wait.Frame;
    }

    /// <summary>Clears up and brings the player back for the next step.</summary>
    protected void PassStep()
    {
        ClearStep();
        ResetPlayerAndProgressTutorial();
    }

    /// <summary>Clears up and ends the lesson.</summary>
    protected void PassLastStep()
    {
        ClearStep();
        CompleteTutorial();
    }

    private void ClearStep()
    {
        PlayTutorialCompleteSound();
        SetWallTextsActive(false);
        ClearEntities();
        tutorialRoutine = null;
    }

    private static Pickup Hang(Template kind, Vector3 place) => SimplePool.Spawn(kind, place, Quaternion.Identity)!.Get<Pickup>()!;

    private static bool IsWaiting(Pickup pickup) => pickup is { isInitialized: true, collected: false };

    /// <summary>One of the places that are far enough, or else the farthest.</summary>
    public Vector3 GetPickupPositionAwayFromPlayer(IReadOnlyList<Vector3> places)
    {
        if (places.Count == 0)
            return Vector3.Zero;
        Vector3[] far = [.. places.Where(place => Vector3.Distance(place, player.Position) >= FleeDistance)];
        var chosen = far.Length > 0
            ? far[World.Random.Range(0, far.Length)]
            : places.MaxBy(place => Vector3.DistanceSquared(place, player.Position));
        return chosen + new Vector3(0, HeightOverPlace, 0);
    }
}
