namespace Vorax.Bosses;

/// <summary>
/// An arm of the laser boss, with a beam at its end. It aims for a while, burns, and swings its neck meanwhile. Shot off, it waits
/// until the boss grows it again.
/// </summary>
public sealed partial class LaserBossLimb : EnemyAI, IBreakablePart
{
    private const float chargeDuration = 2;
    private const float fireDuration = 3;
    private const float inwardRotation = 7;
    private const float outwardRotation = -15;
    private const float sideRotation = 40;

    /// <summary>A cone that opens and closes never closes all the way.</summary>
    private const float NearlyInward = -5;
    private const float TimeToRest = 1;

    private const int HealthEasyMode = 2;
    private const int HealthDefault = 3;
    private const int HealthHardMode = 6;

    private static readonly int Restart = Animator.Hash("Restart");

    /// <summary>Names the animation that draws this arm in.</summary>
    public string armLetter = "A";
    public Curve rotationCurve = Curve.EaseInOut(0, 0, 1, 1);
    public Template? lockedLaserPrefab;
    public Template? laserProjectilePrefab;
    public GameObject? laserTransform;

    /// <summary>Turns the beam: about Z towards the eye and away from it, about Y to the sides.</summary>
    public GameObject? neckBone;

    /// <summary>Shows that this is what has to be shot.</summary>
    public GameObject? vulnerableTargetHUD;
    public Animator? animator;

    private readonly AimedBeam beams;
    private Collider? limbCollider;
    private Animator? vulnerableTargetHUDAnimator;
    private Routine? fireCoroutine;
    private NeckTurn turnZ;
    private NeckTurn turnY;
    private Vector3 neckAngleVector;
    private float initialZAngle;
    private float initialYAngle;
    private int retract;

    public LaserBossLimb() => beams = new AimedBeam(this);

    public float neckAngleY => neckAngleVector.Y;

    public float neckAngleZ => neckAngleVector.Z;

    protected override void OnCreate()
    {
        base.OnCreate();
        limbCollider = Get<Collider>();
        vulnerableTargetHUDAnimator = vulnerableTargetHUD?.Get<Animator>();
        retract = Animator.Hash("Retract Arm " + armLetter);
        if (neckBone is null)
            return;
        neckAngleVector = Maths.ToEuler(neckBone.LocalRotation);
        (initialYAngle, initialZAngle) = (neckAngleVector.Y, neckAngleVector.Z);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        healthMax = difficulty.Choose(HealthEasyMode, HealthDefault, HealthHardMode);
        health = healthMax;
    }

    public override void Initialize()
    {
        base.Initialize();
        Reset();
    }

    public override void Cleanup()
    {
        StopFiring();
        base.Cleanup();
    }

    /// <summary>Grown again.</summary>
    public override void Reset()
    {
        base.Reset();
        Idle();
        if (limbCollider is not null)
            limbCollider.Enabled = true;
        (neckAngleVector.Y, neckAngleVector.Z) = (initialYAngle, initialZAngle);
        (turnY, turnZ) = (default, default);
    }

    protected override void OnLateFrame()
    {
        if (neckBone is not null)
        {
            turnZ.Advance(ref neckAngleVector.Z, rotationCurve);
            turnY.Advance(ref neckAngleVector.Y, rotationCurve);
            neckBone.LocalRotation = Maths.Euler(neckAngleVector);
        }
        beams.Follow(laserTransform ?? Object);
        base.OnLateFrame();
    }

    public void FireLaser(bool endless, LaserBossLimbAttack limbAttack, float repeatTime)
    {
        if (!isAlive)
            return;
        EndLaser();
        Next(StepOf(endless, limbAttack));
        fireCoroutine = StartRoutine(DoFire(endless, limbAttack, repeatTime));
    }

    public void EndLaser()
    {
        Next(0);
        beams.End();
        StopRoutine(fireCoroutine);
        TurnToRest();
    }

    public void RotateZ(float angle, float time)
    {
        if (isAlive)
            turnZ = new NeckTurn(neckAngleVector.Z, angle, time);
    }

    public void RotateY(float angle, float time)
    {
        if (isAlive)
            turnY = new NeckTurn(neckAngleVector.Y, angle, time);
    }

