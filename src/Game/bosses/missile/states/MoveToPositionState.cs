using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>Changes its place. On Easy it rests there.</summary>
public sealed class MoveToPositionState(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float Range = 120;
    private const float ShareOfRoom = 0.7f;
    private const float RestOnEasy = 1.8f;

    private bool hasArrived;

    public override void Enter() => Begin(Move());

    public override void Exit()
    {
        base.Exit();
        movement.Idle();
    }

    private IEnumerator<Wait> Move()
    {
        var place = owner.FindPlaceNearby(Range, ShareOfRoom);
        movement.MoveToPosition(place, new PositionInRangeCallback(movement.movementSettings.positionReachedRange, () => hasArrived = true));
        while (!hasArrived)
            yield return Wait.Frame;
        if (LevelSettings.difficulty == LevelSettings.Difficulty.Easy)
            yield return Wait.Seconds(RestOnEasy);
        owner.NextAttack();
    }
}
