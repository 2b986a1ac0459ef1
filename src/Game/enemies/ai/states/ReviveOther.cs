using Vorax.Enemies.General;
using Vorax.Flight;

namespace Vorax.Enemies.Reviver;

/// <summary>Flies to a dead enemy and brings it back with a beam.</summary>
public sealed class ReviveOther(EnemyAI owner, IRevivable enemyToRevive, GameObject? reviveBeamTransform, Action revivingOtherCallback)
    : BaseAIState(owner)
{
    private const float reviveRange = 8;
    private const float BeamLength = 10;
    private const float ShortestRevive = 0.01f;

    private bool inRangeToRevive;
    private bool reviveComplete;
    private float reviveAmount;

    private PlayerEntity Dead => enemyToRevive.playerEntity;

    public override void Enter()
    {
        enemyToRevive.isGettingRevived = true;
        Dead.OnDespawn += Dead_OnDespawn;
        Approach();
    }

    public override void Execute()
    {
        if (reviveComplete)
            return;
        if (!Dead.Exists() || Dead.isAlive)
            Complete();
        else if (inRangeToRevive)
            Channel();
        else if (movementController is { movementState: MovementStates.Idle })
            Approach();
    }

    public override void Exit()
    {
        enemyToRevive.isGettingRevived = false;
        (enemyToRevive as ZombieGrunt)?.CancelRevive();
        Dead.OnDespawn -= Dead_OnDespawn;
        reviveBeamTransform?.SetActive(false);
    }

    private void Approach() =>
        movementController?.MoveToPosition(Dead.Position, new PositionInRangeCallback(reviveRange, Arrive));

    private void Arrive()
    {
        movementController?.Idle();
        (enemyToRevive as ZombieGrunt)?.BeginRevive();
        reviveBeamTransform?.SetActive(true);
        inRangeToRevive = true;
    }

    private void Channel()
    {
        reviveAmount += owner.Clock.DeltaTime / Math.Max(enemyToRevive.reviveDuration, ShortestRevive);
        AimBeam();
        if (reviveAmount < 1)
            return;
        enemyToRevive.Revive();
        Complete();
    }

    private void AimBeam()
    {
        if (reviveBeamTransform is null)
            return;
        var way = Dead.Position - reviveBeamTransform.Position;
        reviveBeamTransform.Forward = way;
        reviveBeamTransform.LocalScale = new Vector3(1, 1, way.Length() / BeamLength);
    }

    private void Complete()
    {
        reviveComplete = true;
        enemyToRevive.isGettingRevived = false;
        reviveBeamTransform?.SetActive(false);
        revivingOtherCallback();
    }

    private void Dead_OnDespawn(PlayerEntity entity)
    {
        if (!reviveComplete)
            Complete();
    }
}
