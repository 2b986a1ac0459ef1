namespace Vorax.Bosses;

/// <summary>Sways about its rest.</summary>
public sealed class ArmIdle(TentacleMovementController owner) : BaseArmMovement(owner)
{
    public override void Execute()
    {
        base.Execute();
        bool isReady = target is not null && armTarget is not null && armTargetHome is not null;
        EaseWeights(main: 1, aim: isReady ? 0 : owner.aimIK?.Weight ?? 0);
        if (!isReady)
            return;
        var bob = Vector3.UnitY * (MathF.Sin(swayTime * owner.restBobFreq) * owner.restBobAmp);
        armTarget!.Position = Damp(armTarget.Position, armTargetHome!.Position + bob, Lambda, deltaTime);
        Sway();
    }
}
