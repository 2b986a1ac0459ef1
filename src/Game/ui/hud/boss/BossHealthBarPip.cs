namespace Vorax.UI;

/// <summary>One of the small pieces that stand for the health of a boss.</summary>
public sealed class BossHealthBarPip : BossHealthBarElement<BossHealthBarPip.AnimationType>
{
    public enum AnimationType
    {
        None = 0,
        Spawn = 1,
        Activate = 2,
        Damage = 3,
        Destroy = 4,
        Despawn = 5,
    }

    public enum BossHealthBarPipPhase
    {
        Spawned = 0,
        Active = 1,
        Destroyed = 2,
        Despawned = 3,
    }

    private const float ScaleBeforeActive = 0.25f;
    private const float ScaleWhenHit = 0.4f;

    /// <summary>Where a broken piece stays, along its forward axis.</summary>
    private const float BrokenPlace = -0.01f;

    /// <summary>Scaled and nudged in the place of the pip itself.</summary>
    public GameObject scaleControlTransform = null!;
    public Curve spawnDestroyScaleCurveX = Curve.EaseInOut(0, 0, 1, 1);
    public Curve spawnDestroyScaleCurveY = Curve.EaseInOut(0, 0, 1, 1);
    public Curve damageScaleCurveX = Curve.Constant(1);
    public Curve damageScaleCurveY = Curve.Constant(1);
    public Curve forwardNudgeCurve = Curve.Constant(0);
    public ColorTriple damageColors;

    /// <summary>Whole, but not to be hurt yet: the boss still has his guards.</summary>
    public ColorTriple guardedColors;

    /// <summary>For a while nothing can hurt him: what is left of him does not burn.</summary>
    public bool isGuarded
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (currentPhase == BossHealthBarPipPhase.Active)
                Paint(lit);
        }
    }

    private ref readonly ColorTriple lit => ref isGuarded ? ref guardedColors : ref activeColors;

    public BossHealthBarPipPhase currentPhase { get; private set; } = BossHealthBarPipPhase.Despawned;

    protected override void OnCreate() => Scale(0, 0);

    public void Reset()
    {
        Stop();
        currentPhase = BossHealthBarPipPhase.Despawned;
        Paint(guardedColors);
        Scale(0, 0);
    }

    public void PlaySpawnAnimation()
    {
        Reset();
        Play(AnimationType.Spawn, spawnAnimationDuration);
    }

    public void PlayActivateAnimation() => currentPhase = Begin(AnimationType.Activate, BossHealthBarPipPhase.Active);

    public void PlayDamageAnimation() => Play(AnimationType.Damage, damageAnimationDuration);

    public void PlayDestroyAnimation() => currentPhase = Begin(AnimationType.Destroy, BossHealthBarPipPhase.Destroyed);

    public void PlayDespawnAnimation() => currentPhase = Begin(AnimationType.Despawn, BossHealthBarPipPhase.Despawned);

    protected override void Show(AnimationType animation, float progress)
    {
        switch (animation)
        {
            case AnimationType.Spawn:
                Scale(spawnDestroyScaleCurveX.Evaluate(progress), spawnDestroyScaleCurveY.Evaluate(progress));
                break;
            case AnimationType.Activate:
                ScaleFrom(ScaleBeforeActive, progress);
                Paint(guardedColors, lit, 2 * progress);
                break;
            case AnimationType.Damage:
                ScaleFrom(ScaleWhenHit, progress);
                Nudge(forwardNudgeCurve.Evaluate(progress));
                Paint(lit, damageColors, 2 * ThereAndBack(progress));
                break;
            case AnimationType.Destroy:
                ScaleFrom(0, progress);
                Nudge(forwardNudgeCurve.Evaluate(progress));
                Paint(lit, inactiveColors, progress);
                break;
            case AnimationType.Despawn:
                Scale(spawnDestroyScaleCurveX.Evaluate(1 - progress), spawnDestroyScaleCurveY.Evaluate(1 - progress));
                break;
        }
    }

    protected override void End(AnimationType animation)
    {
        if (animation == AnimationType.Despawn)
        {
            Scale(0, 0);
            return;
        }
        Scale(1, 1);
        switch (animation)
        {
            case AnimationType.Activate:
                Paint(lit);
                break;
            case AnimationType.Damage:
                Nudge(forwardNudgeCurve.Evaluate(1));
                Paint(lit);
                break;
            case AnimationType.Destroy:
                Nudge(BrokenPlace);
                Paint(inactiveColors);
                break;
        }
    }

    private void ScaleFrom(float least, float progress) => Scale(
        least + (1 - least) * damageScaleCurveX.Evaluate(progress), least + (1 - least) * damageScaleCurveY.Evaluate(progress));

    private void Scale(float x, float y) => scaleControlTransform.LocalScale = new Vector3(x, y, 1);

    private void Nudge(float forward) => scaleControlTransform.LocalPosition = new Vector3(0, 0, forward);
}
