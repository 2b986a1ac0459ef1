namespace Vorax.Bosses;

/// <summary>How a tentacle of the maw moves.</summary>
public abstract class BaseArmMovement(TentacleMovementController owner) : IState
{
    /// <summary>Of every way that something eases: the larger, the faster.</summary>
    protected const float Lambda = 2.5f;

    /// <summary>What is told as a share for each step was tuned at so many steps a second.</summary>
    private const float StepsPerSecond = 72;

    private const float ClawLambda = 4;

    /// <summary>With less the claw is left to the chain.</summary>
    private const float AimingWeight = 0.25f;

    protected readonly TentacleMovementController owner = owner;

    protected MawBossTentacle? tentacle => owner.mawBossTentacle;

    protected PlayerEntity? targetEntity => tentacle?.target.OrNone();

    protected GameObject? target => targetEntity?.Object;

    protected GameObject? armTarget => owner.armTarget;

    protected GameObject? armTargetHome => owner.armTargetHome;

    protected float deltaTime => owner.Clock.DeltaTime;

    protected float time => (float)owner.Clock.Time;

    /// <summary>Where many look at it all see it sway alike.</summary>
    protected float swayTime => tentacle?.swayTime ?? time;

    public virtual void Enter() { }

    public virtual void Execute()
    {
        if (target is null)
            tentacle?.UpdateTarget();
        if (owner.aimIK is { Weight: < AimingWeight } && owner.clawTransform is { } claw && owner.boneTransforms.Length > 0)
            claw.LocalRotation = Damp(claw.LocalRotation, owner.boneTransforms[^1].LocalRotation, ClawLambda, deltaTime);
    }

    public virtual void Exit() { }

    protected static float Damp(float a, float b, float lambda, float dt) => Maths.Lerp(a, b, ShareOf(lambda, dt));

    protected static Vector3 Damp(Vector3 a, Vector3 b, float lambda, float dt) => Maths.Lerp(a, b, ShareOf(lambda, dt));

    protected static Quaternion Damp(Quaternion a, Quaternion b, float lambda, float dt) => Maths.Slerp(a, b, ShareOf(lambda, dt));

    private static float ShareOf(float lambda, float dt) => 1 - MathF.Exp(-lambda * dt);

    /// <summary>The share of this frame, given that of a step.</summary>
    protected float InThisFrame(float shareOfStep) => 1 - MathF.Pow(1 - shareOfStep, deltaTime * StepsPerSecond);

    protected void EaseWeights(float main, float aim)
    {
        if (owner.mainIK is { } reach)
            reach.Weight = Damp(reach.Weight, main, Lambda, deltaTime);
        if (owner.aimIK is { } turn)
            turn.Weight = Damp(turn.Weight, aim, Lambda, deltaTime);
    }

    protected void LetBonesGo()
    {
        if (owner.mainIK is { } reach)
            reach.Weight = 0;
        if (owner.aimIK is { } turn)
            turn.Weight = 0;
    }

    protected void AimAt(Vector3 point)
    {
        if (owner.aimIK is { } turn)
            turn.Point = point;
    }

    /// <summary>A wave runs up the chain.</summary>
    protected void Sway()
    {
        int count = owner.boneTransforms.Length;
        float share = InThisFrame(owner.restPoseWeight);
        for (int i = 0; i < count; i++)
        {
            float angle = MathF.Sin(swayTime * owner.restSwayFreqTime + owner.restSwayFreqPos * i / count) * owner.restSwayAmp;
            var bone = owner.boneTransforms[i];
            bone.LocalRotation = Maths.Slerp(bone.LocalRotation, owner.boneRestRotations[i] * Maths.Euler(0, 0, angle), share);
        }
    }

    /// <summary>Where the root is while it grows: -1 is a whole tentacle's length down, 0 at rest.</summary>
    protected Vector3 GetTransitionPositionAtTime(float t)
    {
        if (t < 0)
            return new Vector3(0, owner.tentacleLength * (Math.Clamp(t + 1, 0, 1) - 1), 0);
        var (before, after, _) = BonesAt(t);
        return Maths.Lerp(owner.boneRestPositions[before], owner.boneRestPositions[after], t);
    }

    /// <summary>How a bone turns that has come so far along the chain; below it all are straight.</summary>
    protected Quaternion GetTransitionRotationAtTime(float t)
    {
        if (t < 0)
            return Quaternion.Identity;
        var (before, after, between) = BonesAt(t);
        return Maths.Slerp(owner.boneRestRotations[before], owner.boneRestRotations[after], between);
    }

    private (int Before, int After, float Between) BonesAt(float t)
    {
        int last = owner.boneTransforms.Length - 1;
        float place = t * owner.boneTransforms.Length;
        int before = (int)MathF.Floor(place);
        return (Math.Min(before, last), Math.Min((int)MathF.Ceiling(place), last), place - before);
    }
}
