namespace Vorax.Enemies;

/// <summary>
/// Plays while an enemy arrives or leaves. Its clips move a few numbers; the enemy takes its colours and size from them in
/// every frame. A clip calls <see cref="SpawnComplete"/> first and <see cref="AnimationComplete"/> at its end.
/// </summary>
public class SpawnEffect : Component, IPoolable
{
    private const float Priority = 5;
    private const float OutlineBrightness = 0.75f;

    private static readonly int SpawnIn = Animator.Hash("Spawn In");
    private static readonly int SpawnOut = Animator.Hash("Spawn Out");

    public Color baseColor = Color.White;
    public Color accentColor = Color.White;

    /// <summary>Takes the effect's colours.</summary>
    public ParticleSystem? particleSystem;

    /// <summary>Where the enemy is; the effect's own place when there is none.</summary>
    public GameObject? positioningTransform;

    // What the clips move.
    public float overlayProgress;
    public float outlineProgress;
    public float overlayAlpha;
    public Vector3 scale = Vector3.One;

    private ColorGradient overlayGradient = new(Color.White, Color.Black);
    private readonly IEnumerable<Wait> returnAtFrameEnd;
    private Animator? animator;

    public SpawnEffect() => returnAtFrameEnd = ReturnAtFrameEnd();

    /// <summary>Raised once for each use; whoever listens is forgotten then.</summary>
    public event Action<SpawnEffect>? OnDespawn;

    /// <summary>The enemy is there, or gone.</summary>
    public event Action? OnSpawnComplete;

    public ColorWithPriority overlayColor { get; set; }

    public ColorWithPriority outlineColor { get; set; }

    public Vector3 position => positioningTransform?.Position ?? Position;

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        overlayGradient = new ColorGradient((0, Color.White), (0.33f, baseColor), (0.66f, accentColor), (1, Color.Black));
        if (particleSystem is null)
            return;
        particleSystem.Color = baseColor;
        particleSystem.OtherColor = accentColor;
        particleSystem.ColorOverLife = new ColorGradient(Color.White, Color.White.WithAlpha(0));
    }

    public void Initialize() => UpdateColors();

    public void TriggerSpawnIn() => Trigger(SpawnIn);

    public void TriggerSpawnOut() => Trigger(SpawnOut);

    private void Trigger(int which)
    {
        animator?.SetTrigger(which);
        animator?.Advance(0);
        UpdateColors();
    }

    protected override void OnLateFrame() => UpdateColors();

    private void UpdateColors()
    {
        overlayColor = new ColorWithPriority(EvaluateOverlayColor(overlayProgress), Priority);
        outlineColor = new ColorWithPriority(EvaluateOutlineColor(outlineProgress), Priority);
    }

    protected virtual Color EvaluateOverlayColor(float t) => overlayGradient.Evaluate(t).WithAlpha(overlayAlpha);

    protected virtual Color EvaluateOutlineColor(float t) => overlayGradient.Evaluate(t).Lit(OutlineBrightness).WithAlpha(1);

    public virtual void SpawnComplete() => OnSpawnComplete?.Invoke();

    public virtual void AnimationComplete()
    {
        UpdateColors();
        StartRoutine(returnAtFrameEnd);
    }

    private IEnumerable<Wait> ReturnAtFrameEnd()
    {
        yield return Wait.EndOfFrame;
        SimplePool.Despawn(Object);
    }

    protected override void OnDisable() => Cleanup();

    public void Cleanup()
    {
        animator?.ResetTrigger(SpawnIn);
        animator?.ResetTrigger(SpawnOut);
        OnSpawnComplete = null;
        var listeners = OnDespawn;
        OnDespawn = null;
        listeners?.Invoke(this);
    }

    public void Unload() { }
}
