/*
 * Moves the floor between lowerPosition and upperPosition as waves spawn and are beaten. Both
 * events start a routine through Begin, which stops the one before, so that two never fight over
 * the height. floorState tells the handlers what is under way, and a wave that spawns during a
 * fall is only noted in isFloorRiseQueued, for DoFall to serve at its end. Sink drops all of this
 * at once and puts the floor at the bottom.
 */
namespace Vorax.Places;

/// <summary>A deadly ground that comes up with each wave and sinks when the wave is beaten.</summary>
public sealed class RisingFloor : FallingThreshold
{
    public enum FloorState
    {
        Idle = 0,
        Rising = 1,
        Falling = 2,
    }

    public float lowerPosition = -100;
    public float upperPosition = 30;

    /// <summary>Metres by which each wave lifts it higher than the one before, up to <see cref="highestPosition"/>.</summary>
    public float additionalHeightPerWave;
    public float highestPosition = float.PositiveInfinity;

    /// <summary>Both curves tell the share of the way up that it stands at.</summary>
    public Curve risingCurve = Curve.Linear(0, 0, 1, 1);
    public float risingDuration = 1;
    public Curve fallingCurve = Curve.Linear(0, 1, 1, 0);
    public float fallingDuration = 1;

    private Routine? floorHeightCoroutine;
    private bool isFloorRiseQueued;

    public FloorState floorState { get; private set; }

    protected override void OnStart()
    {
        if (Ground.home is not { } ground)
            return;
        ground.onWaveSpawned.Add(SpawnManager_OnWaveSpawned);
        ground.onWaveComplete.Add(SpawnManager_OnWaveComplete);
        if (IMatch.Now is { } match)
            match.OnResetPlayerFadedOut += Sink;
    }

    protected override void OnDestroy()
    {
        if (Ground.home is not { } ground)
            return;
        ground.onWaveSpawned.Remove(SpawnManager_OnWaveSpawned);
        ground.onWaveComplete.Remove(SpawnManager_OnWaveComplete);
        if (IMatch.Now is { } match)
            match.OnResetPlayerFadedOut -= Sink;
    }

    // Whoever is brought back to his start after a match may stand lower than it has come.
    private void Sink()
    {
        floorHeightCoroutine?.Stop();
        floorState = FloorState.Idle;
        isFloorRiseQueued = false;
        SetHeight(0);
    }

    private void SpawnManager_OnWaveSpawned()
    {
        if (floorState == FloorState.Falling)
            isFloorRiseQueued = true;
        else
            Begin(DoRise());
    }

    private void SpawnManager_OnWaveComplete()
    {
        // A fall may break off a rise; one that is already under way is left to finish.
        if (floorState != FloorState.Falling)
            Begin(DoFall());
    }

    private void Begin(IEnumerator<Wait> way)
    {
        floorHeightCoroutine?.Stop();
        floorHeightCoroutine = StartRoutine(way);
    }

    private IEnumerator<Wait> DoRise()
    {
        floorState = FloorState.Rising;
        for (float progress = 0; progress < 1;)
        {
            progress = Math.Min(1, progress + Clock.DeltaTime / risingDuration);
            SetHeight(risingCurve.Evaluate(progress));
            yield return Wait.Frame;
        }
        floorState = FloorState.Idle;
    }

    private IEnumerator<Wait> DoFall()
    {
        floorState = FloorState.Falling;
        // Enters the curve where it matches the present height, so a broken-off rise doesn't jump.
        // From -100 to 30, a floor at -35 has a share of 0.5; the linear curve has that at 0.5, so
        // half of fallingDuration is left.
        float progress = fallingCurve.TimeOfNearest(Maths.InverseLerp(lowerPosition, upperPosition, Position.Y));
        while (progress < 1)
        {
            progress += Clock.DeltaTime / fallingDuration;
            SetHeight(fallingCurve.Evaluate(progress));
            yield return Wait.Frame;
        }
        floorState = FloorState.Idle;
        // Raised only once the floor is down, since the height is a share of this range and would
        // jump otherwise. With 30, a gain of 10 and a highest of 35, it becomes 35; Max keeps it
        // from ever getting lower.
        upperPosition = Math.Max(upperPosition, Math.Min(highestPosition, upperPosition + additionalHeightPerWave));
        if (!isFloorRiseQueued)
            yield break;
        isFloorRiseQueued = false;
        yield return Wait.Run(DoRise());
    }

    private void SetHeight(float share) => Position = Position with { Y = Maths.Lerp(lowerPosition, upperPosition, share) };
}
