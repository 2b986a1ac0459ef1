/*
 * Drives the tentacle's arm target along a straight line that Enter fixes through the predicted
 * place of the prey. Execute moves the target along it by the owner's curve over strikeDuration,
 * and blends the bones toward their rest pose the less the arm is stretched.
 */
namespace Vorax.Toolbox;

/// <summary>Lashes out at where its target will be.</summary>
public sealed class ArmStrike(TentacleMovementController owner, Action? onComplete) : BaseArmMovement(owner)
{
    private const float Reach = 250;

    private Vector3 start;
    private Vector3 strikePoint;
    private float startTime;

    public override void Enter()
    {
        if (target is null)
            tentacle?.UpdateTarget();
        if (owner.aimIK is { } turn)
            turn.Target = target;
        startTime = time;
        start = armTarget?.Position ?? owner.Position;
        var prey = targetEntity?.GetPredictedPosition(owner.strikeLeadTime) ?? start;
        // Prey gives only the direction: at 50 away the strike point still lies 250 out on the
        // same line.
        strikePoint = start + Maths.NormalizeSafely(prey - start) * Reach;
    }

    public override void Execute()
    {
        base.Execute();
        EaseWeights(main: 1, aim: 0);
        if (target is null || armTarget is null || armTargetHome is null)
            return;
        float progress = (time - startTime) / owner.strikeDuration;
        float stretched = owner.strikeCurve.Evaluate(progress);
        armTarget.Position = start + (strikePoint - start) * stretched;
        // With a weight of 0.5, a stretch of 0.2 gives 0.4 and a full stretch gives 0, so the rest
        // pose lets go as the arm reaches out.
        float share = InThisFrame(Math.Clamp((1 - stretched) * owner.restPoseWeight, 0, 1));
        for (int i = 0; i < owner.boneTransforms.Length; i++)
            owner.boneTransforms[i].LocalRotation = Maths.Slerp(owner.boneTransforms[i].LocalRotation, owner.boneRestRotations[i], share);
        if (progress >= 1)
            onComplete?.Invoke();
    }

    /// <summary>
    /// Tells the listener also when the strike is cut short before its progress reaches 1.
    /// </summary>
    public override void Exit() => onComplete?.Invoke();
}
