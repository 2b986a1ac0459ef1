namespace Vorax.Bosses;

/// <summary>What the works, or the machine that was built in them, are doing.</summary>
public abstract class BaseFactoryBossState(FactoryBoss owner) : IState
{
    /// <summary>Metres about the middle of the arena in which the works stay.</summary>
    protected const float Roaming = 60;

    protected static readonly Vector3 Center = new(0, 130, 0);

    protected readonly FactoryBoss owner = owner;

    private Routine? routine;

    protected MovementController movementController => owner.movementController!;

    protected PlayerEntity? target => owner.target.OrNone();

    /// <summary>Metres; endless without a target.</summary>
    protected float targetDistance => target is { } prey ? Vector3.Distance(prey.Position, owner.Position) : float.PositiveInfinity;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() => StopRoutine();

    /// <summary>Goes on until it ends or the state does.</summary>
    protected void Run(IEnumerator<Wait> steps)
    {
        StopRoutine();
        routine = owner.StartRoutine(steps);
    }

    protected void StopRoutine()
    {
        owner.StopRoutine(routine);
        routine = null;
    }

    /// <summary>As near to the place as the arena allows.</summary>
    protected Vector3 InArena(Vector3 place) => owner.ground?.box.ClosestPoint(place) ?? place;

    /// <summary>So many metres farther away from the target.</summary>
    protected Vector3 AwayFromTarget(float metres) => target is { } prey
        ? InArena(owner.Position + Maths.NormalizeSafely(owner.Position - prey.Position) * metres)
        : owner.Position;
}
