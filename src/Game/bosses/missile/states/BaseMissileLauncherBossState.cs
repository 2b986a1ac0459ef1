using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>What the missile launcher is doing. Most of it is one course of steps that ends with the state.</summary>
public abstract class BaseMissileLauncherBossState(Boss owner) : IState
{
    protected readonly Boss owner = owner;
    private Routine? course;

    protected PlayerBody? prey => owner.prey;

    protected MovementController movement => owner.movementController!;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() => owner.StopRoutine(course);

    protected void Begin(IEnumerator<Wait> steps) => course = owner.StartRoutine(steps);
}
