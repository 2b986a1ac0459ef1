namespace Vorax.Bosses;

// The ring of arms around the eye.
public sealed partial class LaserBoss
{
    private const int LimbsShielded = 8;

    /// <summary>Degrees a second, gained in each second.</summary>
    private const float SpinAcceleration = 216;

    /// <summary>Carries the arms and turns about its own X axis.</summary>
    public GameObject? spinBone;

    private Routine? chargingLimbs;
    private float spinGoal;

    /// <summary>How the ring turns since its last order. Others see its arms where they are by it.</summary>
    public RingMotion ringMotion { get; set; }

    public List<LaserBossLimb> limbs { get; } = [];

    public int remainingLimbs { get; set; }

    /// <summary>Degrees.</summary>
    public float spinAngle { get; set; }

    /// <summary>Degrees a second; clockwise is positive.</summary>
    public float spinSpeed { get; private set; }

    /// <summary>A ring that turns faster already keeps its speed.</summary>
    public void StartSpinning(bool clockwise, float maxSpeed) => SpinTo(clockwise ? maxSpeed : -maxSpeed);

    public void StopSpinning() => SpinTo(0);

    private void SpinTo(float goal)
    {
        spinGoal = goal;
        // It is turned in steps, whose speed is that of their end.
        double start = TimeManager.moment - Clock.DeltaTime / 2;
        ringMotion = new RingMotion(start, spinAngle, spinSpeed, goal == 0 || MathF.Abs(spinSpeed) <= MathF.Abs(goal) ? goal : spinSpeed);
    }

    private void Spin()
    {
        if (!IsDecidedHere)
        {
            spinAngle = ringMotion.AngleAt(shownMoment, SpinAcceleration);
            return;
        }
        if (spinGoal == 0 || MathF.Abs(spinSpeed) <= MathF.Abs(spinGoal))
            spinSpeed = Maths.MoveTowards(spinSpeed, spinGoal, SpinAcceleration * Clock.DeltaTime);
        spinAngle = Maths.Repeat(spinAngle + spinSpeed * TimeManager.deltaTime, 360);
    }

    private void TurnRing()
    {
        if (spinBone is not null)
            spinBone.LocalRotation = Maths.Euler(spinAngle, 0, 0);
    }

    private void TakeLimbs()
    {
        remainingLimbs = limbs.Count;
        foreach (var limb in limbs)
        {
            limb.Reset();
            limb.onDeath.Remove(Limb_OnDeath);
            limb.onDeath.Add(Limb_OnDeath);
            limb.onDeathShown.RemoveAll(ShowLostLimb);
            if (!IsDecidedHere)
                limb.onDeathShown.Add(ShowLostLimb);
        }
    }

    private void Limb_OnDeath()
    {
        if (remainingLimbs == 0 || !isAlive)
            return;
        remainingLimbs--;
        ShowLostLimb();
        BossHealthBarHUD.Instance?.DestroyWeakpoint();
        if (remainingLimbs == 0)
            MegaLaser();
    }

    private void ShowLostLimb()
    {
        rendererColorManager?.FlashDamage();
        if (laserBossState is LaserBossStates.MoveThenMegaLaser or LaserBossStates.MegaLaser)
            return;
        SetEyeTwitch(active: true, TwitchOfPain);
        animator?.SetTrigger(Flinch);
    }

    /// <summary>Burns with all of them, one after the other.</summary>
    /// <param name="delay">Seconds between two.</param>
    /// <param name="endless">Until they are stopped.</param>
    /// <param name="attack">How the beams move.</param>
    /// <param name="repeatTime">Seconds of each swing of an endless beam; 0 leaves it where it is.</param>
    public void ChargeLimbs(float delay, bool endless, LaserBossLimbAttack attack, float repeatTime)
    {
        StopRoutine(chargingLimbs);
        chargingLimbs = StartRoutine(DelayedChargeLimb(delay, endless, attack, repeatTime));
    }

    private IEnumerator<Wait> DelayedChargeLimb(float delay, bool endless, LaserBossLimbAttack attack, float repeatTime)
    {
        foreach (var limb in limbs)
        {
            if (!limb.Enabled || !limb.isAlive)
                continue;
            yield return Wait.Seconds(delay);
            limb.FireLaser(endless, attack, repeatTime);
        }
    }

    /// <summary>All arms grow again.</summary>
    public void ResetLimbs()
    {
        animator?.SetTrigger(ExtractArms);
        remainingLimbs = limbs.Count;
        foreach (var limb in limbs)
            limb.Reset();
        BossHealthBarHUD.Instance?.ResetWeakpoints();
        StopLimbs();
    }

    public void StopLimbs()
    {
        StopRoutine(chargingLimbs);
        foreach (var limb in limbs)
        {
            if (limb.Enabled)
                limb.EndLaser();
        }
    }

    /// <summary>Without harm they wait behind shields.</summary>
    public void SetLimbsVulnerable(bool value)
    {
        foreach (var limb in limbs)
        {
            limb.invulnerable = !value;
            limb.canBeBlinkedTo = value;
            if (!limb.isAlive)
                continue;
            if (!value)
                AddShield(limb);
            else
                Uncover(limb);
        }
    }

    private void AddShield(LaserBossLimb limb)
    {
        if (limbShieldPrefab is not null && !limb.activeShield.Exists())
            limb.CreateShield(limbShieldPrefab);
    }

    private void Uncover(LaserBossLimb limb)
    {
        limb.activeShield.OrNone()?.Kill(this, DamageTypes.Other);
        limb.IndicateWeakPoint();
    }
}
