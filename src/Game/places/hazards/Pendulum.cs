namespace Vorax.Places;

/// <summary>Hangs to one side until a match begins; then it swings to and fro, with a rest at each end.</summary>
public sealed class Pendulum : Component
{
    /// <summary>From one end to the other, over the time of a swing.</summary>
    public Curve swingCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Degrees to each side.</summary>
    public float swingAngle = 10;

    /// <summary>Seconds of a swing.</summary>
    public float rate = 3;
    public float delayBetweenSwings = 3;

    /// <summary>A swing begins.</summary>
    public readonly AuthoredEvent onSwing = new();

    private Routine? swingCoroutine;

    /// <summary>As it was put up.</summary>
    private Quaternion turn;

    protected override void OnCreate()
    {
        turn = Object.LocalRotation;
        ResetPendulum();
    }

    protected override void OnStart()
    {
        if (IMatch.Now is not { } match)
            return;
        match.OnGameStart += GameManager_OnGameStart;
        match.OnResetPlayerFadedOut += GameManager_OnResetPlayerFadedOut;
    }

    protected override void OnDestroy()
    {
        if (IMatch.Now is not { } match)
            return;
        match.OnGameStart -= GameManager_OnGameStart;
        match.OnResetPlayerFadedOut -= GameManager_OnResetPlayerFadedOut;
    }

    private void GameManager_OnGameStart(LevelData? levelData) => StartSwing();

    private void GameManager_OnResetPlayerFadedOut() => ResetPendulum();

    public void ResetPendulum()
    {
        swingCoroutine?.Stop();
        swingCoroutine = null;
        SetShare(0);
    }

    public void StartSwing()
    {
        if (swingCoroutine is not { IsRunning: true })
            swingCoroutine = StartRoutine(DoSwing());
    }

    private IEnumerator<Wait> DoSwing()
    {
        for (int direction = 1; ; direction = -direction)
        {
            yield return Wait.Seconds(delayBetweenSwings);
            onSwing.Raise();
            for (float passed = 0; passed < 1;)
            {
                passed = Math.Min(1, passed + Clock.DeltaTime / rate);
                SetShare(direction > 0 ? passed : 1 - passed);
                yield return Wait.Frame;
            }
        }
    }

    private void SetShare(float progress) =>
        Object.LocalRotation = turn * Maths.Euler(0, 0, Maths.Lerp(-swingAngle, swingAngle, swingCurve.Evaluate(progress)));
}
