namespace Vorax.Bosses;

/// <summary>Sinks into the ground from where it is, and stays there.</summary>
public sealed class ArmIncapacitate(TentacleMovementController owner) : BaseArmMovement(owner)
{
    private const float BoneShare = 0.15f;

    private float startTime;

    public override void Enter() => startTime = time - owner.spawnAnimationDuration * (1 - owner.growth);

    public override void Execute()
    {
        base.Execute();
        LetBonesGo();
        float left = Math.Clamp(owner.deathRegenSpeedCurve.Evaluate(1 - (time - startTime) / owner.spawnAnimationDuration), 0, 1);
        var bones = owner.boneTransforms;
        float share = InThisFrame(BoneShare);
        for (int i = 0; i < bones.Length; i++)
            bones[i].LocalRotation = Maths.Slerp(bones[i].LocalRotation, GetTransitionRotationAtTime(left + (float)i / bones.Length - 1), share);
        if (bones.Length > 0)
            bones[0].LocalPosition = GetTransitionPositionAtTime(left - 1);
    }
}
