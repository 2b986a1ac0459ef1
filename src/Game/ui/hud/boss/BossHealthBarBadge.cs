namespace Vorax.UI;

/// <summary>The skull in the middle of the boss's health bar.</summary>
public sealed class BossHealthBarBadge : BossHealthBarElement<BossHealthBarBadge.AnimationType>
{
    public enum AnimationType
    {
        None = 0,
        Activate = 1,
        Deactivate = 2,
        Destroy = 3,
        Despawn = 4,
    }

    /// <summary>Share of its end after which the skull is dead.</summary>
    private const float DeadFrom = 0.25f;

    public GameObject? bossSkullMeshRenderer;
    public GameObject? bossSkullDeadMeshRenderer;
    public Curve spawnScaleCurve = Curve.EaseInOut(0, 0, 1, 1);

    public void Reset()
    {
        Stop();
        Object.LocalScale = Vector3.One;
        Paint(inactiveColors);
        ShowSkull(isDead: false);
    }

    public void PlayActivateAnimation()
    {
        Reset();
        Play(AnimationType.Activate, spawnAnimationDuration);
    }

    public void PlayDeactivateAnimation()
    {
        Reset();
        Play(AnimationType.Deactivate, spawnAnimationDuration);
    }

    public void PlayDestroyAnimation() => Play(AnimationType.Destroy, spawnAnimationDuration);

    public void PlayDespawnAnimation() => Play(AnimationType.Despawn, spawnAnimationDuration);

    protected override void Show(AnimationType animation, float progress)
    {
        switch (animation)
        {
            case AnimationType.Activate:
                Paint(inactiveColors, activeColors, 2 * progress);
                break;
            case AnimationType.Deactivate:
                Paint(activeColors, inactiveColors, 2 * progress);
                break;
            case AnimationType.Destroy:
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
        if (animation == AnimationType.Despawn)
        {
            Object.LocalScale = Vector3.Zero;
            return;
        }
        Object.LocalScale = Vector3.One;
        Paint(animation == AnimationType.Activate ? activeColors : inactiveColors);
        if (animation == AnimationType.Destroy)
            ShowSkull(isDead: true);
    }

    private void ShowSkull(bool isDead)
    {
        bossSkullMeshRenderer?.SetActive(!isDead);
        bossSkullDeadMeshRenderer?.SetActive(isDead);
    }
}
