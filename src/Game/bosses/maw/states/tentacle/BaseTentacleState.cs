namespace Vorax.Bosses;

/// <summary>What a tentacle is told to do, put into commands for its movement and its claw.</summary>
public abstract class BaseTentacleState(MawBossTentacle owner) : IState
{
    protected readonly MawBossTentacle owner = owner;

    protected PlayerEntity? targetEntity => owner.target.OrNone();

    protected GameObject? target => targetEntity?.Object;

    protected TentacleMovementController tentacleMovementController => owner.tentacleMovementController;

    protected MawBossTentacleClaw? tentacleClaw => owner.claw;

    public virtual void Enter() { }

    public virtual void Execute()
    {
        if (target is null)
            owner.UpdateTarget();
    }

    public virtual void Exit() { }
}
