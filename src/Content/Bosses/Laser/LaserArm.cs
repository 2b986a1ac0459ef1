namespace Vorax.Content.Bosses;

/// <summary>
/// An arm of two bones that bend in one plane, with a head that always looks ahead. It waves a little; shot off, it folds away behind
/// the body.
/// </summary>
internal sealed class LaserArm : Component
{
    private const float UpperOut = -22;
    private const float UpperFolded = -99;
    private const float LowerOut = 64;
    private const float LowerFolded = 6;
    private const float WaveDegrees = 5;
    private const float WaveSpeed = 1.7f;

    /// <summary>Between two neighbours, in radians.</summary>
    private const float WaveOffset = 1.9f;

    /// <summary>Share of its way in or out that is left after a second.</summary>
    private const float FoldLeft = 0.01f;
    private const float ClawsClosed = 0.62f;
    private const float ClawsOpen = 1.35f;

    private LaserBoss boss = null!;
    private float fold;
    private bool isStretching;

    public GameObject Upper = null!;
    public GameObject Lower = null!;
    public GameObject Head = null!;

    /// <summary>What is gone once it is shot off.</summary>
    public GameObject Bud = null!;
    public GameObject Claws = null!;
    public int Number;

    /// <summary>Stretched out, or folding away.</summary>
    public bool IsOut = true;

    /// <summary>Of its claws, 0 to 1.</summary>
    public float Gape;

    private bool IsArriving => boss.lifeCycleState == PlayerEntity.LifeCycleState.Activating;

    protected override void OnCreate() => boss = Object.GetInParents<LaserBoss>(includeInactive: true)!;

    // It comes through its gate as a bud.
    protected override void OnEnable() => (IsOut, isStretching, fold) = (true, false, 1);

    protected override void OnFrame()
    {
        FollowOrders(IsOut && !IsArriving);
        fold = Maths.Ease(fold, isStretching ? 0 : 1, FoldLeft, Clock.DeltaTime);
        float time = boss.swayTime * WaveSpeed + Number * WaveOffset;
        float upper = Maths.Lerp(UpperOut, UpperFolded, fold) + WaveDegrees * MathF.Sin(time);
        float lower = Maths.Lerp(LowerOut, LowerFolded, fold) + WaveDegrees * MathF.Sin(time * 1.3f);
        Upper.LocalRotation = Maths.Euler(0, 0, upper);
        Lower.LocalRotation = Maths.Euler(0, 0, lower);
        // The body of the head would keep the place that it had while the boss still grew.
        Head.SetLocalPose(new Vector3(0, -LaserForms.LowerArm, 0), Maths.Euler(0, 0, -upper - lower));
        Bud.LocalScale = new Vector3(1 - 0.7f * fold);
        float width = Maths.Lerp(ClawsClosed, ClawsOpen, Gape);
        Claws.LocalScale = new Vector3(1, width, width);
    }

    private void FollowOrders(bool isWanted)
    {
        if (isWanted == isStretching)
            return;
        // It grows fast: a frame later it would be metres behind. A client may hear of the order before he shows the moment, or after.
        if (isWanted && !boss.IsDecidedHere)
        {
            float age = (float)boss.shownAge;
            if (age <= 0)
                return;
            fold = MathF.Pow(FoldLeft, age - Clock.DeltaTime);
        }
        isStretching = isWanted;
    }
}
