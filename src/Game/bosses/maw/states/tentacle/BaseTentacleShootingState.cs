namespace Vorax.Bosses;

/// <summary>Steps of a tentacle that end with its state, and its claw at rest.</summary>
public abstract class BaseTentacleShootingState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    private Routine? course;

    public override void Enter() => course = owner.StartRoutine(Shoot());

    public override void Exit()
    {
        owner.StopRoutine(course);
        tentacleClaw?.Idle();
    }

    protected abstract IEnumerator<Wait> Shoot();

    protected IEnumerator<Wait> MoveTo(TentacleMovementController.TentaclePosition position)
    {
        bool inPosition = false;
        tentacleMovementController.MoveToPosition(() => inPosition = true, position);
        while (!inPosition)
            yield return Wait.Frame;
    }
}
