namespace Vorax.Enemies;

/// <summary>One behaviour of an enemy. A state that takes arguments is made anew for each use.</summary>
public abstract class BaseAIState(EnemyAI owner) : IState
{
    protected readonly EnemyAI owner = owner;
    protected readonly Animator? animator = owner.Get<Animator>();

    protected MovementController? movementController => owner.movementController;

    protected RangedAttackController? rangedAttackController => owner.rangedAttackController;

    protected PlayerEntity? target => owner.target.OrNone();

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }
}
