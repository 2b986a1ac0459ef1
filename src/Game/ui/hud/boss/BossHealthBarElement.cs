namespace Vorax.UI;

/// <summary>
/// One piece of the boss's health bar. A new animation takes the place of the one that plays; hidden, the piece is at once
/// what the animation would have made of it.
/// </summary>
/// <typeparam name="TAnimation">Its animations; the default stands for none.</typeparam>
public abstract class BossHealthBarElement<TAnimation> : Component where TAnimation : struct, Enum
{
    private float elapsed;
    private float duration;

    public IColorElement? innerMeshRenderer;
    public IColorElement? middleMeshRenderer;
    public IColorElement? outerMeshRenderer;
    public float spawnAnimationDuration = 1;
    public float damageAnimationDuration = 0.3f;
    public ColorTriple inactiveColors;
    public ColorTriple activeColors;

    public TAnimation animationType { get; private set; }

    private static bool IsNone(TAnimation animation) => EqualityComparer<TAnimation>.Default.Equals(animation, default);

    /// <summary>How the piece looks at a moment of an animation, 0 to 1.</summary>
    protected abstract void Show(TAnimation animation, float progress);

    /// <summary>How an animation leaves the piece.</summary>
    protected abstract void End(TAnimation animation);

    protected void Play(TAnimation animation, float seconds)
    {
        animationType = default;
        if (!Object.Active)
        {
            End(animation);
            return;
        }
        animationType = animation;
        elapsed = 0;
        duration = seconds;
    }

    /// <summary>An animation that leads to another phase, whether or not anybody sees it.</summary>
    /// <returns>The phase then.</returns>
    protected TPhase Begin<TPhase>(TAnimation animation, TPhase next)
    {
        Play(animation, spawnAnimationDuration);
        return next;
    }

    /// <summary>Forgets what plays, where it is.</summary>
    protected void Stop() => animationType = default;

    protected override void OnLateFrame()
    {
        if (IsNone(animationType))
            return;
        if (elapsed >= duration)
        {
            Finish();
            return;
        }
        Show(animationType, elapsed / duration);
        elapsed += Clock.DeltaTime;
    }

    protected override void OnDisable()
    {
        if (!IsNone(animationType))
            Finish();
    }

    private void Finish()
    {
        var last = animationType;
        animationType = default;
        End(last);
    }

    protected void Paint(in ColorTriple colors)
    {
        Paint(innerMeshRenderer, colors.inner);
        Paint(middleMeshRenderer, colors.middle);
        Paint(outerMeshRenderer, colors.outer);
    }

    protected void Paint(in ColorTriple from, in ColorTriple to, float share) => Paint(ColorTriple.Lerp(from, to, Math.Clamp(share, 0, 1)));

    private static void Paint(IColorElement? part, Color color)
    {
        if (part is not null)
            part.color = color;
    }

    /// <summary>There and back again: 1 in the middle.</summary>
    protected static float ThereAndBack(float progress) => 1 - MathF.Abs(1 - Maths.Repeat(2 * progress, 2));

    protected static Vector3 Flat(float size) => new(size, size, 1);
}
