namespace Vorax.Enemies;

/// <summary>Homes in on the target until it is too far away, or there is none or another; then its owner circles again.</summary>
public class MissileChaseState(EnemyAI owner, Action giveUp) : BaseAIState(owner)
{
    private const float FollowRange = 5;
    private const float GiveUpRange = 90;

    private PlayerEntity? hunted;

    public override void Enter()
    {
        hunted = target;
        movementController?.FollowTarget(hunted?.Object, FollowRange);
    }

    public override void Execute()
    {
        // Whoever has fallen comes back elsewhere, and nobody should wait for him there.
        if (target is not { } prey || prey != hunted || Vector3.Distance(owner.Position, prey.Position) > GiveUpRange)
            giveUp();
        else
            Attack(prey);
    }

    protected virtual void Attack(PlayerEntity prey) { }
}
