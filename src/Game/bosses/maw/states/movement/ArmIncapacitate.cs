namespace Vorax.Bosses;

/// <summary>Sinks into the ground and stays there.</summary>
/// <param name="owner">Who goes down.</param>
/// <param name="startingPosition">Share of the way that lies behind it: 1 is down already.</param>
public sealed class ArmIncapacitate(TentacleMovementController owner, float startingPosition) : BaseArmMovement(owner)
{
    private const float BoneShare = 0.15f;

    private float startTime;

    public override void Enter() => startTime = time - owner.spawnAnimationDuration * startingPosition;

    public override void Execute()
    {
        base.Execute();
        LetBonesGo();
        float left = Math.Clamp(owner.deathRegenSpeedCurve.Evaluate(1 - (time - startTime) / owner.spawnAnimationDuration), 0, 1);
        var bones = owner.boneTransforms;
        float share = InThisFrame(BoneShare);
        for (int i = 0; i < bones.Length; i++)
            bones[i].LocalRotation = Maths.Slerp(bones[i].LocalRotation, GetTransitionRotationAtTime(left + (float)i / bones.Length - 1), share);
        if (bones.Length == 0)
            return;
        // One that was shot down while it grew has less far to go.
        var place = GetTransitionPositionAtTime(left - 1);
        if (place.Y < bones[0].LocalPosition.Y)
            bones[0].LocalPosition = place;
    }
}
