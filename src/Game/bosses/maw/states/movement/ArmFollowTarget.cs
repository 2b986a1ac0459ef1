namespace Vorax.Bosses;

/// <summary>Reaches for its target, yet never all the way, and looks where that will be.</summary>
public sealed class ArmFollowTarget(TentacleMovementController owner, float leadTime) : BaseArmMovement(owner)
{
    public override void Execute()
    {
        base.Execute();
        bool isReady = target is not null && armTarget is not null && armTargetHome is not null;
        EaseWeights(main: 1, aim: isReady ? 1 : owner.aimIK?.Weight ?? 0);
        if (!isReady)
            return;
        AimAt(targetEntity!.GetPredictedPosition(leadTime));
        var way = Maths.NormalizeSafely(target!.Position - armTargetHome!.Position);
        armTarget!.Position = Damp(armTarget.Position, target.Position - way * owner.followRange, Lambda, deltaTime);
        Sway();
    }
}
