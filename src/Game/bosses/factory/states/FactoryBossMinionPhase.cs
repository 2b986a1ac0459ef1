namespace Vorax.Bosses;

/// <summary>Open: it pours out a stream, wanders about the middle of the arena and keeps away from its target.</summary>
public sealed class FactoryBossMinionPhase(FactoryBoss owner) : BaseFactoryBossState(owner)
{
    private const float TooNear = 90;
    private const float Retreat = 80;
    private const float ReachedRange = 5;

    /// <summary>Seconds after which it gives up a place that it cannot reach.</summary>
    private const float LongestWay = 12;

    private bool hasArrived;

    public override void Enter()
    {
        movementController.LookAtTarget(target);
        if (owner.voraxEnemy.OrNone() is { } stream)
        {
            stream.onVoraxSpawnComplete.Add(Close);
            stream.SpawnUnits(force: false, prewarm: false);
        }
        Run(Wander(isTooNear: targetDistance < TooNear));
    }

    public override void Exit()
    {
        base.Exit();
        owner.voraxEnemy.OrNone()?.onVoraxSpawnComplete.RemoveAll(Close);
        movementController.Idle();
        owner.rendererColorManager?.SetVulnerableState(false);
    }

    private void Close() => owner.Next(FactoryBoss.Closes);

    private IEnumerator<Wait> Wander(bool isTooNear)
    {
        if (isTooNear)
            yield return Wait.Run(FlyTo(AwayFromTarget(Retreat)));
        while (true)
        {
            movementController.LookAtTarget(target);
            yield return Wait.Seconds(owner.World.Random.Range(1, 3));
            yield return Wait.Run(FlyTo(InArena(Center + owner.World.Random.InsideUnitSphere * Roaming)));
        }
    }

    private IEnumerator<Wait> FlyTo(Vector3 place)
    {
        hasArrived = false;
        movementController.MoveToPosition(place, new PositionInRangeCallback(ReachedRange, () => hasArrived = true));
        for (float left = LongestWay; !hasArrived && left > 0; left -= owner.Clock.DeltaTime)
            yield return Wait.Frame;
    }
}