    public void IndicateWeakPoint() => vulnerableTargetHUDAnimator?.SetTrigger(Restart);

    private IEnumerator<Wait> DoFire(bool endless, LaserBossLimbAttack attack, float repeatTime)
    {
        beams.Aim(lockedLaserPrefab, laserTransform ?? Object);
        Prepare(attack);
        yield return Wait.Seconds(chargeDuration);
        beams.Burn(laserProjectilePrefab, laserTransform ?? Object);
        Sweep(attack, fireDuration);
        if (!endless)
        {
            yield return Wait.Seconds(fireDuration);
            beams.End();
            TurnToRest();
            yield break;
        }
        if (repeatTime <= 0)
            yield break;
        yield return Wait.Seconds(repeatTime);
        for (bool isBack = true; ; isBack = !isBack)
        {
            if (isBack)
                SweepBack(attack, repeatTime);
            else
                Sweep(attack, repeatTime);
            yield return Wait.Seconds(repeatTime);
        }
    }

    private void Prepare(LaserBossLimbAttack attack)
    {
        switch (attack)
        {
            case LaserBossLimbAttack.InwardOutward:
                RotateZ(initialZAngle + inwardRotation, chargeDuration);
                break;
            case LaserBossLimbAttack.LeftRight:
                RotateY(initialYAngle - sideRotation, chargeDuration);
                break;
            case LaserBossLimbAttack.Outward or LaserBossLimbAttack.OutwardInward:
                RotateZ(initialZAngle + outwardRotation, chargeDuration);
                break;
        }
    }

    private void Sweep(LaserBossLimbAttack attack, float seconds)
    {
        if (attack is LaserBossLimbAttack.InwardOutward or LaserBossLimbAttack.Frenzy)
            RotateZ(initialZAngle + outwardRotation, seconds);
        if (attack is LaserBossLimbAttack.LeftRight or LaserBossLimbAttack.Frenzy)
            RotateY(initialYAngle + sideRotation, seconds);
        if (attack == LaserBossLimbAttack.OutwardInward)
            RotateZ(initialZAngle + NearlyInward, seconds);
    }

    private void SweepBack(LaserBossLimbAttack attack, float seconds)
    {
        if (attack is LaserBossLimbAttack.InwardOutward or LaserBossLimbAttack.Frenzy)
            RotateZ(initialZAngle + inwardRotation, seconds);
        if (attack is LaserBossLimbAttack.LeftRight or LaserBossLimbAttack.Frenzy)
            RotateY(initialYAngle - sideRotation, seconds);
        if (attack == LaserBossLimbAttack.OutwardInward)
            RotateZ(initialZAngle + outwardRotation, seconds);
    }

    private void TurnToRest()
    {
        RotateZ(initialZAngle, TimeToRest);
        RotateY(initialYAngle, TimeToRest);
    }

    private void StopFiring()
    {
        beams.End();
        StopRoutine(fireCoroutine);
        (turnY, turnZ) = (default, default);
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (lifeCycleState != LifeCycleState.Active || !canBeKilled)
            return false;
        DrawIn();
        return base.Die(blow, earnPoints);
    }

    // Where it is decided it has drawn in before anybody hears of it.
    protected override void ShowDeath()
    {
        base.ShowDeath();
        if (!IsDecidedHere)
            DrawIn();
    }

    // Elsewhere it grows again this way.
    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        if (limbCollider is not null)
            limbCollider.Enabled = true;
    }

    private void DrawIn()
    {
        StopFiring();
        if (limbCollider is not null)
            limbCollider.Enabled = false;
        animator?.SetTrigger(retract);
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        PrefabPreloadUtility.AddToMap(map, lockedLaserPrefab, 1);
        PrefabPreloadUtility.AddToMap(map, laserProjectilePrefab, 1);
        return map;
    }

    /// <summary>One axis of the neck on its way to another angle.</summary>
    private struct NeckTurn(float from, float to, float seconds)
    {
        private float elapsed;

        public void Advance(ref float angle, Curve easing)
        {
            if (elapsed >= seconds)
                return;
            elapsed += TimeManager.deltaTime;
            angle = Maths.Lerp(from, to, easing.Evaluate(Math.Min(1, elapsed / seconds)));
        }
    }
}
