namespace Vorax.Bosses;

/// <summary>
/// Moves a tentacle of the maw: its tip reaches for a point, its end turns towards another one, and between them it sways. To grow and
/// to go down its bones are moved by hand.
/// </summary>
public sealed class TentacleMovementController : Component, IPoolable
{
    public enum TentaclePosition
    {
        FlamethrowerMid = 0,
        FlamethrowerHigh = 1,
        Missile = 2,
    }

    public MawBossTentacle? mawBossTentacle;

    /// <summary>Bends all bones so that the tip comes to <see cref="armTarget"/>.</summary>
    public ReachSolver? mainIK;

    /// <summary>Turns the end of the chain towards a point.</summary>
    public AimSolver? aimIK;

    /// <summary>Where the arm target is at rest.</summary>
    public GameObject? armTargetHome;
    public GameObject? armTarget;

    /// <summary>From the root to the tip.</summary>
    public GameObject[] boneTransforms = [];
    public GameObject? clawTransform;

    /// <summary>Metres that the tip stays away from whom it follows.</summary>
    public float followRange = 100;

    /// <summary>Share of the way to its swaying rest that a bone goes in a step.</summary>
    public float restPoseWeight = 0.025f;

    /// <summary>Degrees.</summary>
    public float restSwayAmp = 8;
    public float restSwayFreqPos = 4;
    public float restSwayFreqTime = 0.75f;

    /// <summary>Metres.</summary>
    public float restBobAmp = 10;
    public float restBobFreq = 1;

    public Curve strikeCurve = Curve.Linear(0, 0, 1, 1);
    public float strikeLeadTime = 0.5f;
    public float strikeDuration = 3;

    /// <summary>How far it has grown, from 0 at time 0 to 1 at time 1.</summary>
    public Curve deathRegenSpeedCurve = Curve.Linear(0, 0, 1, 1);
    public float spawnAnimationDuration = 1.5f;
    public float segmentLength = 20;

    private readonly StateMachine stateMachine = new();

    public float tentacleLength => segmentLength * boneTransforms.Length;

    /// <summary>Share of the time that it takes to grow: 0 it is down, 1 it stands.</summary>
    internal float growth { get; set; }

    internal Vector3[] boneRestPositions { get; private set; } = [];

    internal Quaternion[] boneRestRotations { get; private set; } = [];

    protected override void OnCreate()
    {
        boneRestPositions = [.. boneTransforms.Select(static bone => bone.LocalPosition)];
        boneRestRotations = [.. boneTransforms.Select(static bone => bone.LocalRotation)];
    }

    protected override void OnFrame() => stateMachine.Update();

    // It must not be seen before it has grown.
    public void Initialize()
    {
        ResumeMovement();
        growth = 0;
        Incapacitate();
        stateMachine.Update();
        mainIK?.Solve();
        Get<ArmSweep>()?.Begin();
    }

    public void Cleanup() { }

    public void Unload() { }

    /// <summary>Freezes it in its pose.</summary>
    public void PauseMovement()
    {
        if (mainIK is { Enabled: true })
            Get<ArmSweep>()?.Stop();
        SetMoving(false);
    }

    public void ResumeMovement() => SetMoving(true);

    /// <summary>Moves in a way of one's own.</summary>
    public void Begin(BaseArmMovement movement) => stateMachine.ChangeState(movement);

    public void Idle() => Begin(new ArmIdle(this));

    public void FollowTarget(float leadTime) => Begin(new ArmFollowTarget(this, leadTime));

    public void MoveToPosition(Action? onComplete, TentaclePosition position) =>
        Begin(new ArmMoveToPosition(this, onComplete, position));

    public void Spawn(Action? onComplete) => Begin(new ArmSpawn(this, onComplete));

    /// <summary>Grown at once, for whoever comes when it has been up for long.</summary>
    internal void StandUp()
    {
        for (int i = 0; i < boneTransforms.Length; i++)
            boneTransforms[i].SetLocalPose(boneRestPositions[i], boneRestRotations[i]);
        growth = 1;
    }

    public void Incapacitate() => Begin(new ArmIncapacitate(this));

    private void SetMoving(bool isMoving)
    {
        stateMachine.state = isMoving ? StateMachine.MachineStates.Active : StateMachine.MachineStates.Paused;
        if (mainIK is not null)
            mainIK.Enabled = isMoving;
        if (aimIK is not null)
            aimIK.Enabled = isMoving;
    }
}
