namespace Vorax.Enemies.General;

/// <summary>Stays where it fell until somebody revives it or takes it away.</summary>
public sealed class Dead(EnemyAI owner) : Idle(owner)
{
    private static readonly int IsActive = Animator.Hash("isActive");

    public override void Enter()
    {
        animator?.SetBool(IsActive, false);
        base.Enter();
    }
}
