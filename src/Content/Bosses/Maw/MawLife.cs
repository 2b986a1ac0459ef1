namespace Vorax.Content.Bosses;

/// <summary>
/// The mouth of the maw. Its jaws chew, part before it breathes in and gape when one can get in. Its eyes follow the player, and
/// close for good one after the other as its brain is wounded.
/// </summary>
internal sealed class MawLife : Component
{
    private const float Shut = 71;
    private const float Chewing = 47;
    private const float Breathing = 12;
    private const float Gaping = -24;
    private const float ChewDegrees = 9;
    private const float ChewSpeed = 1.4f;

    /// <summary>Below the lava, before it comes up.</summary>
    private const float Depth = -95;
    private const float ShoreShrinks = 1.6f;
    private const float ComesUpAfter = 1.2f;

    /// <summary>Seconds for which it stands open behind whom it has spat out.</summary>
    private const float SpitTime = 2.5f;

    /// <summary>Share of a change that is left after a second.</summary>
    private const float Left = 0.06f;
    private const float DepthLeft = 0.25f;
    private const float LidLeft = 0.02f;
    private const float LidOpen = 62;

    private MawBoss boss = null!;
    private float angle = Shut;
    private double spitUntil;
    private double since;

    public readonly List<GameObject> Jaws = [];
    public readonly List<(GameObject Ball, GameObject Upper, GameObject Lower)> Eyes = [];

    /// <summary>All that comes up out of the lava.</summary>
    public GameObject Mouth = null!;

    /// <summary>Where it stands in the lake.</summary>
    public GameObject Shore = null!;

    /// <summary>Throws back whoever drops on its closed jaws.</summary>
    public GameObject Lid = null!;

    private bool IsOpen => boss.portalZonePortal is not null || boss.isPlayerInPortalZone || Clock.Time < spitUntil;

    protected override void OnCreate()
    {
        boss = Get<MawBoss>()!;
        boss.onInitialize.Add(Begin);
        boss.onMawBossZoneExit.Add(() => spitUntil = Clock.Time + SpitTime);
    }

    private void Begin()
    {
        (since, spitUntil, angle) = (Clock.Time, 0, Shut);
        Mouth.LocalPosition = new Vector3(0, BossFrame.isRetry ? 0 : Depth, 0);
        FitShore();
    }

    protected override void OnLateFrame()
    {
        if (boss.lifeCycleState == PlayerEntity.LifeCycleState.Deactivating)
            Mouth.LocalPosition = Maths.Ease(Mouth.LocalPosition, new Vector3(0, Depth, 0), DepthLeft, Clock.DeltaTime);
        else if (Clock.Time - since > ComesUpAfter)
            Mouth.LocalPosition = Maths.Ease(Mouth.LocalPosition, Vector3.Zero, DepthLeft, Clock.DeltaTime);
        FitShore();
        MoveJaws();
        for (int i = 0; i < Eyes.Count; i++)
            MoveEye(i);
    }

    private void FitShore() => Shore.LocalScale = new Vector3(Math.Max(0, 1 - Mouth.LocalPosition.Y / Depth * ShoreShrinks));

    private void MoveJaws()
    {
        float time = (float)Clock.Time;
        float goal = IsOpen ? Gaping : boss.currentAttack is VacuumAttackState ? Breathing : Chewing;
        angle = Maths.Ease(angle, goal, Left, Clock.DeltaTime);
        for (int i = 0; i < Jaws.Count; i++)
            Jaws[i].LocalRotation = Maths.Euler(angle + ChewDegrees * MathF.Sin(time * ChewSpeed + i * 1.8f), 0, 0);
        Lid.SetActive(!IsOpen && goal == Chewing);
    }

    private void MoveEye(int number)
    {
        var (ball, upper, lower) = Eyes[number];
        bool sees = number < MathF.Ceiling((boss.brain?.normalizedHealth ?? 1) * Eyes.Count);
        float blink = MathF.Sin((float)Clock.Time * 0.7f + number * 2.3f) > 0.985f ? 0 : 1;
        var lid = Maths.Euler(sees ? -LidOpen * blink : 0, 0, 0);
        upper.LocalRotation = Maths.Ease(upper.LocalRotation, lid, LidLeft, Clock.DeltaTime);
        lower.LocalRotation = Maths.Ease(lower.LocalRotation, Quaternion.Inverse(lid) * Maths.Euler(0, 0, 180), LidLeft, Clock.DeltaTime);
        if (boss.target.OrNone() is { } prey)
            ball.Rotation = Maths.Ease(ball.Rotation, Maths.LookRotation(prey.Position - ball.Position), LidLeft, Clock.DeltaTime);
    }
}
