namespace Vorax.UI;

/// <summary>Stands before the health of a boss for one weak point that still guards it.</summary>
public sealed class BossWeakPointMarker : BossHealthBarElement<BossWeakPointMarker.AnimationType>
{
    public enum AnimationType
    {
        None = 0,
        Spawn = 1,
        Damage = 2,
        Destroy = 3,
        Despawn = 4,
    }

    public enum BossWeakPointMarkerPhase
    {
        Active = 0,
        Destroyed = 1,
        Despawned = 2,
    }

    private const float DeadFrom = 0.25f;

    public GameObject? bossSkullMeshRenderer;
    public GameObject? bossSkullDeadMeshRenderer;
    public Curve spawnScaleCurve = Curve.EaseInOut(0, 0, 1, 1);
    public Curve damageScaleCurve = Curve.Constant(1);
    public ColorTriple damageColors;

    public BossWeakPointMarkerPhase currentPhase { get; private set; } = BossWeakPointMarkerPhase.Despawned;

    protected override void OnStart()
    {
        // It may have been told to appear before its first frame.
        if (animationType == AnimationType.None && currentPhase == BossWeakPointMarkerPhase.Despawned)
            Reset();
    }

    public void Reset()
    {
        Stop();
        currentPhase = BossWeakPointMarkerPhase.Despawned;
        ShowSkull(isDead: false);
        Paint(activeColors);
        Object.LocalScale = Vector3.Zero;
    }

    public void PlaySpawnAnimation() => currentPhase = Begin(AnimationType.Spawn, BossWeakPointMarkerPhase.Active);

    public void PlayDamageAnimation() => Play(AnimationType.Damage, spawnAnimationDuration);

    public void PlayDestroyAnimation() => currentPhase = Begin(AnimationType.Destroy, BossWeakPointMarkerPhase.Destroyed);

    public void PlayDespawnAnimation() => currentPhase = Begin(AnimationType.Despawn, BossWeakPointMarkerPhase.Despawned);

    protected override void Show(AnimationType animation, float progress)
    {
        switch (animation)
        {
            case AnimationType.Spawn:
                Object.LocalScale = Flat(spawnScaleCurve.Evaluate(progress));
                break;
            case AnimationType.Damage:
                Object.LocalScale = Flat(damageScaleCurve.Evaluate(progress));
                Paint(activeColors, damageColors, 3 * ThereAndBack(progress));
                break;
            case AnimationType.Destroy:
                Object.LocalScale = Flat(damageScaleCurve.Evaluate(progress));
                Paint(activeColors, inactiveColors, 2 * progress);
                if (progress > DeadFrom)
                    ShowSkull(isDead: true);
                break;
            case AnimationType.Despawn:
                Object.LocalScale = Flat(spawnScaleCurve.Evaluate(1 - progress));
                break;
        }
    }

    protected override void End(AnimationType animation)
    {
        Object.LocalScale = animation == AnimationType.Despawn ? Vector3.Zero : Vector3.One;
        if (animation == AnimationType.Damage)
            Paint(activeColors);
        if (animation != AnimationType.Destroy)
            return;
        Paint(inactiveColors);
        ShowSkull(isDead: true);
    }

    private void ShowSkull(bool isDead)
    {
        bossSkullMeshRenderer?.SetActive(!isDead);
        bossSkullDeadMeshRenderer?.SetActive(isDead);
    }
}
