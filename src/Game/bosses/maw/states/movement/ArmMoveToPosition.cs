using static Vorax.Bosses.TentacleMovementController;

namespace Vorax.Bosses;

/// <summary>Takes up one of its positions within a second, and holds it.</summary>
public sealed class ArmMoveToPosition : BaseArmMovement
{
    private const float Duration = 1;

    private readonly Action? onComplete;
    private readonly Vector3 goal;
    private readonly Vector3 aim;
    private Vector3 start;
    private float startTime;

    /// <param name="owner">Who moves.</param>
    /// <param name="onComplete">Called in each frame from its arrival on, and when it is sent elsewhere.</param>
    /// <param name="position">In the tentacle's own space.</param>
    public ArmMoveToPosition(TentacleMovementController owner, Action? onComplete, TentaclePosition position) : base(owner)
    {
        this.onComplete = onComplete;
        (goal, aim) = position switch
        {
            TentaclePosition.FlamethrowerMid => (new Vector3(0, 110, 0), new Vector3(0, 110, 150)),
            TentaclePosition.FlamethrowerHigh => (new Vector3(0, 160, 0), new Vector3(0, 210, 150)),
            TentaclePosition.Missile => (new Vector3(0, 125, 0), new Vector3(0, 210, 0)),
            _ => throw new ArgumentOutOfRangeException(nameof(position), position, null),
        };
    }

    public override void Enter()
    {
        start = armTarget?.Position ?? Vector3.Zero;
        startTime = time;
        if (owner.aimIK is { } turn)
            turn.Target = null;
    }

    public override void Execute()
    {
        base.Execute();
        EaseWeights(main: 1, aim: 1);
        float share = Math.Clamp((time - startTime) / Duration, 0, 1);
        if (armTarget is { } reached)
            reached.Position = Maths.Lerp(start, owner.Object.TransformPoint(goal), share);
        AimAt(owner.Object.TransformPoint(aim));
        if (share >= 1)
            onComplete?.Invoke();
    }

    public override void Exit() => onComplete?.Invoke();
}
