using Vorax.Enemies.General;

namespace Vorax.Enemies.Lasers;

/// <summary>A phase of a laser enemy. Each enemy keeps its own and uses them again.</summary>
public abstract class BaseLaserEnemyState : BaseAIState
{
    private static readonly int Open = Animator.Hash("Open");

    private readonly List<Animator> animators = [];

    protected BaseLaserEnemyState(LaserEnemy owner) : base(owner)
    {
        this.owner = owner;
        owner.Object.GetAllInChildren(animators, includeInactive: true);
        animators.RemoveAll(animator => animator.Object == owner.attackAnimator?.Object);
    }

    protected new LaserEnemy owner { get; }

    protected void SetOpen(bool isOpen)
    {
        foreach (var animator in animators)
            animator.SetBool(Open, isOpen);
    }
}
