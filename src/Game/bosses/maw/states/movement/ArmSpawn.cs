namespace Vorax.Bosses;

/// <summary>Rises out of the ground, straight at first; then its form at rest runs along it from the tip.</summary>
/// <param name="owner">Who grows.</param>
/// <param name="onComplete">Called in each frame once it is grown: it sends the tentacle on.</param>
public sealed class ArmSpawn(TentacleMovementController owner, Action? onComplete) : BaseArmMovement(owner)
{
    private float startTime;

    public override void Enter() => startTime = time;

    public override void Execute()
    {
        base.Execute();
        LetBonesGo();
        owner.growth = Math.Clamp((time - startTime) / owner.spawnAnimationDuration, 0, 1);
        float grown = Math.Clamp(owner.deathRegenSpeedCurve.Evaluate(owner.growth), 0, 1);
        var bones = owner.boneTransforms;
        for (int i = 0; i < bones.Length; i++)
            bones[i].LocalRotation = GetTransitionRotationAtTime(grown + (float)i / bones.Length - 1);
        if (bones.Length > 0)
            bones[0].LocalPosition = GetTransitionPositionAtTime(grown - 1);
        if (grown >= 1)
            onComplete?.Invoke();
    }
}
