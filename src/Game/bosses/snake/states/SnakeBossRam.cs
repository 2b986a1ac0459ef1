namespace Vorax.Bosses;

/// <summary>Shoots through the arena behind a shield.</summary>
public sealed class SnakeBossRam(SnakeBoss owner, PlayerEntity playerTarget) : BaseSnakeBossState(owner)
{
    private const float Duration = 2.5f;

    private EnemyShield? shield;

    public override void Enter()
    {
        base.Enter();
        snakeMovementController.Ram(playerTarget);
        if (SimplePool.Spawn(owner.ramShield, owner.Object) is not { } made)
            return;
        made.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        made.LocalScale = owner.ramShield!.Specimen.LocalScale;
        shield = made.Get<EnemyShield>();
        if (shield is null)
            return;
        shield.shieldForwardTarget = owner.ramShieldForwardTarget;
        // Others see and hit only what it carries as its own.
        if (owner.World.Network is not null)
            owner.activeShield = shield;
    }

    public override void Execute()
    {
        base.Execute();
        if (stateTime > Duration || owner.isLeavingRoom)
            owner.Follow();
    }

    public override void Exit()
    {
        if (shield is { lifeCycleState: PlayerEntity.LifeCycleState.Active } whole && whole.Object.Parent == owner.Object)
            whole.Kill(owner, DamageTypes.Other);
        shield = null;
    }
}
