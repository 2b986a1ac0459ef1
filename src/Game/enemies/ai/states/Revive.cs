namespace Vorax.Enemies;

/// <summary>Comes back to life at full health, and acts again a moment later.</summary>
public sealed class Revive(EnemyAI owner, Action reviveCompleteCallback) : BaseAIState(owner)
{
    private const float reviveDuration = 1;

    private Routine? waking;

    public override void Enter()
    {
        owner.Reset();
        waking = owner.StartRoutine(Wake());
    }

    public override void Exit() => waking?.Stop();

    private IEnumerator<Wait> Wake()
    {
        yield return Wait.Seconds(reviveDuration);
        reviveCompleteCallback();
    }
}
