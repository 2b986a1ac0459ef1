namespace Vorax.Enemies;

/// <summary>One bite, and a moment to swallow.</summary>
public sealed class EatPickup(EnemyAI owner, IShard pickup, Action completeCallback) : BaseAIState(owner)
{
    private const float SecondsToBite = 0.5f;
    private const float SecondsToSwallow = 1;

    private Routine? eatPickupCoroutine;

    public override void Enter() => eatPickupCoroutine = owner.StartRoutine(Eat());

    public override void Exit() => eatPickupCoroutine?.Stop();

    private IEnumerator<Wait> Eat()
    {
        int use = SimplePool.UseOf(pickup.Object);
        yield return Wait.Seconds(SecondsToBite);
        // Somebody may have been faster, and the pool may have handed the same one out again.
        if (pickup.Object.Exists() && pickup.isFree && SimplePool.UseOf(pickup.Object) == use)
            pickup.Kill();
        yield return Wait.Seconds(SecondsToSwallow);
        completeCallback();
    }
}
