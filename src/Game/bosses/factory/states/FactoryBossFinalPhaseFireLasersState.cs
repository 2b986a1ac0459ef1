namespace Vorax.Bosses;

/// <summary>One or two short beams: it aims, holds still for a moment, and fires there.</summary>
public sealed class FactoryBossFinalPhaseFireLasersState(FactoryBoss owner, Action onComplete)
    : BaseFactoryBossLaserState(owner)
{
    protected override IEnumerator<Wait> Fire()
    {
        int shots = owner.World.Random.Range(1, 3);
        for (int phase = 1; shots > 0; shots--)
        {
            TurnToTarget(4.5f, leadTime: 0.5f);
            yield return Wait.Seconds(0.6f);
            owner.NextPhase(phase++);
            yield return Wait.Seconds(0.75f);
            movementController.Idle();
            yield return Wait.Seconds(0.35f);
            TurnToTarget(1);
            owner.NextPhase(phase++);
            yield return Wait.Seconds(1.2f);
            owner.NextPhase(phase++);
            movementController.Idle();
            yield return Wait.Frame;
        }
        onComplete();
    }
}
